/** What the bank takes for a payment, item by item, in rubles. */
export interface CommissionDescription {
  totalAmount: number;
  commissions: { sum: number; title: string }[];
  /** The moment for which it holds, by Moscow time. */
  calculationTime?: string;
}
