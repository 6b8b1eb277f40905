/*
 * Posts an address query and, inside the stream the caller subscribes to, unwraps the reply and
 * reduces it to its list of suggestions.
 */
import { Injectable } from '@angular/core';
import { map, Observable } from 'rxjs';

import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { readAnswer } from 'corvane/core/http-requests/read-answer';
import { assertArray } from 'corvane/core/utils/array.utils';
import { FormControlsDaDataEndPoints } from 'corvane/form-controls/view-models/form-controls-da-data.end-points';
import { AddressQuery, AddressSuggestionDto } from './address-suggestion.dto';

/** Finds postal addresses by their typed beginning. */
@Injectable({ providedIn: 'root' })
export class AddressSuggestionService {
  constructor(private readonly _request: AuthorizedRequestService) {}

  /**
   * The reply may be null or lack `suggestions`; the optional chaining then hands undefined to
   * `assertArray` instead of throwing on the property.
   */
  find(query: AddressQuery): Observable<AddressSuggestionDto[]> {
    return this._request
      .post(FormControlsDaDataEndPoints.Address, query)
      .pipe(map((response) => assertArray(readAnswer<{ suggestions?: AddressSuggestionDto[] } | null>(response)?.suggestions)));
  }
}
