/** Where a control shows its hint. */
export enum HintPosition {
  /** In the label's row. */
  TOP = 'top',
  /** Behind the field; a control with a floating label shows it there too. */
  RIGHT = 'right',
  /** Inside the field: never a marker outside it. */
  WITHIN = 'within',
}
