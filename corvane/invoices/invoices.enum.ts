/** The documents that companies exchange besides payments. */
export enum FormTypes {
  invoice = 'invoice',
  act = 'act',
  archive = 'documents-archive',
  goods = 'goods-and-services',
}
