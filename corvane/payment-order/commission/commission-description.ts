/** The items of a payment's commission, in rubles. */
export interface CommissionDescription {
  totalAmount: number;
  commissions: { sum: number; title: string }[];
  /** The time of the calculation, in Moscow time. */
  calculationTime?: string;
}
