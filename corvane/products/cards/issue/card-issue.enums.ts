/** The currencies of a card account, as texts for the user. */
export enum CardCreateAccCurrTypes {
  RUR = 'в рублях РФ',
  USD = 'в долларах США',
  EUR = 'в евро',
}

/** The account that a card's operations use. */
export enum CardCreateAccTypes {
  /** Another account of the company. */
  Bank = 'bank',
  /** The new card account. */
  Self = 'self',
}

/** Whether the phone of a card's holder is confirmed. */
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

/** The name of the setting that contains the bank's rules for personal data. */
export const dataAgreementSetting = 'DATA_AGREEMENT/TEXT';

/** The names of the settings that contain the bank's warnings about virtual cards. */
export enum CardAlerts {
  EIO_CARD = 'ALERTS/EIO_CARD',
  EXPIRATION_DATE_PASSPORT = 'ALERTS/EXPIRATION_DATE_PASSPORT',
  SMS_PHONE = 'ALERTS/SMS_PHONE',
  FIRST_CARD = 'ALERTS/FIRST_CARD',
  CARD_AGREEMENT = 'ALERTS/CARD_AGREEMENT',
  DNT_NUMBER_TRUE = 'ALERTS/DNT_NUMBER_TRUE',
  DNT_UL_EXAM = 'ALERTS/DNT_UL_EXAM',
}
