/** What a company in bankruptcy pays from its main account. */
export enum BankruptPaymentType {
  current = 'current',
  /** A claim of the creditors' register. */
  reestr = 'reestr',
  other = 'other',
}
