import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { CharTypes } from './char-types.enum';

/** By these documents money comes in; by all others it goes out. */
const incoming = [DocumentTypes.incoming_sbp_transfers_b2b, DocumentTypes.doc_payment_request_outgoing];

export function getDirection(type?: DocumentTypes): CharTypes {
  return type && incoming.includes(type) ? CharTypes.Credit : CharTypes.Debet;
}
