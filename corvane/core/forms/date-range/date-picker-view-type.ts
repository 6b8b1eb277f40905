/** What a calendar shows. */
export enum DatePickerViewType {
  /** The weeks of one month. */
  Days = 0,
  /** The months of one year. */
  Months = 1,
  Years = 2,
}
