/** The status of a card in the processing centre. */
export enum CardProcStatus {
  /** The processing centre doesn't know the card yet. */
  Empty = '',
  SetPin = 'set_pin',
  Active = 'active',
}
