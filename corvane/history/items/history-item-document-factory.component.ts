/*
 * Chooses the component for a history item by its `DocType` and hands it the same model and detail
 * flag. Actions travel the other way: whatever the chosen component emits is emitted again
 * unchanged. Buying, selling and converting currency share one component. A type without a case of
 * its own falls to the general transaction, so a new kind needs both a case and an entry in
 * `imports`.
 */
import { booleanAttribute, ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';

import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { TransactionListItemViewModel } from 'corvane/history/view-models/transaction-list-item.view-model';
import { HistoryItemExchangeCorporateComponent } from './history-item-exchange.component';
import { HistoryItemPaymentCurrCorporateComponent } from './history-item-payment-curr.component';
import { HistoryItemPaymentRequestComponent } from './history-item-payment-request.component';
import { HistoryItemPaymentComponent } from './history-item-payment.component';
import { HistoryItemTransactionCorporateComponent } from './history-item-transaction.component';

/** Draws any item except a claim with the component for its kind. */
@Component({
  selector: 'history-item-document-factory',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    HistoryItemExchangeCorporateComponent,
    HistoryItemPaymentComponent,
    HistoryItemPaymentCurrCorporateComponent,
    HistoryItemPaymentRequestComponent,
    HistoryItemTransactionCorporateComponent,
  ],
  template: `
    @switch (model?.DocType) {
      @case (Types.doc_platpor) {
        <history-item-payment [model]="model" [showDetails]="showDetails" (onAction)="onAction.emit($event)" />
      }
      @case (Types.doc_platpor_curr) {
        <history-item-payment-curr [model]="model" [showDetails]="showDetails" (onAction)="onAction.emit($event)" />
      }
      @case (Types.doc_currbuy)
      @case (Types.doc_currsell)
      @case (Types.doc_platpor_conv) {
        <history-item-exchange [model]="model" [showDetails]="showDetails" (onAction)="onAction.emit($event)" />
      }
      @case (Types.doc_payment_request_outgoing) {
        <history-item-payment-request [model]="model" [showDetails]="showDetails" (onAction)="onAction.emit($event)" />
      }
      @default {
        <history-item-transaction [model]="model" [showDetails]="showDetails" (onAction)="onAction.emit($event)" />
      }
    }
  `,
})
export class HistoryItemDocumentFactoryComponent {
  /**
   * Without a model the switch finds no matching type and draws the general transaction, which
   * then receives `undefined`.
   */
  @Input() model?: TransactionListItemViewModel;
  /**
   * The transform lets the bare attribute `showDetails` count as true, since its empty text is
   * converted; the text 'false' gives false.
   */
  @Input({ transform: booleanAttribute }) showDetails = false;
  @Output() readonly onAction = new EventEmitter<string>();

  /**
   * Templates reach only members of their class, so the enum has to be exposed here for the cases.
   */
  protected readonly Types = DocumentTypes;
}
