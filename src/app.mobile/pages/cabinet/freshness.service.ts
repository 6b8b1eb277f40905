import { Injectable } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import { delay, filter, fromEvent, interval, merge, Observable, switchMap, tap } from 'rxjs';

import { GlobalEventService } from 'corvane/core/application/global-events.service';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { DataService } from 'corvane/core/storage/data.service';
import { checkDay } from 'corvane/core/utils/check-day';
import { receivePushMessages } from 'corvane/mobile-native/push/push-messages';

const minute = 60_000;
/** In milliseconds: a page first opens with the known data, or the PIN is asked for, before anything is read again. */
const pageOpening = 1000;

/**
 * Has everything that is kept for the company read again after a push, and when the user returns to the app or opens another page after
 * more than a minute: balances, documents, counterparties. The old data stay visible until the new ones are there. Also tells when another
 * day has begun at the bank (`newDay$`).
 */
@Injectable({ providedIn: 'root' })
export class FreshnessService {
  constructor(
    private readonly _data: DataService,
    private readonly _router: Router,
    private readonly _globalEvents: GlobalEventService,
    private readonly _modals: IModalService,
  ) {}

  /** Works as long as there is a subscriber. */
  keep(): Observable<unknown> {
    let readAt = Date.now();
    const isBack = fromEvent(document, 'visibilitychange').pipe(filter(() => !document.hidden));
    const isElsewhere = this._router.events.pipe(filter((event) => event instanceof NavigationEnd));
    const isLocked = this._globalEvents.onPinAuthorized().pipe(filter((isRight) => !isRight));
    // While the PIN screen is open nothing is read, as every request would keep the session alive.
    const afterPin = switchMap(() => this._modals.afterPin());
    const returns = merge(isBack, isElsewhere, isLocked).pipe(
      delay(pageOpening),
      afterPin,
      filter(() => Date.now() - readAt > minute),
    );
    const midnight = interval(minute).pipe(afterPin, filter(checkDay));
    return merge(receivePushMessages().pipe(afterPin), returns, midnight).pipe(
      tap(() => {
        readAt = Date.now();
        // First, as lists are then read up to today.
        checkDay();
        this._data.renew();
      }),
    );
  }
}
