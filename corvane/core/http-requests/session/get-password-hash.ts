/*
 * Hashes a password in one of two formats: BssSHA1 gives Base64 of SHA-1 bytes, any other
 * algorithm gives hexadecimal digits. With a decoded salt of ab, the latter hashes the text
 * password{ab}.
 */
import { b64DecodeUnicode, toBase64 } from 'corvane/core/utils/base64.utils';
import { encodeWin1251 } from 'corvane/core/utils/encode-win1251';
import { hashBytes, hashHex } from 'corvane/core/utils/hash';
import { UserModuleOptions } from 'corvane/user/models/user-module.options';

const bssSha1 = 'BssSHA1';

/** The hash that replaces the password in the Digest schemes. `salt` is Base64. */
export function getPasswordHash(password: string, hashAlg = 'md5', salt?: string): string {
  if (hashAlg !== bssSha1) return hashHex(hashAlg, salt ? `${password}{${b64DecodeUnicode(salt)}}` : password);
  // An empty salt counts as none. The Windows-1251 option applies to this branch alone.
  if (!salt) return sha1Base64(UserModuleOptions.Instance.Basic.EncodePasswordToWin1251 ? encodeWin1251(password) : password);
  const plainSalt = b64DecodeUnicode(salt);
  return `1;${sha1Base64(sha1Base64(password) + plainSalt)}1;${plainSalt}`;
}

function sha1Base64(value: string | Uint8Array): string {
  return toBase64(hashBytes('sha1', value));
}
