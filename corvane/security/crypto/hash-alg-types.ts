/** How a password is hashed, as the bank's server numbers it. */
export enum HashAlgTypes {
  md5,
  sha1,
  sha256,
  sha384,
  sha512,
  bssSha1,
}
