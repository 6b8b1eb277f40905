/** The server's codes of the documents for an express credit. */
export enum CreditExpressAttachmentType {
  pass = '01',
  other = '02',
}
