/*
 * Asks the history for last month's claims of the card claim types, joins the returned lists and
 * keeps those that concern the given card and have been signed but not finished with. The list of
 * types is built once, when the module loads. The service stores no results, so a caller who needs
 * the current state has to call `find` again.
 */
import { Injectable } from '@angular/core';
import { map, Observable } from 'rxjs';

import { DateRangeModel } from 'corvane/core/models/date-range.model';
import { filterUnique } from 'corvane/core/utils/array.utils';
import { DocumentId, DocumentIdentity } from 'corvane/document/core/document-identity';
import { DocumentSignStatuses } from 'corvane/document/core/document-sign-statuses';
import { isWithAuthor } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { getDocumentModuleByType } from 'corvane/document/core/get-document-module-by-type';
import { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { HistoryService } from 'corvane/history/history.service';
import { CorporateCardChangeClaimTypes } from './corporate-card-change-claim-types';

const { card_limit_change_request, card_phone_trusted, card_pin_request, doc_card_b2c } = DocumentTypes;
/**
 * Types that appear in both sources are kept once, so the history isn't asked twice for the same
 * kind.
 */
const types = filterUnique([
  ...CorporateCardChangeClaimTypes.map(({ doctype }) => doctype),
  card_limit_change_request,
  card_phone_trusted,
  card_pin_request,
  doc_card_b2c,
]);

/** The kinds of claims name their card in two ways. */
type CardClaim = DocumentBaseModel & { AccId?: DocumentId; CardId?: DocumentId };

/**
 * A claim without any signature is still a draft to this service and is left out.
 */
const begun = [DocumentSignStatuses.partial_signed, DocumentSignStatuses.signed];

/** Finds the claims about a card that have been signed and still wait: for the others who have to sign, or to be sent. */
@Injectable({ providedIn: 'root' })
export class AwaitedCardClaimsService {
  constructor(private readonly _history: HistoryService) {}

  /** Those of the last month. */
  find(cardId: string): Observable<DocumentBaseModel[]> {
    // The history looks documents up by module and type together, so each type is paired with its
    // module.
    const kinds = types.map((type) => new DocumentIdentity(getDocumentModuleByType(type), type));
    return this._history.getDocumentListForIdenties(kinds, DateRangeModel.getLastMonth(), true).pipe(
      map((lists) =>
        lists
          .flatMap(({ Documents }) => Documents as CardClaim[])
          .filter(({ AccId, CardId, Status: { SignStatus, Status } }) => {
            // `CardId` goes before `AccId`, and the id is turned into text because it is compared
            // strictly with a string.
            return String(CardId ?? AccId) === cardId && isWithAuthor(Status) && !!SignStatus && begun.includes(SignStatus);
          }),
      ),
    );
  }
}
