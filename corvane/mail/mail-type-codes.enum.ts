/** Those codes of letter types that the app treats in a special way. The bank's dictionary has more. */
export enum MailTypeCodes {
  CurrencyControl = '10',
  CreditDocument = '20',
  /** A statement that the user has written and attaches as a file. */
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
