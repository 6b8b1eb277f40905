/*
 * Encodes the data of a request according to its content type. Both form encodings flatten the
 * data into the same name and value pairs first, while ready strings, forms and blobs pass through
 * where their type allows it.
 */
import { ContentType } from './models/content-type';

/** The body to send. */
export function prepareData(data: unknown, contentType = ContentType.JSON): unknown {
  // An empty string, 0 and false are not caught here: as JSON, they are sent as `""`, `0` and
  // `false`.
  if (data === undefined || data === null) return null;
  switch (contentType) {
    case ContentType.JSON:
      return JSON.stringify(data);
    case ContentType.FormUrlEncoded:
      return typeof data === 'string' ? data : new URLSearchParams(fields(data).map(([name, value]) => [name, asText(value)])).toString();
    case ContentType.MultipartFormData:
      return data instanceof FormData ? data : toForm(data);
    case ContentType.Text:
    case ContentType.TextXml:
      return String(data);
    case ContentType.Blob:
      return data instanceof Blob ? data : new Blob([data as BlobPart]);
    default:
      return data;
  }
}

function toForm(data: unknown): FormData {
  const form = new FormData();
  for (const [name, value] of fields(data)) {
    // `asText` would turn a Blob into `{}` and lose its content.
    if (value instanceof Blob) form.append(name, value);
    else form.append(name, asText(value));
  }
  return form;
}

/** One entry for each value; a list gives its name several times. */
function fields(data: unknown): [string, unknown][] {
  // `{ id: [1, 2], note: null }` gives `id` = 1 and `id` = 2, and no `note`. A list within a list
  // stays whole and becomes JSON.
  return Object.entries(data as object)
    .flatMap(([name, value]) => [value].flat().map((item): [string, unknown] => [name, item]))
    .filter(([, value]) => value !== undefined && value !== null);
}

function asText(value: unknown): string {
  return typeof value === 'object' ? JSON.stringify(value) : String(value);
}
