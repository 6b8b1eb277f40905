/** What a claim asks for: to start, change or end a regular statement. */
export enum RegularStatementRequestType {
  connect = 'connect',
  change = 'change',
  disconnect = 'disconnect',
}

/** How often the bank sends the statement. */
export enum HistoryRegularStatementPeriod {
  Daily = 'daily',
  Weekly = 'weekly',
  Monthly = 'monthly',
  Quaterly = 'quaterly',
}

export const periodTitles: Record<HistoryRegularStatementPeriod, string> = {
  [HistoryRegularStatementPeriod.Daily]: 'Ежедневно',
  [HistoryRegularStatementPeriod.Weekly]: 'Еженедельно',
  [HistoryRegularStatementPeriod.Monthly]: 'Ежемесячно',
  [HistoryRegularStatementPeriod.Quaterly]: 'Ежеквартально',
};
