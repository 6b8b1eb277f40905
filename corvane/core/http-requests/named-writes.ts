import { HttpHeaders } from '@angular/common/http';
import { defer, Observable, tap } from 'rxjs';

import { guid } from 'corvane/core/utils/guid';
import { ErrorModel } from './models/error.model';
import { writeNameHeader } from './write-name-header';

/** Names what the user asks for, so that the bank does it once when it is asked again because its answer was lost. */
export class NamedWrites {
  private readonly _unanswered = new Map<string, string>();

  /** `wish` tells what the user wants from everything else; `write` sends the headers along. */
  run<T>(wish: string, write: (headers: HttpHeaders) => Observable<T>): Observable<T> {
    return defer(() => {
      const name = this._unanswered.get(wish) ?? guid();
      this._unanswered.set(wish, name);
      return write(new HttpHeaders({ [writeNameHeader]: name }));
    }).pipe(
      tap({
        next: () => this._unanswered.delete(wish),
        // A refusal is an answer; a gateway's failure may hide one.
        error: (failure) => (ErrorModel.safeCast(failure).StatusCode ?? 500) < 500 && this._unanswered.delete(wish),
      }),
    );
  }
}
