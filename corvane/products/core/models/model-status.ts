/** The statuses that pages compare a product's status with. */
export enum ModelStatus {
  SoftBlock = 'softblock',
  New = 'new',
  Block = 'block',
  ComprBlock = 'comprblock',
}
