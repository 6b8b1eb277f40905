/** What the company can be told by the bank, by the codes of the bank's dictionary. */
export enum EnquiryType {
  OpenAccounts = '1',
  Turnover = '2',
  ForeignAccounts = '3',
  ClosedAccounts = '4',
  Credits = '5',
  LegalDocumentCopies = '6',
  AccountOpenConfirmation = '7',
  DocumentCopies = '8',
  /** Unpaid documents of an account. */
  CardFile = '11',
  Restrictions = '13',
}

/** Of what copies are asked for. */
export enum EnquiryRequestType {
  EnquiryByPeriod = '1',
  DocumentCopies = '2',
  Swift = '3',
}

/** How the answer reaches the company. */
export enum EnquiryDeliveryType {
  Electronic = '1',
  PaperAtOffice = '2',
  PaperDelivery = '4',
  RussianPost = '5',
}

/** When the answer will be there, by the codes of the bank's dictionary. */
export enum EnquiryDeliveryTime {
  OneDay = '1',
  ThreeDays = '2',
  BankTariffs = '3',
}

/** Which days an enquiry can be about. */
export enum EnquiryDateMode {
  /** One day or several. */
  Any = 'any',
  Range = 'range',
  Single = 'single',
}
