import { cbc } from '@noble/ciphers/aes.js';

import { getIvStr, getKeyStr } from 'corvane/core/utils/aes-key';
import { fromHex, toHex } from 'corvane/core/utils/hash';

/** AES-256-CBC; the result is the Base64 of the hexadecimal text, as the server writes it. */
export function sencrypt256(data: string, key: string, iv: string): string {
  return btoa(toHex(cbc(getKeyStr(key), getIvStr(iv)).encrypt(new TextEncoder().encode(data))));
}

/** Throws when the key or the IV are wrong. */
export function sdecrypt256(encryptedData: string, key: string, iv: string): string {
  const plain = cbc(getKeyStr(key), getIvStr(iv)).decrypt(fromHex(atob(encryptedData)));
  return new TextDecoder('utf-8', { fatal: true, ignoreBOM: true }).decode(plain);
}
