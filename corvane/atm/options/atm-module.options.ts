/*
 * Gathers the settings of the office module in one shared Instance, from which services read them.
 * The static setOptions passes to that instance, which hands each part to its own group.
 */
import { flagOr } from 'corvane/core/options/option-kinds';
import { AtmContolOptions, IAtmContolOptions } from './atm-contol.options';
import { AtmImageOptions, IAtmImageOptions } from './atm-image.options';
import { AtmEndPoints } from './atm.end-points';
import { AtmOptions, IAtmOptions } from './atm.options';

export interface IAtmModuleOptions {
  enable?: boolean;
  basic?: IAtmOptions;
  images?: IAtmImageOptions;
  controlPosition?: IAtmContolOptions;
}

export class AtmModuleOptions {
  static readonly Instance = new AtmModuleOptions();

  Enable = true;
  readonly EndPoints = new AtmEndPoints();
  readonly AtmOptions = new AtmOptions();
  readonly AtmImageOptions = new AtmImageOptions();
  readonly AtmControlptions = new AtmContolOptions();

  static setOptions(options?: IAtmModuleOptions | null): void {
    AtmModuleOptions.Instance.setOptions(options);
  }

  /**
   * Each value starts from the current one, not from the default, so a second call builds on the
   * first. The group objects stay the same and only their contents change. EndPoints can't be set
   * here.
   */
  setOptions(options?: IAtmModuleOptions | null): void {
    if (!options) return;
    this.Enable = flagOr(this.Enable, options.enable);
    this.AtmOptions.setOptions(options.basic);
    this.AtmImageOptions.setOptions(options.images);
    this.AtmControlptions.setOptions(options.controlPosition);
  }
}
