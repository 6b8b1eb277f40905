import type { CommissionDto, CommissionRequest } from 'corvane/currency-exchange/quote/commission';
import { findAccount } from '../accounts/find-account';
import type { Bank } from '../frame/bank';
import { refuse } from '../frame/feature';
import type { Company } from '../frame/people';
import { toCents } from '../ledger/ledger';
import { toText } from '../products/books';
import { findCurrency, fromRubles, toRubles } from './rates';

/** In hundredths of rubles. */
const [least, most] = [100_00, 15_000_00];
const share = 0.0015;
const toOtherBank = { rubles: 32_00, abroad: 1_500_00 };

/**
 * The fees for an exchange and for sending the money to another bank, in the currency of the account that pays them. The first one depends
 * on the amount that is received.
 */
export function getExchangeFees(
  chargesCurrency: string,
  { currency, cents }: { currency: string; cents: number },
  sending?: keyof typeof toOtherBank,
): { exchange: number; sending: number } {
  const fee = Math.min(most, Math.max(least, Math.round(toRubles(currency, cents) * share)));
  return { exchange: fromRubles(chargesCurrency, fee), sending: sending ? fromRubles(chargesCurrency, toOtherBank[sending]) : 0 };
}

/** Refuses what it can't price: a guessed commission would be signed as if it were the bank's. */
export function answerCommission(bank: Bank, company: Company, request: CommissionRequest): CommissionDto {
  const { chargeAccId, creditAccId, creditAccNumber, creditAmount, creditBankBik, creditCurrIsoCode, debitAmount, requestRate } = request;
  const charges = findAccount(bank, company, chargeAccId);
  const currency = creditAccId ? findAccount(bank, company, creditAccId).currency : findCurrency(creditCurrIsoCode);
  if (!currency || ![creditAmount, debitAmount, requestRate].every((value) => Number(value) > 0))
    refuse(400, 4002, 'Укажите валюту, обе суммы и курс');
  const sending = !creditAccNumber ? undefined : creditBankBik ? 'rubles' : 'abroad';
  const fees = getExchangeFees(charges.currency ?? 'RUB', { currency, cents: toCents(creditAmount) }, sending);
  const text = (cents: number) => (cents ? toText(cents) : '0');
  return { commissionAmount: text(fees.exchange), commissionAmountNatCurr: text(fees.sending), chargeAmountSend: text(fees.sending) };
}
