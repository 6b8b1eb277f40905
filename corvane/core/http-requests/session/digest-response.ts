/*
 * Computes the hashes of a Digest answer with pure string functions. The caller first makes the
 * user's and the request's hash, then passes both with the nonce values to the last step.
 */
import { hashHex } from 'corvane/core/utils/hash';

export interface DigestResponseValues {
  a1Encoded: string;
  nonce: string;
  ncString: string;
  cnonce: string;
  a2Encoded: string;
  qop?: string;
}

/** HTTP Digest authentication (RFC 2617, with the hash functions of RFC 7616); the password's hash stands for the password. */
export function getA1Encoded(userName: string, realm: string, encodedPasswordAndSalt: string, algorithm = 'MD5'): string {
  return hashHex(algorithm, `${userName}:${realm}:${encodedPasswordAndSalt}`);
}

export function getA2Encoded(method: string, uri: string, algorithm = 'MD5'): string {
  return hashHex(algorithm, `${method}:${uri}`);
}

/**
 * Eight hexadecimal digits: 1 gives 00000001, 26 gives 0000001a.
 */
export function getNcString(nc: number): string {
  return nc.toString(16).padStart(8, '0');
}

export function calculateResponse(values: DigestResponseValues, algorithm = 'MD5'): string {
  const { a1Encoded, nonce, ncString, cnonce, a2Encoded, qop } = values;
  // Without a qop, the count and the client's nonce stay out of the hash.
  const middle = qop ? `${nonce}:${ncString}:${cnonce}:${qop}` : nonce;
  return hashHex(algorithm, `${a1Encoded}:${middle}:${a2Encoded}`);
}
