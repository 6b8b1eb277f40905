export enum CreditStatus {
  opened = 'opened',
  /** A payment is overdue. */
  outstanding = 'outstanding',
  closed = 'closed',
}
