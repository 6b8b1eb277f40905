/*
 * Prepares a single credit for display: its rate, debt, overdue amounts, formatted balance and
 * next payment. The base constructor fills in the contract and the dates, then this one adds what
 * comes from the credit and its `CreditInformation`. The payments come last, through the inherited
 * `setPayments`. Without a credit the constructor stops after `super`, and without
 * `CreditInformation` the debt, the outstanding amounts and `closedCredit` stay undefined.
 */
import { amountToString } from 'corvane/core/utils/amount.utils';
import { numberSeparator } from 'corvane/core/utils/number.utils';
import { CreditModel } from 'corvane/products/core/models/credit.model';
import { CreditOperation } from 'corvane/products/credits/data/group-operations';
import { CreditOutstandingModel } from 'corvane/products/credits/data/models/credit-outstanding.model';
import { CreditStatus } from 'corvane/products/credits/enums/credit-status.enum';
import { CreditDetailsWithPaymentsViewModel } from './credit-details-with-payments.view-model';

/** The data for the pages of a credit, a tranche or an overdraft. */
export class CreditDetailsCorporateViewModel extends CreditDetailsWithPaymentsViewModel<CreditModel> {
  CreditCurrentDebtOnLoan?: number;
  OriginalAmount?: number;
  closedCredit?: boolean;

  constructor(credit?: CreditModel | null, operations?: CreditOperation[] | null, isWeb = false) {
    super(credit);
    if (!credit) return;
    const { CreditInformation, Currency } = credit;
    this.CreditInformation = CreditInformation;
    this.CreditProductType = credit.CreditProductType;
    // The credit's own rate wins even when it is 0, because `??` passes over null and undefined
    // alone. This has to come before `FormattedInterestRate`, which is built from the field.
    this.InterestRate = credit.InterestRate ?? CreditInformation?.CreditPercent;
    if (CreditInformation) {
      this.CreditDocNumber = CreditInformation.ContractNum;
      this.CreditCurrentDebtOnLoan = CreditInformation.CreditCurrentDebtOnLoan;
      this.OriginalAmount = CreditInformation.OriginalAmount;
      this.OutstandingModel = new CreditOutstandingModel({
        principal: CreditInformation.OverduePrincipal,
        interest: CreditInformation.OutstandingPercent,
        comission: credit.OutstandingCommission,
        fine: CreditInformation.Fine,
        currency: Currency,
      });
      this.closedCredit = CreditInformation.CreditStatus === CreditStatus.closed;
    }
    this.FormattedBalance = amountToString(credit.Balance, Currency);
    this.FormattedInterestRate = `${numberSeparator(this.InterestRate)}%`;
    this.setPayments(operations, isWeb);
  }

  /**
   * No operations are passed, so `setPayments` returns at once and the entries of the list have no
   * `NextPayment`.
   */
  static prepareData(list: CreditModel[]): CreditDetailsCorporateViewModel[] {
    return list.map((credit) => new CreditDetailsCorporateViewModel(credit));
  }
}
