import { DocumentSignStatuses } from 'corvane/document/core/document-sign-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';

/**
 * How the bank's answers are written: as agreed with a real bank, and no kinder. The features answer with plain records, and the forms that
 * another bank may use instead are given to all of them here. A new way is one more entry in one of these lists.
 */

/** These flags come as texts. */
const textFlags = [
  'active',
  'b2bTransferIn',
  'b2bTransferOut',
  'business',
  'deleted',
  'interactive',
  'isBuhSignVisible',
  'isLogoVisible',
  'isSignVisible',
  'isStampVisible',
  'mandatory',
  'ndsInAmount',
  'newCity',
  'ok',
  'ownCorr',
  'requiredReading',
  'userBlocked',
  'visible',
  'vizir',
];

/** The switches of services, such as "REQUEST/CREDIT_TRANCHE", come as 1. */
const switchName = /^[A-Z_]+\/[A-Z_]+$/;

/** What documents of a type are sent with, but aren't given back with. */
const keptByBank: Partial<Record<string, string[]>> = {
  [DocumentTypes.doc_platpor_curr]: ['isMultiCurr'],
  [DocumentTypes.credit_prior_repayment]: ['creditDocId', 'trancheId', 'reasonRepayment'],
  [DocumentTypes.enquiry_request]: ['amountFee'],
};

/** Codes of the bank's own, in place of those that the app knows. */
const ownCodes: Partial<Record<string, Partial<Record<string, unknown>>>> = { signStatus: { [DocumentSignStatuses.partial_signed]: 4 } };

/** These values go without saying. */
const unsaid: Partial<Record<string, unknown>> = { isLimitChangedDay: 'true', isLimitChangedMonth: 'true' };

/** Values whose form depends on the record in which they stand. */
const inRecords: Partial<Record<string, (value: unknown, record: object) => unknown>> = {
  // The ruble of products.
  currency: (value, record) => (value === 'RUB' && 'currencyCode' in record ? 'RUR' : value),
  // A statement has the ids of another system, except for received faster payments and paid demands for payment.
  ext_doc_id: (value, record) => (value && 'line_is_debet' in record && record.line_is_debet ? `ABS${String(value)}` : value),
  // Companies have numbers; the documents of a card file have no ids.
  id: (value, record) => ('needsApproval' in record ? Number(value) : 'cardIndexType' in record ? undefined : value),
  // Banknotes come without their sum, and the numbers of pages as texts.
  total: (value, record) => ('denomination' in record ? undefined : 'size' in record ? String(value) : value),
  number: (value, record) => ('size' in record ? String(value) : value),
};

/** A list of one is written as its only item, and an empty one is left out. */
const writeList = (list: unknown[]): unknown => (list.length > 1 ? list : list[0]);

/** For `JSON.stringify`, which calls it for each key of each record. */
function writeAsAgreed(this: { docType?: string }, key: string, value: unknown): unknown {
  const write = inRecords[key];
  if (write) return write(value, this);
  if (key in unsaid && value === unsaid[key]) return undefined;
  if (key in ownCodes) return ownCodes[key]?.[String(value)] ?? value;
  if (keptByBank[this.docType ?? '']?.includes(key)) return undefined;
  if (Array.isArray(value) && key && !Array.isArray(this)) return writeList(value);
  if (typeof value !== 'boolean') return value;
  if (textFlags.includes(key)) return String(value);
  return switchName.test(key) ? Number(value) : value;
}

export function toAgreedJson(answer: unknown): string {
  return JSON.stringify(answer, writeAsAgreed);
}
