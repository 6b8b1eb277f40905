import type { DecodeOpts } from 'qr/decode.js';

import { loadPart } from 'corvane/core/application/load-part';
import { decodeQrText } from './qr-text';

/** Larger pictures are reduced: a code needs fewer points, and the phone's canvas has a limited size. */
const largestSide = 2048;

/** For a single picture: tries all ways to find the code, within so many milliseconds. */
const patience = { effort: Infinity, timeLimit: 1500 };

/** Throws when the picture contains no code. */
export async function readQrCode(picture: CanvasImageSource, width: number, height: number, options: DecodeOpts = {}): Promise<string> {
  const { decodeQR } = await loadPart(() => import('qr/decode.js'));
  const scale = Math.min(1, largestSide / Math.max(width, height));
  const canvas = Object.assign(document.createElement('canvas'), {
    width: Math.round(width * scale),
    height: Math.round(height * scale),
  });
  const context = canvas.getContext('2d', { willReadFrequently: true })!;
  // Transparent parts of the picture become white.
  context.fillStyle = 'white';
  context.fillRect(0, 0, canvas.width, canvas.height);
  context.drawImage(picture, 0, 0, canvas.width, canvas.height);
  return decodeQR(context.getImageData(0, 0, canvas.width, canvas.height), { ...options, textDecoder: decodeQrText });
}

export async function readQrImage(file: Blob): Promise<string> {
  const image = await createImageBitmap(file);
  try {
    return await readQrCode(image, image.width, image.height, patience);
  } finally {
    image.close();
  }
}
