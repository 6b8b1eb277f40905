import type { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';

/** Fills fields without events and without showing errors. With `readonly` the filled fields can't be edited. */
export function fillQuietly(
  form: { getControl(name: string): FormControlViewModel | undefined },
  values: Record<string, string | undefined>,
  readonly: boolean,
): void {
  for (const [name, value] of Object.entries(values)) {
    const control = form.getControl(name);
    control?.setValue(value ?? '', false, false);
    if (readonly) control?.setReadonly(Boolean(value), { emitEvent: false });
  }
}
