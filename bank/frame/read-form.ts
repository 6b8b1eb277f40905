/** Reads a file and its fields in each of the forms in which the app sends them. */
export async function readForm(request: { isMultipart(): boolean; parts(): AsyncIterable<unknown>; body: unknown }) {
  const fields: Record<string, string> = {};
  let file: { fileName: string; type: string; content: Buffer } | undefined;
  if (!request.isMultipart()) {
    // In this form the file is base64 text in the body, and whatever is left beside it becomes the
    // fields. A body without a file still gives an empty Buffer here, while the multipart form
    // leaves `file` undefined.
    const { fileName = '', file: content = '', ...rest } = request.body as Record<string, string>;
    return { fields: rest, file: { fileName, type: '', content: Buffer.from(content, 'base64') } };
  }
  for await (const part of request.parts() as AsyncIterable<
    { type: 'field'; fieldname: string; value: string } | { type: 'file'; filename: string; mimetype: string; toBuffer(): Promise<Buffer> }
  >) {
    // The content is read before the loop goes on, as the parser can't reach the next part until
    // this stream is consumed. Of several files the last one wins.
    if (part.type === 'file') file = { fileName: part.filename, type: part.mimetype, content: await part.toBuffer() };
    else fields[part.fieldname] = part.value;
  }
  return { fields, file };
}
