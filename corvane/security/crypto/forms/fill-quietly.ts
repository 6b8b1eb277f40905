import type { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';

/** Fills fields without an event and without errors yet. With `readonly` nobody can edit what has a value. */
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
