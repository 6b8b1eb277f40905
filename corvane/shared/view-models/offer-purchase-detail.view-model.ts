import { DetailTypes } from './detail-types';

export interface DetailMoney {
  amount: number;
  currencyISO: string;
}

export type DetailBody = string | number | DetailMoney | OfferPurchaseDetailViewModel[] | null | undefined;

/** A captioned row of a detail or success view. What its body is depends on its kind. */
export class OfferPurchaseDetailViewModel {
  constructor(
    public Title: string,
    public Body: DetailBody,
    public Type: DetailTypes = DetailTypes.PlainText,
    public Order?: number,
    public CssClass = '',
  ) {}
}
