/** The kinds of credit programmes. */
export enum CreditCreateTypes {
  CREDIT = 'credit',
  EXPRESS = 'credit-express',
  GUARANTEE = 'guarantee',
  /** A credit for newly founded companies. */
  START = 'start',
}
