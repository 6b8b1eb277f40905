/*
 * Shows a notice with the sum and the issue date while an order has one of the listed statuses,
 * and nothing otherwise. The order type picks the wording, for an exchange or for a withdrawal.
 */
import { DatePipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { CashOrderTypes } from 'corvane/claims/cash-order/data/cash-order-types.enum';
import { DocumentCashOrderModel } from 'corvane/claims/cash-order/data/document-cash-order.model';
import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { MoneyComponent } from 'corvane/shared/components/money/money.component';
import { NotificationAlertComponent } from 'corvane/shared/components/universal/alert/notification-alert.component';

/**
 * The element type includes undefined so that includes accepts a status that isn't set; such an
 * order matches nothing and gets no notice.
 */
const underWay: (DocumentStatuses | undefined)[] = [DocumentStatuses.accept, DocumentStatuses.in_progress, DocumentStatuses.send];

/** Says when the cash can be collected, while the bank is working on the order. */
@Component({
  selector: 'cash-notice',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [DatePipe, MoneyComponent, NotificationAlertComponent, TranslatePipe],
  template: `
    @if (isUnderWay) {
      <kw-notification-alert type="default">
        {{ (isExchange ? 'Готовим размен наличных на сумму' : 'Готовим выдачу наличных на сумму') | translate }}
        <kw-money currency="RUB" [amount]="amount" />{{ '. Приходите в отделение банка' | translate }}
        {{ claim.IssueDate | date: 'dd.MM.yyyy' }}
      </kw-notification-alert>
    }
  `,
})
export class CashNoticeComponent {
  @Input({ required: true }) claim!: DocumentCashOrderModel;
  /**
   * Passed separately from the claim, because the views keep the sum in different fields: Amount
   * in one kind of order, orderAmount in the other.
   */
  @Input() amount?: number;

  protected get isUnderWay(): boolean {
    // Read again on each check of the template, so a changed status shows or hides the notice. The
    // claim must have a Status object.
    return underWay.includes(this.claim.Status.Status);
  }

  protected get isExchange(): boolean {
    return this.claim.CashOrderType === CashOrderTypes.exchange;
  }
}
