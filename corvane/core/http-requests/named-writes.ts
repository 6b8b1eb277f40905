import { HttpHeaders } from '@angular/common/http';
import { defer, Observable, tap } from 'rxjs';

import { keepForCompany } from 'corvane/core/storage/company-holder';
import { guid } from 'corvane/core/utils/guid';
import { toSortedJson } from 'corvane/core/utils/object.utils';
import { ErrorModel } from './models/error.model';
import { writeNameHeader } from './write-name-header';

/** Names each write, so that the bank carries it out only once when the user repeats it after a lost answer. */
export class NamedWrites {
  private readonly _unanswered = keepForCompany(() => new Map<string, string>());

  /** `wish` describes what the user wants: equal wishes get the same name until the bank answers. `write` has to send the headers. */
  run<T>(wish: unknown, write: (headers: HttpHeaders) => Observable<T>): Observable<T> {
    const key = toSortedJson(wish);
    return defer(() => {
      const unanswered = this._unanswered.value;
      const name = unanswered.get(key) ?? guid();
      unanswered.set(key, name);
      return write(new HttpHeaders({ [writeNameHeader]: name })).pipe(
        tap({
          next: () => unanswered.delete(key),
          // A refusal is an answer. After a gateway's failure the bank may still have done it.
          error: (failure) => (ErrorModel.safeCast(failure).StatusCode ?? 500) < 500 && unanswered.delete(key),
        }),
      );
    });
  }

  /** A record without an id is new and must be created only once. A record with an id may be written any number of times. */
  save<T>(record: object, write: (headers?: HttpHeaders) => Observable<T>): Observable<T> {
    return (record as { id?: unknown }).id ? write() : this.run(record, write);
  }
}

/** Describes a file within a wish. */
export function nameFile({ lastModified, name, size }: File): string {
  return `${name} ${size} ${lastModified}`;
}
