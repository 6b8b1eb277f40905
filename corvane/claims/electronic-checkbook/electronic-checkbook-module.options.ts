/*
 * Keeps the settings of the electronic checkbook in one shared instance. The static setter
 * forwards to that instance, which hands the values on to its options object; calls without
 * options change nothing.
 */
import { givenOr } from 'corvane/core/options/option-kinds';

export interface IElectronicCheckbookOptions {
  tariffInfoLink?: string;
  commission?: number;
  useEmployeeInfoAutoComplete?: boolean;
}

export class ElectronicCheckbookOptions {
  tariffInfoLink = '';
  /** The bank's fee for an order, in rubles. */
  commission = 0;
  useEmployeeInfoAutoComplete = false;

  setOptions(options?: IElectronicCheckbookOptions): void {
    if (!options) return;
    // The current value is passed along, not the initial default, so a later call builds on what
    // earlier ones have set.
    this.tariffInfoLink = givenOr(this.tariffInfoLink, options.tariffInfoLink);
    this.commission = givenOr(this.commission, options.commission);
    this.useEmployeeInfoAutoComplete = givenOr(this.useEmployeeInfoAutoComplete, options.useEmployeeInfoAutoComplete);
  }
}

export class ElectronicCheckbookModuleOptions {
  static readonly instance = new ElectronicCheckbookModuleOptions();

  /**
   * Changed in place and never replaced, so code that holds this object sees later settings.
   */
  readonly electronicCheckbookOptions = new ElectronicCheckbookOptions();

  static setOptions(options?: IElectronicCheckbookOptions): void {
    ElectronicCheckbookModuleOptions.instance.setOptions(options);
  }

  setOptions(options?: IElectronicCheckbookOptions): void {
    if (options) this.electronicCheckbookOptions.setOptions(options);
  }
}
