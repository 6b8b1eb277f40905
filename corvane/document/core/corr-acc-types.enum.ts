export enum CorrAccTypes {
  UNKNOWN = 0,
  /** A company's account. */
  UL = 1,
  BUDGET = 2,
}
