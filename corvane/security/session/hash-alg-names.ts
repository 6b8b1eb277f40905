import { HashAlgTypes } from 'corvane/security/crypto/hash-alg-types';

const names: Record<HashAlgTypes, string> = {
  [HashAlgTypes.md5]: 'MD5',
  [HashAlgTypes.sha1]: 'SHA1',
  [HashAlgTypes.sha256]: 'SHA256',
  [HashAlgTypes.sha384]: 'SHA384',
  [HashAlgTypes.sha512]: 'SHA512',
  [HashAlgTypes.bssSha1]: 'BssSHA1',
};

/** The server's name of a hash algorithm. */
export function toServerHashAlg(hashAlg: HashAlgTypes): string {
  return names[hashAlg];
}

/** Without a name it is MD5, the server's default. */
export function fromServerHashAlg(name?: string): HashAlgTypes {
  const entry = Object.entries(names).find(([, known]) => known.toLowerCase() === name?.toLowerCase().replace('-', ''));
  return entry ? (Number(entry[0]) as HashAlgTypes) : HashAlgTypes.md5;
}
