import { amountToString } from 'corvane/core/utils/amount.utils';
import { parseNumber, round } from 'corvane/core/utils/number.utils';
import { CreditLineModel } from 'corvane/products/core/models/credit-line.model';
import { CreditOperation } from 'corvane/products/credits/data/group-operations';
import { CreditOutstandingModel } from 'corvane/products/credits/data/models/credit-outstanding.model';
import { CreditDetailsWithPaymentsViewModel } from './credit-details-with-payments.view-model';

/** The data for the pages of a credit line. Its balance is the unused limit. */
export class CreditLineDetailsCorporateViewModel extends CreditDetailsWithPaymentsViewModel<CreditLineModel> {
  creditId?: string;
  /** The part of the limit that can still be used. */
  UnusedLimit!: number;
  CreditSum!: number;
  DebtSum!: number;
  /** True when there is no debt. */
  IsCalledIn!: boolean;

  constructor(line?: CreditLineModel | null, operations?: CreditOperation[] | null, isWeb = false) {
    super(line);
    if (!line) return;
    const { convertMoneySum } = CreditLineDetailsCorporateViewModel;
    this.creditId = line.creditId;
    this.CreditDocNumber = line.CreditDocNumber;
    // Each tranche has its own rate. For the line the bank sends a text, see `FormattedInterestRate`.
    this.InterestRate = 0;
    this.UnusedLimit = convertMoneySum(line.UnusedLimit);
    this.CreditSum = convertMoneySum(line.CreditSum);
    this.DebtSum = convertMoneySum(line.DebtSum);
    this.FormattedBalance = amountToString(this.UnusedLimit, line.Currency);
    this.FormattedInterestRate = line.Percent || '0%';
    this.IsCalledIn = this.DebtSum === 0;
    this.OutstandingModel = new CreditOutstandingModel({
      principal: line.OutstandingCredit,
      interest: line.OutstandingPercent,
      fine: line.Fine,
      currency: line.Currency,
    });
    this.setPayments(operations, isWeb);
  }

  static prepareData(list: CreditLineModel[]): CreditLineDetailsCorporateViewModel[] {
    return list.map((line) => new CreditLineDetailsCorporateViewModel(line));
  }

  static convertMoneySum(sum?: number | string | null): number {
    return round(parseNumber(sum), 2);
  }
}
