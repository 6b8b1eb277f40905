/** An account is served by a service package or by the standard tariff. */
export enum AccountTariffType {
  PACKAGE = 'PACKAGE',
  STARNDART = 'STARNDART',
}
