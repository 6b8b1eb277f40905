/** How a sortable column compares its values. */
export enum TableWithSortingSortType {
  NUMBER = 'NUMBER',
  DATE = 'DATE',
  STRING = 'STRING',
}
