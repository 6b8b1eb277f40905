/*
 * Asks the bank for a greeting that suits the phone's clock and reduces the answer to its text.
 */
import { Injectable } from '@angular/core';
import { map, Observable } from 'rxjs';

import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { readAnswer } from 'corvane/core/http-requests/read-answer';
import { MainEndPoints } from '../main.end-points';
import { GreetingDto, GreetingRequestDto } from './greeting.dto';

/**
 * Has no `providedIn`, so an injector above the page must provide it.
 */
@Injectable()
export class GreetingService {
  constructor(private readonly _request: AuthorizedRequestService) {}

  /** The bank's greeting for the time of day. */
  getGreetingMessage(): Observable<string | undefined> {
    // toISOString converts to UTC: 09:00 on a phone at UTC+3 is sent as 06:00 with a Z.
    const body: GreetingRequestDto = { dateTime: new Date().toISOString() };
    // A null answer or one without a text becomes undefined. Errors are passed on to the
    // subscriber.
    return this._request
      .postLocked(MainEndPoints.Greeting, body, { token: MainEndPoints.Greeting })
      .pipe(map((response) => readAnswer<GreetingDto | null>(response)?.greeting));
  }
}
