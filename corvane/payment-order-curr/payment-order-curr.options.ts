import { textOr } from 'corvane/core/options/option-kinds';
import { exchangeNames, ExchangeNames } from './exchange/exchange-names';

export interface IPaymentOrderCurrOptions {
  ownBankSwiftPrefix?: string;
  ownBankIntName?: string;
  /** The names in the files of accounting programs that differ from the usual ones. */
  exchange?: Partial<ExchangeNames>;
}

/** This bank's entry in the directory of foreign banks, and the names in files with currency transfers. */
export class PaymentOrderCurrOptions {
  static readonly Instance = new PaymentOrderCurrOptions();

  /** The first seven characters of the SWIFT code: the rest may differ between offices. */
  OwnBankSwiftPrefix = '';
  OwnBankIntName = '';
  Exchange: ExchangeNames = exchangeNames;

  static setOptions(options?: IPaymentOrderCurrOptions | null): void {
    const { Instance } = PaymentOrderCurrOptions;
    Instance.OwnBankSwiftPrefix = textOr(Instance.OwnBankSwiftPrefix, options?.ownBankSwiftPrefix);
    Instance.OwnBankIntName = textOr(Instance.OwnBankIntName, options?.ownBankIntName);
    Instance.Exchange = { ...Instance.Exchange, ...options?.exchange };
  }
}
