import { flagOr, listOr, textOr } from 'corvane/core/options/option-kinds';

interface RegularPaymentsOptionsArgs {
  notValidAccount?: string[];
  tariffUrl?: string;
  hideRegularPayments?: boolean;
}

class RegularPaymentsOptions {
  /** Accounts that never pay by themselves, by how their numbers begin. */
  notValidAccounts: string[] = [];
  tariffUrl = '';
  /** Nobody sets up new ones; those that there are go on. */
  hideRegularPayments = false;

  setOptions(options?: RegularPaymentsOptionsArgs): void {
    if (!options) return;
    this.notValidAccounts = listOr(this.notValidAccounts, options.notValidAccount);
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
