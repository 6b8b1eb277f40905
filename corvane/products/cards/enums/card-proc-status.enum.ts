/** How far the card's processing has come. */
export enum CardProcStatus {
  /** The processing knows nothing of the card yet. */
  Empty = '',
  SetPin = 'set_pin',
  Active = 'active',
}
