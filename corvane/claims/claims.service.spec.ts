/*
 * Checks how ClaimsService settles on the type of a claim when the record, the address or neither
 * gives a known one.
 */
import { firstValueFrom, of } from 'rxjs';

import { DocumentIdentity, DocumentIdentityDto } from 'corvane/document/core/document-identity';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { createDocumentFromDto } from 'corvane/document/create-document';
import { DocumentService } from 'corvane/document/document.service';
import { ClaimsService } from './claims.service';

describe('ClaimsService', () => {
  const { doc_push_notify, promo_request } = DocumentTypes;

  // The first case gives two different types, which proves that the record wins over the address.
  // In the last one the address holds an unknown type, so the fallback applies.
  it.each([
    ['the record names it', { docType: 'promo_request' }, 'enquiry_request', promo_request],
    ['only its address names it', {}, 'promo_request', promo_request],
    ['nobody names it', {}, 'some_new_type', doc_push_notify],
  ])('knows the type of a claim when %s', async (_, record: DocumentIdentityDto, docType, expected) => {
    // The real createDocumentFromDto is used with a stubbed reading, so the expected type is
    // checked on a finished document.
    const documents = { getDtoByIds: () => of([record]), createDocumentFromDto } as Partial<DocumentService> as DocumentService;
    const claim = await firstValueFrom(new ClaimsService(documents).getClaim(DocumentIdentity.fromDto({ docType, id: 1 })));
    expect(claim.DocType).toBe(expected);
  });
});
