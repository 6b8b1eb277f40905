import { defer, Observable } from 'rxjs';

import { fromBase64, toBase64 } from './base64.utils';

/** Encrypts a text for the holder of the private key (RSA-OAEP). `publicKey` is an SPKI key in Base64. */
export function publicEncrypt(publicKey: string, data: string): Observable<string> {
  return defer(async () => {
    const key = await crypto.subtle.importKey('spki', fromBase64(publicKey), { name: 'RSA-OAEP', hash: 'SHA-1' }, false, ['encrypt']);
    return toBase64(new Uint8Array(await crypto.subtle.encrypt({ name: 'RSA-OAEP' }, key, new TextEncoder().encode(data))));
  });
}
