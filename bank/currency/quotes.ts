import { randomUUID } from 'node:crypto';

import type { FirmRateDto, FirmRateRequest } from 'corvane/currency-exchange/quote/firm-rate';
import { findAccount } from '../accounts/find-account';
import { Bank } from '../frame/bank';
import { refuse } from '../frame/feature';
import type { Company } from '../frame/people';
import { toCents } from '../ledger/ledger';
import { toText } from '../products/books';
import { convert, getPrice, toRubles } from './rates';

/** The terms that the bank guarantees for one deal, for a limited time. */
export interface Quote {
  id: string;
  companyId: string;
  accId: string;
  /** "0" if the received money stays in the bank. */
  creditType: string;
  sold: string;
  bought: string;
  price: number;
  debitCents: number;
  creditCents: number;
  expiresAt: number;
  /** The order that has used the quote. */
  usedBy?: string;
}

/** The data of an order that must match its quote. */
export interface QuotedDeal {
  rateId?: unknown;
  accId?: unknown;
  creditType?: string;
  sold?: string;
  bought?: string;
  debitCents: number;
  creditCents: number;
}

const wrongField = 4002;
const moscowOffset = 3 * 60 * 60 * 1000;
/** In rubles: for larger deals the bank agrees on a rate individually. */
const mostByItself = 50_000_000;

/** Call it anew for each request, as a reset creates new quotes. */
function quotesOf(bank: Bank) {
  return bank.keep('currency-quotes', () => ({ seconds: 60, quotes: new Map<string, Quote>() })).value;
}

/** Sets how long new quotes are valid. */
export function setQuoteLife(bank: Bank, seconds: number): void {
  quotesOf(bank).seconds = seconds;
}

/** Offers a rate for one deal, or returns the reason why there is none. */
export function quote(bank: Bank, company: Company, request: FirmRateRequest): FirmRateDto {
  const { accId, amount, amountCurrency, buyCurrency: bought, sellCurrency: sold } = request;
  const account = findAccount(bank, company, accId);
  const given = toCents(amount);
  const price = getPrice(sold, bought);
  const none = (message: string): FirmRateDto => ({ isError: true, message });
  if (account.currency !== sold) refuse(400, wrongField, 'Валюта счёта списания не совпадает с продаваемой валютой');
  if (![sold, bought].includes(amountCurrency) || !(given > 0)) refuse(400, wrongField, 'Укажите сумму');
  if (!price) return none('По этой паре валют банк сделок не проводит');
  if (toRubles(amountCurrency, given) > mostByItself * 100)
    return none('На такую сумму банк назначает курс отдельно. Позвоните вашему менеджеру');

  const sides = convert(price, amountCurrency === sold ? { debitCents: given } : { creditCents: given }, { sold, bought });
  if (!sides.creditCents || !sides.debitCents) return none('Сумма слишком мала для обмена');
  const { quotes, seconds } = quotesOf(bank);
  const now = Date.now();
  const kept: Quote = {
    id: randomUUID(),
    companyId: company.id,
    accId: account.id,
    creditType: request.type,
    sold,
    bought,
    price: price.price,
    ...sides,
    expiresAt: now + seconds * 1000,
  };
  quotes.set(kept.id, kept);
  return {
    ...price,
    rateId: kept.id,
    rate: price.price,
    amount: toText(amountCurrency === sold ? sides.creditCents : sides.debitCents),
    activeTime: seconds,
    correctedActiveTime: seconds,
    sendTime: new Date(now + moscowOffset).toISOString().slice(0, 23),
    isError: false,
    message: '',
  };
}

/** Finds the quote of a deal and refuses the deal if the quote has expired, was used, or belongs to another deal. */
export function findQuote(
  bank: Bank,
  companyId: string,
  deal: QuotedDeal,
  documentId?: string,
  // A signed order can't be changed any more, so the user has to copy it.
  wayOut = documentId ? 'Скопируйте поручение и получите новый курс' : 'Получите новый курс',
): Quote {
  const found = quotesOf(bank).quotes.get(String(deal.rateId));
  const isSame =
    found?.companyId === companyId &&
    found.accId === String(deal.accId) &&
    found.creditType === deal.creditType &&
    found.sold === deal.sold &&
    found.bought === deal.bought &&
    found.debitCents === deal.debitCents &&
    found.creditCents === deal.creditCents;
  if (!found || !isSame) refuse(400, wrongField, 'Условия сделки не совпадают с курсом, который назвал банк. Получите курс ещё раз');
  if (found.usedBy && found.usedBy !== documentId) refuse(409, 4091, 'По этому курсу сделка уже заключена. Получите новый курс');
  if (found.expiresAt <= Date.now()) refuse(409, 4092, `Время действия курса истекло. ${wayOut}`);
  return found;
}

/** Marks the quote as used before the order is sent, so that no other order can use it, not even one sent together with it. */
export function takeQuote(bank: Bank, companyId: string, deal: QuotedDeal, documentId: string): Quote {
  const found = findQuote(bank, companyId, deal, documentId);
  found.usedBy = documentId;
  return found;
}
