/*
 * Presents one item and leaves the work to the component around it. An action chosen here goes out
 * through `toAction`; in the components for certain kinds the base class runs it and sets
 * `IsActing`, which comes back in as `loading`. The buttons offered are the model's actions
 * without those the parent shows in its own way.
 */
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
 * The common look of an item of the history, in a list and in full. Components for certain kinds add content with children that are
 * marked `aboveDetails` and `belowDetails`.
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
  /**
   * With `booleanAttribute` a bare `showDetails` attribute counts as true; `loading` has no such
   * conversion and needs a real boolean.
   */
  @Input({ transform: booleanAttribute }) showDetails = false;
  /** An action is running. */
  @Input() loading = false;
  /** Actions for which the component of the kind has buttons of its own. */
  @Input() ownActions: string[] = [];
  @Output() readonly toAction = new EventEmitter<string>();

  /**
   * Compares `Action`, so `ownActions` must hold the values the model uses: with `copy` and
   * `print` in it, a model that allows `copy` and `delete` keeps just `delete`. A new array is
   * made on each read, and the model's own list is not changed.
   */
  protected get actions(): HistoryItemActionViewModel[] {
    return this.model.Actions.filter(({ Action }) => !this.ownActions.includes(Action));
  }
}
