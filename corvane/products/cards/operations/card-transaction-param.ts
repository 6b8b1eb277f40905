export enum CardTransactionParamType {
  Text,
  Money,
}

export interface CardTransactionMoney {
  amount?: number | string;
  currency?: string;
  hideFractions: boolean;
  /** Shows kopecks in spite of `hideFractions` when they aren't 0. */
  showNonZeroFractions?: boolean;
}

/** A row with a caption and a value in the details of an operation. */
export class CardTransactionParam {
  constructor(
    public name: string,
    public body?: string | CardTransactionMoney,
    public rowType = CardTransactionParamType.Text,
  ) {}
}
