/*
 * Turns claims about cards into labelled rows for their detail pages. The base class calls
 * `describe` at once with the claim alone, and again with the matching cards when the company's
 * list arrives, so a description has to work without a card. Subclasses supply the rows, and one
 * of them also changes which cards match. The two views for opening a card extend `ClaimView`
 * instead, as their claims have no existing card to look up.
 */
import { ChangeDetectionStrategy, Component, Directive, Input, OnDestroy } from '@angular/core';
import { Subscription } from 'rxjs';

import { ClaimRowsComponent, ClaimView } from 'corvane/claims/views/claim-rows.component';
import { formatDateTostring } from 'corvane/core/utils/date-format.utils';
import { readBankDate } from 'corvane/core/utils/date-parse.utils';
import { DocumentId } from 'corvane/document/core/document-identity';
import type { DetailRow } from 'corvane/history/view-models/detail-rows';
import { CardModel } from 'corvane/products/core/models/card.model';
import { ProductService } from 'corvane/products/core/product.service';
import { FormatPhoneNumberPipe } from 'corvane/shared/pipes/format-phone-number.pipe';
import { CardSmsInformAction } from '../enums/card-sms-inform-action.enum';
import { PinChangeAction } from '../enums/pin-change-action.enum';
import { CardCreateAccCurrTypes } from '../issue/card-issue.enums';
import { DocumentCorporateCardCreateModel } from '../issue/document-corporate-card-create.model';
import { cardLimitKinds } from '../limits/card-limit-kinds';
import { CardLimitFilterToNumber } from '../limits/card-limit-filter-to-number';
import { noLimit } from '../limits/card-limit.view-model';
import { DocumentCardParamModel } from '../reveal/document-card-param.model';
import { smsReceivers } from './corporate-card-change-form.view-model';
import { DocumentCardB2cModel } from './document-card-b2c.model';
import { DocumentCardLimitChangeModel } from './document-card-limit-change.model';
import { DocumentCardPinModel } from './document-card-pin.model';
import { DocumentCorporateCardChangeModel, limitAction, unblockReasons } from './document-corporate-card-change.model';
import { DocumentCorporateCardDntModel } from './document-corporate-card-dnt.model';
import { describePayouts } from './payout-types';

/**
 * Shared by the components below, so each class must offer a property called `rows`.
 */
const template = '<claim-rows [rows]="rows" />';

/** Shows the details of a claim. The claim contains only the card's id; the other data of the card come from the company's list. */
@Directive()
export abstract class CardClaimView<TClaim extends { AccId?: DocumentId; CardId?: DocumentId }> implements OnDestroy {
  rows: DetailRow[] = [];

  /**
   * The reading in progress, kept so that a new claim or the end of the view can stop it.
   */
  private _reading?: Subscription;

  /**
   * The subclasses declare no constructor, so Angular injects the service through this one.
   */
  constructor(private readonly _products: ProductService) {}

  /**
   * Runs on each new claim, not just the first. The rows are replaced at once, so those of the
   * previous claim don't stay while the cards are read.
   */
  @Input({ required: true }) set claim(claim: TClaim) {
    this.rows = this.describe(claim);
    // Without this, a late answer for the previous claim could overwrite the rows of the new one.
    this._reading?.unsubscribe();
    // Blocked cards are included because a claim is often about one, such as a request to unblock
    // it.
    this._reading = this._products.getCards({ withBlocked: true }).subscribe({
      // Matching cards are passed as separate arguments: views of a single card take the first,
      // and the view of an account takes them all. If none matches, the rows are those of the
      // claim alone.
      next: (cards) => (this.rows = this.describe(claim, ...cards.filter((card) => this.concerns(claim, card)))),
      // A failed reading leaves the rows made from the claim. The empty handler is needed, as RxJS
      // reports an error without a handler as unhandled.
      error: () => undefined,
    });
  }

  ngOnDestroy(): void {
    this._reading?.unsubscribe();
  }

  /**
   * Claims name their card in one of two fields, and `CardId` wins if both are set. The id is
   * compared as text, as a claim may hold it in another type.
   */
  protected concerns({ AccId, CardId }: TClaim, { Id }: CardModel): boolean {
    return Id === String(CardId ?? AccId);
  }

  /**
   * Must cope with having no card, as the first call never passes one.
   */
  protected abstract describe(claim: TClaim, ...cards: CardModel[]): DetailRow[];
}

/**
 * The method is taken off its pipe and called as a plain function, which works only while
 * `transform` doesn't use `this`.
 */
const { transform: formatPhoneNumber } = new FormatPhoneNumberPipe();

/** The bank may have a name in capitals. */
function writeName(name: string): string {
  // Everything becomes lower case first, then each letter at the start or after a space or hyphen
  // becomes a capital: "ANNA-MARIA" gives "Anna-Maria". `\p{Ll}` with the `u` flag also covers
  // Cyrillic, which `[a-z]` would miss.
  return name.toLowerCase().replace(/(^|[ -])\p{Ll}/gu, (start) => start.toUpperCase());
}

/**
 * An unknown flag stays undefined, so that a missing answer doesn't read as a "no".
 */
function yesOrNo(flag?: boolean): string | undefined {
  if (flag === undefined) return undefined;
  return flag ? 'Да' : 'Нет';
}

/**
 * Serves both blocking and unblocking: the reasons for each are looked up separately, and a code
 * that isn't in `unblockReasons` gives undefined. The closing date is parsed only if there is one.
 */
@Component({
  selector: 'app-card-block-request',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ClaimRowsComponent],
  template,
})
export class CardBlockRequestComponent extends CardClaimView<DocumentCorporateCardChangeModel> {
  protected describe(claim: DocumentCorporateCardChangeModel, card?: CardModel): DetailRow[] {
    return [
      ['Номер карты', card?.CardNumber, 'always'],
      ['Причина блокировки', claim.parseBlockReason(claim.BlockReason)],
      ['Причина снятия блокировки', unblockReasons[claim.UnblockReason ?? '']],
      ['Дата закрытия', claim.CloseDate && formatDateTostring(readBankDate(claim.CloseDate))],
    ];
  }
}

/**
 * Takes both rows from the card, so they have no values until the list of cards has been read.
 */
@Component({
  selector: 'app-card-param-request',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ClaimRowsComponent],
  template,
})
export class CardParamRequestComponent extends CardClaimView<DocumentCardParamModel> {
  protected describe(_: DocumentCardParamModel, card?: CardModel): DetailRow[] {
    return [
      ['Номер карты', card?.CardNumber],
      ['ФИО держателя', card?.CardHolder],
    ];
  }
}

/** The claim is about all cards of an account. */
@Component({
  selector: 'app-card-distribution-request',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ClaimRowsComponent],
  template,
})
export class CardDistributionRequestComponent extends CardClaimView<DocumentCorporateCardChangeModel> {
  /**
   * The claim names an account, so several cards can match. Closed cards are left out, while
   * blocked ones remain.
   */
  protected override concerns({ CorpAccId }: DocumentCorporateCardChangeModel, { AccountId, IsClosed }: CardModel): boolean {
    return AccountId === String(CorpAccId) && !IsClosed;
  }

  /**
   * Before the cards are read, their list is an empty text. The account is given by its id, for
   * the rows component to find its number.
   */
  protected describe({ CorpAccId }: DocumentCorporateCardChangeModel, ...cards: CardModel[]): DetailRow[] {
    return [
      ['Карточный счёт', { accNumberById: CorpAccId }],
      ['Карты', cards.map(({ SmallNumber }) => SmallNumber).join(', ')],
    ];
  }
}

/**
 * Shows one claim type with three uses: new limits, the return to the original ones, and the
 * removal of them all.
 */
@Component({
  selector: 'app-card-expense-limit',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ClaimRowsComponent],
  template,
})
export class CardExpenseLimitComponent extends CardClaimView<DocumentCorporateCardChangeModel> {
  protected describe({ LimitAction, Limits = {}, RemoveLimit }: DocumentCorporateCardChangeModel, card?: CardModel): DetailRow[] {
    // Kinds with a `type` are skipped; each of the others gives two rows, one for the day and one
    // for the month. A kind without a `daykey` looks up an empty key, and a claim without `Limits`
    // an empty object, so in both cases the amount is undefined, not an error.
    const rows = cardLimitKinds.flatMap(({ daykey = '', monthKey, name, type }): DetailRow[] =>
      type
        ? []
        : [
            [`${name}, в день`, toValue(Limits[daykey], card)],
            [`${name}, в месяц`, toValue(Limits[monthKey], card)],
          ],
    );
    // Restoring is checked before `RemoveLimit`, so it wins if a claim has both. With neither, the
    // action is undefined and the limits speak for themselves.
    const isRestored = LimitAction === limitAction.restore;
    return [
      ['Номер карты', card?.CardNumber],
      ['Действие', isRestored ? 'Вернуть исходные лимиты' : RemoveLimit ? 'Снять все лимиты' : undefined],
      ...rows,
    ];
  }
}

@Component({
  selector: 'app-card-phone-request',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ClaimRowsComponent],
  template,
})
export class CardPhoneRequestComponent extends CardClaimView<DocumentCorporateCardChangeModel> {
  /**
   * When the messages are being switched off, nobody will be informed, so the receiver is left
   * undefined even if the claim still names one.
   */
  protected describe({ BlockAction, SmsPhone, SmsWhoInform }: DocumentCorporateCardChangeModel, card?: CardModel): DetailRow[] {
    // Keyed by the codes that the form sends, so a code it doesn't know gives undefined.
    const receivers: Partial<Record<string, string>> = {
      [smsReceivers.head]: 'Руководителя ЮЛ / ИП',
      [smsReceivers.holder]: 'Держателя карты',
    };
    return [
      ['Номер карты', card?.CardNumber],
      ['Номер телефона', SmsPhone ? formatPhoneNumber(SmsPhone) : undefined],
      ['Кого информировать', BlockAction === CardSmsInformAction.Disable ? undefined : receivers[SmsWhoInform ?? '']],
    ];
  }
}

@Component({
  selector: 'app-card-reopen-request',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ClaimRowsComponent],
  template,
})
export class CardReopenRequestComponent extends CardClaimView<DocumentCorporateCardChangeModel> {
  /**
   * The two flags are independent: a card can be reissued with a new PIN, a new expiry date, both
   * or neither. The embossed names come from the claim, as they may differ from those on the
   * present card.
   */
  protected describe(claim: DocumentCorporateCardChangeModel, card?: CardModel): DetailRow[] {
    return [
      ['Номер карты', card?.CardNumber, 'always'],
      ['Причина перевыпуска', claim.parseRecreateReason(claim.Reason), 'always'],
      ['С новым PIN', yesOrNo(claim.IsNewPin)],
      ['С новым сроком', yesOrNo(claim.IsNewDate)],
      ['Имя держателя на карте', claim.OwnerEmbosName],
      ['Название компании на карте', claim.CompanyEmbosName],
      // This phone gets the codes for purchases.
      ['Доверенный номер телефона', claim.TrustedSmsPhone ? formatPhoneNumber(claim.TrustedSmsPhone) : undefined],
    ];
  }
}

@Component({
  selector: 'app-card-pin-request',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ClaimRowsComponent],
  template,
})
export class CardPinRequestComponent extends CardClaimView<DocumentCardPinModel> {
  /**
   * An action other than `PinSet`, even a missing one, is shown as a change of the PIN.
   */
  protected describe({ Action }: DocumentCardPinModel, card?: CardModel): DetailRow[] {
    return [
      ['Действие', Action === PinChangeAction.PinSet ? 'Установка ПИН-кода' : 'Смена ПИН-кода'],
      ['Номер карты', card?.CardNumber],
    ];
  }
}

@Component({
  selector: 'app-card-b2c-request',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ClaimRowsComponent],
  template,
})
export class CardB2cRequestComponent extends CardClaimView<DocumentCardB2cModel> {
  /**
   * The claim itself holds the card's number and holder, so these show at once. Only the kind of
   * card waits for the list.
   */
  protected describe({ AccNumber, CardHolder, CardNumber, Types }: DocumentCardB2cModel, card?: CardModel): DetailRow[] {
    // Only the first payout row has a title: two kinds give one row titled "Виды выплат" and one
    // with an empty title below it.
    return [
      ['Номер расчетного счета', AccNumber],
      ['Номер карты', CardNumber],
      ['Вид карты', card && (card.IsVirtualCard ? 'Виртуальная' : 'Пластиковая'), 'always'],
      ['ФИО держателя', CardHolder],
      // A row for each kind, as only whole texts can be translated.
      ...describePayouts(Types).map((type, index): DetailRow => [index ? '' : 'Виды выплат', type]),
    ];
  }
}

@Component({
  selector: 'app-card-limit-change-request',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ClaimRowsComponent],
  template,
})
export class CardLimitChangeRequestComponent extends CardClaimView<DocumentCardLimitChangeModel> {
  /**
   * The claim stores the kind of limit as a number, so each kind's key is converted to its number
   * until one equals it; `Number` is there because the field may hold text. A number that no kind
   * has leaves the name undefined.
   */
  protected describe(claim: DocumentCardLimitChangeModel, card?: CardModel): DetailRow[] {
    // A period is either changed or kept, and the two cases use different fields. A claim with
    // `MaxAmountDay` 80 000 and `NoChangeMonth` 200 000 shows both amounts. `??` matters here:
    // with `||` a new limit of 0 would give way to the kept one.
    return [
      ['Номер карты', card?.CardNumber],
      ['ФИО держателя', card && writeName(card.CardHolder)],
      ['Лимит', cardLimitKinds.find(({ key }) => CardLimitFilterToNumber(key) === Number(claim.LimitType))?.name],
      ['В день', toValue(claim.MaxAmountDay ?? claim.NoChangeDay, card)],
      ['В месяц', toValue(claim.MaxAmountMonth ?? claim.NoChangeMonth, card)],
    ];
  }
}

@Component({
  selector: 'app-card-dnt-request',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ClaimRowsComponent],
  template,
})
export class CardDntRequestComponent extends CardClaimView<DocumentCorporateCardDntModel> {
  /**
   * The name in the claim goes first; the card's holder fills in only when the claim has none.
   */
  protected describe({ HolderFullName, TrustedPhone }: DocumentCorporateCardDntModel, card?: CardModel): DetailRow[] {
    return [
      ['Номер карты', card?.CardNumber],
      ['ФИО держателя', HolderFullName ?? card?.CardHolder],
      ['Номер телефона', formatPhoneNumber(TrustedPhone), 'always'],
    ];
  }
}

/**
 * Everything shown comes from the claim, since the card it asks for doesn't exist yet.
 */
@Component({
  selector: 'app-open-card-request',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ClaimRowsComponent],
  template,
})
export class OpenCardRequestComponent extends ClaimView<DocumentCorporateCardCreateModel> {
  protected describe(claim: DocumentCorporateCardCreateModel): DetailRow[] {
    return [
      ['Вид карты', claim.getViewCardDescription()],
      ['Держатель', claim.OwnerFullname],
      ['Платежная система', claim.Data.paymentSystem],
      ['Офис получения', claim.DepAddress],
    ];
  }
}

/**
 * Asks for an account along with the card, hence the row for the account's currency. A currency
 * code without an entry in `CardCreateAccCurrTypes` is shown as it is.
 */
@Component({
  selector: 'app-open-acc-card-request',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ClaimRowsComponent],
  template,
})
export class OpenAccCardRequestComponent extends ClaimView<DocumentCorporateCardCreateModel> {
  protected describe({ Data, DepAddress, OwnerFullname }: DocumentCorporateCardCreateModel): DetailRow[] {
    return [
      ['Держатель', OwnerFullname],
      ['Платежная система', Data.paymentSystem],
      ['Валюта счета', CardCreateAccCurrTypes[Data.businessCardCurr as keyof typeof CardCreateAccCurrTypes] ?? Data.businessCardCurr],
      ['Офис получения', DepAddress],
    ];
  }
}

/** A limit is in the currency of its card. */
function toValue(amount?: number, card?: CardModel): DetailRow[1] {
  // `noLimit` is a marker, so it has to be caught before it would be formatted as an amount of
  // money. Until the card is known the currency is undefined, and the second call of `describe`
  // fills it in.
  return amount === noLimit ? 'Без ограничений' : { amount, currencyISO: card?.Currency };
}
