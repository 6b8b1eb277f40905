/** The server's codes of product statuses. "new" is an active product. */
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
