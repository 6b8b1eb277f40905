/*
 * Prepares a credit line for its plate: the rate is taken over unchanged, while the unused limit
 * and the credit sum pass through convertMoneySum, which gives 0 for a missing sum and otherwise
 * rounds to two places.
 */
import { round } from 'corvane/core/utils/number.utils';
import { CreditLineModel } from 'corvane/products/core/models/credit-line.model';
import { AmountDto } from 'corvane/products/core/models/product.dto';
import { ProductPlateItemViewModel } from './product-plate-item.view-model';

export class CreditLinePlateItemViewModel extends ProductPlateItemViewModel<CreditLineModel> {
  FormattedInterestRate?: string;
  UnusedLimit: number;
  CreditSum: number;

  constructor(model: CreditLineModel) {
    super(model);
    this.FormattedInterestRate = model.Percent;
    this.UnusedLimit = this.convertMoneySum(model.UnusedLimit);
    this.CreditSum = this.convertMoneySum(model.CreditSum);
  }

  convertMoneySum(sum?: AmountDto | null): number {
    return sum ? round(Number(sum), 2) : 0;
  }
}
