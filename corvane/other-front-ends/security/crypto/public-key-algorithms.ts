/** The kinds of keys in certificates, by the numbers that the crypto libraries use. */
export enum PublicKeyAlgorithms {
  GOST3410_2001,
  GOST3410_2012_256,
  GOST3410_2012_512,
  RSA,
}
