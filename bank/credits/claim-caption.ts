import { DocumentSignStatuses } from 'corvane/document/core/document-sign-statuses';
import { getMergedStatusCaption } from 'corvane/document/core/merged-statuses';
import { captions } from '../documents/describe-document';
import type { BankDocument } from '../documents/engine';

const { not_signed, signed } = DocumentSignStatuses;

/** The same words as in the list of claims. */
export function getClaimCaption({ signatures, status }: BankDocument): string {
  const SignStatus = signatures.length ? signed : not_signed;
  return getMergedStatusCaption({ Status: status, SignStatus, StatusCaption: captions[status] ?? '' }, true);
}
