import { formatDateString } from 'corvane/core/utils/date-format.utils';
import { CreditInformationModel, CreditModel } from 'corvane/products/core/models/credit.model';
import { CreditLineModel } from 'corvane/products/core/models/credit-line.model';
import { ProductDetailsViewModel } from 'corvane/products/core/models/product-details.view-model';
import { CreditOperation, markNextPaymentGroups } from 'corvane/products/credits/data/group-operations';
import { CreditOutstandingModel } from 'corvane/products/credits/data/models/credit-outstanding.model';
import { CreditProductTypesCorporate } from 'corvane/products/credits/enums/credit-product-types-corporate.enum';
import { CreditPaymentCorporateViewModel } from 'corvane/products/credits/view-models/credit-payment-corporate.view-model';

/** What the pages of a credit and of a credit line show of both. */
export class CreditDetailsWithPaymentsViewModel<TModel extends CreditModel | CreditLineModel> extends ProductDetailsViewModel<TModel> {
  ContractId!: string;
  CreditDocNumber?: string;
  CreditInformation?: CreditInformationModel;
  CreditProductType?: CreditProductTypesCorporate;
  InterestRate?: number;
  FormattedBalance!: string;
  FormattedInterestRate!: string;
  /** Without the year in this one. */
  EndDate!: string;
  OpenDate!: string;
  CloseDate!: string;
  OutstandingModel?: CreditOutstandingModel;
  NextPayment?: CreditPaymentCorporateViewModel;
  /** The same as one amount. */
  NextCreditPayment?: number;

  constructor(model?: TModel | null) {
    super(model);
    if (!model) return;
    this.ContractId = model.ContractId;
    this.EndDate = formatDateString(model.EndDate, false).toLowerCase();
    this.OpenDate = formatDateString(model.BeginDate, false, true).toLowerCase();
    this.CloseDate = formatDateString(model.EndDate, false, true).toLowerCase();
  }

  /** Shows what is still to be paid on the next day of payment, as the plates do. */
  setPayments(operations?: CreditOperation[] | null, isWeb = false): void {
    if (!operations) return;
    const dateGroup = markNextPaymentGroups(operations, isWeb).find(({ isNext }) => isNext);
    this.NextPayment = new CreditPaymentCorporateViewModel({ dateGroup, currency: this.Model.Currency });
    this.NextPayment.IsFormed = !operations.length;
    this.NextCreditPayment = this.NextPayment.Amount;
  }
}
