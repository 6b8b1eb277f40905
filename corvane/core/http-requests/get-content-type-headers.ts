import { ContentType } from './models/content-type';

const mediaTypes: Partial<Record<ContentType, string>> = {
  [ContentType.JSON]: 'application/json',
  [ContentType.FormUrlEncoded]: 'application/x-www-form-urlencoded',
  [ContentType.Text]: 'text/plain',
  [ContentType.Blob]: 'application/octet-stream',
  [ContentType.Array_buffer]: 'application/octet-stream',
  [ContentType.TextXml]: 'text/xml',
};

/** The media type of a body. Undefined for a multipart form, as the transport has to name its boundary, and for a raw body. */
export function getContentTypeHeaders(contentType = ContentType.JSON): string | undefined {
  return mediaTypes[contentType];
}
