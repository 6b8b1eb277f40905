import { Injectable, Injector } from '@angular/core';
import { catchError, defer, identity, map, merge, Observable, switchMap, throwError, timeout } from 'rxjs';

import { AppSettings, AuthTypes } from 'corvane/app/app.settings';
import { SessionEndPoints } from 'corvane/app/session.end-points';
import { GlobalEventService } from 'corvane/core/application/global-events.service';
import { HttpErrorHandlerService, RequestStart } from 'corvane/core/http-requests/http-error-handler.service';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { ResponseModel } from 'corvane/core/http-requests/models/response.model';
import { RunningTaskContainer } from 'corvane/core/http-requests/running-task-container';
import { PinSessionService } from 'corvane/security/pin/pin-session.service';
import { AdditionalAuthEndPoints } from 'corvane/security/second-factor/additional-auth.end-points';

const longestOpening = 15_000;

/**
 * What follows when the bank no longer knows the session of a signed-in user: a phone opens the next one and sends the refused
 * requests again, a browser leaves the cabinet. Tokens of the identity service are renewed by those who send them.
 */
@Injectable({ providedIn: 'root' })
export class EndedSessionService extends HttpErrorHandlerService {
  private _isSignedIn = false;

  constructor(
    globalEvents: GlobalEventService,
    private readonly _tasks: RunningTaskContainer,
    // The session's own services send requests, too.
    private readonly _injector: Injector,
  ) {
    super();
    merge(
      globalEvents.onAuthorize().pipe(map(() => true)),
      globalEvents.onPinAuthorized(),
      globalEvents.onUnauthorize().pipe(map(() => false)),
    ).subscribe((isSignedIn) => (this._isSignedIn = isSignedIn));
  }

  handleError(error: ErrorModel, rerun: () => Observable<ResponseModel>, start: RequestStart): Observable<ResponseModel> {
    const refuse = () => throwError(() => error);
    if (error.StatusCode !== 401 || !this._isSignedIn || AppSettings.Instance.AuthType === AuthTypes.OAuth || isOf(error, [SessionEndPoints.Ping]))
      return refuse();

    const isLate = () => this._tasks.Owner.session !== start.session;
    if (isLate()) return rerun();
    const session = this._injector.get(PinSessionService);
    const isOpening = start.time >= session.busySince;
    // What the session's opening itself asks for can't wait for its end.
    if (isOpening && (start.session !== session.formerSession || isOf(error, openingPaths()))) return refuse();
    return defer(() => session.restore()).pipe(
      // Only the opening knows all that it asks for: nothing that it waits for may wait for it without end.
      isOpening ? timeout(longestOpening) : identity,
      catchError(refuse),
      // A session that lives on has refused for another reason.
      switchMap(() => (isLate() ? rerun() : refuse())),
    );
  }
}

function isOf({ OriginError }: ErrorModel, paths: string[]): boolean {
  const url = String((OriginError as { url?: string } | undefined)?.url);
  return paths.some((path) => url.includes(path));
}

/** What a log-in asks for before the bank knows the new session. */
function openingPaths(): string[] {
  const { AdditionalAuth, AdditionalAuthCheckSign, AdditionalAuthGetDateForSigning } = AdditionalAuthEndPoints;
  return [SessionEndPoints.Login, AdditionalAuth, AdditionalAuthCheckSign, AdditionalAuthGetDateForSigning];
}
