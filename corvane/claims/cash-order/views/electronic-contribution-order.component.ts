/*
 * Shows an announced payment of cash into an account: the sum, the detail rows and the office
 * where it will be paid in. The rows come entirely from the claim, so this component makes no
 * request of its own and has nothing to end when it is removed; the office part reads its own
 * data.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';

import { DocumentCashOrderElectronicAnnouncementModel } from 'corvane/claims/cash-order/data/document-cash-order-electronic-announcement.model';
import { ClaimRowsComponent } from 'corvane/claims/views/claim-rows.component';
import { formatDateTostring } from 'corvane/core/utils/date-format.utils';
import type { DetailRow } from 'corvane/history/view-models/detail-rows';
import { KeyValueComponent } from 'corvane/shared/components/key-value/key-value.component';
import { CashOfficeComponent } from './cash-details.component';

/** An announcement that somebody will pay in cash. */
@Component({
  selector: 'app-electronic-contribution-order',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CashOfficeComponent, ClaimRowsComponent, KeyValueComponent],
  template: `
    <app-key-value key="Сумма взноса" currency="RUB" [value]="claim.orderAmount" />
    <claim-rows [rows]="rows" />
    <cash-office title="Офис внесения наличных" [code]="claim.orderOffice" />
  `,
})
export class ElectronicContributionOrderComponent {
  protected rows: DetailRow[] = [];
  private _claim!: DocumentCashOrderElectronicAnnouncementModel;

  @Input({ required: true })
  get claim(): DocumentCashOrderElectronicAnnouncementModel {
    return this._claim;
  }
  set claim(claim: DocumentCashOrderElectronicAnnouncementModel) {
    // The rows are built here once per claim, so changing a field of the same claim object later
    // doesn't update them; a new claim has to be set. The claim must have a recipient.
    this._claim = claim;
    this.rows = [
      ['Дата внесения', formatDateTostring(claim.orderDate) || undefined],
      ['Счёт зачисления', claim.AccId ? { accNumberById: claim.AccId } : undefined],
      ['Вноситель', claim.recipient.name],
    ];
  }
}
