/** Where a control shows its hint. */
export enum HintPosition {
  /** In the label's row. */
  TOP = 'top',
  /** Behind the field. A control with a floating label always shows its hint there. */
  RIGHT = 'right',
  /** Inside the field, without a marker outside it. */
  WITHIN = 'within',
}
