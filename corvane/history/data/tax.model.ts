/**
 * Copies the tax fields of a payment from the server's names to the model's. The values stay texts
 * as received, with no parsing or checks, even the date and the period. A second `fromDto`
 * replaces all fields, so those missing in the new data become undefined.
 */
export interface TaxDto {
  stat?: string;
  cbcCode?: string;
  oktmoCode?: string;
  payGrndParam?: string;
  payTypeParam?: string;
  docNumParam?: string;
  docDateParam?: string;
  taxPeriodParam?: string;
}

/** The tax fields of a payment to the budget. */
export class TaxModel {
  /** The payer's status. */
  Stat?: string;
  CbcCode?: string;
  OktmoCode?: string;
  PayGrndParam?: string;
  PayTypeParam?: string;
  DocNumParam?: string;
  DocDateParam?: string;
  TaxPeriodParam?: string;

  constructor(data?: TaxDto | null) {
    if (data) this.fromDto(data);
  }

  fromDto(data: TaxDto): void {
    this.Stat = data.stat;
    this.CbcCode = data.cbcCode;
    this.OktmoCode = data.oktmoCode;
    this.PayGrndParam = data.payGrndParam;
    this.PayTypeParam = data.payTypeParam;
    this.DocNumParam = data.docNumParam;
    this.DocDateParam = data.docDateParam;
    this.TaxPeriodParam = data.taxPeriodParam;
  }
}
