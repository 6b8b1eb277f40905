import { Injectable } from '@angular/core';
import { map, Observable } from 'rxjs';

import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { readAnswer } from 'corvane/core/http-requests/read-answer';
import { parseNumber } from 'corvane/core/utils/number.utils';
import { CardEndPoints } from './card.end-points';
import { Cashback, CashbackDto, CashbackInfo } from './cashback.model';

/** The corporate cards beyond their list. */
@Injectable({ providedIn: 'root' })
export class CardService {
  constructor(private readonly _request: AuthorizedRequestService) {}

  getCashback(): Observable<Cashback> {
    return this._request
      .getLocked(CardEndPoints.Cashback)
      .pipe(map((response) => ({ SummCashback: parseNumber(readAnswer<CashbackDto | null>(response)?.summCashback) })));
  }

  /** Nothing for a company whose cards earn none. */
  getCashbackInfo(): Observable<CashbackInfo | null> {
    return this._request.getLocked(CardEndPoints.CashbackInfo).pipe(
      map(readAnswer<CashbackInfo | null>),
      map((info) => (info?.information ? info : null)),
    );
  }
}
