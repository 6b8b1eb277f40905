import type { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';

/** Holds a form still while the bank answers, and then frees the fields that were free before, no others. */
export class FormLock {
  saveReadonly = false;
  /** The fields that were read-only before the lock, and stay so after it. */
  saveReadonlyControls: string[] = [];

  constructor(private readonly _form: { Controls: FormControlViewModel[] }) {}

  setFormReadonlyWithSaveState(readonly: boolean, emitEvent = true): void {
    if (readonly === this.saveReadonly) return;
    this.saveReadonly = readonly;
    const { Controls } = this._form;
    if (readonly) this.saveReadonlyControls = Controls.filter(({ Readonly }) => Readonly).map(({ Name }) => Name);
    for (const control of Controls) if (!this.saveReadonlyControls.includes(control.Name)) control.setReadonly(readonly, { emitEvent });
  }
}
