/** When the bank pays a deposit's interest. */
export enum PercentPaymentType {
  Month = 'MONTH',
  End = 'END',
  /** The interest is added to the deposit each month and earns interest too. */
  MonthCapitalization = 'MONTH_CAPITALIZATION',
}

export const percentPaymentTypeCaptionMap: Record<PercentPaymentType, string> = {
  [PercentPaymentType.Month]: 'ежемесячно',
  [PercentPaymentType.End]: 'в конце срока',
  [PercentPaymentType.MonthCapitalization]: 'ежемесячная капитализация',
};
