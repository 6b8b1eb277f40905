import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';

/** Locks what the bank has said. A required field of which it knows nothing stays open: nobody else could fill it in. */
export function setLocked(controls: FormControlViewModel[], isLocked: boolean): void {
  for (const control of controls) control.setReadonly(isLocked && !(control.IsRequired && !control.getValue()));
}
