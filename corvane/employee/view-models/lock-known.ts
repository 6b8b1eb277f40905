import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';

/** Locks the fields that the bank has filled in. A required field that the bank left empty stays open, so that the user can fill it in. */
export function setLocked(controls: FormControlViewModel[], isLocked: boolean): void {
  for (const control of controls) control.setReadonly(isLocked && !(control.IsRequired && !control.getValue()));
}

/** Checks the format of a field while `applies`. A locked field passes, as the user couldn't correct it. */
export function checkFormat(field: FormControlViewModel, format: RegExp, applies: () => boolean): void {
  field.addValidators(({ value }) => {
    const text = String(value ?? '').trim();
    return !text || field.Readonly || !applies() || format.test(text) ? null : { format: { message: 'Неправильный формат' } };
  });
}
