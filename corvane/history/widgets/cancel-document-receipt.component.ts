/*
 * Shows a revoked document in a modal: its details table, then the date, number and cause of the
 * request, and a button to close it. The data arrives through initialize, and until a document has
 * been passed there the template renders nothing, not even the button. A date, number or cause
 * that is missing leaves out its own row without affecting the others.
 */
import { DatePipe } from '@angular/common';
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { ModalBaseComponent } from 'corvane/core/modals/modal-base.component';
import type { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { HistoryItemDetailTableComponent } from 'corvane/history/components/history-item-detail-table.component';
import { KeyValueComponent } from 'corvane/shared/components/key-value/key-value.component';

/** A request to revoke a document, with the document, the date and the cause. */
@Component({
  selector: 'cancel-document-receipt',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [DatePipe, HistoryItemDetailTableComponent, KeyValueComponent, TranslatePipe],
  template: `
    @if (model) {
      <h2>{{ 'Отзываемый документ' | translate }}</h2>
      <history-item-detail-table [model]="model.createDetailsTable()" />
      @if (model.DeclineStamp) {
        <app-key-value key="Дата" [value]="model.DeclineStamp | date: 'dd.MM.yyyy'" />
      }
      @if (model.Id) {
        <app-key-value key="№ заявления" [value]="model.Id" />
      }
      @if (model.DeclineInfo) {
        <app-key-value key="Причина" [value]="model.DeclineInfo" />
      }
      <button type="button" (click)="cancel.next(undefined)">{{ 'Закрыть' | translate }}</button>
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--space-3);
    }

    h2 {
      font: var(--font-title);
    }

    button {
      width: 100%;
      min-height: var(--touch-target);
      color: var(--link);
    }
  `,
})
export class CancelDocumentReceiptComponent extends ModalBaseComponent {
  /**
   * DeclineStamp is added to the base type here because the template prints it as day, month and
   * year: 5 March 2024 becomes 05.03.2024.
   */
  model?: DocumentBaseModel & { DeclineStamp?: Date };

  /**
   * A call with null or without an argument keeps the document that is already shown.
   */
  override initialize(model?: DocumentBaseModel | null): void {
    if (model) this.model = model;
  }
}
