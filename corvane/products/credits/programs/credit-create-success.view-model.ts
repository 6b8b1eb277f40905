/*
 * Turns a claim that has been sent into the rows of the success page. All the work is done in the
 * constructor, so later changes to the claim don't show up in the rows.
 */
import type { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import type { PickableOffice } from 'corvane/form-controls/view-models/office-form-control.view-model';
import { DetailTypes } from 'corvane/shared/view-models/detail-types';
import { OfferPurchaseDetailViewModel } from 'corvane/shared/view-models/offer-purchase-detail.view-model';

/** The terms and the office of a claim, for the success page. */
export class CreditCreateSuccessViewModel {
  /**
   * The initialisers read `OrderModel` and `_program`, so these parameter properties must be
   * assigned before them. The constructor's body runs last and can already use `Amount` and
   * `Currency`.
   */
  readonly Amount = this.OrderModel.Amount;
  readonly CreditDate = this.OrderModel.DocDate;
  readonly Status = this.OrderModel.Status;
  readonly ProductAlias = this._program.Caption;
  readonly Currency = this._program.Currency;
  readonly DetailsTable: OfferPurchaseDetailViewModel[];

  constructor(
    readonly OrderModel: DocumentBaseModel & { Amount: number },
    private readonly _program: { Caption: string; Currency: string },
    office?: PickableOffice,
  ) {
    const money = { amount: this.Amount, currencyISO: this.Currency };
    // There are two rows without an office and four with one.
    this.DetailsTable = [
      new OfferPurchaseDetailViewModel('Сумма', money, DetailTypes.Money),
      new OfferPurchaseDetailViewModel('Название продукта', this.ProductAlias),
      ...(office
        ? [
            new OfferPurchaseDetailViewModel('Офис выдачи::credit', office.Objname),
            new OfferPurchaseDetailViewModel('Адрес отделения', office.Addr),
          ]
        : []),
    ];
  }
}
