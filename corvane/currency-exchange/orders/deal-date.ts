import { isSet } from 'corvane/core/utils/flag.utils';

/** Asks for the day on which an order at the central bank's rate is carried out. Dates are written as "YYYY-MM-DD". */
export interface DealDateRequest {
  workDate: string;
  branch?: string;
  dealType: string;
  rateDate: string;
  debitCurrCode: string;
  creditCurrCode: string;
  calculatedDate: string;
}

export interface CurrencyDealDateDto {
  isError?: boolean | string;
  userMessage?: string;
  settlementDate?: string;
}

export class CurrencyDealDateModel {
  IsError: boolean;
  UserMessage: string;
  /** The day on which the money arrives. */
  SettlementDate?: string;

  constructor(dto?: CurrencyDealDateDto | null) {
    this.IsError = isSet(dto?.isError);
    this.UserMessage = dto?.userMessage ?? '';
    this.SettlementDate = dto?.settlementDate;
  }
}
