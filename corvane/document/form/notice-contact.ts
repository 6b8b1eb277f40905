import { Observable, takeUntil } from 'rxjs';

import type { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';

/** Whoever is to hear of the transfer is reached by phone or by e-mail: one of them is needed. */
export function needNoticeContact(phone: FormControlViewModel, email: FormControlViewModel, end: Observable<unknown>): void {
  const message = 'Укажите телефон или e-mail';
  phone.addValidators(({ value }) => (value || email.CurrentValue ? null : { contact: { message } }));
  email.ValueChanges.pipe(takeUntil(end)).subscribe(() => phone.Control.updateValueAndValidity({ emitEvent: false }));
}
