import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { isSent } from './describe-document';
import type { BankDocument } from './document-kind';

/** Revokes the documents that the bank has created for a revoked claim, so that they can't be signed any more. */
export function withdraw(made: BankDocument[]): void {
  for (const document of made) if (!isSent(document)) document.status = DocumentStatuses.revoked;
}
