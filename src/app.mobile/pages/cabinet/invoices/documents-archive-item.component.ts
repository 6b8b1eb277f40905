/*
 * Draws one row of the archive: a button with the customer, the number and the amount, and beside
 * it a menu of actions. The row carries out nothing itself but emits `open` or `action` and leaves
 * the rest to its parent. The menu lies outside the button, so a choice there doesn't open the
 * document as well.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { ACT_DOCUMENT_TITLE, INVOICE_DOCUMENT_TITLE, InvoiceModel } from 'corvane/invoices/invoice.model';
import { ContentMenuComponent } from 'corvane/shared/components/menu/content-menu.component';
import { MoneyComponent } from 'corvane/shared/components/money/money.component';
import { ContragentNameFormatDirective } from 'corvane/shared/directives/contragent-name-format.directive';
import { ArchiveAction, getArchiveActions } from './archive-documents-action.service';

/** An invoice or an act in the list. */
@Component({
  selector: 'documents-archive-item',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ContentMenuComponent, ContragentNameFormatDirective, MoneyComponent, TranslatePipe],
  template: `
    <button type="button" class="document" (click)="open.emit()">
      <b [contragentNameFormat]="document.CorrFullname"></b>
      <span>{{ docTypeDesc | translate }} № {{ document.DocNumber }}</span>
      <kw-money currency="RUB" [amount]="document.Amount" />
    </button>
    <kw-content-menu [inversion]="true">
      @for (one of getActions(document); track one.code) {
        <button type="button" class="content-menu__item" (click)="action.emit(one)">{{ one.title | translate }}</button>
      }
    </kw-content-menu>
  `,
  styles: `
    :host {
      display: flex;
      align-items: flex-start;
      background: var(--surface);
      border-radius: var(--radius-l);
    }

    .document {
      display: grid;
      flex: 1 1 0;
      gap: var(--space-1);
      min-width: 0;
      padding: var(--space-4) 0 var(--space-4) var(--space-4);
      color: var(--text);
      overflow-wrap: anywhere;
      text-align: start;
      border-radius: var(--radius-l);
    }

    b {
      font-weight: 500;
    }

    span {
      font: var(--font-small);
      color: var(--text-muted);
    }
  `,
})
export class DocumentsArchiveItemComponent {
  @Input({ required: true }) document!: InvoiceModel;
  /**
   * Carries no value, as the parent that bound `document` knows which row was tapped.
   */
  @Output() readonly open = new EventEmitter<void>();
  @Output() readonly action = new EventEmitter<ArchiveAction>();

  /**
   * A template can call just the members of its class, so the imported function is made one. It
   * returns a new array at each check of the view; tracking by `code` lets the existing buttons be
   * kept.
   */
  protected readonly getActions = getArchiveActions;

  get docTypeDesc(): string {
    // Goes by the document's own flag, while the page of a single document goes by its route.
    return this.document.isInvoice ? INVOICE_DOCUMENT_TITLE : ACT_DOCUMENT_TITLE;
  }
}
