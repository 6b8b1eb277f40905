import { HttpHeaders } from '@angular/common/http';
import { Capacitor, HttpOptions, HttpResponse } from '@capacitor/core';

import { isJsonType } from 'corvane/mobile-native/services/http-platform-native-body';

/** In milliseconds: an answer of the bank waits for it. */
const patience = 5000;
/** In bytes: an empty body has no more when it was compressed. */
const emptyArchive = 32;

type Ask = (options: HttpOptions) => Promise<HttpResponse>;

let complaint: Promise<unknown> | undefined;

/**
 * What the plugin has read of an answer. For an empty body of type JSON an iPhone's plugin returns the complaint of its parser, in the user's
 * language, which would pass for a text of the bank's: a signature that has succeeded without a word for a refused one.
 */
export async function readData({ data, headers: sent, status, url }: HttpResponse, ask: Ask): Promise<unknown> {
  const headers = new HttpHeaders(sent);
  const isText = typeof data === 'string' && data && isJsonType.test(headers.get('Content-Type') ?? '');
  if (Capacitor.getPlatform() !== 'ios' || !isText) return data;
  const length = headers.get('Content-Length');
  if (length === '0') return '';
  if (data !== (await getComplaint(url, ask))) return data;
  // A longer body isn't empty but broken.
  if (Number(length) > (headers.has('Content-Encoding') ? emptyArchive : 0) && status < 300) throw new SyntaxError(data);
  return '';
}

/** The answer to HEAD never has a body, so what the plugin returns for it is the complaint. */
function getComplaint(url: string, ask: Ask): Promise<unknown> {
  const limits = { connectTimeout: patience, readTimeout: patience };
  complaint ??= ask({ url: new URL(url).origin, method: 'HEAD', responseType: 'json', ...limits }).then(
    ({ data }) => data,
    () => (complaint = undefined),
  );
  return complaint;
}
