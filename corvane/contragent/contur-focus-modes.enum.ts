/** How a company is subscribed to the outside service that checks counterparties. */
export enum ConturFocusModes {
  free = 'free',
  /** Free again after a trial. */
  extraFree = 'extraFree',
  demo = 'demo',
  paid = 'paid',
}
