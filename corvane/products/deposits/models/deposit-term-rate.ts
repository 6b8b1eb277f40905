export interface DepositTermRateDto {
  /** As the screens show it. */
  dateEnd: string;
  dayStart: number;
  dayEnd: number;
  rate: number;
  amount: number;
}

/** What a deposit earns when it is closed early in some period. */
export interface DepositTermRate {
  /** The last day of the period. */
  DateTerm: string;
  RangeDays: string;
  /** Annual, in percent. */
  Rate: number;
  /** The income at the end of the period. */
  Amount: number;
}

export function toTermRate({ amount, dateEnd, dayEnd, dayStart, rate }: DepositTermRateDto): DepositTermRate {
  return { DateTerm: dateEnd, RangeDays: `${dayStart}-${dayEnd}`, Rate: rate, Amount: amount };
}
