/** An operation in the bank's list. */
export interface CardOperationDto {
  docRef: string;
  /** "D" for a debit, "C" for a credit. */
  direction: string;
  dtime: string;
  status: string;
  statusLocale?: string;
  summaDoc?: number | string;
  /** The amount that lists show. */
  summaDocNt?: number | string;
  summaDocCur?: string;
  /** The amount in the currency of the payment. */
  transAmount?: number | string;
  transCur?: string;
  comiss?: number | string;
  comissCur?: string;
  /** The shop, or the ATM. */
  merchant?: string;
  /** The kind of the operation as text; "empty" if unknown. */
  note?: string;
  mcc?: string;
  mccCategory?: string;
  purpose?: string;
  accNum?: string;
  cardNum?: string;
  receiverCard?: string;
  rrn?: string;
  /** A PNG picture in Base64. */
  logo?: string;
}

export const noNote = 'empty';
