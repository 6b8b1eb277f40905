import { toBase64 } from 'corvane/core/utils/base64.utils';

export interface Pkce {
  code_verifier: string;
  code_challenge: string;
}

/** Proves to the identity service that the code is exchanged by the app that has requested it. */
export async function createPkce(): Promise<Pkce> {
  const code_verifier = toBase64Url(crypto.getRandomValues(new Uint8Array(48)));
  const digest = await crypto.subtle.digest('SHA-256', new TextEncoder().encode(code_verifier));
  return { code_verifier, code_challenge: toBase64Url(new Uint8Array(digest)) };
}

function toBase64Url(bytes: Uint8Array): string {
  return toBase64(bytes).replace(/\+/g, '-').replace(/\//g, '_').replace(/=+$/, '');
}
