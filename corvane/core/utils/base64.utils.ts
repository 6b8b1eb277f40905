export function toBase64(bytes: Uint8Array): string {
  return btoa(Array.from(bytes, (byte) => String.fromCharCode(byte)).join(''));
}

export function fromBase64(text: string): Uint8Array<ArrayBuffer> {
  return Uint8Array.from(atob(text), (character) => character.charCodeAt(0));
}

/** Base64 of the text's UTF-8 bytes. */
export function b64EncodeUnicode(text: string): string {
  return toBase64(new TextEncoder().encode(text));
}

/** The text whose UTF-8 bytes the Base64 holds. */
export function b64DecodeUnicode(base64: string): string {
  return decodeUtf8(fromBase64(base64));
}

/** The text whose UTF-8 bytes a hexadecimal text holds. */
export function hexToString(hex: string): string {
  return decodeUtf8(Uint8Array.from(hex.match(/[\da-f]{2}/gi) ?? [], (byte) => parseInt(byte, 16)));
}

const pictureTypes = [
  ['iVBOR', 'png'],
  ['R0lGOD', 'gif'],
  ['UklGR', 'webp'],
  ['Qk', 'bmp'],
] as const;

/** An attachment's content as the source of an image element; its first bytes tell the picture's type. */
export function getParsedBase64Data(content: string | null | undefined): string {
  if (!content || content.startsWith('data:')) return content ?? '';
  const type = pictureTypes.find(([start]) => content.startsWith(start))?.[1] ?? 'jpeg';
  return `data:image/${type};base64,${content}`;
}

function decodeUtf8(bytes: Uint8Array): string {
  return new TextDecoder('utf-8', { ignoreBOM: true }).decode(bytes);
}
