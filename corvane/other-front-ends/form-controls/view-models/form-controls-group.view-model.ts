import { merge, Subject, Subscription } from 'rxjs';

import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { FormValue } from 'corvane/form-controls/view-models/form-value';

/** Watches several controls together: their values by name, and whether all are valid. */
export class FormControlsGroupViewModel {
  CurrentValue: Record<string, FormValue> = {};
  Valid = true;
  readonly ValueChanges = new Subject<Record<string, FormValue>>();
  private _watch?: Subscription;

  constructor(controls?: (FormControlViewModel | null | undefined)[] | null) {
    this.initialize(controls);
  }

  /** Watches these controls instead of the former ones. An empty list changes nothing. */
  initialize(controls?: (FormControlViewModel | null | undefined)[] | null): void {
    if (!controls?.length) return;
    const present = controls.filter((control) => !!control);
    this.update(present);
    this._watch?.unsubscribe();
    this._watch = merge(...present.map(({ ValueChanges }) => ValueChanges)).subscribe(() => {
      this.update(present);
      this.ValueChanges.next(this.CurrentValue);
    });
  }

  private update(controls: FormControlViewModel[]): void {
    this.CurrentValue = Object.fromEntries(controls.map(({ Name, CurrentValue }) => [Name, CurrentValue]));
    this.Valid = controls.every(({ Control }) => Control.valid);
  }
}
