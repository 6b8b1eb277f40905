/** The types of attributes in a certificate's subject. */
export enum OID {
  COUNTRY_NAME = '2.5.4.6',
  STATE_OR_PROVINCE_NAME = '2.5.4.8',
  LOCALITY_NAME = '2.5.4.7',
  INN = '1.2.643.3.131.1.1',
  ORGANIZATION_NAME = '2.5.4.10',
  ORGANIZATIONAL_UNIT_NAME = '2.5.4.11',
  TITLE = '2.5.4.12',
  SNILS = '1.2.643.100.3',
  OGRN = '1.2.643.100.1',
  OGRNIP = '1.2.643.100.5',
  COMMON_NAME = '2.5.4.3',
  EMAIL_ADDRESS = '1.2.840.113549.1.9.1',
  SURNAME = '2.5.4.4',
  NAME = '2.5.4.41',
  /** Russian certificates use it for the patronymic. */
  GIVEN_NAME = '2.5.4.42',
  PSEUDONYM = '2.5.4.65',
}
