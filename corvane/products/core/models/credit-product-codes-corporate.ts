/** The server's codes of credit products. `Loan`, `Tranche` and `Line` belong to the single credit product. */
export enum CreditProductCodesCorporate {
  Overdraft = 'overdraft',
  OverdraftV2 = 'overdraftV2',
  Loan = 'loan',
  Tranche = 'tranche',
  Line = 'line',
}
