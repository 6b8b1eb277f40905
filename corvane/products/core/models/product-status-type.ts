/** A product's status as the server writes it; "new" is an active product. */
export enum ProductStatusType {
  BLOCK = 'block',
  BLOCKED = 'blocked',
  CLOSE = 'close',
  NEW = 'new',
  SOFTBLOCK = 'softblock',
  INACTIVE = 'inactive',
  COMPRBLOCK = 'comprblock',
  SOFTBLOCKBANK = 'softblockbank',
}
