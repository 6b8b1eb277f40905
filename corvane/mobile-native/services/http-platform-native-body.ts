import { HttpHeaders, HttpRequest } from '@angular/common/http';
import { Capacitor, HttpOptions } from '@capacitor/core';

import { fromBase64 } from 'corvane/core/utils/base64.utils';
import { fileReadAsBase64 } from 'corvane/core/utils/file.utils';
import { tryParseJson } from 'corvane/core/utils/string.utils';

export const isJsonType = /application\/json/i;

type NativeBody = Pick<HttpOptions, 'data' | 'dataType'> & { contentType?: string };

/** Converts a request's body for the phone's HTTP plugin. Only JSON can be passed to the plugin, so files become Base64. */
export async function writeNativeBody(request: HttpRequest<unknown>): Promise<NativeBody> {
  const body = request.serializeBody();
  if (body === null) return {};
  if (body instanceof FormData) {
    const data = await Promise.all([...body].map(([key, value]) => writeField(key, value)));
    // The plugin builds the form data itself, with the boundary that it reads from this header.
    return {
      data,
      dataType: 'formData',
      contentType: `multipart/form-data; boundary=----part${Date.now().toString(36)}${Math.random().toString(36).slice(2)}`,
    };
  }
  if (body instanceof Blob || body instanceof ArrayBuffer) {
    const file = new Blob([body]);
    return {
      data: await readContent(file),
      dataType: 'file',
      contentType: (body instanceof Blob && body.type) || 'application/octet-stream',
    };
  }
  return { data: body.toString(), contentType: request.detectContentTypeHeader() ?? undefined };
}

/** Converts the plugin's answer to what the web view's client would return. */
export function readNativeBody(responseType: HttpRequest<unknown>['responseType'], data: unknown, headers = new HttpHeaders()): unknown {
  if (data === undefined || data === null) return null;
  const type = headers.get('Content-Type') ?? '';
  const isJson = typeof data !== 'string' || isJsonType.test(type);
  const text = isJson ? restoreJson(data) : data;
  switch (responseType) {
    case 'text':
      return text;
    case 'json':
      return text ? JSON.parse(text) : null;
    case 'blob':
    case 'arraybuffer': {
      const bytes = isJson ? new TextEncoder().encode(text) : fromBase64(text);
      return responseType === 'blob' ? new Blob([bytes], { type }) : bytes.buffer;
    }
  }
}

/** The body of a refusal, which only an iPhone returns as a file when a file was requested. */
export function readNativeFailure({ responseType }: HttpRequest<unknown>, data: unknown, headers: HttpHeaders): unknown {
  const isFile = Capacitor.getPlatform() === 'ios' && ['arraybuffer', 'blob'].includes(responseType);
  const isText = typeof data !== 'string' || isJsonType.test(headers.get('Content-Type') ?? '');
  return isFile && !isText ? new TextDecoder().decode(fromBase64(data)) : data;
}

/** The plugins parse JSON, no matter what was requested. */
function restoreJson(data: unknown): string {
  if (typeof data !== 'string') return JSON.stringify(data);
  if (!data) return '';
  if (Capacitor.getPlatform() === 'ios') return JSON.stringify(data);
  // Android takes the quotation marks off a text, and returns what isn't JSON as it is.
  const quoted = `"${data}"`;
  return data.startsWith('<') || tryParseJson(quoted) === undefined ? data : quoted;
}

async function writeField(name: string, value: FormDataEntryValue) {
  const key = writeName(name);
  if (typeof value === 'string') return { key, value, type: 'string' };
  return {
    key,
    value: await readContent(value),
    type: 'base64File',
    contentType: value.type || 'application/octet-stream',
    fileName: writeName(value.name),
  };
}

/**
 * A name in the head of a part, escaped as browsers do it. Android's plugin keeps only the low byte of each character there, so each byte
 * has to be a character of its own.
 */
function writeName(name: string): string {
  const escaped = name.replace(/["\r\n]/g, encodeURIComponent);
  if (Capacitor.getPlatform() !== 'android') return escaped;
  return Array.from(new TextEncoder().encode(escaped), (byte) => String.fromCharCode(byte)).join('');
}

async function readContent(file: Blob): Promise<string> {
  return (await fileReadAsBase64(file)).split(',')[1] ?? '';
}
