/** The codes of the card categories in the bank's dictionary. */
export enum CardTypeCode {
  BUSINESS = 51,
  PREFERRED = 52,
  SUPREME = 53,
}
