/**
 * Gives `len` numbers from 0 to 255, in a typed array or a plain one.
 */
export function generateRandomData(len: number): Uint8Array | number[] {
  if (typeof crypto !== 'undefined' && typeof Uint8Array !== 'undefined') return crypto.getRandomValues(new Uint8Array(len));
  return Array.from({ length: len }, () => Math.floor(256 * Math.random()));
}
