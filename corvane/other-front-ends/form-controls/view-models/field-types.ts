/** The data type of a field that the server describes. */
export enum FieldTypes {
  BOOLEAN = 'BOOLEAN',
  STRING = 'STRING',
  DATETIME = 'DATETIME',
  DATE = 'DATE',
  TIME = 'TIME',
  INTEGER = 'INTEGER',
  LONG = 'LONG',
  DECIMAL = 'DECIMAL',
  /** A number with two fraction digits. */
  MONEY = 'MONEY',
  GIS_GMP = 'gis_gmp',
}
