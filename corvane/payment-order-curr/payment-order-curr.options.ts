import { textOr } from 'corvane/core/options/option-kinds';

export interface IPaymentOrderCurrOptions {
  ownBankSwiftPrefix?: string;
  ownBankIntName?: string;
}

/** This bank's entry in the directory of foreign banks. */
export class PaymentOrderCurrOptions {
  static readonly Instance = new PaymentOrderCurrOptions();

  /** The first seven characters of the SWIFT code: the rest may differ between offices. */
  OwnBankSwiftPrefix = '';
  OwnBankIntName = '';

  static setOptions(options?: IPaymentOrderCurrOptions | null): void {
    const { Instance } = PaymentOrderCurrOptions;
    Instance.OwnBankSwiftPrefix = textOr(Instance.OwnBankSwiftPrefix, options?.ownBankSwiftPrefix);
    Instance.OwnBankIntName = textOr(Instance.OwnBankIntName, options?.ownBankIntName);
  }
}
