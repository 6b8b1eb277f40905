import { map, Observable, tap } from 'rxjs';

import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { SwitchToggleFormControlViewModel } from 'corvane/form-controls/view-models/switch-toggle-form-control.view-model';
import { AtmItemViewModel } from './atm-item.view-model';

let lastId = 0;

/** The switch for one service that an office has to offer. */
export class AtmFilterViewModel extends FormBaseViewModel<boolean, 'Enabled'> {
  readonly Id = ++lastId;
  Enabled = false;

  constructor(
    readonly Title: string,
    readonly Predicate = ({ Services }: AtmItemViewModel) => !!Services?.includes(Title),
  ) {
    super(() => false);
    this.initialize();
  }

  get OnChangeSelected(): Observable<{ id: number; value: boolean }> {
    return this.valueChanges('Enabled').pipe(
      map((value) => ({ id: this.Id, value: !!value })),
      tap(({ value }) => (this.Enabled = value)),
    );
  }

  getControls(): FormControlViewModel[] {
    return [new SwitchToggleFormControlViewModel('Enabled', false, { required: false, label: this.Title, toggleTypeString: 'Reverse' })];
  }

  /** Notifies no listener, so that a caller who sets many filters can filter the list once at the end. */
  select(enabled: boolean): void {
    this.Enabled = enabled;
    this.setFormValue('Enabled', enabled, false, false);
  }

  override reset(): void {
    this.select(false);
  }
}
