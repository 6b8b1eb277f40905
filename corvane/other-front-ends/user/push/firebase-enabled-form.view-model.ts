/*
 * Offers a form with a single on/off switch, set from a given value, and reports its changes as an
 * observable.
 */
import { Observable } from 'rxjs';

import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { SwitchToggleFormControlViewModel } from 'corvane/form-controls/view-models/switch-toggle-form-control.view-model';
import { SwitchToggleTypes } from 'corvane/form-controls/view-models/switch-toggle-types';

/** The switch of push notices. */
export class FirebaseEnabledFormViewModel extends FormBaseViewModel<boolean> {
  constructor(
    enabled: boolean,
    private readonly _label = 'Получать Push-уведомления',
  ) {
    super(() => enabled);
    // Has to follow `super()`: `_label` is assigned only when that returns, and `getControls`
    // reads it.
    this.initialize();
    // With `enabled` false nothing is written, and the switch keeps the `false` that `getControls`
    // gives it.
    this.fromModel(enabled);
  }

  get OnChangeFirebaseEnabled(): Observable<boolean> {
    // The name must match that of the control in `getControls`.
    return this.valueChanges('FirebaseEnabled');
  }

  getControls(): FormControlViewModel[] {
    return [
      new SwitchToggleFormControlViewModel('FirebaseEnabled', false, {
        label: this._label,
        type: SwitchToggleTypes.Double,
        required: false,
      }),
    ];
  }

  /** `false` changes nothing: a switch that is on stays on. */
  override fromModel(enabled?: boolean): void {
    if (enabled) this.setFormValue('FirebaseEnabled', true);
  }
}
