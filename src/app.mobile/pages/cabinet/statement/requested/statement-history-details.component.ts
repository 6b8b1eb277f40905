/*
 * Shows the requested statement that StatementHistoryService holds, with a button for its file
 * when the status is Ready. On entry the page subscribes to document$ and turns back if that
 * yields nothing. For a statement in progress it resumes _progress, which fetches the list of the
 * statement's day, picks out the entry with the same Id and replaces document with it. Leaving
 * ends both the subscription and the reading. The refreshed entry is kept in this component and is
 * not written back to the service.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { map, Observable, Subscription } from 'rxjs';

import { Reading } from 'corvane/core/http-requests/reading';
import { DateRangeModel } from 'corvane/core/models/date-range.model';
import { getBankNow } from 'corvane/core/utils/calendar.utils';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { KeyValueComponent } from 'corvane/shared/components/key-value/key-value.component';
import { FormatAccountNumberPipe } from 'corvane/shared/pipes/format-account-number.pipe';
import { printModeTitles } from 'corvane/statement/account-numbers/account-number-history-print-mode';
import {
  HistoryAccountStatementsItemModel,
  RequestedStatementStatus,
} from 'corvane/statement/account-numbers/history-account-statements-item.model';
import { printTypeNames } from 'corvane/statement/account-numbers/print-type-items';
import { HistoryPrintAccountNumbersService } from 'corvane/statement/requested/history-print-account-numbers.service';
import { HistoryPrintAccountStatementsActionService } from 'corvane/statement/requested/history-print-account-statements-action.service';
import { requestedStatusNames } from 'corvane/statement/requested/history-print-account-statements-manager.service';
import { StatementHistoryService } from 'corvane/statement/requested/statement-history.service';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';

/**
 * Page size for the search in _read(), which asks for page 0 alone, so the statement is looked for
 * among at most 100 entries.
 */
const mostOfDay = 100;

/** One requested statement with its file. */
@Component({
  selector: 'statement-history-details',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ContainerWithShadowComponent, CustomButtonComponent, FormatAccountNumberPipe, KeyValueComponent, PageComponent, TranslatePipe],
  template: `
    <app-page title="Выписка" [onBack]="back">
      @if (document) {
        <app-container-with-shadow>
          <app-key-value [key]="document.AccNumbers.length > 1 ? 'Счета' : 'Счёт'">
            @for (number of document.AccNumbers; track number) {
              <div>{{ number | formatAccountNumber }}</div>
            }
          </app-key-value>
          <app-key-value key="Период" [value]="document.PeriodDate" />
          <app-key-value key="Вариант выгрузки">{{ modes[document.UnloadType] | translate }}</app-key-value>
          <app-key-value key="Формат файла" [value]="formatName" />
          @if (document.Status) {
            <app-key-value key="Статус">{{ statuses[document.Status] | translate }}</app-key-value>
          }
        </app-container-with-shadow>
        @if (document.Status === ready) {
          <app-custom-button (click)="selectMenu(document, $event)">{{ 'Документ' | translate }}</app-custom-button>
        }
      }
    </app-page>
  `,
  styles: `
    app-custom-button {
      margin-top: var(--space-4);
    }
  `,
})
export class StatementHistoryDetailsComponent {
  document: HistoryAccountStatementsItemModel | null = null;
  /** Reads the statement again while the bank is preparing it; until then the data from the list are shown. */
  private readonly _progress = new Reading(() => this._read(), {
    // A result of undefined fails this test and is also skipped by show, so a search without a
    // match does not blank the page.
    watch: (statement) => statement?.Status === RequestedStatementStatus.InProgress,
    show: (statement) => statement && (this.document = statement),
  });

  protected readonly modes = printModeTitles;
  protected readonly statuses = requestedStatusNames;
  protected readonly ready = RequestedStatementStatus.Ready;
  private _visit?: Subscription;

  constructor(
    private readonly _actions: HistoryPrintAccountStatementsActionService,
    private readonly _router: Router,
    private readonly _chosen: StatementHistoryService,
    private readonly _route: ActivatedRoute,
    private readonly _statements: HistoryPrintAccountNumbersService,
  ) {}

  get formatName(): string {
    return this.document ? printTypeNames[this.document.Format as keyof typeof printTypeNames] : '';
  }

  ionViewWillEnter(): void {
    // document$ has to emit during subscribe, because the check below already tests document.
    // Unlike on the regular statement page, an empty value is taken over here.
    this._visit = this._chosen.document$.subscribe((document) => (this.document = document));
    // After a reload no statement is chosen.
    if (!this.document) this.back();
    else if (this.document.Status === RequestedStatementStatus.InProgress) this._progress.resume();
  }

  /**
   * Ionic may keep the page in memory, so without this the subscription and the repeated reading
   * could go on behind the next page.
   */
  ionViewWillLeave(): void {
    this._visit?.unsubscribe();
    this._progress.end();
  }

  selectMenu(document: HistoryAccountStatementsItemModel, watch: unknown): void {
    this._actions.print(document.Id, watch, document);
  }

  /** The bank only has a list of statements by date, so the statement is searched for in the list of its day. */
  private _read(): Observable<HistoryAccountStatementsItemModel | undefined> {
    // The assertion relies on ionViewWillEnter(), which resumes the reading just when a document
    // is there. A statement can cover several accounts; the first one is used to narrow the list.
    const { AccIds, CreatedAt, Id } = this.document!;
    // from and to get the same day, so the period covers a single date. A missing CreatedAt is
    // passed on without conversion.
    const day = CreatedAt && getBankNow(CreatedAt);
    const filter = { period: new DateRangeModel({ from: day, to: day }), statuses: [], accountId: AccIds[0] };
    return this._statements.getList(filter, { number: 0, size: mostOfDay }).pipe(map(({ items }) => items.find((item) => item.Id === Id)));
  }

  /**
   * An arrow function, since app-page receives it as a value and calls it without the component.
   */
  readonly back = (): void => {
    const account = this._route.snapshot.paramMap.get('id');
    // The id in this route is an account: 42 leads to /cabinet/account/42/account-statement. A
    // missing id gives 0 and a text such as abc gives NaN, and both lead to the general statement
    // page.
    const page = Number(account) ? ['/cabinet/account', account, 'account-statement'] : ['/cabinet/statement'];
    // The target replaces this page in the browser history, so going back from the list does not
    // reopen it.
    void this._router.navigate(page, { queryParams: { type: 'history' }, replaceUrl: true });
  };
}
