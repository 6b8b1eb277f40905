/** The actions for an invoice or an act; the bank lists those that change or mail it. */
export enum InvoiceActionsType {
  repeat = 'repeat',
  print = 'print',
  delete = 'delete',
  sendToEmail = 'sendToEmail',
  createInvoice = 'createInvoice',
  createAct = 'createAct',
  update = 'update',
}

/** The documents that companies exchange besides payments. */
export enum FormTypes {
  invoice = 'invoice',
  act = 'act',
  archive = 'documents-archive',
  goods = 'goods-and-services',
}
