import { QrPaymentOptions } from './qr-payment.options';

/** The header before the requisites: format, version, character set and separator. */
const serviceBlock = /^ST\d{4}([1-3])[^=]/;
const serviceBlockLength = 8;
const characterSets: Record<string, string> = { 1: 'windows-1251', 2: 'utf-8', 3: 'koi8-r' };

/** The requisites by their names in the code, in the same order. */
export type QrRequisites = Map<string, string>;

/** Many codes are in UTF-8 but name another character set, so the name isn't trusted. Other character sets are hardly ever valid UTF-8. */
export function decodeQrText(bytes: Uint8Array): string {
  try {
    return new TextDecoder('utf-8', { fatal: true }).decode(bytes);
  } catch {
    const [, characterSet = '1'] = serviceBlock.exec(new TextDecoder('latin1').decode(bytes)) ?? [];
    return new TextDecoder(characterSets[characterSet]).decode(bytes);
  }
}

export function isRequisitesCode(text: string): boolean {
  return serviceBlock.test(text);
}

export function getRequisites(qrCode: string): QrRequisites {
  const separator = qrCode[serviceBlockLength - 1];
  const pieces = qrCode.slice(serviceBlockLength).split(separator).filter(Boolean);
  return new Map(
    pieces.map((piece) => {
      const [name] = piece.split('=', 1);
      return [name, piece.slice(name.length + 1)];
    }),
  );
}

/** The id of a faster payment. Undefined for any link that doesn't belong to the payment system. */
export function getFasterPaymentId(text: string): string | undefined {
  if (!URL.canParse(text)) return undefined;
  const { protocol, host, pathname } = new URL(text);
  if (protocol !== 'https:' || host !== QrPaymentOptions.Instance.FasterPaymentsHost) return undefined;
  return /\/([a-z\d]+)$/i.exec(pathname)?.[1];
}
