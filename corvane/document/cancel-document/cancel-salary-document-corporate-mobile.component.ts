/*
 * Draws a short card for a document and decides by its status whether a revocation is still on
 * offer. The inputs and the reading of the status come from CancelDocumentComponent, while the
 * template is its own. The decision reaches beyond the card: the surrounding modal reads
 * canBeRecalled through a template reference and shows the field for the cause and the button for
 * revoking only while it is true.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { KeyValueComponent } from 'corvane/shared/components/key-value/key-value.component';
import { MoneyComponent } from 'corvane/shared/components/money/money.component';
import { NotificationAlertComponent } from 'corvane/shared/components/universal/alert/notification-alert.component';
import { CancelDocumentComponent } from './cancel-document.component';

const { accept, deffered, in_progress, send } = DocumentStatuses;
/**
 * The wider element type lets includes take any status name, or none at all.
 */
const recallable: (string | undefined)[] = [accept, deffered, in_progress, send];

/** Shows the document of the salary project that is to be revoked, or says that it is too late for that. */
@Component({
  selector: 'cancel-salary-document',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [KeyValueComponent, MoneyComponent, NotificationAlertComponent, TranslatePipe],
  template: `
    @if (Document) {
      @if (Document.MoneyAmount; as money) {
        <kw-money class="sum" showPlusSign [amount]="money.Amount" [currency]="money.Currency || 'RUB'" />
      }
      @if (Document.AccNumber) {
        <app-key-value key="Счёт списания" [value]="Document.AccNumber" />
      }
      @if (Document.FullName) {
        <app-key-value key="От кого" [value]="Document.FullName" />
      }
      @if (canBeRecalled) {
        <kw-notification-alert type="attention" withIcon>
          {{ 'Комиссия будет взиматься в размере, установленном Вашим тарифным планом' | translate }}
        </kw-notification-alert>
      } @else {
        <kw-notification-alert type="error" withIcon>
          {{ 'Статус операции был изменен на' | translate }} "{{ status.StatusCaption ?? '' | translate }}"{{
            ', отменить операцию невозможно' | translate
          }}
        </kw-notification-alert>
      }
    }
  `,
  styleUrl: './cancel-document.component.scss',
})
export class CancelSalaryDocumentCorporateMobileComponent extends CancelDocumentComponent {
  /** The bank hasn't carried it out yet. */
  get canBeRecalled(): boolean {
    // A status outside the list, or a missing one, gives false. A document with the status end
    // therefore gets the error notice with its caption instead of the notice about the fee.
    return recallable.includes(this.status.Status);
  }
}
