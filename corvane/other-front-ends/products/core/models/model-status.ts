/** The product statuses that pages check. */
export enum ModelStatus {
  SoftBlock = 'softblock',
  New = 'new',
  Block = 'block',
  ComprBlock = 'comprblock',
}
