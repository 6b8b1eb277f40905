/** The kind of rate at which currency was exchanged. */
export enum DealRates {
  orderRate = 'orderRate',
  bankRate = 'bankRate',
  dealRate = 'dealRate',
  fromOnline = 'fromOnline',
}
