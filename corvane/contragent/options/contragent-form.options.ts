import { flagOr, listOr } from 'corvane/core/options/option-kinds';

export interface IContragentFormOptions {
  kppRequired?: boolean;
  okatoMaxLength?: number[];
}

/** The settings of the payees' forms. */
export class ContragentFormOptions {
  /** Whether a payment to a company needs the payee's KPP; "0" stands for none. */
  KppRequired = true;
  /** The allowed lengths of a territory's code (105). */
  OkatoMaxLength = [8, 11];

  setOptions(options?: IContragentFormOptions | null): void {
    this.KppRequired = flagOr(this.KppRequired, options?.kppRequired);
    this.OkatoMaxLength = listOr(this.OkatoMaxLength, options?.okatoMaxLength);
  }
}
