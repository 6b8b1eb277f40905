import { ContentType } from './models/content-type';

const mediaTypes: Partial<Record<ContentType, string>> = {
  [ContentType.JSON]: 'application/json',
  [ContentType.FormUrlEncoded]: 'application/x-www-form-urlencoded',
  [ContentType.Text]: 'text/plain',
  [ContentType.Blob]: 'application/octet-stream',
  [ContentType.Array_buffer]: 'application/octet-stream',
  [ContentType.TextXml]: 'text/xml',
};

/** The media type of a body. A multipart form has none here: the transport names its boundary; a raw body speaks for itself. */
export function getContentTypeHeaders(contentType = ContentType.JSON): string | undefined {
  return mediaTypes[contentType];
}
