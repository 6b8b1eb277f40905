/** What a paper for an express credit is, by the codes of the wire. */
export enum CreditExpressAttachmentType {
  pass = '01',
  other = '02',
}
