import { Injectable } from '@angular/core';
import { forkJoin, map, Observable, Subject } from 'rxjs';

import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { readAnswer } from 'corvane/core/http-requests/read-answer';
import { CardModel } from 'corvane/products/core/models/card.model';
import { CardEndPoints } from '../card.end-points';
import { CardService } from '../card.service';
import { CardLimitsDto, CardLimitViewModel } from './card-limit.view-model';

/** The spending limits of a card and of its account. */
@Injectable({ providedIn: 'root' })
export class CardLimitsService {
  /** Emits when the limits have changed and have to be read again. */
  readonly RefreshLimits$ = new Subject<void>();
  /** Emits when the user wants to repeat the last change. */
  readonly RepeatLimitChange$ = new Subject<void>();

  constructor(
    private readonly _request: AuthorizedRequestService,
    private readonly _cards: CardService,
  ) {}

  getLimits(card: CardModel): Observable<CardLimitViewModel[]> {
    return forkJoin([
      this._request.getLocked(CardEndPoints.Limits, { params: { card_id: card.Id } }).pipe(map(readAnswer<CardLimitsDto>)),
      this._cards.isReverseAcquiring(card.Id),
    ]).pipe(map(([limits, isReverseAcquiring]) => CardLimitViewModel.prepareData(limits, card, isReverseAcquiring)));
  }

  getLimitDescription(): Observable<unknown> {
    return this._request.getLocked(CardEndPoints.LimitInfo).pipe(map(({ Data }) => Data));
  }
}
