/** What a letter to the bank is about, by the codes of the bank's dictionary. */
export enum MailTypeCodes {
  CurrencyControl = 'CurrencyControl',
}
