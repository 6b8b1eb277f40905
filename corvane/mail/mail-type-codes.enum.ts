/** What a letter is about, by the codes of the bank's dictionary. Other codes are the bank's own business. */
export enum MailTypeCodes {
  CurrencyControl = '10',
  CreditDocument = '20',
  /** A statement that the user has written and attaches. */
  Statement = '30',
  /** The bank waits for an answer. */
  KBO = '40',
  ClarificationOfPaymentOrderDetails = '50',
  RegisterTransfersForNominalAccounts40823 = '60',
  ChangesLegalDossier = '71',
  ChangesLegalDossierAnswer = '72',
  ChangesLegalAddress = '73',
  ChangesLegalAddressAnswer = '74',
}
