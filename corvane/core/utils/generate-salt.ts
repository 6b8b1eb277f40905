import { generateRandomData } from './generate-random-data';
import { toHex } from './hash';

/** A fresh random salt of 32 hexadecimal digits. */
export function generateSalt(): string {
  return toHex(generateRandomData(16));
}
