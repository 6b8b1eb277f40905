/** The kinds of references that the company can order, by the codes of the bank's dictionary. */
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

/** The kinds of documents that can be copied. */
export enum EnquiryRequestType {
  EnquiryByPeriod = '1',
  DocumentCopies = '2',
  Swift = '3',
}

/** The way in which the company gets the answer. */
export enum EnquiryDeliveryType {
  Electronic = '1',
  PaperAtOffice = '2',
  PaperDelivery = '4',
  RussianPost = '5',
}

/** How soon the answer will be ready, by the codes of the bank's dictionary. */
export enum EnquiryDeliveryTime {
  OneDay = '1',
  ThreeDays = '2',
  BankTariffs = '3',
}

/** Which dates can be chosen for an enquiry. */
export enum EnquiryDateMode {
  /** Either one day or a period. */
  Any = 'any',
  Range = 'range',
  Single = 'single',
}
