/*
 * Shows the receipts list and turns its two events into navigation: one to a transit order, the
 * other to the information on operations. The list loads on each entry and is told when the page
 * is left.
 */
import { ChangeDetectionStrategy, Component, ViewChild } from '@angular/core';
import { Router } from '@angular/router';

import type { DocumentId } from 'corvane/document/core/document-identity';
import { ReceiptsListComponent } from 'src/app.mobile/custom.module/currency-control/receipts-list.component';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';
import { pageAddresses } from '../page-addresses';

/** The receipts from abroad, with the documents that the company writes about them. */
@Component({
  selector: 'currency-receipts',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [PageComponent, ReceiptsListComponent],
  template: `
    <app-page title="Поступления" urlBack="/cabinet/currency-control"
      ><receipts-list (writeOff)="openOrder($event)" (inqCurr)="openInformation($event)"
    /></app-page>
  `,
})
export class CurrencyReceiptsComponent {
  /**
   * Undefined until the view exists, hence the optional calls in the page events.
   */
  @ViewChild(ReceiptsListComponent) list?: ReceiptsListComponent;

  constructor(private readonly _router: Router) {}

  ionViewWillEnter(): void {
    this.list?.load();
  }

  ionViewWillLeave(): void {
    this.list?.leave();
  }

  /**
   * The id is a segment of the path, as the route `transit/:transitId` requires one.
   */
  protected openOrder(noticeId: DocumentId): void {
    void this._router.navigate([pageAddresses.currencyControl, 'transit', noticeId]);
  }

  /**
   * Here the id goes into the query, because the operations form also opens for a contract or with
   * no parameters at all.
   */
  protected openInformation(receiptId: DocumentId): void {
    void this._router.navigate([pageAddresses.currencyControl, 'operations'], { queryParams: { receiptId } });
  }
}
