export enum CardTransactionParamType {
  Text,
  Money,
}

export interface CardTransactionMoney {
  amount?: number | string;
  currency?: string;
  hideFractions: boolean;
  /** Kopecks are shown all the same when there are some. */
  showNonZeroFractions?: boolean;
}

/** A caption and its value among the details of an operation. */
export class CardTransactionParam {
  constructor(
    public name: string,
    public body?: string | CardTransactionMoney,
    public rowType = CardTransactionParamType.Text,
  ) {}
}
