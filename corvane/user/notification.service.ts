import { Injectable } from '@angular/core';
import {
  catchError,
  concat,
  defer,
  EMPTY,
  filter,
  map,
  merge,
  mergeMap,
  Observable,
  of,
  shareReplay,
  startWith,
  Subject,
  switchMap,
  tap,
} from 'rxjs';

import { GlobalEventService } from 'corvane/core/application/global-events.service';
import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { refuseError } from 'corvane/core/http-requests/refuse-error';
import { keepForCompany } from 'corvane/core/storage/company-holder';
import { factsChange$ } from 'corvane/core/storage/changes';
import { UserModuleOptions } from 'corvane/user/models/user-module.options';
import { BankNotice } from './push/push.dto';
import { PushService } from './push/push.service';

/** The notices that the bank sends to the company. */
@Injectable({ providedIn: 'root' })
export class NotificationService {
  /** The number of unread notices. When it can't be read, the user sees no error. */
  readonly unreadCount$: Observable<number>;

  private readonly _checks = new Subject<void>();
  private readonly _held = keepForCompany((): { notices?: BankNotice[]; unread: number } => ({ unread: 0 }));

  constructor(
    private readonly _push: PushService,
    private readonly _request: AuthorizedRequestService,
    globalEvents: GlobalEventService,
  ) {
    this.unreadCount$ = merge(this._checks, factsChange$, globalEvents.onCompanyChange()).pipe(
      startWith(undefined),
      switchMap(() => this._countUnread()),
      shareReplay({ bufferSize: 1, refCount: true }),
    );
  }

  /** Asks the bank anew how many are unread. */
  checkUnread(): void {
    this._checks.next();
  }

  /** Yields the notices read before, and then the whole list if the bank has newer ones. With `refresh` the list is always read anew. */
  getNotifications(refresh = false): Observable<BankNotice[]> {
    return defer(() => {
      const { notices } = this._held.value;
      return notices && !refresh ? concat(of(notices), this._readNewer()) : this._read();
    });
  }

  getNotification(id: string): BankNotice | undefined {
    return this._held.value.notices?.find((notice) => String(notice.id) === id);
  }

  /** An object URL for the picture, which is valid until the listener unsubscribes. */
  getImage(picture: string): Observable<string> {
    const path = UserModuleOptions.Instance.EndPoints.notificationImage(picture);
    return this._request.getLocked(path, { responseType: 'blob' }).pipe(
      mergeMap(refuseError),
      switchMap(
        ({ Data }) =>
          new Observable<string>((listener) => {
            const address = URL.createObjectURL(Data as Blob);
            listener.next(address);
            return () => URL.revokeObjectURL(address);
          }),
      ),
    );
  }

  private _read(): Observable<BankNotice[]> {
    const held = this._held.value;
    return this._push.getPushNotificationsList().pipe(
      tap((notices) => {
        held.notices = notices;
        // The bank marks notices as read when it sends them.
        this.checkUnread();
      }),
    );
  }

  /** The notices read before are already on the screen, so a failure is ignored. */
  private _readNewer(): Observable<BankNotice[]> {
    return this._countUnread().pipe(
      filter(Boolean),
      switchMap(() => this._read()),
      catchError(() => EMPTY),
    );
  }

  /** After a failure the last number stays. */
  private _countUnread(): Observable<number> {
    const held = this._held.value;
    return this._push.getUnreadNotificationsCount().pipe(
      map(({ count }) => (held.unread = Number(count) || 0)),
      catchError(() => of(held.unread)),
    );
  }
}
