/*
 * Turns a sent opening claim into the rows of its success page. The deposit's name comes from a
 * separate argument, while the sum, term and accounts come from the claim.
 */
import { DetailTypes } from 'corvane/shared/view-models/detail-types';
import { OfferPurchaseDetailViewModel } from 'corvane/shared/view-models/offer-purchase-detail.view-model';
import { countUnits } from 'corvane/core/utils/count-units';
import { DepositOpeningModel } from './deposit-opening.model';

/**
 * Only these fields are needed, so a plain object with them will do as well as a full model.
 */
type OpenedDeposit = Pick<DepositOpeningModel, 'Amount' | 'ProgCurrency' | 'ProgValidDay' | 'AccNumber' | 'EndAccNumber'>;

/** The success page after a claim to open a deposit. */
export class DepositCreateSuccessViewModel {
  readonly loading = false;
  readonly title = 'Заявка успешно отправлена в Банк';
  readonly details: OfferPurchaseDetailViewModel[];

  constructor({ AccNumber, Amount, EndAccNumber, ProgCurrency, ProgValidDay }: OpenedDeposit, { Caption }: { Caption: string }) {
    // The order here is the order of the rows. An empty account number spreads an empty array and
    // so adds no row: with AccNumber set and EndAccNumber '' there are four rows instead of five.
    this.details = [
      new OfferPurchaseDetailViewModel('Депозит', Caption),
      new OfferPurchaseDetailViewModel('Сумма депозита', { amount: Amount, currencyISO: ProgCurrency }, DetailTypes.Money),
      new OfferPurchaseDetailViewModel('Срок депозита', countUnits(ProgValidDay, 'day')),
      ...(AccNumber ? [new OfferPurchaseDetailViewModel('Счет списания', AccNumber)] : []),
      ...(EndAccNumber ? [new OfferPurchaseDetailViewModel('Счет перечисления по окончанию срока', EndAccNumber)] : []),
    ];
  }
}
