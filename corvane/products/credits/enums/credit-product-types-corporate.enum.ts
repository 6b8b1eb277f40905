/** The kinds of open credit products. */
export enum CreditProductTypesCorporate {
  Usual = 'usual',
  Overdraft = 'overdraft',
  Tranche = 'tranche',
}
