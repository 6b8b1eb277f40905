import type { DocumentIdentityDto } from 'corvane/document/core/document-identity';
import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { documentsOf, registerDocument } from '../documents/engine';
import { Bank, Kept } from '../frame/bank';
import { Company, User } from '../frame/people';

/** Claims that the bank creates when a user wants to change a setting. The change is made as soon as the signed claim has been received. */
export class Claims {
  /** The changes by document. They aren't stored in the document, as they may contain secrets. */
  private readonly _changes: Kept<Map<string, () => void>>;

  constructor(
    private readonly _bank: Bank,
    name: string,
    types: DocumentTypes[],
  ) {
    this._changes = _bank.keep(`${name}-claims`, () => new Map());
    for (const type of types) {
      registerDocument(_bank, {
        type,
        onSent: (document) => {
          this._changes.value.get(document.id)?.();
          this._changes.value.delete(document.id);
          document.status = DocumentStatuses.end;
        },
      });
    }
  }

  file(user: User, company: Company, type: DocumentTypes, change: () => void, body: object = {}): DocumentIdentityDto {
    const documents = documentsOf(this._bank);
    const claim = documents.add({ companyId: company.id, type, body: { ...body }, createdBy: user.login });
    this._changes.value.set(claim.id, change);
    return documents.toIdentity(claim);
  }
}
