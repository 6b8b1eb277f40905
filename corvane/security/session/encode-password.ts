import { encodeWin1251 } from 'corvane/core/utils/encode-win1251';
import { toBase64 } from 'corvane/core/utils/base64.utils';
import { hashBytes, hashHex } from 'corvane/core/utils/hash';
import { HashAlgTypes } from 'corvane/security/crypto/hash-alg-types';
import { PasswordInfoModel } from './password-info.model';

const { bssSha1, md5, sha1, sha256, sha384, sha512 } = HashAlgTypes;

export function encodePassword(password: string, hashAlg = md5, salt?: string): PasswordInfoModel {
  const info = new PasswordInfoModel();
  info.HashAlg = hashAlg;
  info.Salt = salt;
  info.HashedPassword = digest(password, hashAlg, salt);
  return info;
}

/** Hashes the password with the algorithm and the salt of each former one, so that the server can recognise a repeated password. */
export function createSaltedPasswords(password: string, hashAlgs: HashAlgTypes[], salts: (string | undefined)[]): string[] {
  return hashAlgs.map((hashAlg, index) => encodePassword(password, hashAlg, salts[index]).HashedPassword);
}

function digest(password: string, hashAlg: HashAlgTypes, salt?: string): string {
  // The bank's oldest algorithm uses no salt.
  if (hashAlg === bssSha1) return toBase64(hashBytes('SHA1', encodeWin1251(password)));
  if (![md5, sha1, sha256, sha384, sha512].includes(hashAlg)) throw new Error('Не поддерживаемый алгоритм'); // untranslated
  return hashHex(HashAlgTypes[hashAlg], salt ? `${password}{${salt}}` : password);
}
