/*
 * Copies from a deposit the values that its pages show, and fills in a title and a rate where the
 * product has none.
 */
import { DepositModel } from 'corvane/products/core/models/deposit.model';
import { ProductDetailsViewModel } from 'corvane/products/core/models/product-details.view-model';

/** A deposit as its pages show it. */
export class DepositDetailsViewModel extends ProductDetailsViewModel<DepositModel> {
  InterestRate: number;
  OriginalAmount?: number;
  InterestAmountFact?: number;

  constructor(deposit: DepositModel) {
    super(deposit);
    // An empty alias also falls through to the next name, which ?? wouldn't do.
    this.Title = deposit.Alias || deposit.DepositName || deposit.Info;
    this.InterestRate = deposit.InterestRate ?? 0;
    this.OriginalAmount = deposit.OriginalAmount;
    this.InterestAmountFact = deposit.InterestAmountFact;
  }
}
