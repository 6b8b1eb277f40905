/*
 * Prepares the values of a deposit for a row in a product list. The base class receives the model
 * first; then the constructor copies the deposit's fields and derives the progress bar and two
 * date texts. The copies are taken once, so a later change to the deposit doesn't reach them and a
 * new view model is needed.
 */
import { formatDateTostring } from 'corvane/core/utils/date-format.utils';
import { DepositModel } from 'corvane/products/core/models/deposit.model';
import { ProductListItemViewModel } from 'corvane/products/products-list/components/product-list-item.view-model';
import { DepositProgressBarViewModel } from './deposit-progress-bar.view-model';

/** A deposit in a list. */
export class DepositListItemViewModel extends ProductListItemViewModel<DepositModel> {
  InterestRate: number;
  Limit?: number;
  DepositBeginDate?: Date;
  DepositEndDate?: Date;
  DepositPartialBeginDate?: Date;
  DepositPartialEndDate?: Date;
  DepositAccPercentActual?: number;
  CloseDate?: Date;
  DepositIsMove: boolean;
  DepositIsRemove: boolean;
  DepositProgressBar: DepositProgressBarViewModel;
  RawEndDateTitle: string;
  CloseDateString: string;

  constructor(deposit: DepositModel) {
    super(deposit);
    // A deposit without a rate gets 0, so this field is a number even though the model's may be
    // missing.
    this.InterestRate = deposit.InterestRate ?? 0;
    this.Limit = deposit.Limit;
    this.DepositBeginDate = deposit.DepositBeginDate;
    this.DepositEndDate = deposit.DepositEndDate;
    this.DepositPartialBeginDate = deposit.DepositPartialBeginDate;
    this.DepositPartialEndDate = deposit.DepositPartialEndDate;
    this.DepositAccPercentActual = deposit.DepositAccPercentActual;
    this.CloseDate = deposit.CloseDate;
    this.DepositIsMove = deposit.DepositIsMove;
    this.DepositIsRemove = deposit.DepositIsRemove;
    this.DepositProgressBar = new DepositProgressBarViewModel(deposit);
    // RawEndDate isn't declared here but comes from the base class, so it can be read only after
    // super.
    this.RawEndDateTitle = formatDateTostring(this.RawEndDate);
    this.CloseDateString = formatDateTostring(deposit.CloseDate);
  }
}
