import { booleanAttribute, ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { CheckboxFormControlMobileComponent } from 'corvane/form-controls/components/choice/checkbox-form-control-mobile.component';
import { DetailsActionMobileComponent } from 'corvane/document/details-action/details-action-mobile.component';
import { HistoryItemDetailTableComponent } from 'corvane/history/components/history-item-detail-table.component';
import type { HistoryItemActionViewModel } from 'corvane/history/view-models/history-item-action.view-model';
import type { TransactionListItemViewModel } from 'corvane/history/view-models/transaction-list-item.view-model';
import { getFadeInAnimation } from 'corvane/shared/animations/animations';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { StatusComponent } from 'corvane/shared/components/list-item/status.component';
import { MoneyComponent } from 'corvane/shared/components/money/money.component';
import { NotificationAlertComponent } from 'corvane/shared/components/universal/alert/notification-alert.component';
import { LocalizeOnlyTextPipe } from 'corvane/shared/pipes/localize-only-text.pipe';
import { HistoryItemSignaturesComponent } from './history-item-signatures.component';

/**
 * How an item of the history looks, in a list and in full. A kind of documents brings what it has beside the common details:
 * children with `aboveDetails` and `belowDetails`.
 */
@Component({
  selector: 'history-item-view',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    CheckboxFormControlMobileComponent,
    ContainerWithShadowComponent,
    DetailsActionMobileComponent,
    HistoryItemDetailTableComponent,
    HistoryItemSignaturesComponent,
    LocalizeOnlyTextPipe,
    MoneyComponent,
    NotificationAlertComponent,
    StatusComponent,
    TranslatePipe,
  ],
  animations: [getFadeInAnimation()],
  templateUrl: './history-item-view.component.html',
  styleUrl: './history-item-view.component.scss',
})
export class HistoryItemViewComponent {
  @Input({ required: true }) model!: TransactionListItemViewModel;
  @Input({ transform: booleanAttribute }) showDetails = false;
  /** An action is under way. */
  @Input() loading = false;
  /** Actions that the kind offers by itself. */
  @Input() ownActions: string[] = [];
  @Output() readonly toAction = new EventEmitter<string>();

  protected get actions(): HistoryItemActionViewModel[] {
    return this.model.Actions.filter(({ Action }) => !this.ownActions.includes(Action));
  }
}
