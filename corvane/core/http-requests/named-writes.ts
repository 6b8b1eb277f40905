import { HttpHeaders } from '@angular/common/http';
import { defer, Observable, tap } from 'rxjs';

import { keepForCompany } from 'corvane/core/storage/company-holder';
import { guid } from 'corvane/core/utils/guid';
import { ErrorModel } from './models/error.model';
import { writeNameHeader } from './write-name-header';

/** Names what the user asks for, so that the bank does it once when it is asked again because its answer was lost. */
export class NamedWrites {
  private readonly _unanswered = keepForCompany(() => new Map<string, string>());

  /** `wish` tells what the user wants from everything else; `write` sends the headers along. */
  run<T>(wish: string, write: (headers: HttpHeaders) => Observable<T>): Observable<T> {
    return defer(() => {
      const unanswered = this._unanswered.value;
      const name = unanswered.get(wish) ?? guid();
      unanswered.set(wish, name);
      return write(new HttpHeaders({ [writeNameHeader]: name })).pipe(
        tap({
          next: () => unanswered.delete(wish),
          // A refusal is an answer; a gateway's failure may hide one.
          error: (failure) => (ErrorModel.safeCast(failure).StatusCode ?? 500) < 500 && unanswered.delete(wish),
        }),
      );
    });
  }

  /** A record without an id is a new one, and made once. One that is known may be written as often as it is sent. */
  save<T>(record: object, write: (headers?: HttpHeaders) => Observable<T>): Observable<T> {
    return (record as { id?: unknown }).id ? write() : this.run(JSON.stringify(record), write);
  }
}

/** Tells a file from others in a wish. */
export function nameFile({ lastModified, name, size }: File): string {
  return `${name} ${size} ${lastModified}`;
}
