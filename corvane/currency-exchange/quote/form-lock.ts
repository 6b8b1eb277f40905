import type { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';

/** Holds a form still while the bank answers, and then frees the fields that were free before, no others. */
export class FormLock {
  private _held?: FormControlViewModel[];

  constructor(private readonly _form: { Controls: FormControlViewModel[] }) {}

  get isLocked(): boolean {
    return !!this._held;
  }

  lock(emitEvent = true): void {
    if (this._held) return;
    this._held = this._form.Controls.filter(({ Readonly }) => !Readonly);
    for (const control of this._held) control.setReadonly(true, { emitEvent });
  }

  release(emitEvent = true): void {
    const held = this._held ?? [];
    this._held = undefined;
    for (const control of held) control.setReadonly(false, { emitEvent });
  }
}
