/** Identity documents by the bank's codes. Its dictionary of documents has codes of its own for the two passports. */
export enum IdentityDocumentType {
  RUSSIAN_PASSPORT = '11',
  FOREIGN_PASSPORT = '10',
  RUSSIAN_FOREIGN_PASSPORT = '22',
  RUSSIAN_PASSPORT_DICTIONARY_CODE = '21',
  FOREIGN_PASSPORT_DICTIONARY_CODE = '31',
}
