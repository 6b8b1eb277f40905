import type { DecodeOpts } from 'qr/decode.js';

import { loadPart } from 'corvane/core/application/load-part';
import { decodeQrText } from './qr-text';

/** A photograph has far more points than a code needs, and a phone's canvas has its limits. */
const largestSide = 2048;

/** For a picture that is looked at only once: every way to find the code, for this many milliseconds. */
const patience = { effort: Infinity, timeLimit: 1500 };

/** Fails when there is no code in the picture. */
export async function readQrCode(picture: CanvasImageSource, width: number, height: number, options: DecodeOpts = {}): Promise<string> {
  const { decodeQR } = await loadPart(() => import('qr/decode.js'));
  const scale = Math.min(1, largestSide / Math.max(width, height));
  const canvas = Object.assign(document.createElement('canvas'), {
    width: Math.round(width * scale),
    height: Math.round(height * scale),
  });
  const context = canvas.getContext('2d', { willReadFrequently: true })!;
  // What is transparent in a drawing is paper.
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
