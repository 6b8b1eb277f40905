import type { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';

/** Makes a form read-only while the bank answers, and afterwards unlocks only the fields that were editable before. */
export class FormLock {
  saveReadonly = false;
  /** The fields that were read-only before, and stay so. */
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
