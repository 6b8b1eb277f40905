/** What the company's cards have earned. */
export interface Cashback {
  /** In rubles. */
  SummCashback?: number;
}

export interface CashbackDto {
  summCashback?: number | string;
}

/** What the bank says about the cashback. */
export interface CashbackInfo {
  /** Shown when there is some, and when there is none. */
  cashbackTrue: string;
  cashbackFalse: string;
  /** The terms, line by line. */
  information: string[];
}
