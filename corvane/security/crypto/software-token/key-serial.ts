import { hashHex } from 'corvane/core/utils/hash';

/**
 * The serial of the certificate for a key. The local bank makes it out of the key itself: so the software token finds the
 * key of a certificate that it has never seen.
 */
export function getKeySerial(publicKey: Uint8Array): bigint {
  return BigInt(`0x${hashHex('sha256', publicKey).slice(0, 32)}`);
}
