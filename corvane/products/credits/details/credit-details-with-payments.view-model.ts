/*
 * Holds what the pages of credits and credit lines share: the contract id, the formatted dates and
 * the next payment. The constructor sets only the contract and the dates. A subclass fills in the
 * other fields after `super` and calls `setPayments` when it has the operations. That method reads
 * the currency from `Model`, so it needs a view model that was built with a model.
 */
import { formatDateString } from 'corvane/core/utils/date-format.utils';
import { CreditInformationModel, CreditModel } from 'corvane/products/core/models/credit.model';
import { CreditLineModel } from 'corvane/products/core/models/credit-line.model';
import { ProductDetailsViewModel } from 'corvane/products/core/models/product-details.view-model';
import { CreditOperation, markNextPaymentGroups } from 'corvane/products/credits/data/group-operations';
import { CreditOutstandingModel } from 'corvane/products/credits/data/models/credit-outstanding.model';
import { CreditProductTypesCorporate } from 'corvane/products/credits/enums/credit-product-types-corporate.enum';
import { CreditPaymentCorporateViewModel } from 'corvane/products/credits/view-models/credit-payment-corporate.view-model';

/** The common data of credits and credit lines for their pages. */
export class CreditDetailsWithPaymentsViewModel<TModel extends CreditModel | CreditLineModel> extends ProductDetailsViewModel<TModel> {
  ContractId!: string;
  CreditDocNumber?: string;
  CreditInformation?: CreditInformationModel;
  CreditProductType?: CreditProductTypesCorporate;
  InterestRate?: number;
  FormattedBalance!: string;
  FormattedInterestRate!: string;
  /** The year is left out if it is the present one. */
  EndDate!: string;
  OpenDate!: string;
  CloseDate!: string;
  OutstandingModel?: CreditOutstandingModel;
  NextPayment?: CreditPaymentCorporateViewModel;
  /** The whole amount of `NextPayment`. */
  NextCreditPayment?: number;

  constructor(model?: TModel | null) {
    super(model);
    // Without a model the fields marked with `!` are unset in spite of their types, so callers
    // have to check for this case themselves.
    if (!model) return;
    this.ContractId = model.ContractId;
    this.EndDate = formatDateString(model.EndDate, false).toLowerCase();
    this.OpenDate = formatDateString(model.BeginDate, false, true).toLowerCase();
    this.CloseDate = formatDateString(model.EndDate, false, true).toLowerCase();
  }

  /** Sets the next payment with its unpaid amounts. */
  setPayments(operations?: CreditOperation[] | null, isWeb = false): void {
    // Missing operations and an empty list differ. Null or undefined leaves `NextPayment`
    // undefined, while an empty list still creates one and sets its `IsFormed` to true.
    if (!operations) return;
    // The first group marked as next is taken. If none is marked, `dateGroup` is undefined and the
    // payment is created without a group.
    const dateGroup = markNextPaymentGroups(operations, isWeb).find(({ isNext }) => isNext);
    this.NextPayment = new CreditPaymentCorporateViewModel({ dateGroup, currency: this.Model.Currency });
    this.NextPayment.IsFormed = !operations.length;
    this.NextCreditPayment = this.NextPayment.Amount;
  }
}
