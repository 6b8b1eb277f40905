import { Injectable } from '@angular/core';
import { map, Observable } from 'rxjs';

import { DateRangeModel } from 'corvane/core/models/date-range.model';
import { filterUnique } from 'corvane/core/utils/array.utils';
import { DocumentIdentity } from 'corvane/document/core/document-identity';
import { DocumentSignStatuses } from 'corvane/document/core/document-sign-statuses';
import { isWithAuthor } from 'corvane/document/core/document-statuses';
import { getDocumentModuleByType } from 'corvane/document/core/get-document-module-by-type';
import { HistoryService } from 'corvane/history/history.service';
import { CorporateCardChangeClaimTypes } from './corporate-card-change-claim-types';
import { DocumentCorporateCardChangeModel } from './document-corporate-card-change.model';

const types = filterUnique(CorporateCardChangeClaimTypes.map(({ doctype }) => doctype));

const begun = [DocumentSignStatuses.partial_signed, DocumentSignStatuses.signed];

/** Finds the claims about a card that have been signed and still wait: for the others who have to sign, or to be sent. */
@Injectable({ providedIn: 'root' })
export class AwaitedCardClaimsService {
  constructor(private readonly _history: HistoryService) {}

  /** Those of the last month. */
  find(cardId: string): Observable<DocumentCorporateCardChangeModel[]> {
    const kinds = types.map((type) => new DocumentIdentity(getDocumentModuleByType(type), type));
    return this._history.getDocumentListForIdenties(kinds, DateRangeModel.getLastMonth(), true).pipe(
      map((lists) =>
        lists
          .flatMap(({ Documents }) => Documents as DocumentCorporateCardChangeModel[])
          .filter(({ AccId, Status: { SignStatus, Status } }) => {
            return String(AccId) === cardId && isWithAuthor(Status) && !!SignStatus && begun.includes(SignStatus);
          }),
      ),
    );
  }
}
