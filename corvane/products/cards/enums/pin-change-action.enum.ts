export enum PinChangeAction {
  /** The card's first PIN. */
  PinSet = 'pinSet',
  PinChange = 'pinChange',
}
