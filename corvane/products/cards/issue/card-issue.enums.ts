/** The currencies of an account for cards, as the user reads them. */
export enum CardCreateAccCurrTypes {
  RUR = 'в рублях РФ',
  USD = 'в долларах США',
  EUR = 'в евро',
}

/** Where the money of a new card account comes from. */
export enum CardCreateAccTypes {
  /** An account that the company has with the bank. */
  Bank = 'bank',
  /** The card account itself. */
  Self = 'self',
}

/** How far the bank trusts the phone of a card's holder. */
export enum EmployeeInfoSmsPhoneStatusEnum {
  Default = '0',
  Resolved = '1',
  RequiredConfirmation = '2',
  NotVerified = '3',
  NotResolved = '4',
}

export enum ErrorMessage {
  IS_EMPLOYEE_LIST_EMPTY = 'Список сотрудников, на которых можно оформить виртуальную карту, пуст',
}

/** The bank's setting with the rules by which it keeps personal data. */
export const dataAgreementSetting = 'DATA_AGREEMENT/TEXT';

/** The bank's own words about what stands against a virtual card, by their names among its settings. */
export enum CardAlerts {
  EIO_CARD = 'ALERTS/EIO_CARD',
  EXPIRATION_DATE_PASSPORT = 'ALERTS/EXPIRATION_DATE_PASSPORT',
  SMS_PHONE = 'ALERTS/SMS_PHONE',
  FIRST_CARD = 'ALERTS/FIRST_CARD',
  CARD_AGREEMENT = 'ALERTS/CARD_AGREEMENT',
  DNT_NUMBER_TRUE = 'ALERTS/DNT_NUMBER_TRUE',
  DNT_UL_EXAM = 'ALERTS/DNT_UL_EXAM',
}
