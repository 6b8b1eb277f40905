/*
 * Checks hashing, token reading, encryption and windows-1251 output mainly by round trips: what a
 * helper writes is read back by its partner or by the platform's Web Crypto and TextDecoder, so no
 * stored ciphertext is needed. The rows of the hash table are computed while the tests are
 * collected, so an exception there stops the whole file, not one test.
 */
import { firstValueFrom } from 'rxjs';

import { b64EncodeUnicode, toBase64 } from './base64.utils';
import { decodeToken } from './decode-token';
import { encodeWin1251 } from './encode-win1251';
import { encrypt } from './encrypt';
import { publicEncrypt } from './public-encrypt';
import { sdecrypt256, sencrypt256 } from 'corvane/other-front-ends/core/utils/sencrypt256';

describe('crypto utilities', () => {
  it.each([
    ['no salt', encrypt('password'), '5f4dcc3b5aa765d61d8327deb882cf99'],
    ['a flag but no salt', encrypt('password', 'md5', '', true), '5f4dcc3b5aa765d61d8327deb882cf99'],
    ['a salt', encrypt('1234', 'sha256', 'соль'), encrypt('1234{соль}', 'sha256')],
    ['a salt in Base64', encrypt('1234', 'sha256', b64EncodeUnicode('соль'), true), encrypt('1234{соль}', 'sha256')],
  ])('hashes with %s', (_, actual, expected) => expect(actual).toBe(expected));

  it('refuses a hash function that it does not have', () => expect(() => encrypt('x', 'rot13')).toThrow());

  // The JSON takes 10, 12 and 26 bytes, so the padding cut off is two, no and one "=". In the last
  // one "???" and ">>>" become "Pz8/" and "Pj4+", which needs both replaced characters.
  it.each([{ a: 'я' }, { a: 'яя' }, { name: 'Иван ???>>>' }])('reads a token with any padding: %o', (payload) => {
    const part = b64EncodeUnicode(JSON.stringify(payload)).replace(/\+/g, '-').replace(/\//g, '_').replace(/=/g, '');
    expect(decodeToken(`head.${part}.sign`)).toEqual(payload);
  });

  it('refuses a token of an impossible length', () => expect(() => decodeToken('a.abcde.c')).toThrow('Invalid token'));

  it.each(['', 'Карта 4276', 'x'.repeat(64)])('reads what it has encrypted, with the same key only: "%s"', (text) => {
    const secret = sencrypt256(text, 'ключ', 'iv');
    expect(atob(secret)).toMatch(/^([\da-f]{32})+$/);
    expect(sdecrypt256(secret, 'ключ', 'iv')).toBe(text);
    let other: string | undefined;
    try {
      other = sdecrypt256(secret, 'другой', 'iv');
    } catch {
      // Usually a wrong key gives a wrong padding, which throws.
    }
    // Holds in both cases: after an exception the variable is still undefined, and if the padding
    // happens to fit, the result is garbage.
    expect(other).not.toBe(text);
  });

  it('encrypts for the holder of the private key', async () => {
    // Web Crypto binds the hash to the key, so decrypting fails unless publicEncrypt uses SHA-1
    // for OAEP too.
    const algorithm = { name: 'RSA-OAEP', hash: 'SHA-1', modulusLength: 2048, publicExponent: new Uint8Array([1, 0, 1]) };
    const { publicKey, privateKey } = await crypto.subtle.generateKey(algorithm, true, ['encrypt', 'decrypt']);
    const spki = toBase64(new Uint8Array(await crypto.subtle.exportKey('spki', publicKey)));

    const secret = Uint8Array.from(atob(await firstValueFrom(publicEncrypt(spki, 'пин 1234'))), (character) => character.charCodeAt(0));
    const plain = await crypto.subtle.decrypt({ name: 'RSA-OAEP' }, privateKey, secret);
    expect(new TextDecoder().decode(plain)).toBe('пин 1234');
  });

  it('writes every character of windows-1251', () => {
    // Windows-1251 assigns no character to 0x98, so 255 bytes remain.
    const bytes = Uint8Array.from({ length: 256 }, (_, code) => code).filter((code) => code !== 0x98);
    expect([...encodeWin1251(new TextDecoder('windows-1251').decode(bytes))]).toEqual([...bytes]);
    expect([...encodeWin1251('→')]).toEqual([0x3f]);
  });
});
