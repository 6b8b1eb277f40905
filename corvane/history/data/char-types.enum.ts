/** The direction of an operation. */
export enum CharTypes {
  /** Incoming money. */
  Credit = 0,
  /** Outgoing money. */
  Debet = 1,
}
