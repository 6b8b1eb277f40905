import { ChangeDetectionStrategy, Component, ViewChild } from '@angular/core';
import { Router } from '@angular/router';

import type { DocumentId } from 'corvane/document/core/document-identity';
import { KwNavigateBarModule } from 'corvane/shared/components/navigate-bar/kw-navigate-bar.module';
import { ReceiptsListComponent } from 'src/app.mobile/custom.module/currency-control/receipts-list.component';
import { pageAddresses } from '../page-addresses';

/** What has come from abroad, and the ways to answer. */
@Component({
  selector: 'currency-receipts',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [KwNavigateBarModule, ReceiptsListComponent],
  template: `
    <kw-content (scroll)="bar.ionScrollCallback($event)">
      <kw-navbar #bar title="Поступления" urlBack="/cabinet/currency-control" />
      <page-content><receipts-list (writeOff)="openOrder($event)" (inqCurr)="openInformation($event)" /></page-content>
    </kw-content>
  `,
})
export class CurrencyReceiptsComponent {
  @ViewChild(ReceiptsListComponent) list?: ReceiptsListComponent;

  constructor(private readonly _router: Router) {}

  ionViewWillEnter(): void {
    this.list?.load();
  }

  ionViewWillLeave(): void {
    this.list?.leave();
  }

  protected openOrder(noticeId: DocumentId): void {
    void this._router.navigate([pageAddresses.currencyControl, 'transit', noticeId]);
  }

  protected openInformation(receiptId: DocumentId): void {
    void this._router.navigate([pageAddresses.currencyControl, 'operations'], { queryParams: { receiptId } });
  }
}
