/*
 * Sums up what is held back on an account: its restrictions and the documents of its card files. A
 * total stays undefined when the account's own fields report nothing of the kind, which differs
 * from a total of 0.
 */
import { parseNumber, round } from 'corvane/core/utils/number.utils';
import { AccountCardIndexModel } from 'corvane/products/core/models/account-card-index.model';
import { AccountStayModel } from 'corvane/products/core/models/account-stay.model';
import { AccountModel } from 'corvane/products/core/models/account.model';

/** The amounts of an account that can't be spent. */
export class AccountLimitationViewModel {
  readonly Info = 'Имеются ограничения по счету';
  readonly Currency: string;
  readonly PlanBalance: number;
  readonly AvailableBalance?: number;
  AmountStays?: number;
  /** The total of the documents that await acceptance (card file 1) or money (card file 2). */
  AmountCatalog1?: number;
  AmountCatalog2?: number;

  constructor(
    account: AccountModel,
    readonly Stays: AccountStayModel[] = [],
    cardIndex?: AccountCardIndexModel | null,
  ) {
    this.Currency = account.Currency;
    this.PlanBalance = account.Balance;
    this.AvailableBalance = account.AbailableBalance;
    if (account.Stays || account.Arrests) this.AmountStays = sum(Stays.map(({ Amount }) => parseNumber(Amount)));
    // One of the two is enough to compute both totals, so the other may be 0.
    if (!account.Card1 && !account.Card2) return;
    // Amounts count by size, whatever their sign: -100 and 50 make 150. Without a card index the
    // total is 0.
    const sumOf = (type: string) =>
      sum((cardIndex?.CardIndexDocument ?? []).filter(({ CardIndexType }) => CardIndexType === type).map(({ Amount }) => Math.abs(Amount)));
    this.AmountCatalog1 = sumOf('1');
    this.AmountCatalog2 = sumOf('2');
  }
}

/**
 * Rounding removes binary remainders: 0.1 + 0.2 gives 0.30000000000000004, which becomes 0.3.
 */
function sum(amounts: number[]): number {
  return round(
    amounts.reduce((total, amount) => total + amount, 0),
    2,
  );
}
