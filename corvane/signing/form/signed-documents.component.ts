import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { formatDateTostring } from 'corvane/core/utils/date-format.utils';
import { numberSeparator } from 'corvane/core/utils/number.utils';
import { DocumentTypeTitle } from 'corvane/document/core/document-type-title';
import type { DocumentBaseModel } from 'corvane/document/models/document-base.model';

const longestList = 3;

/** What the user is about to sign. */
@Component({
  selector: 'signed-documents',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [TranslatePipe],
  template: `
    <ul>
      @for (document of documents.slice(0, longestList); track document) {
        <li>
          <div>
            {{ getTitle(document) | translate }}
            <small>№ {{ document.DocNumber }} · {{ formatDate(document.DocDate) }}</small>
          </div>
          @if (getAmount(document); as amount) {
            <b>{{ amount }}</b>
          }
        </li>
      }
      @if (documents.length > longestList) {
        <li>{{ 'Всего документов:' | translate }} {{ documents.length }}</li>
      }
    </ul>
  `,
  styles: `
    ul {
      display: grid;
      gap: var(--space-2);
      padding: var(--space-3) var(--space-4);
      margin: 0 0 var(--space-4);
      list-style: none;
      background: var(--background);
      border-radius: var(--radius-m);
    }

    li {
      display: flex;
      gap: var(--space-3);
      align-items: baseline;
      justify-content: space-between;
    }

    small {
      display: block;
      font: var(--font-small);
      color: var(--text-muted);
    }

    b {
      white-space: nowrap;
    }
  `,
})
export class SignedDocumentsComponent {
  @Input({ required: true }) documents!: DocumentBaseModel[];

  protected readonly longestList = longestList;
  protected readonly formatDate = formatDateTostring;

  protected getTitle({ DocType, Title }: DocumentBaseModel): string {
    return Title || (DocType && DocumentTypeTitle[DocType]) || 'Документ';
  }

  /** Only documents that move money have one. */
  protected getAmount(document: DocumentBaseModel & { Amount?: number }): string | undefined {
    return document.Amount === undefined ? undefined : numberSeparator(document.Amount);
  }
}
