import { AbstractControl, ValidationErrors, Validators } from '@angular/forms';

/** For what must be typed: blanks alone say nothing. */
export function filledIn(control: AbstractControl): ValidationErrors | null {
  const isBlank = typeof control.value === 'string' && !control.value.trim();
  // eslint-disable-next-line no-restricted-syntax -- here blanks are out
  return isBlank ? { required: true } : Validators.required(control);
}
