import { booleanAttribute, ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { DetailsActionMobileComponent } from 'corvane/document/details-action/details-action-mobile.component';
import { HistoryItemDetailTableComponent } from 'corvane/history/components/history-item-detail-table.component';
import type { TransactionListItemViewModel } from 'corvane/history/view-models/transaction-list-item.view-model';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { KeyValueComponent } from 'corvane/shared/components/key-value/key-value.component';
import { StatusComponent } from 'corvane/shared/components/list-item/status.component';
import { NotificationAlertComponent } from 'corvane/shared/components/universal/alert/notification-alert.component';
import { BalanceFormatDirective } from 'corvane/shared/directives/balance-format.directive';
import { CurrencySignDirective } from 'corvane/shared/directives/currency-sign.directive';

/** How an item of the history looks, in a list and in full. */
@Component({
  selector: 'history-item-view',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    BalanceFormatDirective,
    ContainerWithShadowComponent,
    CurrencySignDirective,
    DetailsActionMobileComponent,
    HistoryItemDetailTableComponent,
    KeyValueComponent,
    NotificationAlertComponent,
    StatusComponent,
    TranslatePipe,
  ],
  templateUrl: './history-item-view.component.html',
  styleUrl: './history-item-view.component.scss',
})
export class HistoryItemViewComponent {
  @Input({ required: true }) model!: TransactionListItemViewModel;
  @Input({ transform: booleanAttribute }) showDetails = false;
  @Output() readonly toAction = new EventEmitter<string>();
}
