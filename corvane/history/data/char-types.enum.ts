/** Which way the money of an operation went. */
export enum CharTypes {
  /** It came in. */
  Credit = 0,
  /** It went out. */
  Debet = 1,
}
