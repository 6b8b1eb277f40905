/** The layouts of a radio group. */
export enum RadioButtonTypes {
  Row = 1,
  Column = 2,
}
