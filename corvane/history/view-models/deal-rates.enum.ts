/** By which rate currency was exchanged. */
export enum DealRates {
  orderRate = 'orderRate',
  bankRate = 'bankRate',
  dealRate = 'dealRate',
  fromOnline = 'fromOnline',
}
