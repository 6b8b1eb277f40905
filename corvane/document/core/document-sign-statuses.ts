/**
 * How far a document has been signed, by the server's codes. The server also sends them as text: read them with
 * `toSignStatus` before you compare.
 */
export enum DocumentSignStatuses {
  /** Not from the server: the state isn't known yet. */
  unknown = -1,
  not_signed = 0,
  partial_signed = 1,
  signed = 2,
  for_approval = 3,
}

export function toSignStatus(value: unknown): DocumentSignStatuses | undefined {
  const code = value === null || value === '' ? NaN : Number(value);
  if (code in DocumentSignStatuses) return code;
  // All banks agree on the codes 0 and 2 only.
  return code > 0 ? DocumentSignStatuses.partial_signed : undefined;
}
