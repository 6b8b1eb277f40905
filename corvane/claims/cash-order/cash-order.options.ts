import { flagOr, givenOr } from 'corvane/core/options/option-kinds';

export interface ICashOrderOptions {
  disableWeekends?: boolean;
  /** "HH:MM" */
  paperCheckbookTimeOfIssue?: string;
  electronicCheckbookTimeOfIssue?: string;
}

export class CashOrderOptions {
  private _disableWeekends = false;
  private _paperCheckbookTimeOfIssue = '16:00';
  private _electronicCheckbookTimeOfIssue = '23:59';

  /** Cash isn't available at weekends, except on those that the calendar lists as working days. */
  get DisableWeekends(): boolean {
    return this._disableWeekends;
  }

  /** Until this time cash can be ordered for the next day. */
  get PaperCheckbookTimeOfIssue(): string {
    return this._paperCheckbookTimeOfIssue;
  }

  /** Until this time cash can be ordered for the same day. */
  get ElectronicCheckbookTimeOfIssue(): string {
    return this._electronicCheckbookTimeOfIssue;
  }

  setOptions(options?: ICashOrderOptions): void {
    if (!options) return;
    this._disableWeekends = flagOr(this._disableWeekends, options.disableWeekends);
    this._paperCheckbookTimeOfIssue = givenOr(this._paperCheckbookTimeOfIssue, options.paperCheckbookTimeOfIssue);
    this._electronicCheckbookTimeOfIssue = givenOr(this._electronicCheckbookTimeOfIssue, options.electronicCheckbookTimeOfIssue);
  }
}

export interface ICashOrderModuleOptions {
  datePickerOptions?: ICashOrderOptions;
}

export class CashOrderModuleOptions {
  static readonly Instance = new CashOrderModuleOptions();

  readonly CashOrderOptions = new CashOrderOptions();

  static setOptions(options?: ICashOrderModuleOptions): void {
    CashOrderModuleOptions.Instance.setOptions(options);
  }

  setOptions(options?: ICashOrderModuleOptions): void {
    if (options) this.CashOrderOptions.setOptions(options.datePickerOptions);
  }
}
