/*
 * Computes the pixels of a small image and packs them into the chunks of a PNG file, with only
 * zlib for the compression.
 */
import { deflateSync } from 'node:zlib';

const size = 48;

/** Draws a bank's logo as a PNG in Base64: a disc with two halves, whose colours are derived from the BIC. */
export function drawLogo(bik: string): string {
  // For a BIC ending in 417 this is 19599 % 360 = 159, and the lower half gets 199.
  const hue = (Number(bik.slice(-3)) * 47) % 360;
  const [upper, lower] = [toRgb(hue, 0.55), toRgb((hue + 40) % 360, 0.4)];
  const rows = Array.from({ length: size }, (_, y) => {
    const pixels = Array.from({ length: size }, (__, x) => {
      const distance = Math.hypot(x + 0.5 - size / 2, y + 0.5 - size / 2);
      // Opacity falls to zero over the last pixel before the rim, which smooths the edge.
      const alpha = Math.round(255 * Math.min(1, Math.max(0, size / 2 - distance)));
      return [...(x + y < size ? upper : lower), alpha];
    });
    // Each PNG row starts with a filter byte; 0 means unfiltered.
    return [0, ...pixels.flat()];
  });
  const header = Buffer.alloc(13);
  header.writeUInt32BE(size, 0);
  header.writeUInt32BE(size, 4);
  // Eight bits for each of red, green, blue and alpha.
  header.set([8, 6], 8);
  const signature = Buffer.from([0x89, 0x50, 0x4e, 0x47, 0x0d, 0x0a, 0x1a, 0x0a]);
  const body = deflateSync(Buffer.from(rows.flat()));
  return Buffer.concat([signature, chunk('IHDR', header), chunk('IDAT', body), chunk('IEND', Buffer.alloc(0))]).toString('base64');
}

function toRgb(hue: number, lightness: number): number[] {
  return [0, 8, 4].map((offset) => {
    const position = (offset + hue / 30) % 12;
    const amplitude = 0.6 * Math.min(lightness, 1 - lightness);
    return Math.round(255 * (lightness - amplitude * Math.max(-1, Math.min(position - 3, 9 - position, 1))));
  });
}

function chunk(type: string, data: Buffer): Buffer {
  const named = Buffer.concat([Buffer.from(type), data]);
  const frame = Buffer.alloc(named.length + 8);
  frame.writeUInt32BE(data.length, 0);
  named.copy(frame, 4);
  // The checksum covers the type and the data but not the length before them.
  frame.writeUInt32BE(crc32(named), named.length + 4);
  return frame;
}

function crc32(data: Buffer): number {
  let crc = 0xffffffff;
  for (const byte of data) {
    crc ^= byte;
    for (let bit = 0; bit < 8; bit++) crc = (crc >>> 1) ^ (crc & 1 ? 0xedb88320 : 0);
  }
  // The shift makes the result unsigned, since `writeUInt32BE` throws on negative numbers.
  return (crc ^ 0xffffffff) >>> 0;
}
