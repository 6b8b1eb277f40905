import { Injectable } from '@angular/core';
import { BehaviorSubject, catchError, map, Observable, of, tap } from 'rxjs';

import { EndPoints } from 'corvane/app/app.end-points';
import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { UnreadMailDto, UnreadMailModel } from './unread-mail.model';

/** The letters between the company and the bank. */
@Injectable({ providedIn: 'root' })
export class MailService {
  readonly unreadMail$ = new BehaviorSubject<UnreadMailModel | null>(null);

  constructor(private readonly _request: AuthorizedRequestService) {}

  getUnreadMessages(): Observable<UnreadMailModel> {
    return this._request.getLocked(`${EndPoints.ClientRestPath}message/unread`, { token: 'get_unread_message' }).pipe(
      map(({ Data }) => new UnreadMailModel(Data as UnreadMailDto)),
      tap((unread) => this.unreadMail$.next(unread)),
      catchError(() => of(new UnreadMailModel())),
    );
  }
}
