import { b64DecodeUnicode } from './base64.utils';

/** The payload of a signed token. The server checks the signature. */
export function decodeToken<T = Record<string, unknown>>(str: string): T {
  const payload = str.split('.')[1].replace(/-/g, '+').replace(/_/g, '/');
  // The callers compare the error with this text.
  if (payload.length % 4 === 1) throw 'Invalid token';
  return JSON.parse(b64DecodeUnicode(payload.padEnd(Math.ceil(payload.length / 4) * 4, '=')));
}
