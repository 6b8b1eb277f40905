/*
 * Keeps one repayment, with its principal and interest, and converts its dates and amounts from
 * and to the dto. The interest is optional in both directions.
 */
import { formatDateOnlyString } from 'corvane/core/utils/date-format.utils';
import { parseDate } from 'corvane/core/utils/date-parse.utils';
import { parseNumber } from 'corvane/core/utils/number.utils';

export interface PaymentReturnDto {
  payDebtDate?: string;
  payDebtAmount?: number | string;
  payPercDate?: string;
  payPercAmount?: number | string;
  specConditions?: string;
}

/** A repayment in the schedule of a credit. */
export class PaymentReturnModel {
  PayDebtDate?: Date | null;
  PayDebtAmount?: number;
  PayPercDate?: Date | null;
  PayPercAmount?: number;
  SpecConditions?: string;

  constructor(data?: PaymentReturnDto) {
    if (data) this.fromDto(data);
  }

  fromDto(data: PaymentReturnDto): void {
    this.PayDebtDate = parseDate(data.payDebtDate);
    this.PayDebtAmount = parseNumber(data.payDebtAmount);
    this.PayPercDate = parseDate(data.payPercDate);
    // An interest of 0 counts as none and becomes undefined, whereas a principal of 0 is kept.
    this.PayPercAmount = parseNumber(data.payPercAmount) || undefined;
    this.SpecConditions = data.specConditions;
  }

  toDto(): PaymentReturnDto {
    // Interest date and amount are tested separately, so either can be sent alone. Without a
    // value, the key itself is absent.
    return {
      payDebtDate: formatDateOnlyString(this.PayDebtDate),
      payDebtAmount: this.PayDebtAmount,
      specConditions: this.SpecConditions,
      ...(this.PayPercDate && { payPercDate: formatDateOnlyString(this.PayPercDate) }),
      ...(this.PayPercAmount && { payPercAmount: this.PayPercAmount }),
    };
  }
}
