/*
 * Draws one row of the statement history and turns taps into navigation or an action on the
 * document. A tap on the row publishes the statement through `StatementHistoryService` and then
 * opens its details. The menu beside the row exists only for a ready statement; its items go
 * through the inherited `selectMenu` to `AccountStatementsActionService`, which receives the
 * action's name and the whole document.
 */
import { DatePipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, Directive, Input } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';

import { ContentMenuComponent } from 'corvane/shared/components/menu/content-menu.component';
import { printModeTitles } from 'corvane/statement/account-numbers/account-number-history-print-mode';
import {
  HistoryAccountStatementsItemModel,
  RequestedStatementStatus,
} from 'corvane/statement/account-numbers/history-account-statements-item.model';
import { printTypeNames } from 'corvane/statement/account-numbers/print-type-items';
import { AccountStatementsActionService } from 'corvane/statement/requested/account-statements-action.service';
import { HistoryPrintAccountStatementsActionService } from 'corvane/statement/requested/history-print-account-statements-action.service';
import { requestedStatusNames } from 'corvane/statement/requested/history-print-account-statements-manager.service';
import { StatementHistoryService } from 'corvane/statement/requested/statement-history.service';

type Statement = HistoryAccountStatementsItemModel;

/** Replaces the account's id in the address of a statement's details if the user didn't come from an account's page. */
const noAccount = 'all';

@Directive()
export class StatementHistoryItemBaseComponent {
  /**
   * Angular sets this after the constructor has run, so getters and handlers may read it but
   * constructors may not.
   */
  @Input({ required: true }) document!: Statement;

  constructor(protected readonly _accountActions: AccountStatementsActionService) {}

  selectMenu(document: Statement, action: string, event: Event, watch?: unknown): void {
    // Keeps a tap on a menu item from also reaching click listeners on the elements around it.
    event.stopPropagation();
    this._accountActions.handleArchiveDocumentsAction(action, document, watch);
  }
}

/** One requested statement: its accounts, its status and its actions. */
@Component({
  selector: 'app-statement-history-item',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ContentMenuComponent, DatePipe, TranslatePipe],
  template: `
    <button type="button" class="statement" (click)="selectItem(document)">
      <span class="name">
        {{ modes[document.UnloadType] | translate }}
        <small>{{ formatName }}</small>
      </span>
      <span class="more">{{ document.PeriodDate }}</span>
      <span class="more">
        @if (document.AccNumbers.length === 1) {
          {{ 'Счёт' | translate }} *{{ document.AccNumbers[0].slice(-4) }}
        } @else {
          {{ 'Счета' | translate }}: {{ document.AccNumbers.length }}
        }
      </span>
      <span class="more" [class.is-ready]="isReady">
        @if (document.Status) {
          {{ statuses[document.Status] | translate }},
        }
        {{ document.CreatedAt | date: 'dd.MM.yyyy HH:mm' }}
      </span>
    </button>
    @if (isReady) {
      <kw-content-menu [inversion]="true">
        <button type="button" class="content-menu__item" (click)="selectMenu(document, 'download', $event)">
          {{ 'Скачать' | translate }}
        </button>
        <button type="button" class="content-menu__item" (click)="selectMenu(document, 'send_email', $event)">
          {{ 'Отправить на Email' | translate }}
        </button>
      </kw-content-menu>
    }
  `,
  styleUrl: '../statement-row.scss',
})
export class StatementHistoryItemComponent extends StatementHistoryItemBaseComponent {
  /**
   * Templates see only members of the class, so the imported tables are exposed as fields.
   */
  protected readonly modes = printModeTitles;
  protected readonly statuses = requestedStatusNames;

  constructor(
    accountActions: AccountStatementsActionService,
    private readonly _router: Router,
    private readonly _route: ActivatedRoute,
    private readonly _chosen: StatementHistoryService,
    private readonly _actions: HistoryPrintAccountStatementsActionService,
  ) {
    super(accountActions);
  }

  /**
   * A missing status counts as not ready, so such a row has neither the menu nor the `is-ready`
   * class.
   */
  get isReady(): boolean {
    return this.document.Status === RequestedStatementStatus.Ready;
  }

  /**
   * The cast only satisfies the compiler. A format without an entry in the table gives
   * `undefined`, which the template renders as nothing.
   */
  get formatName(): string {
    return printTypeNames[this.document.Format as keyof typeof printTypeNames];
  }

  selectItem(document: Statement): void {
    // Published before the navigation starts, so that the choice is already out when the details
    // route is activated.
    this._chosen.document$.next(document);
    // `get` returns null on a route without `id`, and the fallback fills the gap: statement 17
    // then opens at `/cabinet/account/all/account-statement/17/details`, while under account 5
    // `all` is replaced by `5`.
    const account = this._route.snapshot.paramMap.get('id') ?? noAccount;
    void this._router.navigate(['/cabinet/account', account, 'account-statement', document.Id, 'details']);
  }

  print(document: Statement, event: Event, watch?: unknown): void {
    event.stopPropagation();
    this._actions.print(document.Id, watch, document);
  }
}
