import { AbstractControl, FormArray, FormGroup } from '@angular/forms';

interface FormWithFields {
  readonly Form?: FormGroup;
}

/** The form and the forms inside it, each with a group of its own. */
export function getForms<T extends FormWithFields>(form: T, isForm: (part: unknown) => part is T, known = new Set<T>()): Set<T> {
  if (known.has(form)) return known;
  known.add(form);
  for (const part of Object.values(form).flat()) if (isForm(part)) getForms(part, isForm, known);
  return known;
}

/** The value of each field, by its control. */
export function readFields(control?: AbstractControl, fields = new Map<AbstractControl, unknown>()): Map<AbstractControl, unknown> {
  if (control instanceof FormGroup || control instanceof FormArray)
    for (const part of Object.values<AbstractControl>(control.controls)) readFields(part, fields);
  else if (control) fields.set(control, control.value);
  return fields;
}
