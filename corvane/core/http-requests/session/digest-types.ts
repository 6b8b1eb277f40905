/**
 * Names the Digest schemes by the text that opens the header.
 */
export enum DigestTypes {
  Digest = 'Digest',
  SPDigest = 'SP Digest',
  HDigest = 'HDigest',
  SPINDigest = 'SPIN Digest',
}
