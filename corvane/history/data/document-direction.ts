/*
 * Derives the direction of an operation from the type of its document.
 */
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { CharTypes } from './char-types.enum';

/** Documents for incoming money; all others are for outgoing money. */
const incoming = [
  DocumentTypes.act,
  DocumentTypes.doc_payment_request_outgoing,
  DocumentTypes.incoming_sbp_transfers_b2b,
  DocumentTypes.invoice,
  DocumentTypes.receipt_non_residents,
  DocumentTypes.transfer_to_transit,
];

export function getDirection(type?: DocumentTypes): CharTypes {
  // A missing type counts as outgoing. Credit is 0 and thus falsy, so compare the result with the
  // enum.
  return type && incoming.includes(type) ? CharTypes.Credit : CharTypes.Debet;
}
