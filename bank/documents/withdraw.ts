import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { isSent } from './describe-document';
import type { BankDocument } from './document-kind';

/** Takes back what the bank has made of a claim that is revoked: nobody can sign it any more. */
export function withdraw(made: BankDocument[]): void {
  for (const document of made) if (!isSent(document)) document.status = DocumentStatuses.revoked;
}
