export interface DepositCurrencyDto {
  code: string;
  isoCode: string;
  caption: string;
}

/** A currency in which the company can open deposits. */
export class DepositCurrency {
  readonly Code: string;
  readonly IsoCode: string;
  readonly Caption: string;

  constructor({ caption, code, isoCode }: DepositCurrencyDto) {
    this.Code = code;
    this.IsoCode = isoCode;
    this.Caption = caption;
  }
}
