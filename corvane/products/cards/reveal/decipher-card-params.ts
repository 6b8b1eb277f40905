import { defer, Observable } from 'rxjs';

import { getIvStr, getKeyStr } from 'corvane/core/utils/aes-key';
import { fromHex } from 'corvane/core/utils/hash';

/** The number and the code of a card. */
export interface CardParams {
  /** In groups of four digits. */
  ContractNumber: string;
  CVC2: string;
}

const blockSize = 16;

export function decipherCardParams(cipher: string, keyText: string, ivText: string): Observable<CardParams> {
  return defer(async () => {
    const text = new TextDecoder().decode(await decrypt(fromHex(cipher), getKeyStr(keyText), getIvStr(ivText)));
    const params = JSON.parse(text.slice(text.lastIndexOf('{'))) as CardParams;
    return { ...params, ContractNumber: params.ContractNumber.replace(/\d{4}(?=.)/g, '$& ') };
  });
}

/**
 * Decrypts AES-CBC with zero padding. The Web Crypto API only accepts PKCS#7 padding, so a padding block is encrypted with the same
 * key and appended to the cipher.
 */
async function decrypt(cipher: Uint8Array, keyBytes: Uint8Array, iv: Uint8Array): Promise<Uint8Array> {
  const key = await crypto.subtle.importKey('raw', new Uint8Array(keyBytes), 'AES-CBC', false, ['encrypt', 'decrypt']);
  const last = new Uint8Array(cipher.slice(-blockSize));
  const padding = new Uint8Array(await crypto.subtle.encrypt({ name: 'AES-CBC', iv: last }, key, new Uint8Array()));
  const plain = await crypto.subtle.decrypt({ name: 'AES-CBC', iv: new Uint8Array(iv) }, key, new Uint8Array([...cipher, ...padding]));
  const bytes = new Uint8Array(plain);
  return bytes.subarray(0, bytes.findLastIndex(Boolean) + 1);
}
