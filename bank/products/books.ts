import dayjs from 'dayjs';

import { assertArray } from 'corvane/core/utils/array.utils';
import { AccountTypes } from 'corvane/products/core/models/account-types.enum';
import { ProductStatusType } from 'corvane/products/core/models/product-status-type';
import type { AccountDto, AccountStayDto, CardDto, CreditDto, CreditLineDto, DepositDto } from 'corvane/products/core/models/product.dto';
import { ViewCard } from 'corvane/products/cards/enums/view-card.enum';
import type { Company } from '../frame/people';
import { correspondents, createAccountNumber, ownBank } from './own-bank';

/** Money is stored in hundredths, so that sums are exact. */
export type Entry<T> = Omit<T, 'balance' | 'id' | 'number'> & { id: string; number: string; cents: number };

/** The products of a company. */
export interface ProductBook {
  accounts: Entry<AccountDto>[];
  cards: Entry<CardDto>[];
  credits: Entry<CreditDto>[];
  deposits: Entry<DepositDto>[];
  creditLines: Entry<CreditLineDto>[];
  /** The full card numbers by the cards' ids. Only the holder of a card may see its number. */
  pans: Record<string, string>;
}

const currencies: Partial<Record<string, { code: string; inNumber: string }>> = {
  RUB: { code: '643', inNumber: '810' },
  USD: { code: '840', inNumber: '840' },
  EUR: { code: '978', inNumber: '978' },
  CNY: { code: '156', inNumber: '156' },
};

const statuses: Partial<Record<string, string>> = {
  [ProductStatusType.NEW]: 'Открыт',
  [ProductStatusType.CLOSE]: 'Закрыт',
  [ProductStatusType.BLOCK]: 'Заблокирован',
  [ProductStatusType.SOFTBLOCK]: 'Временно заблокирован',
};

const cardStatuses: Partial<Record<string, string>> = {
  [ProductStatusType.NEW]: 'действует',
  [ProductStatusType.CLOSE]: 'закрыта',
  [ProductStatusType.BLOCK]: 'заблокирована',
  [ProductStatusType.SOFTBLOCK]: 'временно заблокирована',
};

/** The common fields of all products. The number begins with `kind`. */
export function createProduct(
  company: Company,
  id: string,
  title: string,
  currency: string,
  cents: number,
  kind: string,
  currencyCode = '',
) {
  const { code, inNumber } = currencies[currency] ?? { code: currencyCode, inNumber: currencyCode };
  const number = createAccountNumber(kind, inNumber, `0001${id.padStart(7, '0')}`);
  return {
    id,
    clientId: company.id,
    number,
    formattedNumber: number.replace(/^(.{5})(.{3})(.)(.{4})/, '$1.$2.$3.$4.'),
    title,
    currency,
    currencyCode: code,
    cents,
    status: ProductStatusType.NEW as string,
    payee: company.shortName,
    bankingInformation: ownBank,
  };
}

/** Adds a card to an account. */
export function addCard(book: ProductBook, account: Entry<AccountDto>, pan: string, more: Partial<Entry<CardDto>> & { id: string }): void {
  const card = {
    ...account,
    title: 'Корпоративная карта',
    subType: undefined,
    accountId: account.id,
    expire: dayjs().add(20, 'month').format('MMYY'),
    cardMode: ViewCard.PLASTIC,
    cardCategoryCaption: 'Business',
    cardTypeCaption: 'МИР',
    paymentSystem: 'МИР',
    procStatus: 'active',
    moneyDistribution: 'SeeMain',
    smsInform: 1,
    smsWhoInform: 2,
    phoneSmsInform: '79161234501',
    cardHolderPhoneMask: '+7 (916) ***-**-01',
    cardHolderPhoneStatus: 'Подтвержден',
    state3Ds: 'true',
    stateB2C: 'true',
    ...more,
  } as Entry<CardDto>;
  nameCard(book, card, pan);
  book.cards.push(card);
}

/** Stores the card's number. Only its first and last digits are shown, except to the holder. */
export function nameCard(book: ProductBook, card: Entry<CardDto>, pan: string): void {
  const [first, last] = [pan.slice(0, 4), pan.slice(-4)];
  book.pans[card.id] = pan;
  Object.assign(card, { cardNumber: `${first}********${last}`, formattedNumber: `${first}-****-****-${last}` });
}

const lastIds = new WeakMap<ProductBook, number>();

/**
 * All kinds of products share the same sequence of ids. An id is never used again, as account numbers and payments of closed products
 * contain it.
 */
export function getNextId(book: ProductBook): string {
  const { accounts, cards, credits, creditLines, deposits } = book;
  const known = [...accounts, ...cards, ...credits, ...creditLines, ...deposits].map(({ id }) => Number(id));
  const id = 1 + Math.max(lastIds.get(book) ?? 0, ...known);
  lastIds.set(book, id);
  return String(id);
}

/** Opens an account without money. A foreign currency account also gets a transit account for its receipts. */
export function openAccount(
  company: Company,
  book: ProductBook,
  currency: string,
  currencyCode: string,
  more: Partial<Entry<AccountDto>>,
): Entry<AccountDto> {
  const add = (title: string, own: Partial<Entry<AccountDto>>) => {
    const kind = company.kpp ? '40702' : '40802';
    const account = {
      ...createProduct(company, getNextId(book), title, currency, 0, kind, currencyCode),
      swiftBankingInformation: correspondents[currency],
      ...more,
      ...own,
    };
    book.accounts.push(account);
    return account;
  };
  const settlement = { type: AccountTypes.PAYMENT, subType: '0' };
  if (currency === 'RUB') return add('Расчётный счёт', settlement);
  const account = add(`Валютный счёт ${currency}`, settlement);
  add(`Транзитный счёт ${currency}`, { type: AccountTypes.TRANSIT_CURRENCY, subType: '101', contractId: account.number });
  return account;
}

/** The money that an account can use, in hundredths: the balance without the arrested amount. */
export function getAvailable({ cents, stays }: Pick<Entry<AccountDto>, 'cents' | 'stays'>): number {
  const arrested = assertArray(stays as AccountStayDto[] | undefined).reduce(
    (sum, { amount }) => sum + Math.round(Number(amount ?? 0) * 100),
    0,
  );
  return Math.max(0, cents - arrested);
}

export function toAccountDto(account: Entry<AccountDto>) {
  // Without restrictions it is a flag in place of a list.
  return { stays: false, ...toDto(account), availableBalance: toText(getAvailable(account)) };
}

/** A card shows the balance of its account. */
export function toCardDto(card: Entry<CardDto>, accounts: Entry<AccountDto>[]) {
  const cents = accounts.find(({ id }) => id === card.accountId)?.cents ?? card.cents;
  return { ...toDto({ ...card, cents }), statusLocale: cardStatuses[card.status ?? ''] };
}

/** A product as the app reads it. */
export function toDto<T extends { cents: number; status?: string }>({ cents, ...entry }: T) {
  return { ...entry, balance: toText(cents), planBalance: toText(cents), statusLocale: statuses[entry.status ?? ''] };
}

export function toText(cents: number): string {
  return (cents / 100).toFixed(2);
}
