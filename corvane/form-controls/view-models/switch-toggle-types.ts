/** The looks of a switch. */
export enum SwitchToggleTypes {
  Once = 1,
  /** A caption on each side; the chosen side is highlighted. */
  Double = 2,
  Reverse = 3,
}
