/** When the bank pays a deposit's interest. */
export enum PercentPaymentType {
  Month = 'MONTH',
  End = 'END',
  /** Each month's interest stays in the deposit and earns interest itself. */
  MonthCapitalization = 'MONTH_CAPITALIZATION',
}

export const percentPaymentTypeCaptionMap: Record<PercentPaymentType, string> = {
  [PercentPaymentType.Month]: 'ежемесячно',
  [PercentPaymentType.End]: 'в конце срока',
  [PercentPaymentType.MonthCapitalization]: 'ежемесячная капитализация',
};
