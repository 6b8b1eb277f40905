/*
 * Checks when two equal writes carry the same name. A fake write notes the name header of each
 * attempt and fails or answers the first one; the two noted names are then compared.
 */
import { HttpHeaders } from '@angular/common/http';
import { catchError, EMPTY, of, throwError } from 'rxjs';

import { endCompany } from 'corvane/core/storage/company-holder';
import { ErrorModel } from './models/error.model';
import { NamedWrites } from './named-writes';
import { writeNameHeader } from './write-name-header';

const refusal = new ErrorModel({ errorCode: 1 });
// A status below 500 counts as an answer, so the name is dropped. An `ErrorModel` without a status
// is treated as 500 and keeps it.
refusal.StatusCode = 400;

describe('NamedWrites', () => {
  /** Sends a record twice and returns whether the bank takes both for the same write. */
  function isOnceFor(first: ErrorModel | string, between = () => {}, record: object = { name: 'ООО «Маяк»' }): boolean {
    const names: (string | null | undefined)[] = [];
    const writes = new NamedWrites();
    const write = (headers?: HttpHeaders) => {
      names.push(headers?.get(writeNameHeader));
      // The name is pushed before this check, so the length is 1 at the first attempt and 2 at the
      // second, which succeeds whatever `first` is.
      return names.length > 1 || typeof first === 'string' ? of(first) : throwError(() => first);
    };
    const send = () =>
      writes
        .save(record, write)
        .pipe(catchError(() => EMPTY))
        .subscribe();
    send();
    between();
    send();
    // A record with an id is written without headers, so both names are undefined; the first check
    // keeps these from counting as equal.
    return !!names[0] && names[0] === names[1];
  }

  it.each<[string, boolean, Parameters<typeof isOnceFor>]>([
    ['whose answer was lost is made once', true, [new ErrorModel()]],
    ['that was refused is sent anew', false, [refusal]],
    ['that was made can be made again', false, ['done']],
    ['of another company is another one', false, [new ErrorModel(), endCompany]],
    ['that the bank knows is written each time', false, [new ErrorModel(), undefined, { id: 7 }]],
  ])('a record %s', (_, expected, what) => {
    expect(isOnceFor(...what)).toBe(expected);
  });
});
