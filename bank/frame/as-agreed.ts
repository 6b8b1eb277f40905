import { DocumentSignStatuses } from 'corvane/document/core/document-sign-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';

/**
 * How the bank's answers are written: as agreed with a real bank, and no kinder. The features answer with plain records, and the forms that
 * another bank may use instead are given to all of them here. A new way is one more entry in one of these lists.
 */

/** The list under this key is written as its only item when it has just one. */
const listsOfOne = ['document'];

/** These flags come as texts. */
const textFlags = [
  'business',
  'interactive',
  'isBuhSignVisible',
  'isLogoVisible',
  'isSignVisible',
  'isStampVisible',
  'mandatory',
  'ndsInAmount',
  'newCity',
  'requiredReading',
  'visible',
  'vizir',
];

/** The switches of services, such as "REQUEST/CREDIT_TRANCHE", come as 1. */
const switchName = /^[A-Z_]+\/[A-Z_]+$/;

/** What documents of a type are sent with, but aren't given back with. */
const keptByBank: Partial<Record<string, string[]>> = {
  [DocumentTypes.credit_prior_repayment]: ['creditDocId', 'trancheId', 'reasonRepayment'],
  [DocumentTypes.enquiry_request]: ['amountFee'],
};

/** Codes of the bank's own, in place of those that the app knows. */
const ownCodes: Partial<Record<string, Partial<Record<string, unknown>>>> = { signStatus: { [DocumentSignStatuses.partial_signed]: 4 } };

/** These values go without saying. */
const unsaid: Partial<Record<string, unknown>> = { isLimitChangedDay: 'true', isLimitChangedMonth: 'true' };

/** Values that another system of the bank writes in its own way: the ruble of products, and the documents of a statement. */
const otherSystems: Partial<Record<string, (value: unknown, record: object) => unknown>> = {
  currency: (value, record) => (value === 'RUB' && 'currencyCode' in record ? 'RUR' : value),
  ext_doc_id: (value, record) => (value && 'line_is_debet' in record && record.line_is_debet ? `ABS${String(value)}` : value),
};

/** For `JSON.stringify`, which calls it for each key of each record. */
function writeAsAgreed(this: { docType?: string }, key: string, value: unknown): unknown {
  const write = otherSystems[key];
  if (write) return write(value, this);
  if (key in unsaid && value === unsaid[key]) return undefined;
  if (key in ownCodes) return ownCodes[key]?.[String(value)] ?? value;
  if (listsOfOne.includes(key) && Array.isArray(value) && value.length === 1) return value[0];
  if (typeof value === 'boolean' && textFlags.includes(key)) return String(value);
  if (typeof value === 'boolean' && switchName.test(key)) return Number(value);
  return keptByBank[this.docType ?? '']?.includes(key) ? undefined : value;
}

export function toAgreedJson(answer: unknown): string {
  return JSON.stringify(answer, writeAsAgreed);
}
