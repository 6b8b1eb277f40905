/** The screens that have a payee checked; each must give its own set of requisites. */
export enum RequestSourceComponent {
  ContragentEdit = 0,
  TransferPaymentForm = 1,
  InvoiceForm = 2,
  Lumerant = 3,
}
