/*
 * Converts a raw schedule payment into typed fields, one view model per payment. `prepareData`
 * does this for a list and gives all its items the same type.
 */
import { assertArray } from 'corvane/core/utils/array.utils';
import { formatDateString } from 'corvane/core/utils/date-format.utils';
import { parseDate } from 'corvane/core/utils/date-parse.utils';
import { parseNumber } from 'corvane/core/utils/number.utils';
import { SchedulePaymentDto } from 'corvane/products/credits/data/models/payment-schedule.model';

/**
 * The constant and the type share a name, so it works like an enum while plain strings such as
 * 'plan' also fit the type.
 */
export const PaymentScheduleDocType = { Plan: 'plan', Fact: 'fact', Next: 'next' } as const;
export type PaymentScheduleDocType = (typeof PaymentScheduleDocType)[keyof typeof PaymentScheduleDocType];

/** The file formats of a payment schedule. */
export const PaymentScheduleFileType = { Docx: 'docx', Pdf: 'pdf', Xlsx: 'xlsx' } as const;
export type PaymentScheduleFileType = (typeof PaymentScheduleFileType)[keyof typeof PaymentScheduleFileType];

/** A planned payment of a credit, or one that has been made. */
export class PaymentScheduleDocViewModel {
  Type?: PaymentScheduleDocType;
  PayDateTitle?: string;
  PayDate?: Date;
  Amount?: number;
  Principal?: number;
  Percent?: number;
  Commission?: number;
  /** The remaining debt after the payment. */
  Rest?: number;
  ShowPaymentDetails = false;

  constructor(data?: SchedulePaymentDto | null, type?: PaymentScheduleDocType) {
    // Without data all fields stay undefined, amounts included, and only `ShowPaymentDetails` has
    // a value.
    if (!data) return;
    this.Type = type;
    this.PayDateTitle = formatDateString(data.payDate, false, true).toLowerCase();
    // An unreadable date becomes undefined, which keeps the payment out of lists filtered by
    // period.
    this.PayDate = parseDate(data.payDate) ?? undefined;
    this.Amount = parseNumber(data.amount);
    this.Principal = parseNumber(data.principal);
    this.Percent = parseNumber(data.percent);
    this.Commission = parseNumber(data.commission);
    this.Rest = parseNumber(data.rest);
  }

  /**
   * Accepts a single payment, a list or nothing; `assertArray` supplies the array for `map`.
   */
  static prepareData(data: SchedulePaymentDto | SchedulePaymentDto[] | null | undefined, type: PaymentScheduleDocType) {
    return assertArray<SchedulePaymentDto>(data).map((payment) => new PaymentScheduleDocViewModel(payment, type));
  }

  TogglePaymentDetails(): void {
    this.ShowPaymentDetails = !this.ShowPaymentDetails;
  }
}
