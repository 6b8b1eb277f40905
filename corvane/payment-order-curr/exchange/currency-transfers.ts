/*
 * Maps one document of an exchange file to a currency transfer, looking up each line by the bank's
 * name for it. Texts are brought to plain marks and capitals, which the later search in the
 * dictionaries depends on. Whether the currency differs from the account's decides the debit
 * amount and the account for conversion charges.
 */
import { formatDateOnlyString } from 'corvane/core/utils/date-format.utils';
import { parseDateHuman } from 'corvane/core/utils/date-parse.utils';
import { ExchangeRecord, readAmount, readPurpose } from 'corvane/payment-order/exchange/exchange-file';
import type { AccountModel } from 'corvane/products/core/models/account.model';
import { DocumentPaymentOrderCurrModel } from '../document-payment-order-curr.model';
import { toPlainMarks } from '../form/payment-order-curr-mapping';
import { UniqueContractNumberModel } from '../unique-contract-number.model';
import type { ExchangeNames } from './exchange-names';

const paidByPayee = 'BEN';

/** The transfer as the file describes it: another currency than the account's and the country are still written as in the file. */
export function createTransfer(record: ExchangeRecord, payer: AccountModel, names: ExchangeNames): DocumentPaymentOrderCurrModel {
  // An empty line counts as a missing one, so that the `??` fallbacks below take effect.
  const read = (name: Exclude<keyof ExchangeNames, 'sections'>) => record.get(names[name]) || undefined;
  const capitals = (text?: string) => text && toPlainMarks(text).trim().toUpperCase();
  const order = new DocumentPaymentOrderCurrModel();
  const chargesType = capitals(read('charges'));
  // Zero becomes undefined too, so the order has no amount rather than a zero one.
  const amount = readAmount(read('amount')) || undefined;
  const currency = capitals(read('currency')) ?? payer.Currency;
  // The file may give letters or a number: for an account with `CNY` and `156` both mean its own
  // currency, while `usd`, by now `USD`, means another.
  const isMultiCurr = ![payer.Currency, payer.CurrencyCode].includes(currency);
  // When the payee bears the charges, no account of the payer is set for them.
  const chargesAccount = chargesType === paidByPayee ? undefined : payer.Id;
  return Object.assign(order, {
    AccId: payer.Id,
    AccNumber: payer.Number,
    DocNumber: read('number'),
    DocDate: parseDateHuman(read('date')) ?? undefined,
    Amount: amount,
    PayAmount: isMultiCurr ? undefined : amount,
    CurrCodeIso: isMultiCurr ? currency : payer.Currency,
    IsMultiCurr: isMultiCurr,
    // Some programs write the name of a payee into numbered lines.
    CorrFullname: capitals(read('payee') ?? record.get(`${names.payee}1`)),
    CorrCountryCode: capitals(read('payeeCountry')),
    CorrPlace: capitals(read('payeePlace')),
    CorrAddress: capitals(read('payeeAddress')),
    CorrAccNumber: capitals(read('payeeAccount'))?.replace(/\s/g, ''),
    CorrBankSwift: capitals(read('payeeBankSwift')),
    CorrBankName: capitals(read('payeeBank')),
    Description: capitals(readPurpose(record, names.purpose)),
    ChargesType: chargesType,
    ChargesAccId: chargesAccount,
    ChargesConvAccId: isMultiCurr ? chargesAccount : undefined,
    UniqueContractNumbers: [
      Object.assign(new UniqueContractNumberModel(), {
        OperCode: read('operationCode'),
        ContractNum: read('contractNumber'),
        ContractDate: formatDateOnlyString(parseDateHuman(read('contractDate')), false),
      }),
    ],
  });
}
