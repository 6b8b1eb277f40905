/** What the file of a statement by account numbers holds. */
export enum AccountNumberHistoryPrintMode {
  OnlyStmnt = '1',
  WithLines = '2',
  OnlyLines = '3',
  TurnoverWithBalance = '4',
}

export const printModeTitles: Record<AccountNumberHistoryPrintMode, string> = {
  [AccountNumberHistoryPrintMode.OnlyStmnt]: 'Выписка',
  [AccountNumberHistoryPrintMode.WithLines]: 'Выписка с документами',
  [AccountNumberHistoryPrintMode.OnlyLines]: 'Документы',
  [AccountNumberHistoryPrintMode.TurnoverWithBalance]: 'Обороты с остатками',
};
