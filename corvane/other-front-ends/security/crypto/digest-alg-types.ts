/** The hash algorithms of signatures, by the numbers that the crypto libraries use. */
export enum DigestAlgTypes {
  GOST3411_94 = 1,
  GOST3411_12_256,
  GOST3411_12_512,
  MD5,
  SHA1,
  SHA256,
  SHA384,
  SHA512,
}
