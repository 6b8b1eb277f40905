/** The 32 key bytes of AES-256: the first bytes of the text, padded with zeros. */
export function getKeyStr(key: string): Uint8Array {
  return fit(key, 32);
}

/** The 16 bytes of the initialisation vector, made in the same way. */
export function getIvStr(iv: string): Uint8Array {
  return fit(iv, 16);
}

function fit(text: string, length: number): Uint8Array {
  const bytes = new Uint8Array(length);
  bytes.set(new TextEncoder().encode(text).subarray(0, length));
  return bytes;
}
