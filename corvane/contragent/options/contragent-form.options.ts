import { flagOr, listOr } from 'corvane/core/options/option-kinds';

export interface IContragentFormOptions {
  kppRequired?: boolean;
  okatoMaxLength?: number[];
}

/** The settings of the payees' forms. */
export class ContragentFormOptions {
  /** A company's payment can't go without the payee's KPP; "0" stands for none. */
  KppRequired = true;
  /** How many digits a territory's code (105) may have. */
  OkatoMaxLength = [8, 11];

  setOptions(options?: IContragentFormOptions | null): void {
    this.KppRequired = flagOr(this.KppRequired, options?.kppRequired);
    this.OkatoMaxLength = listOr(this.OkatoMaxLength, options?.okatoMaxLength);
  }
}
