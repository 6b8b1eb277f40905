/** One operation of a card, as the bank lists it. */
export interface CardOperationDto {
  docRef: string;
  /** "D" for money that leaves the card, "C" for money that comes. */
  direction: string;
  dtime: string;
  status: string;
  statusLocale?: string;
  summaDoc?: number | string;
  /** The amount that lists show. */
  summaDocNt?: number | string;
  summaDocCur?: string;
  /** What was paid in the currency of the place. */
  transAmount?: number | string;
  transCur?: string;
  comiss?: number | string;
  comissCur?: string;
  /** The shop, or the ATM. */
  merchant?: string;
  /** The kind of operation in words; "empty" when it has none. */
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
