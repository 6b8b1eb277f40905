const ranges = [
  [8, 8], // Backspace
  [32, 32], // Space
  [46, 46], // Delete
  [48, 57], // digits
  [65, 90], // Latin letters
  [96, 111], // the numeric keypad
  [186, 192], // ; = , - . / `
  [219, 222], // [ \ ] '
  [1025, 1025], // Ё
  [1040, 1103], // Cyrillic letters
  [1105, 1105], // ё
];

/** Whether the key with this code writes or deletes text. Only hardware keyboards send codes. */
export function keyExist(code: number): boolean {
  return ranges.some(([first, last]) => code >= first && code <= last);
}
