import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { MoneyComponent } from 'corvane/shared/components/money/money.component';
import { UnderCaptionPipe } from 'corvane/shared/pipes/format-account-number.pipe';
import { DetailTypes } from 'corvane/shared/view-models/detail-types';
import { OfferPurchaseDetailViewModel } from 'corvane/shared/view-models/offer-purchase-detail.view-model';

/** Rows with a title and a value, for what the user has ordered, sent or opened. A row may contain a table of further rows. */
@Component({
  selector: 'kw-offer-purchase-detail',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [MoneyComponent, NgTemplateOutlet, TranslatePipe, UnderCaptionPipe],
  templateUrl: './offer-purchase-detail-mobile.component.html',
  styleUrl: './offer-purchase-detail-mobile.component.scss',
})
export class OfferPurchaseDetailMobileComponent {
  @Input() model?: OfferPurchaseDetailViewModel[] | null;

  readonly PlainTextView = DetailTypes.PlainText;
  readonly TableView = DetailTypes.Table;
  readonly MoneyView = DetailTypes.Money;

  innerRows({ Body }: OfferPurchaseDetailViewModel): OfferPurchaseDetailViewModel[] {
    return Array.isArray(Body) ? Body : [];
  }
}
