/** The key of a certificate, as the crypto libraries number its kind. */
export enum PublicKeyAlgorithms {
  GOST3410_2001,
  GOST3410_2012_256,
  GOST3410_2012_512,
  RSA,
}
