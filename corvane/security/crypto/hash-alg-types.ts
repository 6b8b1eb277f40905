/** The hash algorithms for passwords, by the numbers that the bank's server uses. */
export enum HashAlgTypes {
  md5,
  sha1,
  sha256,
  sha384,
  sha512,
  bssSha1,
}
