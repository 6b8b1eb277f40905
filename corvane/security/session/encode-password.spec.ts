import { hashHex } from 'corvane/core/utils/hash';
import { HashAlgTypes } from 'corvane/security/crypto/hash-alg-types';
import { createSaltedPasswords, encodePassword } from './encode-password';
import { fromServerHashAlg, toServerHashAlg } from './hash-alg-names';

describe('encodePassword', () => {
  it.each([
    ['adds the salt in braces', HashAlgTypes.md5, 's', hashHex('md5', 'password{s}')],
    ['adds nothing without a salt', HashAlgTypes.sha256, '', '5e884898da28047151d0e56f8dc6292773603d0d6aabbdd62a11ef721d1542d8'],
    // echo -n password | openssl sha1 -binary | base64
    ['never salts the oldest scheme', HashAlgTypes.bssSha1, 's', 'W6ph5Mm5Pz8GgiULbPgzG37mj9g='],
  ])('%s', (_, hashAlg, salt, expected) => {
    expect(encodePassword('password', hashAlg, salt)).toEqual({ HashAlg: hashAlg, HashedPassword: expected, Salt: salt });
  });

  it('hashes Cyrillic letters in windows-1251 where the bank does', () => {
    // printf '\xef\xe0\xf0\xee\xeb\xfc' | openssl sha1 -binary | base64
    expect(encodePassword('пароль', HashAlgTypes.bssSha1).HashedPassword).toBe('7afwCGJtkS3CAYfsrGrdlTrl2zk=');
  });

  it('refuses an algorithm that it does not know', () => {
    expect(() => encodePassword('password', 9 as HashAlgTypes)).toThrow('Не поддерживаемый алгоритм');
  });

  it('hashes a new password in the same way as each former one', () => {
    const hashes = createSaltedPasswords('password', [HashAlgTypes.md5, HashAlgTypes.sha256], ['a', undefined]);
    expect(hashes).toEqual([hashHex('md5', 'password{a}'), hashHex('sha256', 'password')]);
  });

  it('uses the server’s names for the algorithms', () => {
    const all = Object.values(HashAlgTypes).filter((value) => typeof value === 'number');
    expect(all.map((type) => fromServerHashAlg(toServerHashAlg(type)))).toEqual(all);
    expect(fromServerHashAlg('SHA-256')).toBe(HashAlgTypes.sha256);
  });
});
