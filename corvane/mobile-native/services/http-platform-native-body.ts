import { HttpRequest } from '@angular/common/http';
import { Capacitor, HttpOptions } from '@capacitor/core';

import { fromBase64 } from 'corvane/core/utils/base64.utils';
import { fileReadAsBase64 } from 'corvane/core/utils/file.utils';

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

/** Converts the plugin's answer to what the web view's client would return. The plugin parses JSON no matter what was requested. */
export function readNativeBody(responseType: HttpRequest<unknown>['responseType'], data: unknown, contentType = ''): unknown {
  if (data === undefined || data === null) return null;
  const isText = typeof data === 'string';
  switch (responseType) {
    case 'text':
      return isText ? data : JSON.stringify(data);
    case 'json':
      return isText && data ? JSON.parse(data) : isText ? null : data;
    case 'blob':
    case 'arraybuffer': {
      const bytes = isText ? fromBase64(data) : new TextEncoder().encode(JSON.stringify(data));
      return responseType === 'blob' ? new Blob([bytes], { type: contentType }) : bytes.buffer;
    }
  }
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
