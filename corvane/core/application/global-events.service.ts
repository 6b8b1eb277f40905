import { Injectable } from '@angular/core';
import { catchError, defer, filter, map, Observable, of, ReplaySubject, Subject, tap } from 'rxjs';

import { ValueContainer } from 'corvane/core/models/value-container';
import { GlobalEventTypes } from './global-event-types';

export interface GlobalEvent {
  type: GlobalEventTypes;
  data?: unknown;
  /** A deferred event reaches one listener only; set as soon as it has. */
  deferredReadDone?: boolean;
}

/** May hold an event back (false) or let it pass (true). */
export interface GlobalEventHandler {
  onEvent(event: GlobalEvent): Observable<boolean>;
}

const depositClaim = 'request_open_contr';

/** The bus through which services that don't know each other learn of log-in, log-out, company switches and changed data. */
@Injectable({ providedIn: 'root' })
export class GlobalEventService {
  readonly deferredBufferSize = 100;
  handler?: GlobalEventHandler;

  private readonly _events = new Subject<GlobalEvent>();
  private readonly _deferredEvents = new ReplaySubject<GlobalEvent>(this.deferredBufferSize);
  private readonly _company = new ValueContainer<string | number>();
  private readonly _activity = new Subject<void>();

  triggerEvent(event: GlobalEvent, deferred = false): void {
    if (!this.handler) {
      (deferred ? this._deferredEvents : this._events).next(event);
      return;
    }
    const { handler } = this;
    defer(() => handler.onEvent(event))
      .pipe(catchError(() => of(true)))
      .subscribe((allowed) => {
        if (allowed) this._events.next(event);
      });
  }

  listenEvent<T = unknown>(type: GlobalEventTypes, deferred = false): Observable<T> {
    const events = deferred
      ? this._deferredEvents.pipe(
          filter((event) => event?.type === type && !event.deferredReadDone),
          tap((event) => (event.deferredReadDone = true)),
        )
      : this._events.pipe(filter((event) => event?.type === type));
    return events.pipe(map(({ data }) => data as T));
  }

  /** The user is logging out. Listeners can still send requests in their name. */
  leavingEvent(): void {
    this.triggerEvent({ type: GlobalEventTypes.Leaving });
  }

  onLeave(): Observable<void> {
    return this.listenEvent(GlobalEventTypes.Leaving);
  }

  unauthorizationEvent(): void {
    this.triggerEvent({ type: GlobalEventTypes.Unauthorization });
  }

  onUnauthorize(): Observable<void> {
    return this.listenEvent(GlobalEventTypes.Unauthorization);
  }

  authorizationEvent(): void {
    this.triggerEvent({ type: GlobalEventTypes.Authorization });
  }

  onAuthorize(): Observable<void> {
    return this.listenEvent(GlobalEventTypes.Authorization);
  }

  pinAuthorized(flag: boolean): void {
    this.triggerEvent({ type: GlobalEventTypes.PinAuthorized, data: flag });
  }

  onPinAuthorized(): Observable<boolean> {
    return this.listenEvent(GlobalEventTypes.PinAuthorized);
  }

  setCompany(id: string | number): void {
    // Told even when the company is the same, as after a new log-in.
    this._company.update(id, true);
  }

  onCompanyChange(): Observable<string | number> {
    return this._company.ValueChanges;
  }

  /** False while the product list is being loaded, true once it is there. */
  loadProducts(loaded: boolean): void {
    this.triggerEvent({ type: GlobalEventTypes.LoadProducts, data: loaded });
  }

  onLoadProducts(): Observable<boolean> {
    return this.listenEvent(GlobalEventTypes.LoadProducts);
  }

  /** The user has just touched the screen. */
  sessionActivity(): void {
    this._activity.next();
  }

  checkSessionEvent(): Observable<void> {
    return this._activity.asObservable();
  }

  endChangeHistory(): void {
    this.triggerEvent({ type: GlobalEventTypes.ChangeHistory });
  }

  endChangeHistoryByDocType(docType: string): void {
    if (docType === depositClaim) this.triggerEvent({ type: GlobalEventTypes.DepositClaims });
    else this.endChangeHistory();
  }

  /** Only deposit claims have a stream of their own. */
  onEndChangeHistoryByDocType(docType: string): Observable<void> | undefined {
    return docType === depositClaim ? this.listenEvent(GlobalEventTypes.DepositClaims) : undefined;
  }
}
