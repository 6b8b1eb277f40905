/*
 * Shows receipts from abroad with the documents that the company has written about them, and leads
 * the user to the next document. `_read()` joins four requests and attaches to the notices their
 * orders and information; `Model` then filters them, and the template prints the first
 * `more.shown` of the visible ones. A press on a notice goes to `answer()`, a menu item to
 * `run()`. Both open an existing document through the resolver where they can, and otherwise ask
 * the parent for a form through `writeOff` or `inqCurr`.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { catchError, forkJoin, map, Observable, of } from 'rxjs';

import { Reading } from 'corvane/core/http-requests/reading';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { nameReceipt } from 'corvane/currency-control/claim-subjects';
import { CurrencyControlService } from 'corvane/currency-control/currency-control.service';
import type { CurrencyNoticeModel } from 'corvane/currency-control/receipts/currency-notice.model';
import { ReceiptsListViewModel } from 'corvane/currency-control/receipts/receipts-list.view-model';
import { isUnfinished } from 'corvane/currency-control/unfinished-claims';
import { indexBySubject } from 'corvane/document/awaited-claims.service';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import type { DocumentId } from 'corvane/document/core/document-identity';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { ITemplateRouteResolver } from 'corvane/document/i-template-route.resolver';
import { CustomSelectFormControlComponent } from 'corvane/form-controls/components/select/custom-select-form-control.component';
import { SearchFormControlComponent } from 'corvane/form-controls/components/text/search-form-control.component';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { LoadStateComponent } from 'corvane/shared/components/load-state/load-state.component';
import { ContentMenuComponent } from 'corvane/shared/components/menu/content-menu.component';
import { MoneyComponent } from 'corvane/shared/components/money/money.component';
import { DateFormatPipe } from 'corvane/shared/pipes/date-format.pipe';
import { MoreRowsComponent } from 'src/app.mobile/shared/list-end/more-rows.component';
import { ClaimStateComponent } from './claim-state.component';
import { VisitedList } from './visited-list';

/** Not shown as an action: the forms ask for this document themselves. */
const hiddenAction = 'inq_curr_from_type';

/** Receipts from abroad: rubles from non-residents, and currency on the transit accounts. */
@Component({
  selector: 'receipts-list',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    ClaimStateComponent,
    ContainerWithShadowComponent,
    ContentMenuComponent,
    CustomSelectFormControlComponent,
    DateFormatPipe,
    LoadStateComponent,
    MoneyComponent,
    MoreRowsComponent,
    SearchFormControlComponent,
    TranslatePipe,
  ],
  template: `
    @if (Model.Items.length) {
      <search-control [model]="Model.Filter.ControlsMap.Search" [form]="Model.Filter.Form" />
      <select-control [model]="$any(Model.Filter.ControlsMap.ReceiptsType)" [form]="Model.Filter.Form" />
    }
    <kw-load-state
      failedText="Не удалось загрузить поступления"
      emptyIcon="usd"
      [emptyText]="Model.NoResults ? 'Нет результатов, попадающих под настройки фильтра' : 'У вас пока нет поступлений'"
      [of]="reading"
      [empty]="!Model.VisibleItems.length"
    >
      <app-container-with-shadow>
        @for (notice of Model.VisibleItems.slice(0, more.shown); track notice.Id) {
          <div class="notice">
            <button type="button" class="about" (click)="answer(notice)">
              {{ notice.Title | translate }}
              @if (notice.CorrName) {
                <small>{{ notice.CorrName }}</small>
              }
              <small>№ {{ notice.DocNumber }} {{ 'от::document' | translate }} {{ notice.ReceiptDate | dateFormat }}</small>
              <kw-money showPlusSign [amount]="notice.Amount" [currency]="notice.Currency || notice.CurrCode" />
              @for (claim of [notice.Order, notice.Information]; track $index) {
                @if (claim) {
                  <small>{{ claim.Title | translate }}</small>
                  <claim-state [claim]="claim" />
                }
              }
              @if (notice.AnswerUntil && notice.IsAwaited) {
                <small class="term">{{ 'Ответьте до' | translate }} {{ notice.AnswerUntil | dateFormat }}</small>
              }
            </button>
            <kw-content-menu [inversion]="true">
              @for (item of notice.ActionButtons; track item.Action) {
                @if (item.Action !== hiddenAction) {
                  <button type="button" class="content-menu__item" (click)="run(notice, item.Action)">
                    {{ item.Title | translate }}
                  </button>
                }
              }
            </kw-content-menu>
          </div>
        }
      </app-container-with-shadow>
      <app-more-rows #more [total]="Model.VisibleItems.length" />
    </kw-load-state>
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--space-3);
    }

    app-container-with-shadow {
      padding-block: var(--space-1);
    }

    .notice {
      display: flex;
      align-items: center;
      padding: var(--space-3) 0;

      & + & {
        border-top: 1px solid var(--border);
      }
    }

    .about {
      flex: 1;
      min-width: 0;
      overflow-wrap: anywhere;
      text-align: start;
    }

    kw-content-menu {
      margin-right: calc(-1 * var(--space-3));
    }

    kw-money {
      font: var(--font-body-strong);
    }

    .term {
      color: var(--amber-dark);
    }
  `,
})
export class ReceiptsListComponent extends VisitedList {
  /**
   * Emitted only for a notice without an order; with one, `run()` opens the order instead.
   */
  @Output() readonly writeOff = new EventEmitter<DocumentId>();
  /**
   * Emitted by `_inform()` alone, after it has looked at the information already given.
   */
  @Output() readonly inqCurr = new EventEmitter<DocumentId>();

  readonly Model = new ReceiptsListViewModel();
  readonly reading = new Reading(() => this._read(), { show: (notices) => this.Model.initialize(notices) });

  /**
   * Makes the constant visible to the template, which skips the menu item with this action.
   */
  protected readonly hiddenAction = hiddenAction;

  constructor(
    private readonly _control: CurrencyControlService,
    private readonly _documents: ITemplateRouteResolver,
    private readonly _modals: IModalService,
  ) {
    // The base constructor runs before the services and the fields of this class are set, so it
    // cannot rely on them.
    super();
  }

  /** Opens the document that the company has already written, or else the form for it. */
  protected answer(notice: CurrencyNoticeModel): void {
    // An order comes first. Information counts only when the notice is not open. So an open notice
    // that has information but no order gives `undefined` here, and the press goes on to
    // `notice.Answer`; the same notice, once closed, opens its information.
    const written = notice.Order ?? (notice.IsOpen ? undefined : notice.Information);
    // If there is neither a written document nor an `Answer`, the press does nothing.
    if (written) this._documents.toDetailDocument(written);
    else if (notice.Answer) this.run(notice, notice.Answer);
  }

  /**
   * Serves both the menu and `answer()`. An action that is not named here is ignored without a
   * message, so a new menu item needs its own branch.
   */
  protected run(notice: CurrencyNoticeModel, action: string): void {
    // The model may lack an id, while the outputs and the printing take a string, hence the
    // default.
    const { Id = '', Order } = notice;
    // This check has to stand before the plain `write_off` one, or a second order would be started
    // for a receipt that already has one.
    if (action === 'write_off' && Order) this._documents.toDetailDocument(Order);
    else if (action === 'write_off') this.writeOff.emit(Id);
    else if (action === 'inq_curr') this._inform(notice);
    else if (action === DocumentActions.print) this._documents.printDocument(Id);
  }

  /** Opens a document that is still under way. After that the bank would take the same information twice, so the user is asked first. */
  private _inform({ Id = '', Information }: CurrencyNoticeModel): void {
    // With no information yet there is nothing to repeat, so the form is asked for at once.
    if (!Information) return this.inqCurr.emit(Id);
    // Must come before the question: a document still under way is to be continued, not sent
    // again.
    if (isUnfinished(Information)) return this._documents.toDetailDocument(Information);
    const text = 'Сведения об этом поступлении уже есть. Подать их ещё раз?';
    // The id is emitted only on a yes; on a refusal nothing happens and the list stays as it is.
    this._modals.ask({ text, yes: 'Подать ещё раз' }).subscribe((agrees) => agrees && this.inqCurr.emit(Id));
  }

  /**
   * Reads the notices and completes them before they reach `Model`: orders for the transfers,
   * information for all.
   */
  private _read(): Observable<CurrencyNoticeModel[]> {
    // Without the orders the notices are still shown.
    const orders = this._control.getWrittenClaims(DocumentTypes.doc_transit_pay_doc).pipe(catchError(() => of([])));
    // Caught like the orders: a failure gives an empty list, and the notices then appear with no
    // `Information`.
    const information = this._control.getInformation().pipe(catchError(() => of([])));
    // The first two requests are not caught, so if either fails the whole reading fails, and half
    // of the receipts is not passed off as the full list. The results come in the order of this
    // array, which the names in `map` must follow.
    return forkJoin([this._control.getReceiptNonResidents(), this._control.getTransferToTransit(), orders, information]).pipe(
      map(([rubles, transfers, claims, told]) => {
        // Only transfers to the transit accounts get an order; the ruble receipts are left as they
        // came.
        for (const notice of transfers) notice.setOrder(claims);
        // The rubles stand before the transfers in the joined list that is given to `Model`.
        const notices = [...rubles, ...transfers];
        // Indexed once, so the loop does not search the whole list of claims for each notice.
        const toldAbout = indexBySubject(told);
        for (const notice of notices) {
          // The subject is made from both the number and the date of the receipt. The result may
          // hold several claims, as the same information can be given again.
          const answers = toldAbout(nameReceipt(notice.DocNumber, notice.ReceiptDate));
          // An unfinished claim is preferred wherever it stands. For a finished one followed by an
          // unfinished one the second is taken; for two finished ones, the first; for none,
          // `undefined`. `_inform()` depends on this: it sees one claim only, and with a finished
          // one it would offer to send the information again while another is still under way.
          notice.Information = answers.find(isUnfinished) ?? answers[0];
        }
        return notices;
      }),
    );
  }
}
