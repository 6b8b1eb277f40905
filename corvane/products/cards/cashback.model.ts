/** The cashback that the company's cards have earned. */
export interface Cashback {
  /** In rubles. */
  SummCashback?: number;
}

export interface CashbackDto {
  summCashback?: number | string;
}

/** The bank's texts about cashback. */
export interface CashbackInfo {
  /** The texts for a company with cashback and for one without. */
  cashbackTrue: string;
  cashbackFalse: string;
  /** The terms, one per line. */
  information: string[];
}

export type CashbackInfoDto = Omit<CashbackInfo, 'information'> & { information?: string | string[] };
