/*
 * Converts the server's repayment schedule of one credit into a model with dates, totals and two
 * lists of payments. The constructor does all the work in one pass and keeps the credit's id
 * beside the result. Contract dates are parsed and three of the totals become numbers, while the
 * other amounts stay as sent and may still be strings. The payments themselves are not converted
 * either, so their `payDate` remains text.
 */
import { assertArray } from 'corvane/core/utils/array.utils';
import { parseDate } from 'corvane/core/utils/date-parse.utils';

/** A planned payment of a credit, or one that has been made. */
export interface SchedulePaymentDto extends ScheduleTotalDto {
  payDate: string;
}

export interface ScheduleTotalDto {
  amount?: number | string | null;
  principal?: number | string | null;
  percent?: number | string | null;
  commission?: number | string | null;
  /** The remaining debt after the payment. */
  rest?: number | string | null;
}

export interface PaymentScheduleDto {
  credContrBegDate?: string;
  credContrEndDate?: string;
  credContrNum?: string;
  currency?: string;
  account?: string;
  amount?: number | string;
  percentInfo?: string;
  percentCommission?: string;
  totalPayAmount?: number | string;
  totalPayPrincipalPercent?: number | string;
  totalPayPrincipal?: number | string;
  totalPayPercent?: number | string;
  totalPayCommission?: number | string;
  totalRest?: number | string;
  factPaysTotal?: ScheduleTotalDto;
  planPaysTotal?: ScheduleTotalDto;
  factPays?: SchedulePaymentDto | SchedulePaymentDto[];
  planPays?: SchedulePaymentDto | SchedulePaymentDto[];
}

/** The planned payments of a credit and those that have been made. */
export class PaymentScheduleModel {
  CredContrBegDate?: Date;
  CredContrEndDate?: Date;
  CredContrNum?: string;
  Currency?: string;
  Account?: string;
  Amount?: number | string;
  PercentInfo?: string;
  PercentCommission?: string;
  TotalPayAmount?: number | string;
  TotalPayPrincipalPercent?: number;
  TotalPayPrincipal?: number;
  TotalPayPercent?: number;
  TotalPayCommission?: number | string;
  TotalRest?: number | string;
  FactPaysTotal?: ScheduleTotalDto;
  PlanPaysTotal?: ScheduleTotalDto;
  FactPays?: SchedulePaymentDto[];
  PlanPays?: SchedulePaymentDto[];

  /**
   * `CreditId` is a parameter property and is assigned before the body runs. It is therefore set
   * even when there is no schedule, and all the other fields then stay undefined.
   */
  constructor(
    dto: PaymentScheduleDto | null | undefined,
    public CreditId: string,
  ) {
    if (!dto) return;
    // A null from `parseDate` becomes undefined, because the field's type has no null.
    this.CredContrBegDate = parseDate(dto.credContrBegDate) ?? undefined;
    this.CredContrEndDate = parseDate(dto.credContrEndDate) ?? undefined;
    this.CredContrNum = dto.credContrNum;
    this.Currency = dto.currency;
    this.Account = dto.account;
    this.Amount = dto.amount;
    this.PercentInfo = dto.percentInfo;
    this.PercentCommission = dto.percentCommission;
    this.TotalPayAmount = dto.totalPayAmount;
    // These three totals are NaN, not undefined, when the server leaves them out, since
    // `parseFloat('undefined')` is NaN. Test them with `Number.isNaN` rather than `??`. A text
    // such as '12.50' gives 12.5.
    this.TotalPayPrincipalPercent = parseFloat(String(dto.totalPayPrincipalPercent));
    this.TotalPayPrincipal = parseFloat(String(dto.totalPayPrincipal));
    this.TotalPayPercent = parseFloat(String(dto.totalPayPercent));
    this.TotalPayCommission = dto.totalPayCommission;
    this.TotalRest = dto.totalRest;
    if (dto.factPaysTotal) this.FactPaysTotal = dto.factPaysTotal;
    if (dto.planPaysTotal) this.PlanPaysTotal = dto.planPaysTotal;
    // The server may send a lone payment without an array around it, so both fields go through
    // `assertArray` before they are stored as lists.
    this.FactPays = assertArray<SchedulePaymentDto>(dto.factPays);
    this.PlanPays = assertArray<SchedulePaymentDto>(dto.planPays);
  }
}
