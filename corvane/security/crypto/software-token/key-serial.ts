import { hashHex } from 'corvane/core/utils/hash';

/**
 * The serial of a key's certificate. The local bank calculates it from the key in the same way, so that the software token finds the
 * right key for a certificate.
 */
export function getKeySerial(publicKey: Uint8Array): bigint {
  return BigInt(`0x${hashHex('sha256', publicKey).slice(0, 32)}`);
}
