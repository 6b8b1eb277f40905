/** The screens that have a payee checked; each one requires other requisites. */
export enum RequestSourceComponent {
  ContragentEdit = 0,
  TransferPaymentForm = 1,
  InvoiceForm = 2,
  Lumerant = 3,
}
