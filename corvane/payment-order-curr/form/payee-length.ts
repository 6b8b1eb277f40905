import { merge, takeUntil } from 'rxjs';

import type { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { textOf } from 'corvane/core/forms/validation/validation.utils';

/** The room for the payee in a payment abroad: an account and four lines of 35 characters. */
export const payeeRoom = 34 + 4 * 35;
const fields = ['CorrAccNumber', 'CorrFullname', 'CorrAddress', 'CorrPlace'] as const;

type Form = FormBaseViewModel<never, (typeof fields)[number]>;

export function getPayeeLength(form: Pick<Form, 'getFormValue'>): number {
  return fields.reduce((sum, name) => sum + textOf(form.getFormValue(name)).length, 0);
}

/** The error appears at the name, which is mostly the longest of the four fields. */
export function limitPayee(form: Pick<Form, 'ControlsMap' | 'getFormValue' | 'takeUntil$' | 'valueChanges'>): void {
  const message = 'Сократите наименование, адрес или город';
  const { CorrFullname } = form.ControlsMap;
  CorrFullname.addValidators(() => (getPayeeLength(form) > payeeRoom ? { payeeLength: { message } } : null));
  merge(...fields.filter((name) => name !== 'CorrFullname').map((name) => form.valueChanges(name)))
    .pipe(takeUntil(form.takeUntil$))
    .subscribe(() => CorrFullname.Control.updateValueAndValidity({ emitEvent: false }));
}
