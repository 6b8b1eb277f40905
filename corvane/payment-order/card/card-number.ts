import { gcm } from '@noble/ciphers/aes.js';
import { managedNonce } from '@noble/ciphers/utils.js';

import { fromBase64, toBase64 } from 'corvane/core/utils/base64.utils';
import { maskedCardNumber } from 'corvane/products/cards/card-number';

const visible = 4;

/** Groups a masked number like a card number: "2204 **** **** 4455". */
export function maskCard(mask: string): string {
  return `${mask.slice(0, visible)} **** **** ${mask.slice(-visible)}`;
}

/** Encrypts a card number with the company's key. It can only be decrypted together with its own mask. */
export function hideCardNumber(number: string, key: string): string {
  return toBase64(cipher(key, maskedCardNumber(number)).encrypt(new TextEncoder().encode(number)));
}

/** Throws when the key or the mask is wrong, or the text was changed. */
export function readCardNumber(hidden: string, key: string, mask: string): string {
  return new TextDecoder().decode(cipher(key, mask).decrypt(fromBase64(hidden)));
}

function cipher(key: string, mask: string) {
  return managedNonce(gcm)(fromBase64(key), new TextEncoder().encode(mask));
}
