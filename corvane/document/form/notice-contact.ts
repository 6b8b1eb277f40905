import { Observable, takeUntil } from 'rxjs';

import type { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';

/** Makes the phone and the e-mail for the notice of a transfer depend on each other: one of them is required. */
export function needNoticeContact(phone: FormControlViewModel, email: FormControlViewModel, end: Observable<unknown>): void {
  const message = 'Укажите телефон или e-mail';
  phone.addValidators(({ value }) => (value || email.CurrentValue ? null : { contact: { message } }));
  email.ValueChanges.pipe(takeUntil(end)).subscribe(() => phone.Control.updateValueAndValidity({ emitEvent: false }));
}
