/*
 * Lists the documents that are about to be signed, with their sums, payees, detail rows and fees.
 * Setting `papers` starts everything: describe() turns each paper into a ShownDocument, the sums
 * are added up, and _askFee() sends for the fees. The template draws the documents at once, while
 * `fee` is filled in later, when all the answers are there. An expired countdown is only passed on
 * through `over`; the list itself changes when the parent sets new papers.
 */
import { AsyncPipe, NgComponentOutlet, NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, EventEmitter, Input, OnDestroy, Output, Type } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { catchError, defaultIfEmpty, from, map, mergeMap, of, Subscription, toArray } from 'rxjs';

import { loadPart } from 'corvane/core/application/load-part';
import { Money } from 'corvane/core/models/money';
import { calculateBalances } from 'corvane/core/utils/amount.utils';
import { shortenLegalForm } from 'corvane/core/utils/company-name.utils';
import { formatDateTostring } from 'corvane/core/utils/date-format.utils';
import { getDocumentKind } from 'corvane/document/kinds/document-kind';
import type { SigningRow } from 'corvane/document/kinds/signing-terms';
import type { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { HistoryItemExtraFieldCorporateComponent } from 'corvane/history/components/history-item-extra-field.component';
import { hasValue, toDetailRows } from 'corvane/history/view-models/detail-rows';
import { HistoryItemDetailRowViewModel, LoadExtraOptions } from 'corvane/history/view-models/history-item-detail-row.view-model';
import { MoneyComponent } from 'corvane/shared/components/money/money.component';
import { UnderCaptionPipe } from 'corvane/shared/pipes/format-account-number.pipe';
import { DetailMoney } from 'corvane/shared/view-models/offer-purchase-detail.view-model';
import type { SignedPaper } from 'corvane/signing/door/signed-paper';
import { RateCountdownComponent } from './rate-countdown.component';

/** Fields that only some kinds of documents have; their names are the same in all of them. */
type SignedDocument = DocumentBaseModel & {
  Amount?: number;
  AccCurrIso?: string;
  CurrCodeIso?: string;
  Contragent?: { Fullname?: string };
  CardReceiverMask?: string;
  FuturePaymentDate?: Date;
};

/**
 * A row as the template draws it. toShownRow() fills just one of `text`, `money` and `lookUp`, and
 * the template tests `lookUp` first, then `money`, then falls back to the text.
 */
interface ShownRow {
  title: string;
  text?: string;
  money?: DetailMoney;
  /** The value has to be looked up by an id. */
  lookUp?: LoadExtraOptions;
}

interface ShownDocument {
  title: string;
  number: string;
  /**
   * Undefined for a zero sum as well as a missing one, which also keeps the document out of the
   * totals.
   */
  amount?: number;
  currency?: string;
  payee?: string;
  /** The day of the payment, if it is in the future. */
  payDay: string;
  rows: ShownRow[];
  /** The component that draws the claim on its own page. */
  view?: Promise<Type<unknown> | undefined>;
  /**
   * The same object that came in with the paper, not a copy. The list is tracked by it and `over`
   * emits it, and SigningFormViewModel.refuseOverdue() compares documents by identity, so a clone
   * would not be found there.
   */
  claim: DocumentBaseModel;
  /**
   * Whether all rows are shown. New papers bring new ShownDocument objects, so the rows are folded
   * again.
   */
  isOpen: boolean;
}

/** How many documents are shown before the user asks for all. */
const longestList = 3;
/**
 * Of 10 rows the first 8 are drawn and the button offers 2 more; with exactly 8 there is no
 * button.
 */
const mostRows = 8;
/** How many fees the bank is asked for at the same time. */
const requestsAtOnce = 4;

/** What the user is about to sign: sums and payees, and the rows that the kind of the document adds. */
@Component({
  selector: 'signed-documents',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    AsyncPipe,
    HistoryItemExtraFieldCorporateComponent,
    MoneyComponent,
    NgComponentOutlet,
    NgTemplateOutlet,
    RateCountdownComponent,
    TranslatePipe,
    UnderCaptionPipe,
  ],
  template: `
    <ul>
      @for (document of isOpen ? shown : shown.slice(0, longestList); track document.claim) {
        <li [class.roomy]="document.view">
          <div class="first">
            <span>{{ document.title | translate }}</span>
            <kw-money class="sum" [amount]="document.amount" [currency]="document.currency" />
          </div>
          @if (document.payee) {
            <p>{{ document.payee }}</p>
          }
          <small>{{ document.number }}</small>
          @if (document.claim.SignUntil; as until) {
            <rate-countdown [until]="until" (over)="over.emit(document.claim)" />
          }
          @if (document.payDay) {
            <small>{{ 'Дата исполнения' | translate }}: {{ document.payDay }}</small>
          }
          @if (shown.length === 1) {
            <ng-container [ngTemplateOutlet]="price" />
          }
          @for (row of document.isOpen ? document.rows : document.rows.slice(0, mostRows); track $index) {
            <p>
              <small>{{ row.title | translate }}</small>
              @if (row.lookUp) {
                <history-item-extra-field [options]="row.lookUp" [clientId]="document.claim.clientId" />
              } @else if (row.money) {
                <kw-money [amount]="row.money.amount" [currency]="row.money.currencyISO" />
              } @else {
                {{ row.text ?? '' | translate | underCaption: row.title }}
              }
            </p>
          }
          @if (!document.isOpen && document.rows.length > mostRows) {
            <button type="button" (click)="document.isOpen = true">{{ 'и ещё' | translate }} {{ document.rows.length - mostRows }}</button>
          }
          @if (document.view | async; as view) {
            <div class="view"><ng-container *ngComponentOutlet="view; inputs: { claim: document.claim }" /></div>
          }
        </li>
      }
      @if (shown.length > 1) {
        <li>
          <div class="first">
            <span>{{ 'Всего документов:' | translate }} {{ shown.length }}</span>
            @for (total of totals; track total.Currency) {
              <kw-money class="sum" [amount]="total.Amount" [currency]="total.Currency" />
            }
          </div>
          <ng-container [ngTemplateOutlet]="price" />
          @if (!isOpen && shown.length > longestList) {
            <button type="button" (click)="isOpen = true">{{ 'Показать все' | translate }}</button>
          }
        </li>
      }
    </ul>
    <ng-template #price>
      @if (fee !== undefined) {
        <p>
          <small>{{ 'Комиссия' | translate }}</small>
          @for (part of fee; track part.Currency) {
            <kw-money [amount]="part.Amount" [currency]="part.Currency" />
          } @empty {
            {{ fee ? '…' : ('По тарифам банка' | translate) }}
          }
        </p>
      }
    </ng-template>
  `,
  styles: `
    ul {
      display: grid;
      gap: var(--space-3);
      padding: var(--space-3) var(--space-4);
      margin: 0 0 var(--space-4);
      overflow-wrap: anywhere;
      list-style: none;
      background: var(--background);
      border-radius: var(--radius-m);
    }

    li + li {
      padding-top: var(--space-3);
      border-top: 1px solid var(--border);
    }

    .first {
      display: flex;
      flex-wrap: wrap;
      gap: 0 var(--space-3);
      align-items: baseline;
      justify-content: space-between;
    }

    .sum {
      font-weight: 600;
      white-space: nowrap;
    }

    p {
      margin: var(--space-1) 0 0;
    }

    /* The same distance as on the claim's own page. */
    .roomy p,
    .view {
      margin-top: var(--space-3);
    }

    button {
      min-height: var(--touch-target);
      color: var(--link);
    }
  `,
})
export class SignedDocumentsComponent implements OnDestroy {
  /** Emits a document whose exchange rate has expired. */
  @Output() readonly over = new EventEmitter<DocumentBaseModel>();

  protected shown: ShownDocument[] = [];
  /**
   * Drawn only when there is more than one document, as a single one already shows its own sum.
   */
  protected totals: Money[] = [];
  /**
   * The bank's fees for all documents; empty while the bank calculates them, so that nothing moves when the answer comes, and null when it
   * can't tell one of them.
   */
  protected fee?: Money[] | null;
  /**
   * Whether the whole list is shown. Unlike the `isOpen` of a document, it survives a change of
   * papers.
   */
  protected isOpen = false;
  /**
   * The template can read only members of the class, so the constants are repeated here.
   */
  protected readonly longestList = longestList;
  protected readonly mostRows = mostRows;

  private _asking?: Subscription;

  /**
   * Angular calls this when the parent binds another array; adding to or removing from the same
   * array doesn't refresh the list.
   */
  @Input({ required: true }) set papers(papers: SignedPaper[]) {
    this.shown = papers.map(({ document, rows }) => describe(document, rows));
    // A document without a sum or a currency can't be added up. The defaults in the next line are
    // there for the type checker, which doesn't learn from this filter.
    const sums = this.shown.filter(({ amount, currency }) => amount && currency);
    this.totals = calculateBalances(sums.map(({ amount = 0, currency = '' }) => new Money(amount, currency)));
    this._askFee(papers);
  }

  ngOnDestroy(): void {
    this._asking?.unsubscribe();
  }

  /** Without one of the fees the sum isn't shown, as it would be too small. */
  private _askFee(papers: SignedPaper[]): void {
    // A late answer for the former papers would overwrite the fee of the new ones. This comes
    // before the early return, so that papers without fees also stop the old requests.
    this._asking?.unsubscribe();
    // Papers that have no fee to ask for are skipped here.
    const fees = papers.flatMap(({ fee }) => fee ?? []);
    // Undefined hides the fee line, while the empty array shows "…" until the answers come.
    this.fee = fees.length ? [] : undefined;
    if (!fees.length) return;
    // Each request ends up as its fee, as undefined if it completes without a value, or as null if
    // it fails. The error is caught inside mergeMap, so one failure doesn't break off the others.
    // toArray() waits until every request has completed; their order doesn't matter for a sum.
    this._asking = from(fees)
      .pipe(
        mergeMap(
          (fee) =>
            fee.pipe(
              defaultIfEmpty(undefined),
              catchError(() => of(null)),
            ),
          requestsAtOnce,
        ),
        toArray(),
        map((found) => {
          // A failure outweighs an empty answer: [fee, undefined, null] gives null and the text
          // about the bank's tariffs, while [fee, undefined] gives undefined and no fee line.
          if (found.includes(null)) return null;
          return found.includes(undefined) ? undefined : calculateBalances(found.flatMap((fee) => fee ?? []));
        }),
      )
      .subscribe((sum) => (this.fee = sum));
  }
}

function describe(document: SignedDocument, rows: SigningRow[]): ShownDocument {
  // The currency falls back to AccCurrIso only if CurrCodeIso is undefined; null or an empty
  // string would stay as it is.
  const {
    AccCurrIso,
    Amount,
    CardReceiverMask,
    Contragent,
    CurrCodeIso = AccCurrIso,
    DocDate,
    DocNumber,
    DocType,
    FuturePaymentDate,
    Title,
  } = document;
  const kind = getDocumentKind(DocType);
  // Loaded only if the rows contain the marker 'page', which isn't a row itself and is filtered
  // out before toDetailRows().
  const loadView = kind?.details?.view;
  // Empty parts of the number are dropped before joining, so a document without a DocNumber shows
  // just its date, with no "·". The currency row is left out when there is an Amount, since that
  // is drawn with its currency; with an Amount of 0 the row stays. A view that fails to load
  // becomes undefined, and the document is shown without it.
  return {
    title: Title || (kind?.title ?? 'Документ'),
    number: [DocNumber && `№ ${DocNumber}`, formatDateTostring(DocDate)].filter(Boolean).join(' · '),
    amount: Amount || undefined,
    currency: CurrCodeIso,
    payee: shortenLegalForm(Contragent?.Fullname) || CardReceiverMask,
    payDay: formatDateTostring(FuturePaymentDate),
    rows: toDetailRows(rows.filter((row) => row !== 'page'))
      .flatMap(toShownRow)
      .filter(({ title }) => !Amount || title !== 'Валюта'),
    view: rows.includes('page') && loadView ? loadPart(loadView).catch(() => undefined) : undefined,
    claim: document,
    isOpen: false,
  };
}

/** Leaves out empty values, and also tables, which only the document's page shows. */
function toShownRow(row: HistoryItemDetailRowViewModel): ShownRow | never[] {
  const { Body, LoadExtraOptions: lookUp, Title: title = '' } = row;
  // The empty array makes flatMap() in describe() drop the row.
  if (!hasValue(row) || Array.isArray(Body)) return [];
  // Comes before the look at Body, because the value to show is the one that is looked up.
  if (lookUp) return { title, lookUp };
  // Tables are gone by now, so an object is taken for money. `typeof null` is 'object' too, so a
  // null Body must not get this far.
  return typeof Body === 'object' ? { title, money: Body as DetailMoney } : { title, text: String(Body) };
}
