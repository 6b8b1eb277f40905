import { Injectable } from '@angular/core';
import {
  catchError,
  concat,
  defer,
  EMPTY,
  filter,
  map,
  merge,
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
import { keepForCompany } from 'corvane/core/storage/company-holder';
import { factsChange$ } from 'corvane/core/storage/changes';
import { UserModuleOptions } from 'corvane/user/models/user-module.options';
import { BankNotice } from './push/push.dto';
import { PushService } from './push/push.service';

/** What the bank tells the company. */
@Injectable({ providedIn: 'root' })
export class NotificationService {
  /** How many notices nobody has seen yet. A number that can't be read is not worth a message. */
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

  /** The notices that are held, and then all if the bank has newer ones; with `refresh` they are read anew in any case. */
  getNotifications(refresh = false): Observable<BankNotice[]> {
    return defer(() => {
      const { notices } = this._held.value;
      return notices && !refresh ? concat(of(notices), this._readNewer()) : this._read();
    });
  }

  getNotification(id: string): BankNotice | undefined {
    return this._held.value.notices?.find((notice) => String(notice.id) === id);
  }

  /** An address that an image element can show as long as somebody listens. */
  getImage(picture: string): Observable<string> {
    const path = UserModuleOptions.Instance.EndPoints.notificationImage(picture);
    return this._request.getLocked(path, { responseType: 'blob' }).pipe(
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
        // The bank counts as read what it has shown.
        this.checkUnread();
      }),
    );
  }

  /** What is held is on show: a failure changes nothing. */
  private _readNewer(): Observable<BankNotice[]> {
    return this._countUnread().pipe(
      filter(Boolean),
      switchMap(() => this._read()),
      catchError(() => EMPTY),
    );
  }

  /** A number that can't be read now stays as it was. */
  private _countUnread(): Observable<number> {
    const held = this._held.value;
    return this._push.getUnreadNotificationsCount().pipe(
      map(({ count }) => (held.unread = Number(count) || 0)),
      catchError(() => of(held.unread)),
    );
  }
}
