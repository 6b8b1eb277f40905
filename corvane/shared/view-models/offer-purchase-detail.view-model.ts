import { DetailTypes } from './detail-types';

export interface DetailMoney {
  amount: number;
  currencyISO: string;
}

export type DetailBody = string | number | DetailMoney | OfferPurchaseDetailViewModel[] | null | undefined;

/** A row of details with a caption. The type of its value depends on its kind. */
export class OfferPurchaseDetailViewModel {
  constructor(
    public Title: string,
    public Body: DetailBody,
    public Type: DetailTypes = DetailTypes.PlainText,
    public Order?: number,
    public CssClass = '',
  ) {}
}
