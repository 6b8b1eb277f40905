/** The kinds of existing credits. */
export enum CreditProductTypesCorporate {
  Usual = 'usual',
  Overdraft = 'overdraft',
  Tranche = 'tranche',
}
