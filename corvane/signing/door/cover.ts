import { Constants } from 'corvane/core/utils/constants';
import { formatDateTostring } from 'corvane/core/utils/date-format.utils';
import { numberSeparator, parseNumber, round } from 'corvane/core/utils/number.utils';
import { findLack, isDueLater } from 'corvane/document/kinds/payment-cover';
import type { Cost } from 'corvane/document/kinds/signing-terms';
import type { AccountModel } from 'corvane/products/core/models/account.model';
import type { CreditModel } from 'corvane/products/core/models/credit.model';

/** What a document costs, with the fee if it was asked for; null when the bank couldn't name it. */
export type Price = Omit<Cost, 'fee'> & { fee?: number | null };

/** The bank's fee is at most the larger of this sum and this share of the payment. */
const leastReserve = 1000;
const reserveShare = 0.02;

/** What usually suffices for a fee that only the bank can calculate, by the account's currency. */
const usualFees: Record<string, number> = { CNY: 1500, RUB: 10_000, RUR: 10_000 };
const usualFee = 200;

/** The money on the company's accounts for the documents that are signed together. Each document takes all that it needs, or nothing. */
export class Cover {
  private readonly _spent = new Map<string, number>();
  private readonly _lent = new Map<CreditModel, number>();

  constructor(
    private readonly _accounts: AccountModel[],
    private readonly _credits: CreditModel[],
  ) {}

  /** So little would be left on the account that the fee matters and must be asked for. */
  isShort(costs: Cost[], { account: id }: Cost): boolean {
    const account = this._find(id);
    if (!account) return false;
    const amount = costs.filter((cost) => this._find(cost.account) === account).reduce((sum, cost) => sum + getOwnPart(cost), 0);
    return account.Available - amount < Math.max(leastReserve, amount * reserveShare);
  }

  /** Returns the reason if the accounts can't pay; then nothing has been taken. */
  take(prices: Price[]): string | undefined {
    const former = [new Map(this._spent), new Map(this._lent)] as const;
    for (const price of prices) {
      const refusal = isDueLater(price) ? undefined : this._takeOne(price);
      if (!refusal) continue;
      restore(this._spent, former[0]);
      restore(this._lent, former[1]);
      return refusal;
    }
    return undefined;
  }

  /** Warnings: what the accounts still lack for payments on a later day, and where little is left for a fee that isn't known yet. */
  foresee(prices: Price[]): string[] {
    return prices.flatMap((price) => {
      const { account: id, amount, day, fee, income = 0 } = price;
      const account = this._find(id);
      if (!account) return [];
      const left = round(this._getLeft(account) + income, 2);
      if (!isDueLater(price)) {
        if ((amount !== undefined && fee !== null) || left >= (usualFees[account.Currency] ?? usualFee)) return [];
        return `Комиссию банк посчитает, когда получит документ. На счёте ${account.SmallNumber} для неё останется ${print(left, account)}: если этого мало, банк откажет`;
      }
      const needed = getOwnPart(price) + (fee ?? 0);
      if (needed <= left) return [];
      return `${formatDateTostring(day)} на счёте ${account.SmallNumber} понадобится ${print(needed, account)}. Сейчас там ${print(left, account)}`;
    });
  }

  private _takeOne(price: Price): string | undefined {
    const { amount, credit, hasOverdraft, income = 0 } = price;
    const fee = price.fee ?? 0;
    const account = this._find(price.account);
    // An account of another company, or one that the list doesn't show: only the bank can check it.
    if (!account) return undefined;
    if (account.IsBlocked || account.IsClosed) return `Счёт ${account.SmallNumber} закрыт или заблокирован`;
    if (credit && !this._lend(this._findCredit(credit), amount ?? 0)) return 'Сумма больше, чем осталось по кредиту';

    const left = this._getLeft(account);
    const own = getOwnPart(price);
    const needed = round(own + fee, 2);
    if (amount === undefined && left + income <= 0) return `На счёте ${account.SmallNumber} нет денег`;
    const lack = findLack(left, needed, income);
    if (lack > 0 && !(hasOverdraft && this._lend(this._findOverdraft(account), lack))) return describeLack(account, own, fee, left);
    this._spent.set(account.Id, round((this._spent.get(account.Id) ?? 0) + Math.min(Math.max(0, needed - income), left), 2));
    return undefined;
  }

  /** Allowed also when the credit isn't in the list or its limit is unknown: then the bank decides. */
  private _lend(credit: CreditModel | undefined | null, amount: number): boolean {
    if (credit === undefined) return true;
    if (credit === null) return false;
    const {
      Amount = Infinity,
      CreditCurrentDebtOnLoan = 0,
      CreditCurrentLimit = Amount - CreditCurrentDebtOnLoan,
    } = credit.CreditInformation ?? {};
    const lent = (this._lent.get(credit) ?? 0) + amount;
    if (round(lent, 2) > CreditCurrentLimit) return false;
    this._lent.set(credit, lent);
    return true;
  }

  private _getLeft(account: AccountModel): number {
    return round(account.Available - (this._spent.get(account.Id) ?? 0), 2);
  }

  private _find(account?: Cost['account']): AccountModel | undefined {
    const name = String(account ?? '');
    return name ? this._accounts.find(({ Id, Number }) => Id === name || Number === name) : undefined;
  }

  private _findCredit(contract: string): CreditModel | undefined {
    return this._credits.find(({ CreditInformation, Number }) => [CreditInformation?.ContractNum, Number].includes(contract));
  }

  private _findOverdraft({ Number }: AccountModel): CreditModel | null {
    return (
      this._credits.find(({ IsOverdraftCorporate, RepaymentAccountNumber }) => IsOverdraftCorporate && RepaymentAccountNumber === Number) ??
      null
    );
  }
}

/** Some documents hold their sum as a text, as the server writes it. */
function getOwnPart({ amount, credit }: Price | Cost): number {
  return credit ? 0 : parseNumber(amount);
}

function describeLack(account: AccountModel, own: number, fee: number, left: number): string {
  if (fee && own <= left) return `На счёте ${account.SmallNumber} не хватает денег на комиссию ${print(fee, account)}`;
  const text = `Недостаточно средств на счёте ${account.SmallNumber}: нужно ${print(own + fee, account)}, доступно ${print(left, account)}`;
  return account.AmountStays && account.Balance >= own + fee ? `${text}. Остальное арестовано или должно оставаться на счёте` : text;
}

/** With non-breaking spaces, so that a sum isn't split between two lines. */
function print(amount: number, { Currency }: AccountModel): string {
  return `${numberSeparator(amount)} ${Constants.PrintableCurrencySign[Currency] ?? Currency}`.replaceAll(' ', '\u00a0');
}

function restore<K, V>(map: Map<K, V>, former: Map<K, V>): void {
  map.clear();
  for (const [key, value] of former) map.set(key, value);
}
