/** The company's subscription to the external service that checks counterparties. */
export enum ConturFocusModes {
  free = 'free',
  /** The free subscription after a trial. */
  extraFree = 'extraFree',
  demo = 'demo',
  paid = 'paid',
}
