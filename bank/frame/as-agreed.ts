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

/** For `JSON.stringify`, which calls it for each key of each record. */
function writeAsAgreed(this: { docType?: string }, key: string, value: unknown): unknown {
  if (listsOfOne.includes(key) && Array.isArray(value) && value.length === 1) return value[0];
  if (typeof value === 'boolean' && textFlags.includes(key)) return String(value);
  if (typeof value === 'boolean' && switchName.test(key)) return Number(value);
  return keptByBank[this.docType ?? '']?.includes(key) ? undefined : value;
}

export function toAgreedJson(answer: unknown): string {
  return JSON.stringify(answer, writeAsAgreed);
}
