export enum PinChangeAction {
  /** Sets the card's first PIN. */
  PinSet = 'pinSet',
  PinChange = 'pinChange',
}
