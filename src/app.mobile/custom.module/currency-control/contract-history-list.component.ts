/*
 * Lists a contract's documents and reads them again whenever the history reports a change. One
 * subscription, held in _reading, covers both the first reading and the later ones, and load()
 * replaces it. New options or the end of the company's work clear the rows, so documents of the
 * former choice don't stay on the screen. A tap opens the document through the route resolver.
 */
import { ChangeDetectionStrategy, Component, Input, OnDestroy } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { debounceTime, startWith, Subscription, switchMap } from 'rxjs';

import { companyEnd$ } from 'corvane/core/storage/company-holder';
import { CurrencyControlService } from 'corvane/currency-control/currency-control.service';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { getMergedStatusCaption } from 'corvane/document/core/merged-statuses';
import { ITemplateRouteResolver } from 'corvane/document/i-template-route.resolver';
import { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { HistoryService } from 'corvane/history/history.service';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { StatusComponent } from 'corvane/shared/components/list-item/status.component';
import { LoadStateComponent } from 'corvane/shared/components/load-state/load-state.component';
import { DateFormatPipe } from 'corvane/shared/pipes/date-format.pipe';

export interface ContractHistoryOptions {
  /** One type of documents, or several. */
  docType: DocumentTypes | DocumentTypes[];
  /** The contract's unique number; without one the documents of all contracts are shown. */
  dpNum?: string;
}

/** The company's documents about a contract, or about all of them, the newest first. */
@Component({
  selector: 'contract-history-list',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ContainerWithShadowComponent, DateFormatPipe, LoadStateComponent, StatusComponent, TranslatePipe],
  template: `
    <kw-load-state
      failedText="Не удалось загрузить документы"
      emptyText="У вас пока нет заявок"
      emptyIcon="documents"
      [loading]="!items"
      [failed]="failed"
      [empty]="!items?.length"
      (retry)="load()"
    >
      <app-container-with-shadow>
        @for (item of items; track item.Id) {
          <button type="button" (click)="selectDocument(item)">
            <small>{{ item.DocDate | dateFormat }} № {{ item.DocNumber }}</small>
            <span>{{ item.Title | translate }}</span>
            <status [status]="item.Status.Status" [caption]="getCaption(item) | translate" />
          </button>
        }
      </app-container-with-shadow>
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

    small {
      font: var(--font-small);
      color: var(--text-muted);
    }
  `,
})
export class ContractHistoryListMobileComponent implements OnDestroy {
  /**
   * Undefined means that nothing has been read yet and shows as loading; an empty array means that
   * there are no documents.
   */
  protected items?: DocumentBaseModel[];
  protected failed = false;

  private _options?: ContractHistoryOptions;
  private _reading?: Subscription;

  constructor(
    private readonly _control: CurrencyControlService,
    private readonly _history: HistoryService,
    private readonly _documents: ITemplateRouteResolver,
  ) {
    // Stopping the subscription keeps a late answer from filling the list after the company has
    // ended. Clearing _reading is what lets enter() load again.
    companyEnd$.pipe(takeUntilDestroyed()).subscribe(() => {
      this._reading?.unsubscribe();
      this._reading = undefined;
      this.items = undefined;
    });
  }

  /**
   * Rows are cleared before loading, unlike in a plain load(), which leaves the old ones in place
   * until the answer comes.
   */
  @Input({ required: true }) set options(options: ContractHistoryOptions) {
    this._options = options;
    this.items = undefined;
    this.load();
  }

  ngOnDestroy(): void {
    this._reading?.unsubscribe();
  }

  /** The page is on the screen again, maybe for another company. */
  enter(): void {
    // A live subscription already follows the changes, so coming back to the page doesn't start
    // another.
    if (!this._reading) this.load();
  }

  load(): void {
    const { docType, dpNum } = this._options ?? { docType: [] };
    this.failed = false;
    // The former stream is dropped first; otherwise two would write to the same fields.
    this._reading?.unsubscribe();
    // The start value comes after the debounce, so the first reading begins at once. Later changes
    // wait for 100 ms of quiet: changes at 0, 40 and 80 ms cause one reading at 180 ms. A newer
    // reading replaces one still running, so an older answer can't overwrite it.
    this._reading = this._history
      .onDocumentListChange()
      .pipe(
        debounceTime(100),
        startWith(undefined),
        switchMap(() => this._control.getDocumentsAbout(dpNum, [docType].flat())),
      )
      .subscribe({
        next: (items) => (this.items = items),
        // A failed reading ends the whole stream, later changes included; load() builds a new one
        // and clears the flag.
        error: () => (this.failed = true),
      });
  }

  selectDocument(document: DocumentBaseModel): void {
    this._documents.toDetailDocument(document);
  }

  protected getCaption({ Status }: DocumentBaseModel): string {
    return getMergedStatusCaption(Status, true);
  }
}
