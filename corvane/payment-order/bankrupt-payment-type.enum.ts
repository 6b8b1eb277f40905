/** The kinds of payments that a company in bankruptcy makes from its main account. */
export enum BankruptPaymentType {
  current = 'current',
  /** A claim from the creditors' register. */
  reestr = 'reestr',
  other = 'other',
}
