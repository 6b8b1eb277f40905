import { AbstractControl, ValidationErrors, Validators } from '@angular/forms';

/** For required text fields: spaces alone don't count. */
export function filledIn(control: AbstractControl): ValidationErrors | null {
  const isBlank = typeof control.value === 'string' && !control.value.trim();
  // eslint-disable-next-line no-restricted-syntax -- here blanks are out
  return isBlank ? { required: true } : Validators.required(control);
}
