/*
 * Holds one on/off switch and reports its changes as a stream of booleans. The constructor passes
 * the starting value to the base class, calls initialize() and only then sets the switch through
 * fromModel().
 */
import { Observable } from 'rxjs';

import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { SwitchToggleFormControlViewModel } from 'corvane/form-controls/view-models/switch-toggle-form-control.view-model';
import { SwitchToggleTypes } from 'corvane/form-controls/view-models/switch-toggle-types';

/** The switch for signing in by fingerprint or face. */
export class TouchIdEnabledFormViewModel extends FormBaseViewModel<boolean> {
  constructor(
    enabled: boolean,
    private readonly _label = 'Использовать TouchID',
  ) {
    // TypeScript assigns _label only once super() has returned, so getControls(), which reads it,
    // must not run before that.
    super(() => enabled);
    this.initialize();
    this.fromModel(enabled);
  }

  get OnChangeTouchIdEnabled(): Observable<boolean> {
    return this.valueChanges('TouchIdEnabled');
  }

  getControls(): FormControlViewModel[] {
    return [
      new SwitchToggleFormControlViewModel('TouchIdEnabled', false, {
        label: this._label,
        type: SwitchToggleTypes.Double,
        required: false,
      }),
    ];
  }

  /** `false` is ignored, so a switch that is on stays on. */
  override fromModel(enabled?: boolean): void {
    // The control is created as false, so only true has to be written.
    if (enabled) this.setFormValue('TouchIdEnabled', true);
  }
}
