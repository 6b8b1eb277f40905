/** How the values of a sortable column are compared. */
export enum TableWithSortingSortType {
  NUMBER = 'NUMBER',
  DATE = 'DATE',
  STRING = 'STRING',
}
