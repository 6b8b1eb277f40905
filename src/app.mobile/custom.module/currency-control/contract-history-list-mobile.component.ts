/*
 * Reads the documents that match the given options and lists them in growing portions. Setting the
 * options starts a new reading, and the template takes its loading state, failure and rows from
 * that one Reading object. A partial answer is still shown, with an offer to read again above it.
 * A tap only emits the document, so the parent decides what opening means.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { Reading } from 'corvane/core/http-requests/reading';
import { ContractHistoryOptions } from 'corvane/currency-control/contracts/contract-documents.component';
import { CurrencyControlService, FoundDocuments } from 'corvane/currency-control/currency-control.service';
import { isAtWork } from 'corvane/document/core/document-statuses';
import { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { LoadStateComponent } from 'corvane/shared/components/load-state/load-state.component';
import { DateFormatPipe } from 'corvane/shared/pipes/date-format.pipe';
import { AskAgainComponent } from 'src/app.mobile/shared/ask-again/ask-again.component';
import { MoreRowsComponent } from 'src/app.mobile/shared/list-end/more-rows.component';
import { ClaimStateComponent } from './claim-state.component';

/** The company's documents about a contract, or about all of them, the newest first. */
@Component({
  selector: 'contract-history-list',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    AskAgainComponent,
    ClaimStateComponent,
    ContainerWithShadowComponent,
    DateFormatPipe,
    LoadStateComponent,
    MoreRowsComponent,
    TranslatePipe,
  ],
  template: `
    <kw-load-state failedText="Не удалось загрузить документы" emptyText="У вас пока нет заявок" emptyIcon="documents" [of]="documents">
      @if (documents.value?.isPartial) {
        <ask-again text="Не все документы загрузились" (again)="documents.readAnew()" />
      }
      <app-container-with-shadow>
        @for (item of documents.value?.slice(0, more.shown); track item.Id) {
          <button type="button" (click)="selectDocument(item)">
            <small>{{ item.DocDate | dateFormat }} № {{ item.DocNumber }}</small>
            <span>{{ item.Title | translate }}</span>
            <claim-state [claim]="item" />
          </button>
        }
      </app-container-with-shadow>
      <app-more-rows #more [total]="documents.value?.length ?? 0" />
    </kw-load-state>
  `,
  styles: `
    app-container-with-shadow {
      padding-block: var(--space-1);
    }

    button {
      display: grid;
      gap: var(--space-1);
      justify-items: start;
      width: 100%;
      padding: var(--space-3) 0;
      overflow-wrap: anywhere;
      text-align: start;

      & + & {
        border-top: 1px solid var(--border);
      }
    }
  `,
})
export class ContractHistoryListMobileComponent {
  @Output() readonly selectDocumentChange = new EventEmitter<DocumentBaseModel>();

  /**
   * The function looks at the options when it is called, not when the field is created, so it uses
   * the latest ones. One type A becomes [A], the list [A, B] stays [A, B], and missing options
   * give an empty list. The watch test is true while at least one document is at work, and false
   * for an empty list.
   */
  protected readonly documents: Reading<FoundDocuments> = new Reading(
    () => this._control.getDocumentsAbout(this._options?.dpNum, [this._options?.docType ?? []].flat()),
    { watch: (documents) => documents.some(({ Status }) => isAtWork(Status.Status)) },
  );

  private _options?: ContractHistoryOptions;

  constructor(private readonly _control: CurrencyControlService) {}

  /**
   * The options are stored before the reading starts, because the reading takes its number and
   * types from them. Angular calls this when the bound object changes, so a parent should keep one
   * object for as long as the choice is the same.
   */
  @Input({ required: true }) set options(options: ContractHistoryOptions) {
    this._options = options;
    this.documents.readAnew();
  }

  /** Called when the page is on the screen again. */
  enter(): void {
    this.documents.resume();
  }

  /**
   * The counterpart of enter(): ends the reading but keeps the options for the next one.
   */
  leave(): void {
    this.documents.end();
  }

  selectDocument(document: DocumentBaseModel): void {
    this.selectDocumentChange.emit(document);
  }
}
