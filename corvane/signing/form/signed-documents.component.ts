import { AsyncPipe, NgComponentOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, Input, Type } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { formatDateTostring } from 'corvane/core/utils/date-format.utils';
import { getDocumentKind } from 'corvane/document/kinds/document-kind';
import type { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { HistoryItemExtraFieldCorporateComponent } from 'corvane/history/components/history-item-extra-field.component';
import type { HistoryItemDetailRowViewModel } from 'corvane/history/view-models/history-item-detail-row.view-model';
import { HistoryItemDetailTypes } from 'corvane/history/view-models/history-item-detail-types';
import { MoneyComponent } from 'corvane/shared/components/money/money.component';
import { UnderCaptionPipe } from 'corvane/shared/pipes/format-account-number.pipe';
import { DetailMoney } from 'corvane/shared/view-models/offer-purchase-detail.view-model';

/** What only some kinds of documents have; all that have it call it alike. */
type SignedDocument = DocumentBaseModel & {
  Amount?: number;
  AccCurrIso?: string;
  CurrCodeIso?: string;
  Contragent?: { Fullname?: string };
  CardReceiverMask?: string;
  AccNumber?: string;
  CorrAccNumber?: string;
  FuturePaymentDate?: Date;
  /** A card transfer's and a faster payment's fee. */
  FeeAmount?: number;
  CommisionAmount?: number;
};

interface ShownDocument {
  title: string;
  number: string;
  amount?: number;
  currency?: string;
  /** On top of the amount, where the document knows it. */
  fee?: number;
  payee?: string;
  /** Between which the money goes, by their last digits. */
  accounts: string;
  /** Not today, but then the money goes. */
  payDay: string;
  changes: HistoryItemDetailRowViewModel[];
  /** So many more rows has a long one, such as a register of wages. */
  hidden: number;
}

const longestList = 3;
const mostRows = 5;

/** What the user is about to sign: how much goes to whom, or what a claim changes. */
@Component({
  selector: 'signed-documents',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [AsyncPipe, HistoryItemExtraFieldCorporateComponent, MoneyComponent, NgComponentOutlet, TranslatePipe, UnderCaptionPipe],
  template: `
    <ul>
      @for (document of shown; track $index) {
        <li>
          <div class="first">
            <span>{{ document.title | translate }}</span>
            <kw-money class="sum" [amount]="document.amount" [currency]="document.currency" />
          </div>
          @if (document.fee) {
            <small>{{ 'Комиссия' | translate }} <kw-money [amount]="document.fee" [currency]="document.currency" /></small>
          }
          @if (document.payee) {
            <p>{{ document.payee }}</p>
          }
          @if (document.accounts) {
            <small>{{ document.accounts }}</small>
          }
          <small>{{ document.number }}</small>
          @if (document.payDay) {
            <small>{{ 'Дата исполнения' | translate }}: {{ document.payDay }}</small>
          }
          @for (row of document.changes; track $index) {
            <p>
              <small>{{ row.Title ?? '' | translate }}</small>
              @if (isOfAccount(row)) {
                <history-item-extra-field [options]="row.LoadExtraOptions!" />
              } @else if (asMoney(row); as money) {
                <kw-money [amount]="money.amount" [currency]="money.currencyISO" />
              } @else {
                {{ asText(row.Body) | translate | underCaption: row.Title }}
              }
            </p>
          }
          @if (document.hidden) {
            <p>{{ 'и ещё' | translate }} {{ document.hidden }}</p>
          }
          @if (isDescribed ? null : (view | async); as view) {
            <ng-container *ngComponentOutlet="view; inputs: { claim }" />
          }
        </li>
      }
      @if (count > longestList) {
        <li>{{ 'Всего документов:' | translate }} {{ count }}</li>
      }
    </ul>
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

    .first {
      display: flex;
      gap: var(--space-3);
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

    small {
      display: block;
      font: var(--font-small);
      color: var(--text-muted);
    }
  `,
})
export class SignedDocumentsComponent {
  protected shown: ShownDocument[] = [];
  protected count = 0;
  /** Draws a claim that knows by itself no more than ids, as its page does. */
  protected view?: Promise<Type<unknown> | undefined>;
  protected claim?: DocumentBaseModel;
  protected readonly longestList = longestList;
  protected readonly asMoney = asMoney;
  protected readonly asText = String;
  protected readonly isOfAccount = isOfAccount;

  /** The form that is being signed says by itself what it does. */
  @Input() isDescribed = false;

  @Input({ required: true }) set documents(documents: DocumentBaseModel[]) {
    this.count = documents.length;
    this.shown = documents.slice(0, longestList).map((document) => describe(document, documents.length === 1));
    [this.claim] = documents;
    const hasRows = documents.length !== 1 || !this.claim.IsOrder || this.shown[0].changes.length > 0;
    this.view = hasRows
      ? undefined
      : getDocumentKind(this.claim.DocType)
          ?.details?.view?.()
          .catch(() => undefined);
  }
}

function describe(document: SignedDocument, isOnly: boolean): ShownDocument {
  const {
    AccCurrIso,
    AccNumber,
    Amount,
    CardReceiverMask,
    CommisionAmount,
    Contragent,
    CorrAccNumber,
    CurrCodeIso = AccCurrIso,
    DocDate,
    DocNumber,
    DocType,
    FeeAmount = CommisionAmount,
    FuturePaymentDate,
    IsOrder,
    Title,
  } = document;
  // A payment says by amount and payee what it does.
  const rows = isOnly && IsOrder ? document.getOwnDetails() : [];
  // The first line has the amount, where the document itself knows it.
  const changes = rows.filter((row) => isText(row) || isOfAccount(row) || (Amount === undefined && asMoney(row)));
  return {
    title: Title || (getDocumentKind(DocType)?.title ?? 'Документ'),
    number: [DocNumber && `№ ${DocNumber}`, formatDateTostring(DocDate)].filter(Boolean).join(' · '),
    amount: Amount,
    currency: CurrCodeIso,
    fee: FeeAmount,
    payee: Contragent?.Fullname ?? CardReceiverMask,
    accounts: AccNumber && CorrAccNumber && !IsOrder ? `*${AccNumber.slice(-4)} → *${CorrAccNumber.slice(-4)}` : '',
    payDay: formatDateTostring(FuturePaymentDate),
    changes: changes.slice(0, mostRows),
    hidden: Math.max(0, changes.length - mostRows),
  };
}

function isText({ Body }: HistoryItemDetailRowViewModel): boolean {
  return (typeof Body === 'string' && Body !== '') || typeof Body === 'number';
}

/** The document names the account by its id alone. */
function isOfAccount({ LoadExtraOptions }: HistoryItemDetailRowViewModel): boolean {
  return !!LoadExtraOptions?.accCurrencyById || !!LoadExtraOptions?.accNumberById;
}

function asMoney({ Body, Type }: HistoryItemDetailRowViewModel): DetailMoney | undefined {
  return Type === HistoryItemDetailTypes.Money ? (Body as DetailMoney) : undefined;
}
