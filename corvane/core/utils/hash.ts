/*
 * Turns text or bytes into a digest, with the function looked up by name, and converts bytes to
 * hexadecimal and back.
 */
import { md5, sha1 } from '@noble/hashes/legacy.js';
import { sha224, sha256, sha384, sha512 } from '@noble/hashes/sha2.js';

/**
 * Keys are in capitals without a hyphen, the form a name gets before the lookup: "sha-256" becomes
 * "SHA256".
 */
const functions: Record<string, (data: Uint8Array) => Uint8Array> = {
  MD5: md5,
  SHA1: sha1,
  SHA224: sha224,
  SHA256: sha256,
  SHA384: sha384,
  SHA512: sha512,
};

/** The digest of a text's UTF-8 bytes, or of bytes; the function goes by its name: "md5", "sha256", "SHA-256". */
export function hashBytes(hashAlg: string, value: string | Uint8Array): Uint8Array {
  const hash = functions[hashAlg.toUpperCase().replace('-', '')];
  if (!hash) throw new Error(`No hash function ${hashAlg}`);
  return hash(typeof value === 'string' ? new TextEncoder().encode(value) : value);
}

export function hashHex(hashAlg: string, value: string | Uint8Array): string {
  return toHex(hashBytes(hashAlg, value));
}

export function toHex(bytes: ArrayLike<number>): string {
  // Without the padding 10 would give "a" instead of "0a", and `fromHex` couldn't split the pairs.
  return Array.from(bytes, (byte) => byte.toString(16).padStart(2, '0')).join('');
}

export function fromHex(hex: string): Uint8Array {
  return Uint8Array.from(hex.match(/../g) ?? [], (byte) => parseInt(byte, 16));
}
