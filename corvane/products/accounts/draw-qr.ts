import encodeQR from 'qr';

/** The size of a dot in pixels. It is large enough to be scanned from a printed picture. */
const dot = 6;

/** Draws the code as a PNG picture for `src`. */
export function drawQr(text: string): string {
  const rows = encodeQR(text, 'raw', { border: 4 });
  const canvas = document.createElement('canvas');
  canvas.width = canvas.height = rows.length * dot;
  const context = canvas.getContext('2d');
  if (!context) return '';
  context.fillStyle = '#fff';
  context.fillRect(0, 0, canvas.width, canvas.height);
  context.fillStyle = '#000';
  rows.forEach((row, y) => row.forEach((isDark, x) => isDark && context.fillRect(x * dot, y * dot, dot, dot)));
  return canvas.toDataURL('image/png');
}
