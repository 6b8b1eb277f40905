import { textOr } from 'corvane/core/options/option-kinds';

export interface IPaymentOrderCurrOptions {
  ownBankSwiftPrefix?: string;
  ownBankIntName?: string;
}

/** How the directory of banks abroad knows this bank. */
export class PaymentOrderCurrOptions {
  static readonly Instance = new PaymentOrderCurrOptions();

  /** Seven characters: the last one, and the office, may differ. */
  OwnBankSwiftPrefix = '';
  OwnBankIntName = '';

  static setOptions(options?: IPaymentOrderCurrOptions | null): void {
    const { Instance } = PaymentOrderCurrOptions;
    Instance.OwnBankSwiftPrefix = textOr(Instance.OwnBankSwiftPrefix, options?.ownBankSwiftPrefix);
    Instance.OwnBankIntName = textOr(Instance.OwnBankIntName, options?.ownBankIntName);
  }
}
