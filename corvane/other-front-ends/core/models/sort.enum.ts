/**
 * Numeric codes for sorting; the direction counts from 0, the column from 1.
 */
export enum SortType {
  Abs = 0,
  Desc = 1,
}

export enum SortColumn {
  Date = 1,
  Caption = 2,
  Status = 3,
}
