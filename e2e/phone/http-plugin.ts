import { PhoneKind } from './phone-kind';

/** What the app hands over to the phone's HTTP plugin. */
export interface HttpCall {
  url: string;
  method: string;
  headers: Record<string, string>;
  data?: unknown;
  dataType?: string;
  responseType?: string;
}

/** A request or an answer as it travels: the body is Base64. */
export interface Sent {
  url: string;
  method: string;
  headers: Record<string, string>;
  body?: string;
}

export interface Received {
  url: string;
  status: number;
  headers: Record<string, string>;
  body: string;
}

interface Part {
  key: string;
  value: string;
  type: string;
  fileName: string;
  contentType: string;
}

const findHeader = (headers: Record<string, string>, wanted: string) =>
  Object.entries(headers).find(([name]) => name.toLowerCase() === wanted)?.[1] ?? '';

/** The request that the plugin makes of a call. */
export function writeRequest(kind: PhoneKind, call: HttpCall): Sent {
  const { url, method, headers, data } = call;
  const hasBody = data !== undefined && !['GET', 'HEAD'].includes(method);
  const body = hasBody ? writeBody(kind, call, findHeader(headers, 'content-type')) : undefined;
  return { url, method, headers, body: body?.toString('base64') };
}

/** Without a type no body is sent at all. */
function writeBody(kind: PhoneKind, { data, dataType }: HttpCall, contentType: string): Buffer | undefined {
  if (!contentType) return undefined;
  // Android looks at the type first, and sends the Base64 of a JSON file as it is.
  const isText = kind === 'android' && /application\/(json|x-www-form-urlencoded)/.test(contentType);
  if (dataType === 'file' && !isText) return Buffer.from(String(data), 'base64');
  if (dataType === 'formData' && !isText) return writeParts(kind, data as Part[], /boundary="?([^";]+)/.exec(contentType)?.[1] ?? '');
  return Buffer.from(typeof data === 'string' ? data : JSON.stringify(data));
}

function writeParts(kind: PhoneKind, parts: Part[], boundary: string): Buffer {
  // Android writes only the low byte of each character into the headers of a part.
  const header = (text: string) => Buffer.from(text, kind === 'android' ? 'latin1' : 'utf8');
  const written = parts.flatMap(({ key, value, type, fileName, contentType }) => {
    const start = `--${boundary}\r\nContent-Disposition: form-data; name="${key}"`;
    if (type === 'string') return [header(`${start}\r\n\r\n`), Buffer.from(`${value}\r\n`)];
    const more = `; filename="${fileName}"\r\nContent-Type: ${contentType}\r\nContent-Transfer-Encoding: binary\r\n\r\n`;
    return [header(start + more), Buffer.from(value, 'base64'), Buffer.from('\r\n')];
  });
  return Buffer.concat([...written, Buffer.from(`--${boundary}--\r\n`)]);
}

/** What the app gets for an answer; a `code` if the plugin fails instead. */
export function readAnswer(kind: PhoneKind, { method, responseType }: HttpCall, answer: Received): { value?: object; code?: string } {
  const { url, status, headers } = answer;
  const body = Buffer.from(answer.body, 'base64');
  const type = findHeader(headers, 'content-type');
  try {
    if (kind === 'ios') return { value: mixKeys({ url, status, headers, data: readOnIPhone(body, type, responseType) }) };
    return { value: { url, status, headers, data: readOnAndroid(body, type, responseType, status, method) } };
  } catch (failure) {
    return { code: (failure as Error).message };
  }
}

function readOnAndroid(body: Buffer, type: string, responseType = 'text', status: number, method: string): unknown {
  // A failed answer has a stream of its own, and without a body there is none.
  if (status >= 400 && method === 'HEAD') throw new Error('FileNotFoundException');
  const lines = () => body.toString().replace(/\r\n?/g, '\n').replace(/\n$/, '');
  if (type.includes('application/json') || (status >= 400 && type.includes('application/vnd.api+json'))) return parseOnAndroid(lines());
  if (status >= 400) return lines();
  if (['blob', 'arraybuffer'].includes(responseType)) return body.toString('base64').replace(/.{1,76}/g, '$&\n');
  return responseType === 'json' ? parseOnAndroid(lines()) : lines();
}

function parseOnAndroid(text: string): unknown {
  const trimmed = text.trim();
  if (!trimmed) return '';
  // A bare text loses its quotation marks, but its escaped characters stay as they are.
  if (/^".*"$/.test(trimmed)) return trimmed.slice(1, -1);
  if (/^-?\d+$/.test(trimmed) && Math.abs(Number(trimmed)) >= 2 ** 31) throw new Error('NumberFormatException');
  return parseOr(trimmed, text);
}

function readOnIPhone(body: Buffer, type: string, responseType = 'text'): unknown {
  if (/application\/json/i.test(type) || responseType === 'json')
    return parseOr(body.toString(), 'Данные не удалось прочитать, так как они имеют неверный формат.');
  return ['blob', 'arraybuffer'].includes(responseType) ? body.toString('base64') : body.toString();
}

/** The iPhone's bridge copies each object into a dictionary, whose keys come out in another order each time. */
function mixKeys<T>(value: T): T {
  if (typeof value !== 'object' || value === null) return value;
  if (Array.isArray(value)) return value.map(mixKeys) as T;
  const fields = Object.entries(value).map((field) => ({ field, place: Math.random() }));
  fields.sort((one, other) => one.place - other.place);
  return Object.fromEntries(fields.map(({ field: [name, part] }) => [name, mixKeys(part)])) as T;
}

function parseOr(text: string, other: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return other;
  }
}
