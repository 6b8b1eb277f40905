/** How the body of a request is encoded. */
export enum ContentType {
  Raw,
  JSON,
  FormUrlEncoded,
  MultipartFormData,
  Text,
  Blob,
  Array_buffer,
  TextXml,
}
