/*
 * Combines the status of a claim with how far it has been signed, and gets one caption for both.
 */
import { DocumentSignStatuses } from 'corvane/document/core/document-sign-statuses';
import { getMergedStatusCaption } from 'corvane/document/core/merged-statuses';
import { captions } from '../documents/describe-document';
import { documentsOf, type BankDocument } from '../documents/engine';
import type { Bank } from '../frame/bank';

const { not_signed, partial_signed, signed } = DocumentSignStatuses;

/** The same caption as in the list of claims. */
export function getClaimCaption(bank: Bank, document: BankDocument): string {
  const { signatures, status } = document;
  // The full check comes first, so `partial_signed` is left for a document that has signatures but
  // doesn't pass it.
  const SignStatus = documentsOf(bank).isSigned(document) ? signed : signatures.length ? partial_signed : not_signed;
  return getMergedStatusCaption({ Status: status, SignStatus, StatusCaption: captions[status] ?? '' }, true);
}
