/** How an account is served. */
export enum AccountTariffType {
  PACKAGE = 'PACKAGE',
  STARNDART = 'STARNDART',
}
