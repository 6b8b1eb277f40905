import { parseNumber, round } from 'corvane/core/utils/number.utils';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { AccountNsoOperationCorporateModel, NsoContractModel } from '../models/nso.models';

/** The minimum balance of an account as a share of its balance. */
export class NsoDetailsViewModel {
  AccAmount: number;
  Currency: string;
  /** The sum of the agreed minimum balances. */
  Amount: number;
  /** The rest of the balance, which the company can spend. */
  DiffAmount: number;
  /** The sizes of the two parts of a bar. */
  CssStyles: { AmountWidth: string; DiffAmountWidth: string; AmountHeight: string; DiffAmountHeight: string };
  NsoHistoryModel?: AccountNsoHistoryCorporateViewModel;

  constructor(
    readonly Contracts: NsoContractModel[] = [],
    readonly AccountModel: AccountModel,
    operations?: AccountNsoOperationCorporateModel[],
  ) {
    this.AccAmount = AccountModel.PlanBalance ?? 0;
    this.Currency = AccountModel.Currency;
    this.Amount = round(
      this.Contracts.reduce((sum, { Balance }) => sum + (Balance ?? 0), 0),
      2,
    );
    this.DiffAmount = round(this.AccAmount - this.Amount, 2);
    // The balance may have fallen below the minimum.
    const share = this.AccAmount > 0 ? Math.min(100, round((this.Amount / this.AccAmount) * 100, 1)) : 0;
    const [held, free] = [`${share}%`, `${round(100 - share, 1)}%`];
    this.CssStyles = { AmountWidth: held, DiffAmountWidth: free, AmountHeight: held, DiffAmountHeight: free };
    if (operations) this.NsoHistoryModel = new AccountNsoHistoryCorporateViewModel(operations, this.Currency);
  }
}

export class AccountNsoHistoryCorporateViewModel {
  readonly Items: AccountNsoOperationCorporateViewModel[];

  constructor(
    operations: AccountNsoOperationCorporateModel[],
    readonly Currency: string,
  ) {
    this.Items = operations.map((operation) => new AccountNsoOperationCorporateViewModel(operation));
  }
}

export class AccountNsoOperationCorporateViewModel {
  readonly Date?: Date;
  readonly Type: string;
  readonly Title: string;
  readonly Amount: number;

  constructor(operation: AccountNsoOperationCorporateModel) {
    this.Date = operation.Date;
    this.Type = this.Title = operation.Type;
    this.Amount = parseNumber(operation.Amount);
  }
}
