import { defer, Observable } from 'rxjs';

import { getIvStr, getKeyStr } from 'corvane/core/utils/aes-key';
import { fromHex } from 'corvane/core/utils/hash';

/** What stands on a card. */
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
 * AES in CBC mode, padded with zeros. The web's own cryptography insists on another padding: a block that it accepts is
 * made with the same key and put behind the text.
 */
async function decrypt(cipher: Uint8Array, keyBytes: Uint8Array, iv: Uint8Array): Promise<Uint8Array> {
  const key = await crypto.subtle.importKey('raw', new Uint8Array(keyBytes), 'AES-CBC', false, ['encrypt', 'decrypt']);
  const last = new Uint8Array(cipher.slice(-blockSize));
  const padding = new Uint8Array(await crypto.subtle.encrypt({ name: 'AES-CBC', iv: last }, key, new Uint8Array()));
  const plain = await crypto.subtle.decrypt({ name: 'AES-CBC', iv: new Uint8Array(iv) }, key, new Uint8Array([...cipher, ...padding]));
  const bytes = new Uint8Array(plain);
  return bytes.subarray(0, bytes.findLastIndex(Boolean) + 1);
}
