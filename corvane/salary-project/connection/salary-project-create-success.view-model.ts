/*
 * Builds the rows of the summary shown for a sent claim: contact person, number of employees and
 * monthly wage fund. Without a claim the table is empty.
 */
import { DetailTypes } from 'corvane/shared/view-models/detail-types';
import { OfferPurchaseDetailViewModel } from 'corvane/shared/view-models/offer-purchase-detail.view-model';
import type { SalaryPackageRequestModel } from './salary-package-request.model';

const unknown = 'Нет информации';

/** The summary of a sent claim for a salary project. */
export class SalaryProjectCreateSuccessViewModel {
  readonly DetailsTable: OfferPurchaseDetailViewModel[];

  /**
   * A missing name or count, or a count of 0, shows the fallback text. A missing wage fund shows
   * as an amount of 0, since the money row needs a number.
   */
  constructor(claim?: Pick<SalaryPackageRequestModel, 'ClientCount' | 'Currency' | 'ResponsibleEmployee' | 'WageFund'>) {
    this.DetailsTable = claim
      ? [
          new OfferPurchaseDetailViewModel('Фио контактного лица', claim.ResponsibleEmployee || unknown),
          new OfferPurchaseDetailViewModel('Количество сотрудников', claim.ClientCount || unknown),
          new OfferPurchaseDetailViewModel('Месячный ФОТ', { amount: claim.WageFund ?? 0, currencyISO: claim.Currency }, DetailTypes.Money),
        ]
      : [];
  }
}
