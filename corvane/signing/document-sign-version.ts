/** The versions of the end point that signs. */
export enum DocumentSignVersion {
  v2 = 'document/sign/v2',
  /** Can send the signed documents as well. */
  v3 = 'document/sign/v3',
  /** An end point of this bank. */
  custom = 'velmora/document/sign/v3',
}
