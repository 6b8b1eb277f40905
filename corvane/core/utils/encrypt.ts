import { b64DecodeUnicode } from './base64.utils';
import { hashHex } from './hash';

/** A salted hash in hexadecimal; it can't be decrypted. With `saltEncoded` the salt is Base64. */
export function encrypt(value: string, hashAlg = 'md5', salt = '', saltEncoded = false): string {
  const plainSalt = salt && saltEncoded ? b64DecodeUnicode(salt) : salt;
  return hashHex(hashAlg, salt ? `${value}{${plainSalt}}` : value);
}
