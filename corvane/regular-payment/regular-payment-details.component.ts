/*
 * Shows a regular payment claim by passing its detailsTable to the shared component for detail
 * rows, so the choice and order of the rows are left to the model.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';

import { OfferPurchaseDetailMobileComponent } from 'corvane/shared/components/detail-rows/offer-purchase-detail-mobile.component';
import { DocumentRegularPaymentModel } from './document-regular-payment.model';

/** The claim for a regular payment among the claims. */
@Component({
  selector: 'regular-payment-details',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [OfferPurchaseDetailMobileComponent],
  template: `<kw-offer-purchase-detail [model]="claim.detailsTable" />`,
})
export class RegularPaymentDetailsComponent {
  /**
   * The template reads detailsTable without a check, so a claim has to be bound.
   */
  @Input({ required: true }) claim!: DocumentRegularPaymentModel;
}
