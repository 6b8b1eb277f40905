/*
 * Turns calls into requests to the bank and maps the answers to models that callers can use
 * directly. The lists of offered cards, lock reasons and descriptions go through _readOnce and the
 * cache of DataService; the other reads call getLocked themselves, except getCard, which searches
 * the list of ProductService. The longest path starts in getCardParams: it builds a claim with a
 * salt, waits until the manager delivers the id of the claim, derives the keys and lets cardParams
 * fetch and decipher the answer. Addresses come from the module options or from CardEndPoints.
 */
import { Injectable, Optional } from '@angular/core';
import { catchError, map, Observable, of, switchMap } from 'rxjs';

import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { OperationFunctionResultModel } from 'corvane/core/http-requests/models/operation-function-result.model';
import { readAnswer, readFields } from 'corvane/core/http-requests/read-answer';
import { unwrapResponse } from 'corvane/core/http-requests/unwrap-response';
import { DateRangeModel } from 'corvane/core/models/date-range.model';
import { CacheTypes } from 'corvane/core/storage/cache-types';
import { DataService } from 'corvane/core/storage/data.service';
import { LocalStorageService } from 'corvane/core/storage/local-storage.service';
import { assertArray } from 'corvane/core/utils/array.utils';
import { formatDateOnlyString, formatDateTostring, formatDateWithoutSpaces } from 'corvane/core/utils/date-format.utils';
import { parseNumber } from 'corvane/core/utils/number.utils';
import { DocumentId, DocumentIdentity, DocumentIdentityDto } from 'corvane/document/core/document-identity';
import { DocumentModuleOptions } from 'corvane/document/models/document-module.options';
import { CardModel } from 'corvane/products/core/models/card.model';
import { ProductImagesService } from 'corvane/products/core/product-images.service';
import { ProductService } from 'corvane/products/core/product.service';
import { ProductModuleOptions } from 'corvane/products/options/product-module.options';
import { CardEndPoints } from './card.end-points';
import { Cashback, CashbackDto, CashbackInfo, CashbackInfoDto } from './cashback.model';
import { CardDescriptionDto, CardDescriptionModel } from './models/card-description.model';
import { CardLockReasonDto, CardLockReasonsModel } from './models/card-lock-reasons.model';
import { ProgCardDto, ProgCardModel } from './models/prog-card.model';
import { CardHistoryFilter } from './operations/card-history-filter-form.view-model';
import { CardOperationDto } from './operations/card-operation.dto';
import { CardTransactionViewModel } from './operations/card-transaction.view-model';
import { CardParamManagerService } from './reveal/card-param-manager.service';
import { CardParamViewModel } from './reveal/card-param.view-model';
import { CardParams, decipherCardParams } from './reveal/decipher-card-params';
import { createRevealKeys, createRevealSalt } from './reveal/reveal-keys';

/** A page of a card's operations. */
export interface CardHistoryAnswer {
  /**
   * A list even when the bank sends a lone operation, because getCardHistory passes it through
   * assertArray.
   */
  data: CardOperationDto[];
  pagination?: { page: number; totalPages: number };
}

/** What is still missing in this period for the card to be free of charge. */
export interface CardDiscounts {
  /** The missing amount as text; "0.00" when the card is free. */
  freeAmount?: string;
  /**
   * cardDiscounts replaces the bank's value with formatted text, so it must not be formatted a
   * second time.
   */
  datePeriod?: string;
}

export interface CardFreeCondition {
  info1: string;
}

export interface VirtualCardDetailsRequest {
  accNumber: string;
  cardId: number;
  /** Today as "YYYY-MM-DD". */
  currDate: string;
  phone?: string;
}

/** When the bank refuses to send the requisites, it still answers with status 200. */
export interface VirtualCardDetailsAnswer {
  errorText?: string;
  errorMessage?: string;
}

interface LockClaim {
  /**
   * The state that the claim asks for, not the present one: toggleBlockCard sends true to
   * PostLockCard and false to PostUnlockCard.
   */
  IsLocked: boolean;
  toDto(): object;
}

/**
 * Searched for as a part of the cobrand text in the bank's answer. With a different spelling here,
 * isReverseAcquiring would no longer recognise these cards and would return false.
 */
const reverseAcquiring = 'Обратный эквайринг'; // untranslated

/** Everything about corporate cards except their list, which `ProductService` reads. */
@Injectable({ providedIn: 'root' })
export class CardService {
  /**
   * The cache keys for _readOnce. They must differ from one another, because the path isn't part
   * of the key and two lists under one key would be mixed up.
   */
  static readonly PROG_CARD_LIST = 'PROG_CARD_LIST';
  static readonly LOCK_CARD_REASON_LIST = 'LOCK_CARD_REASON_LIST';
  static readonly CARDS_DESCRIPTION = 'CARDS_DESCRIPTION';

  constructor(
    private readonly _request: AuthorizedRequestService,
    private readonly _products: ProductService,
    private readonly _data: DataService,
    _storage: LocalStorageService,
    @Optional() private readonly _images?: ProductImagesService | null,
    /** Only provided where documents can be signed. */
    @Optional() private readonly _cardParamManager?: CardParamManagerService | null,
  ) {}

  private get _endPoints() {
    // Read at each use instead of being kept in a field, so addresses that are set after this
    // service was created still take effect.
    return ProductModuleOptions.Instance.ProductEndPoints;
  }

  /** The company's card with this id; undefined if there is none. */
  getCard(id?: DocumentId): Observable<CardModel | undefined> {
    // Blocked cards are searched too. Ids are compared as text, so the number 42 finds the card
    // with the Id "42"; an undefined id becomes the text "undefined" and matches no ordinary id.
    return this._products.getCards({ withBlocked: true }).pipe(map((cards) => cards.find(({ Id }) => Id === String(id))));
  }

  getCardHistory(cardId: string, filter: CardHistoryFilter): Observable<OperationFunctionResultModel<CardHistoryAnswer>> {
    const { DateRange, OperationType, Page, Search } = filter;
    // Filters that are not set stay out of the query altogether. The page is sent in any case, and
    // the two dates go together or not at all.
    const params = {
      page: Page,
      ...(DateRange && { date_from: formatDateOnlyString(DateRange.From, false), date_to: formatDateOnlyString(DateRange.To, false) }),
      ...(OperationType && { direction: OperationType }),
      ...(Search && { combined: Search }),
    };
    return this._request.getLocked(`${this._endPoints.GetCardHistory}/${cardId}`, { params }).pipe(
      map(readFields<{ data: CardOperationDto | CardOperationDto[]; pagination: CardHistoryAnswer['pagination'] }>),
      map(({ data, pagination }) => new OperationFunctionResultModel<CardHistoryAnswer>().result({ data: assertArray(data), pagination })),
    );
  }

  getCardHistoryMobile(cardId: string, period?: DateRangeModel | null): Observable<OperationFunctionResultModel<CardOperationDto[]>> {
    // The leading & fits because card_id stands before it; without a period the query ends there.
    const days = period ? `&dateFrom=${formatDateWithoutSpaces(period.From)}&dateTo=${formatDateWithoutSpaces(period.To)}` : '';
    return this._request.getLocked(`${this._endPoints.GetCardHistoryMobile}?card_id=${encodeURIComponent(cardId)}${days}`).pipe(
      map(readFields<{ corpCardStatement: CardOperationDto | CardOperationDto[] }>),
      map(({ corpCardStatement }) => new OperationFunctionResultModel<CardOperationDto[]>().result(assertArray(corpCardStatement))),
    );
  }

  GetTransaction(id: string): Observable<CardTransactionViewModel> {
    return this._request
      .getLocked(CardEndPoints.Transaction, { params: { id } })
      .pipe(map((response) => new CardTransactionViewModel(readAnswer<CardOperationDto>(response))));
  }

  /** The cards that the bank offers, with their tariffs. */
  getProgCard(): Observable<ProgCardModel[]> {
    return this._readOnce(CardService.PROG_CARD_LIST, this._endPoints.GetProgCard, (list: ProgCardDto[]) => {
      const cards = ProgCardModel.prepareData(list);
      // The image service is optional. Without it the cards keep the ImageSrc that prepareData
      // left them with, and the list is still usable.
      if (this._images) for (const card of cards) card.ImageSrc = this._images.setSrcTypeCaptionCard(card.CardTypeCaption);
      return cards;
    });
  }

  getLockCardReasons(): Observable<CardLockReasonsModel[]> {
    return this._readOnce(CardService.LOCK_CARD_REASON_LIST, this._endPoints.GetCardLockReasons, (list: CardLockReasonDto[]) =>
      CardLockReasonsModel.prepareData(list),
    );
  }

  /** The bank's descriptions of the kinds of cards that can be ordered. */
  cardsDescription(): Observable<CardDescriptionModel[]> {
    return this._readOnce(CardService.CARDS_DESCRIPTION, this._endPoints.GetCardDescription, (list: CardDescriptionDto[]) =>
      CardDescriptionModel.PrepareData(list),
    );
  }

  toggleBlockCard(claim: LockClaim): Observable<DocumentIdentity> {
    const { PostLockCard, PostUnlockCard } = this._endPoints;
    return this._request
      .post(claim.IsLocked ? PostLockCard : PostUnlockCard, claim.toDto())
      .pipe(map(readAnswer<DocumentIdentityDto>), map(DocumentIdentity.fromDto));
  }

  /** Asks the bank to send the requisites of a virtual card to the holder's phone. Null when the bank has no such service. */
  requestVirtualCardDetails({
    accNumber,
    cardId,
    currDate,
    phone,
  }: VirtualCardDetailsRequest): Observable<VirtualCardDetailsAnswer | null> {
    const path = DocumentModuleOptions.Instance.EndPoints.ClaimCardDetails;
    if (!path) return of(null);
    const params = { acc_number: accNumber, card_id: cardId, curr_date: currDate, ...(phone && { phone }) };
    // Everything travels in the query; the PUT has no body. A refusal with status 200 arrives as a
    // normal value, so callers have to look at errorText and errorMessage themselves.
    return this._request.put(path, undefined, { params }).pipe(map(({ Data }) => Data as VirtualCardDetailsAnswer));
  }

  cardFreeConditions(): Observable<CardFreeCondition[]> {
    return this._request.getLocked(CardEndPoints.FreeConditions).pipe(map(({ Data }) => unwrapResponse<CardFreeCondition>(Data)));
  }

  cardDiscounts(cardId: string): Observable<CardDiscounts> {
    // The period is formatted in a copy of the answer; without a period the answer passes
    // unchanged.
    return this._request.getLocked(CardEndPoints.Discount, { params: { card_id: cardId } }).pipe(
      map(readAnswer<CardDiscounts>),
      map((discounts) => (discounts.datePeriod ? { ...discounts, datePeriod: formatDateTostring(discounts.datePeriod) } : discounts)),
    );
  }

  /** Whether the company pays in its own cash with this card (reverse acquiring). False when the request fails. */
  isReverseAcquiring(cardId: string): Observable<boolean> {
    // A missing cobrand becomes false as well. catchError makes a failed request look like a plain
    // no, so callers can't tell the two apart.
    return this._request.getLocked(CardEndPoints.Info, { params: { card_id: cardId } }).pipe(
      map((response) => Boolean(readAnswer<{ cobrand?: string }>(response).cobrand?.includes(reverseAcquiring))),
      catchError(() => of(false)),
    );
  }

  /** Creates the claim for a new card without a document form. The claim still has to be signed. */
  requestOpenCard(request: object): Observable<OperationFunctionResultModel<{ id: DocumentId }>> {
    return this._request.post(CardEndPoints.OpenCard, request).pipe(map(OperationFunctionResultModel.handleResponse<{ id: DocumentId }>));
  }

  /**
   * The full number and the security code of a card, for its holder. Each call creates a claim that the user has to sign.
   * Completes without a value when the user cancels.
   */
  getCardParams({ Id, Model }: Pick<CardRow, 'Id' | 'Model'>): Observable<CardParams | null> {
    const manager = this._cardParamManager;
    // Thrown at the call itself and not through the observable, so a catchError on the returned
    // observable doesn't see it.
    if (!manager) throw ErrorModel.create('Реквизиты карты недоступны');
    // One salt ties the steps together: the claim is created with it, and claim.Salt later goes
    // into the keys and the deciphering. A fresh salt in between would no longer belong to the
    // signed claim.
    const claim = new CardParamViewModel(Id, createRevealSalt());
    return manager.reveal(claim).pipe(
      switchMap((claimId) => {
        // Runs when reveal emits the id of the claim. If reveal completes without one, no keys are
        // made and no request is sent.
        const { cardPart, keyText } = createRevealKeys(Model, claim.Salt);
        return this.cardParams(claimId, claim.Salt, cardPart, keyText);
      }),
    );
  }

  cardParams(claimId: DocumentId, salt: string, cardPart: string, keyText: string): Observable<CardParams | null> {
    // Of the four arguments only claimId goes into this request; the others are for
    // decipherCardParams. An answer without cardParam gives null, and deciphering isn't tried.
    return this._request.getLocked(this._endPoints.GetCardParams, { params: { doc_id: claimId } }).pipe(
      map(readAnswer<{ cardParam?: string } | null>),
      switchMap((answer) => (answer?.cardParam ? decipherCardParams(answer.cardParam, keyText, cardPart + salt) : of(null))),
    );
  }

  getCashback(): Observable<Cashback> {
    // The answer may be null; then parseNumber gets undefined instead of the read failing.
    return this._request
      .getLocked(CardEndPoints.Cashback)
      .pipe(map((response) => ({ SummCashback: parseNumber(readAnswer<CashbackDto | null>(response)?.summCashback) })));
  }

  /** Null for a company whose cards earn no cashback. */
  getCashbackInfo(): Observable<CashbackInfo | null> {
    // An answer without information counts as no cashback. Otherwise assertArray makes sure that
    // callers get a list to loop over.
    return this._request.getLocked(CardEndPoints.CashbackInfo).pipe(
      map(readAnswer<CashbackInfoDto | null>),
      map((info) => (info?.information ? { ...info, information: assertArray(info.information) } : null)),
    );
  }

  private _readOnce<TDto, T>(key: string, path: string, prepare: (list: TDto[]) => T[]): Observable<T[]> {
    // The callback holds the request as well as prepare, so runCached decides whether they run at
    // all and receives finished models, not the raw answer.
    return this._data.runCached({ type: CacheTypes.Public, key }, () =>
      this._request.getLocked(path).pipe(map(({ Data }) => prepare(unwrapResponse<TDto>(Data)))),
    );
  }
}

/** A card in a list. */
interface CardRow {
  /**
   * getCardParams puts Id into the claim and derives the keys from Model, so both have to belong
   * to the same card.
   */
  Id: string;
  Model: CardModel;
}
