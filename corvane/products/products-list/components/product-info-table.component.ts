import { NgTemplateOutlet } from '@angular/common';
import { MoneyComponent } from 'corvane/shared/components/money/money.component';
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { DetailTypes } from 'corvane/shared/view-models/detail-types';
import { OfferPurchaseDetailViewModel } from 'corvane/shared/view-models/offer-purchase-detail.view-model';

/** The details of a product or a contract. A value is a text, an amount or a table with more rows. */
@Component({
  selector: 'kw-product-info-table',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [MoneyComponent, NgTemplateOutlet, TranslatePipe],
  templateUrl: './product-info-table.component.html',
  styleUrl: './product-info-table.component.scss',
})
export class ProductInfoTableComponent {
  @Input() model?: OfferPurchaseDetailViewModel[] | null;

  readonly PlainTextView = DetailTypes.PlainText;
  readonly TableView = DetailTypes.Table;
  readonly MoneyView = DetailTypes.Money;

  /** The inner rows that have a value. */
  protected getInnerRows({ Body }: OfferPurchaseDetailViewModel): OfferPurchaseDetailViewModel[] {
    return Array.isArray(Body) ? Body.filter((row) => row.Body) : [];
  }
}
