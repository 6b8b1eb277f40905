/** The kinds of preset period, as the server names them. */
export enum DateRangeTypes {
  Today = 'today',
  Yesterday = 'yesterday',
  Week = 'week',
  Month = 'month',
  CurrentMonth = 'currentMonth',
  Quarter = 'quarter',
  HalfYear = 'halfYear',
  Year = 'year',
}
