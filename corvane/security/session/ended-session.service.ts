import { Injectable, Injector } from '@angular/core';
import { BehaviorSubject, catchError, defer, first, map, merge, Observable, of, skip, switchMap, throwError, timeout } from 'rxjs';

import { AppSettings, AuthTypes } from 'corvane/app/app.settings';
import { SessionEndPoints } from 'corvane/app/session.end-points';
import { GlobalEventService } from 'corvane/core/application/global-events.service';
import { HttpErrorHandlerService } from 'corvane/core/http-requests/http-error-handler.service';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { NotAuthorizedErrorModel } from 'corvane/core/http-requests/models/not-authorized-error.model';
import { ResponseModel } from 'corvane/core/http-requests/models/response.model';
import { RunningTaskContainer } from 'corvane/core/http-requests/running-task-container';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { PinSessionService } from 'corvane/security/pin/pin-session.service';
import { AdditionalAuthEndPoints } from 'corvane/security/second-factor/additional-auth.end-points';

/** In milliseconds: longer than any code is good for. */
const longestWait = 600_000;

type Visitor = 'nobody' | 'user' | 'behind PIN';

/**
 * What follows when the bank no longer knows the session of a signed-in user: a phone opens the next one and sends the refused
 * requests again, a browser leaves the cabinet. Tokens of the identity service are renewed by those who send them, until there
 * are none.
 */
@Injectable({ providedIn: 'root' })
export class EndedSessionService extends HttpErrorHandlerService {
  private readonly _visitor = new BehaviorSubject<Visitor>('nobody');

  constructor(
    globalEvents: GlobalEventService,
    private readonly _tasks: RunningTaskContainer,
    // The session's own services send requests, too.
    private readonly _injector: Injector,
  ) {
    super();
    const isKnown = () => this._visitor.value !== 'nobody';
    merge(
      globalEvents.onAuthorize().pipe(map((): Visitor => 'user')),
      globalEvents.onPinAuthorized().pipe(map((isRight): Visitor => (isRight ? 'user' : isKnown() ? 'behind PIN' : 'nobody'))),
      globalEvents.onUnauthorize().pipe(map((): Visitor => 'nobody')),
    ).subscribe(this._visitor);
  }

  handleError(error: ErrorModel, rerun: () => Observable<ResponseModel>, session: number): Observable<ResponseModel> {
    const refuse = () => throwError(() => error);
    if (AppSettings.Instance.AuthType === AuthTypes.OAuth) {
      // The first request that hears of it ends the session.
      const isOver = error instanceof NotAuthorizedErrorModel && this._visitor.value === 'user';
      return isOver ? this._injector.get(PinSessionService).leave(error) : refuse();
    }
    if (error.StatusCode !== 401 || isOf(error, sessionPaths())) return refuse();
    return this._awaitUser(this._visitor, rerun, refuse, session);
  }

  private _awaitUser(
    visitors: Observable<Visitor>,
    rerun: () => Observable<ResponseModel>,
    refuse: () => Observable<never>,
    session: number,
  ): Observable<ResponseModel> {
    return visitors.pipe(
      // The next session is opened for nobody but the user.
      first((visitor) => visitor !== 'behind PIN'),
      switchMap((visitor) => (visitor === 'nobody' ? refuse() : this._askAgain(rerun, refuse, session))),
    );
  }

  private _askAgain(rerun: () => Observable<ResponseModel>, refuse: () => Observable<never>, session: number): Observable<ResponseModel> {
    const isLate = () => this._tasks.Owner.session !== session;
    const isPinOpen = () => this._injector.get(IModalService).IsPinOpen;
    const next = this._injector.get(PinSessionService);
    if (next.stage !== 'opening' && isLate()) return rerun();
    // The new session has refused, too, perhaps what its opening waits for.
    if (next.stage === 'settling') return refuse();
    return defer(() => next.restore()).pipe(
      timeout(longestWait),
      // A session that lives on has refused for another reason.
      map(() => (isLate() ? rerun : refuse)),
      // The PIN that stays gives the user another try.
      catchError(() => of(isPinOpen() ? () => this._awaitUser(this._visitor.pipe(skip(1)), rerun, refuse, session) : refuse)),
      switchMap((answer) => answer()),
    );
  }
}

function isOf({ OriginError }: ErrorModel, paths: string[]): boolean {
  const url = String((OriginError as { url?: string } | undefined)?.url);
  return paths.some((path) => url.includes(path));
}

/** What opens, checks and ends a session can't wait for the next one. */
function sessionPaths(): string[] {
  const { Login, Logout, Ping } = SessionEndPoints;
  const { AdditionalAuth, AdditionalAuthCheckSign, AdditionalAuthGetDateForSigning } = AdditionalAuthEndPoints;
  return [Login, Logout, Ping, AdditionalAuth, AdditionalAuthCheckSign, AdditionalAuthGetDateForSigning];
}
