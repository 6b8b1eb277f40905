/*
 * Plays the bank in tests, so that a real SigningService can run against prepared answers. The
 * request methods all end in one lookup, which records the call in `asked` and then answers from
 * `answers`. The signing service and the crypto library share one request object, so their calls
 * land in the same record. The answer is picked when the method is called, not on subscription, so
 * a test must fill `answers` first.
 */
import { defer, Observable, of, throwError } from 'rxjs';

import { GlobalEventService } from 'corvane/core/application/global-events.service';
import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { RequestOptionsArgs } from 'corvane/core/http-requests/models/request-options-args';
import { ResponseModel } from 'corvane/core/http-requests/models/response.model';
import { DataService } from 'corvane/core/storage/data.service';
import type { HistoryBaseService } from 'corvane/history/history-base.service';
import { CryptoLibService } from 'corvane/security/crypto/crypto-lib.service';
import type { CryptoBaseService } from 'corvane/security/crypto/request/crypto-base.service';
import { SigningService } from './signing.service';

type Answer = unknown | Observable<unknown>;

/** Answers the requests of the signing services from a table of paths; other paths fail. */
export class FakeBank {
  /** By the end of the path. The answers of a list are given one after the other; the last one is repeated. */
  answers: Record<string, Answer | Answer[]> = {};
  readonly asked: { path: string; body?: unknown; options?: RequestOptionsArgs }[] = [];
  readonly changed: unknown[] = [];
  readonly globalEvents = new GlobalEventService();

  /**
   * Code under test that calls a method other than these four gets a TypeError, as the casts hide
   * the gap from the compiler.
   */
  readonly request = {
    get: (url: string, options?: RequestOptionsArgs) => this._answer(url, undefined, options),
    getLocked: (url: string, options?: RequestOptionsArgs) => this._answer(url, undefined, options),
    post: (url: string, body?: unknown, options?: RequestOptionsArgs) => this._answer(url, body, options),
    postLocked: (url: string, body?: unknown, options?: RequestOptionsArgs) => this._answer(url, body, options),
  } as Partial<AuthorizedRequestService> as AuthorizedRequestService;
  /**
   * Field initializers run from top to bottom, so this must stay below `globalEvents`, and
   * `cryptoLib` below both `request` and `data`.
   */
  readonly data = new DataService(this.globalEvents);
  readonly cryptoLib = new CryptoLibService({} as never, this.request, this.data);

  createSigning(crypto: Partial<CryptoBaseService> | null = null): SigningService {
    const history: HistoryBaseService = { updateDocument: (options) => void this.changed.push(options) };
    return new SigningService(this.request, crypto as CryptoBaseService | null, history, this.cryptoLib, this.data, this.globalEvents);
  }

  /** The bodies that went to a path. */
  sentTo(path: string): unknown[] {
    return this.asked.filter((request) => request.path.endsWith(path)).map(({ body }) => body);
  }

  private _answer(path: string, body?: unknown, options?: RequestOptionsArgs): Observable<ResponseModel> {
    this.asked.push({ path, body, options });
    // The first matching key wins, so a longer ending must be added before a shorter one that it
    // contains: 'a/sign' before 'sign'.
    const key = Object.keys(this.answers).find((end) => path.endsWith(end));
    if (!key) return throwError(() => ErrorModel.create(`no answer for ${path}`));
    const listed = this.answers[key];
    // Taking an answer shortens the test's own list: [A, B] gives A, then B, and B from then on.
    const answer = Array.isArray(listed) && listed.length > 1 ? listed.shift() : Array.isArray(listed) ? listed[0] : listed;
    // An Observable is used as it is, which lets a test decide when it emits or fails. An
    // ErrorModel becomes a failure, and anything else a single value.
    const data =
      answer instanceof Observable ? answer : defer(() => (answer instanceof ErrorModel ? throwError(() => answer) : of(answer)));
    return new Observable((listener) =>
      data.subscribe({
        next: (Data) => listener.next(Object.assign(new ResponseModel(), { Data })),
        error: (error) => listener.error(error),
        complete: () => listener.complete(),
      }),
    );
  }
}
