/*
 * Shows the amount, account, status and description of one operation, leaving out what the model
 * lacks or the details already say. The template reads everything from the model, and the two
 * getters decide about the state of the signatures and the description. An amount without a
 * currency of its own takes that of the account, and the plus sign is requested unless the
 * underlying model is an order.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { DocumentSignStatuses } from 'corvane/document/core/document-sign-statuses';
import type { TransactionListItemViewModel } from 'corvane/history/view-models/transaction-list-item.view-model';
import { StatusComponent } from 'corvane/shared/components/list-item/status.component';
import { MoneyComponent } from 'corvane/shared/components/money/money.component';
import { LocalizeOnlyTextPipe } from 'corvane/shared/pipes/localize-only-text.pipe';

/** A summary of an operation, for the bar above its details. */
@Component({
  selector: 'history-navbar-details',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [LocalizeOnlyTextPipe, MoneyComponent, StatusComponent, TranslatePipe],
  template: `
    @if (model) {
      @if (model.MoneyAmount; as money) {
        <kw-money
          oneLine
          class="sum"
          [showPlusSign]="!model.Model?.IsOrder"
          [amount]="money.Amount"
          [currency]="money.Currency || model.accCurrIso"
        />
      }
      @if (model.FromAccount) {
        <div class="muted">{{ model.FromAccount | localizeOnlyText }}</div>
      }
      <div class="muted statuses">
        @if (model.StatusCaption) {
          <status class="operation-status__item {{ model.Status }}" [status]="model.Status" [caption]="model.StatusCaption | translate" />
        }
        @if (isSigning) {
          {{ model.SignStatusCaption | translate }}
        }
      </div>
      @if (hasDescription) {
        <p>{{ model.Description | translate }}</p>
      }
    }
  `,
  styles: `
    :host {
      display: block;
      overflow-wrap: anywhere;
    }

    .sum {
      font: var(--font-display);
    }

    .muted {
      font: var(--font-small);
      color: var(--text-muted);
    }

    p {
      margin-top: var(--space-2);
    }

    .statuses {
      display: flex;
      flex-wrap: wrap;
      gap: var(--space-2);
      align-items: center;
      margin-top: var(--space-2);
    }
  `,
})
export class HistoryNavbarDetailsComponent {
  /**
   * With null or undefined the component stays empty, as the whole template depends on the model.
   */
  @Input() model?: TransactionListItemViewModel | null;

  /** Only shown if the details don't contain the same text. */
  protected get hasDescription(): boolean {
    // Compares whole values of the top rows only. If the description is "Rent" and a row has the
    // Body "Rent", it is hidden; with the Body "Rent for May" it is shown. Nested rows are not
    // searched, as their Body is an array.
    return !this.model?.Details.some(({ Body }) => Body === this.model?.Description);
  }

  /** The document's signatures are known and not complete. */
  protected get isSigning(): boolean {
    // Both comparisons also hold without a model, which gives true; the template therefore asks
    // only inside its check for the model.
    return this.model?.SignStatus !== DocumentSignStatuses.unknown && this.model?.SignStatus !== DocumentSignStatuses.signed;
  }
}
