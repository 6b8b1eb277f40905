/*
 * Takes a claim's view model and reports the user's choices through outputs; the class carries out
 * no action itself. Whether the details are open is shared with the parent: `isOpened` comes in
 * and `isOpenedChange` goes out, a pair that allows `[(isOpened)]`. Whether signing can be chosen
 * depends on two inputs together, the loading flag and the model's `Certificates`, which
 * `isDisabled` combines.
 */
import { booleanAttribute, ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import type { HistoryItemActionViewModel } from 'corvane/history/view-models/history-item-action.view-model';
import type { TransactionListItemViewModel } from 'corvane/history/view-models/transaction-list-item.view-model';
import { getSoftHeightAnimation } from 'corvane/shared/animations/animations';
import { StatusComponent } from 'corvane/shared/components/list-item/status.component';
import { ContentMenuComponent } from 'corvane/shared/components/menu/content-menu.component';
import { MoneyComponent } from 'corvane/shared/components/money/money.component';
import { NotificationAlertComponent } from 'corvane/shared/components/universal/alert/notification-alert.component';
import { HistoryItemSignaturesComponent } from './history-item-signatures.component';

/** A claim whose details open below its row, with its actions in a menu. Components for certain kinds pass in their own content. */
@Component({
  selector: 'history-item-expandable',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    ContentMenuComponent,
    HistoryItemSignaturesComponent,
    MoneyComponent,
    NotificationAlertComponent,
    StatusComponent,
    TranslatePipe,
  ],
  animations: [getSoftHeightAnimation()],
  templateUrl: './history-item-expandable.component.html',
  styleUrl: './history-item-view.component.scss',
})
export class HistoryItemExpandableComponent {
  @Input({ required: true }) model!: TransactionListItemViewModel;
  @Input({ transform: booleanAttribute }) isOpened = false;
  /** The app is still finding out whether the user can sign. */
  @Input({ transform: booleanAttribute }) isSigningLoading = false;
  @Output() readonly isOpenedChange = new EventEmitter<boolean>();
  /** Emits when the user opens the menu. */
  @Output() readonly menu = new EventEmitter<void>();
  /**
   * The DOM event travels with the action, so that the receiver can stop the click from going
   * further.
   */
  @Output() readonly toAction = new EventEmitter<{ action: string; event: Event }>();

  /**
   * Concerns signing on the client; any other action gives false. `Certificates` has three states:
   * undefined (not read) leaves signing enabled, as `undefined === 0` is false; an empty array
   * disables it; one or more entries enable it. While `isSigningLoading` is true, signing is
   * disabled in all three.
   */
  protected isDisabled({ Value }: HistoryItemActionViewModel): boolean {
    return Value === DocumentActions.sign_on_client && (this.isSigningLoading || this.model.Certificates?.length === 0);
  }
}
