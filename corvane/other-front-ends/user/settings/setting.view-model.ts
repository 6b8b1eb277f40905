/*
 * Turns a setting's two values into a typed reactive form and reads them back as a plain model.
 */
import { FormControl, FormGroup } from '@angular/forms';

export interface SettingModel {
  IsAvailable: boolean;
  LockoutTimeout: number;
}

export class SettingViewModel {
  readonly Form: FormGroup<{ IsAvailable: FormControl<boolean>; LockoutTimeout: FormControl<number> }>;

  constructor({ IsAvailable, LockoutTimeout }: SettingModel) {
    this.Form = new FormGroup({
      IsAvailable: new FormControl(IsAvailable, { nonNullable: true }),
      LockoutTimeout: new FormControl(LockoutTimeout, { nonNullable: true }),
    });
  }

  getModel(): SettingModel {
    // Unlike `value`, the raw value includes disabled controls, so both fields are present.
    return this.Form.getRawValue();
  }
}
