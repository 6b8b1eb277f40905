/*
 * Draws claims as rows of captions and values. Views that need data beyond the claim first show
 * what the claim contains and fill in the rest when the account or card arrives.
 * `AccountClaimView` does this for accounts: setting `claim` draws the rows, starts a read and
 * draws them again with the result. Subclasses only supply `describe`, which must therefore work
 * with and without the account.
 */
import { ChangeDetectionStrategy, Component, Directive, Input, OnDestroy } from '@angular/core';
import { Subscription } from 'rxjs';

import type { DocumentCardsReplenishmentItemModel } from 'corvane/claims/service-orders/document-cards-replenishment-item.model';
import { amountToPrintable } from 'corvane/core/utils/amount.utils';
import { formatDateTostring } from 'corvane/core/utils/date-format.utils';
import type { DocumentId } from 'corvane/document/core/document-identity';
import type { DetailRow } from 'corvane/history/view-models/detail-rows';
import { AccountService } from 'corvane/products/accounts/account.service';
import { CardClaimView } from 'corvane/products/cards/claims/card-claim-views';
import type { AccountModel } from 'corvane/products/core/models/account.model';
import type { CardModel } from 'corvane/products/core/models/card.model';
import { FormatPhoneNumberPipe } from 'corvane/shared/pipes/format-phone-number.pipe';
import { ClaimRowsComponent, ClaimView } from './claim-rows.component';

/*
 * Views for claims that can only be made at the bank's offices so far. When the server has types for them, add each view to the kinds of
 * its feature (`details.view`), and the page of claims will show it.
 */

const template = '<claim-rows [rows]="rows" />';
/**
 * `transform` is taken off its pipe and called without an instance, so this works only while the
 * method doesn't use `this`.
 */
const { transform: formatPhoneNumber } = new FormatPhoneNumberPipe();

/** The claim only contains the account's id, so the currency of its sums is read from the company's accounts. */
@Directive()
abstract class AccountClaimView<TClaim extends { AccId?: DocumentId }> implements OnDestroy {
  rows: DetailRow[] = [];

  /**
   * The read for the current claim. It is kept so that a new claim or the end of the component can
   * stop it.
   */
  private _reading?: Subscription;

  constructor(private readonly _accounts: AccountService) {}

  @Input({ required: true }) set claim(claim: TClaim) {
    // Shows the claim at once, without a currency, instead of leaving the page blank during the
    // read.
    this.rows = this.describe(claim);
    // Without this, a slow answer for the previous claim could arrive late and replace the rows of
    // the new one.
    this._reading?.unsubscribe();
    // A claim without an account id asks for the empty text instead of 'undefined'.
    this._reading = this._accounts.getAccount(String(claim.AccId ?? '')).subscribe({
      // Changes a plain field from a callback without marking the view. The components use the
      // `Eager` strategy; with `OnPush` this change alone would not redraw them.
      next: (account) => (this.rows = this.describe(claim, account)),
      // On failure the rows from the first call stay. The handler is needed because RxJS would
      // otherwise report the error as unhandled.
      error: () => undefined,
    });
  }

  ngOnDestroy(): void {
    // Stops a read that is still running. The optional call covers a component that never received
    // a claim.
    this._reading?.unsubscribe();
  }

  protected abstract describe(claim: TClaim, account?: AccountModel): DetailRow[];
}

export interface CardAutoReissueClaim {
  AccId?: DocumentId;
  IsAutoReissue?: boolean;
}

@Component({
  selector: 'app-card-auto-reissue-request',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ClaimRowsComponent],
  template,
})
export class CardAutoReissueRequestComponent extends CardClaimView<CardAutoReissueClaim> {
  /**
   * The claim has no card number of its own, so that row is empty until `card` is given.
   */
  protected describe({ IsAutoReissue }: CardAutoReissueClaim, card?: CardModel): DetailRow[] {
    return [
      ['Номер карты', card?.CardNumber],
      ['Действие', IsAutoReissue ? 'Отключить' : 'Подключить'],
    ];
  }
}

export interface CardsReplenishmentClaim {
  AccId?: DocumentId;
  AccNumber?: string;
  Cards: DocumentCardsReplenishmentItemModel[];
}

@Component({
  selector: 'app-corp-card-acc-repl',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ClaimRowsComponent],
  template,
})
export class CorpCardAccReplComponent extends AccountClaimView<CardsReplenishmentClaim> {
  protected describe({ AccNumber, Cards }: CardsReplenishmentClaim, account?: AccountModel): DetailRow[] {
    // Each card gives three rows in a row, so two cards make 1 + 2 × 3 = 7 rows with the debit
    // account. An empty list leaves just the account.
    const cards = Cards.flatMap(({ Amount, CardNumber, CardOwner }): DetailRow[] => [
      ['Бизнес-карта', CardNumber],
      ['Держатель', CardOwner],
      ['Сумма зачисления', amountToPrintable(Amount, account?.Currency)],
    ]);
    return [['Счет списания', AccNumber], ...cards];
  }
}

export interface MinimumBalanceClaim {
  AccId?: DocumentId;
  Amount?: number;
  DateBegin?: Date;
  DateEnd?: Date;
}

@Component({
  selector: 'app-request-nso',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ClaimRowsComponent],
  template,
})
export class RequestNsoComponent extends AccountClaimView<MinimumBalanceClaim> {
  protected describe({ Amount, DateBegin, DateEnd }: MinimumBalanceClaim, account?: AccountModel): DetailRow[] {
    // The account's number also comes from the read, not only the currency, so on the first call
    // both are undefined.
    return [
      ['Номер расчетного счета', account?.Number, 'always'],
      ['Неснижаемый остаток', amountToPrintable(Amount, account?.Currency)],
      ['Дата начала', formatDateTostring(DateBegin)],
      ['Дата окончания', formatDateTostring(DateEnd)],
    ];
  }
}

export interface SbpContactsClaim {
  Phone?: string;
  Email?: string;
}

@Component({
  selector: 'app-spb-request-to-connection',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ClaimRowsComponent],
  template,
})
export class SpbRequestToConnectionComponent extends ClaimView<SbpContactsClaim> {
  /**
   * Needs nothing beyond the claim, so it extends the simpler `ClaimView` and is drawn once for
   * each claim set. The phone is formatted only if there is one, so the pipe never gets undefined
   * or an empty text.
   */
  protected describe({ Email, Phone }: SbpContactsClaim): DetailRow[] {
    return [
      ['Контактный телефон', Phone ? formatPhoneNumber(Phone) : undefined],
      ['Адрес электронный почты', Email],
    ];
  }
}
