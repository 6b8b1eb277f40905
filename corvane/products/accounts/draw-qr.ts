import encodeQR from 'qr';

/** Each dot in pixels: large enough for other phones' cameras when the picture is printed. */
const dot = 6;

/** A picture of the code as a PNG for `src`. */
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
