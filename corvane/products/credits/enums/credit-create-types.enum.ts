/** The kinds of credit programmes. */
export enum CreditCreateTypes {
  CREDIT = 'credit',
  EXPRESS = 'credit-express',
  GUARANTEE = 'guarantee',
  /** For a company that is just starting. */
  START = 'start',
}
