import { flagOr, listOr, textOr } from 'corvane/core/options/option-kinds';

interface RegularPaymentsOptionsArgs {
  notValidAccounts?: string[];
  /** The same under its former name, which banks may still write. */
  notValidAccount?: string[];
  tariffUrl?: string;
  hideRegularPayments?: boolean;
}

class RegularPaymentsOptions {
  /** First digits of the accounts that can't make regular payments. */
  notValidAccounts: string[] = [];
  tariffUrl = '';
  /** Hides the offer of new regular payments; the existing ones go on. */
  hideRegularPayments = false;

  setOptions(options?: RegularPaymentsOptionsArgs): void {
    if (!options) return;
    this.notValidAccounts = listOr(this.notValidAccounts, options.notValidAccounts ?? options.notValidAccount);
    this.tariffUrl = textOr(this.tariffUrl, options.tariffUrl);
    this.hideRegularPayments = flagOr(this.hideRegularPayments, options.hideRegularPayments);
  }
}

export class RegularPaymentModuleOptions {
  static readonly instance = new RegularPaymentModuleOptions();

  readonly regularPaymentOptions = new RegularPaymentsOptions();

  static setOptions(options?: RegularPaymentsOptionsArgs): void {
    RegularPaymentModuleOptions.instance.regularPaymentOptions.setOptions(options);
  }
}
