import type { AccountDto, DepositDto } from 'corvane/products/core/models/product.dto';
import { ProductStatusType } from 'corvane/products/core/models/product-status-type';
import { productBook } from '../features/products';
import { Bank } from '../frame/bank';
import { refuse } from '../frame/feature';
import { Company } from '../frame/people';
import { Entry, getAvailable } from '../products/books';
import { ownBank } from '../products/own-bank';

/** A party of a payment, with the data for statements. */
export interface Party {
  name: string;
  account: string;
  inn?: string;
  kpp?: string;
  bic?: string;
  bankName?: string;
  bankPlace?: string;
  correspondentAccount?: string;
}

/** A payment. For an account of this bank the number is enough, for other parties all data are needed. */
export interface Movement {
  /** Identifies the payment, so that it isn't booked twice. */
  key: string;
  from: string | Party;
  to: string | Party;
  /** The amount that is paid, in hundredths. */
  cents: number;
  /** The amount that is received, if it is in another currency. */
  receivedCents?: number;
  purpose: string;
  documentNumber?: string;
  /** The id of the document that ordered the payment. */
  documentId?: string;
  /** The code for statements: "01" for a payment order, "17" for the bank's own order. */
  kind?: string;
}

/** One side of a payment: a line in the statement of that account. */
export interface Posting {
  id: string;
  key: string;
  companyId: string;
  account: string;
  currency: string;
  /** Negative if the money left the account. */
  cents: number;
  bookedAt: string;
  owner: Party;
  counterparty: Party;
  purpose: string;
  documentNumber: string;
  documentId?: string;
  kind: string;
  /** True for the account of a deposit, which the company's statements and lists leave out. */
  isDeposit?: boolean;
}

type Account = Entry<AccountDto> | Entry<DepositDto>;
type Side = { party: Party; owned?: { company: Company; account: Account } };

/** The only place where balances change. Both sides of a payment are booked together and only once, and the payer must have the money. */
export class Ledger {
  private _postings: Posting[] = [];
  private _lastId = 500_000;

  constructor(private readonly _bank: Bank) {}

  /** The money that can be used: the balance without the arrested amount. */
  available(number: string): number {
    const account = this._find(number)?.account ?? refuse(404, 4040, 'Счёт не найден');
    return getAvailable(account);
  }

  /** Refuses a payment that can't be booked, by the same rules as `transfer`. */
  check({ from, cents }: Pick<Movement, 'from' | 'cents'>): void {
    if (!Number.isInteger(cents) || cents <= 0) refuse(400, 4002, 'Укажите сумму');
    const payer = this._side(from).owned?.account;
    if (!payer) return;
    if (payer.status !== ProductStatusType.NEW) refuse(400, 4003, 'Счёт закрыт или заблокирован');
    if (this.available(payer.number) < cents) refuse(400, 4005, 'Недостаточно средств на счёте');
  }

  /** Refuses payments that are booked together if an account can't pay its part. What one of them brings can pay for the next. */
  checkAll(movements: Movement[]): void {
    const changes = new Map<string, number>();
    const change = (account: string, cents: number) => changes.set(account, (changes.get(account) ?? 0) + cents);
    for (const { cents, from, receivedCents = cents, to } of movements) {
      const payer = this._side(from).owned?.account.number;
      if (payer) {
        const isPaid = (changes.get(payer) ?? 0) >= cents;
        if (!isPaid) this.check({ from, cents: cents - (changes.get(payer) ?? 0) });
        change(payer, -cents);
      }
      const payee = this._side(to).owned?.account.number;
      if (payee) change(payee, receivedCents);
    }
  }

  transfer(movement: Movement): Posting[] {
    const known = this._postings.filter(({ key }) => key === movement.key);
    if (known.length) return known;
    this.check(movement);
    const postings = this._write(movement, new Date());
    for (const { account, cents } of postings) this._changeBalance(account, cents);
    return postings;
  }

  /** Adds a payment to the past without changing the balances, which already include it. */
  recall(movement: Movement, at: Date): void {
    this._write(movement, at);
  }

  /** Removes a payment as if it had never been made. */
  undo(key: string): void {
    for (const { account, cents } of this._postings.filter((posting) => posting.key === key)) this._changeBalance(account, -cents);
    this._postings = this._postings.filter((posting) => posting.key !== key);
  }

  /** Changes the purpose of a line, but not the money. */
  rename(id: string, purpose: string): void {
    const line = this._postings.find((posting) => posting.id === id) ?? refuse(404, 4040, 'Операция не найдена');
    line.purpose = purpose;
  }

  /** The lines of an account or of all accounts of a company, the oldest first. */
  postings(of: { account: string } | { companyId: string }): Posting[] {
    return this._postings
      .filter((posting) => ('account' in of ? posting.account === of.account : posting.companyId === of.companyId && !posting.isDeposit))
      .sort((one, other) => one.bookedAt.localeCompare(other.bookedAt));
  }

  /** The balance before all lines from this moment on. */
  balanceBefore(number: string, moment: string): number {
    const balance = this._find(number)?.account.cents ?? 0;
    return this.postings({ account: number }).reduce((sum, { bookedAt, cents }) => (bookedAt >= moment ? sum - cents : sum), balance);
  }

  private _write({ from, to, cents, receivedCents = cents, ...movement }: Movement, at: Date): Posting[] {
    const [payer, payee] = [this._side(from), this._side(to)];
    const line = (side: Side, counterparty: Party, amount: number): Posting[] =>
      side.owned
        ? [
            {
              id: String(++this._lastId),
              companyId: side.owned.company.id,
              account: side.owned.account.number,
              currency: side.owned.account.currency ?? '',
              cents: amount,
              bookedAt: at.toISOString(),
              owner: side.party,
              counterparty,
              documentNumber: '',
              kind: '01',
              isDeposit: 'depositName' in side.owned.account,
              ...movement,
            },
          ]
        : [];
    const postings = [...line(payer, payee.party, -cents), ...line(payee, payer.party, receivedCents)];
    this._postings.push(...postings);
    return postings;
  }

  /** A party with all data may still be a client of this bank. */
  private _side(side: string | Party): Side {
    const number = typeof side === 'string' ? side : side.account;
    const owned = this._find(number);
    if (owned) return { owned, party: describe(owned.company, number) };
    return typeof side === 'string' ? refuse(404, 4040, 'Счёт не найден') : { party: side };
  }

  private _find(number: string): Side['owned'] {
    for (const company of this._bank.companies) {
      const { accounts, deposits } = productBook(this._bank, company);
      const account = [...accounts, ...deposits].find((one) => one.number === number);
      if (account) return { company, account };
    }
    return undefined;
  }

  /** Also changes the cards of the account, as they show its balance. */
  private _changeBalance(number: string, cents: number): void {
    const owned = this._find(number);
    if (!owned) return;
    owned.account.cents += cents;
    for (const card of productBook(this._bank, owned.company).cards)
      if (card.accountId === owned.account.id) card.cents = owned.account.cents;
  }
}

/** Call it anew for each request, as a reset creates a new ledger. */
export function ledgerOf(bank: Bank): Ledger {
  return bank.keep('ledger', () => new Ledger(bank)).value;
}

export function toCents(amount?: string | number | null): number {
  return Math.round(Number(amount ?? 0) * 100);
}

function describe({ fullName, inn, kpp }: Company, account: string): Party {
  return {
    name: fullName,
    inn,
    kpp,
    account,
    bic: ownBank.bic,
    bankName: ownBank.name,
    bankPlace: 'г. Москва',
    correspondentAccount: ownBank.correspondentAccount,
  };
}
