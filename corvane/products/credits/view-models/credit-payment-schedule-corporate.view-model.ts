/*
 * Arranges ready payments into years for display, and for an overdraft into months within each
 * year. Payments without a date are dropped first, since the grouping needs one. Which years start
 * expanded depends on the flags and the status that the payments already carry, so these must be
 * set beforehand.
 */
import { groupBy } from 'corvane/core/utils/array.utils';
import { CreditPaymentsStatus } from 'corvane/products/credits/enums/credit-payments-status.enum';
import { CreditProductTypesCorporate } from 'corvane/products/credits/enums/credit-product-types-corporate.enum';
import { CreditPaymentCorporateViewModel } from './credit-payment-corporate.view-model';
import { CreditPaymentMonthCorporateViewModel } from './credit-payment-month-corporate.view-model';

export interface CreditPaymentYear {
  Caption: string;
  /** The months for an overdraft, otherwise the single payments. */
  PaymentItems: (CreditPaymentCorporateViewModel | CreditPaymentMonthCorporateViewModel)[];
  IsVisible: boolean;
}

/** The payment schedule of a credit by year. The years with the next payment or an overdue one are expanded, or else the last year. */
export class CreditPaymentScheduleCorporateViewModel {
  readonly PaymentYears: CreditPaymentYear[];
  readonly PaymentTableHead: { Date: string; Amount: string };
  readonly IsOverdraft: boolean;

  constructor(payments: CreditPaymentCorporateViewModel[], creditType?: CreditProductTypesCorporate) {
    this.IsOverdraft = creditType === CreditProductTypesCorporate.Overdraft;
    this.PaymentTableHead = { Date: this.IsOverdraft ? 'Месяц' : 'Дата платежа', Amount: 'Сумма' };
    // The type guard also narrows `Date`, which lets the grouping call `getFullYear` without a
    // check.
    const dated = payments.filter(hasDate);
    this.PaymentYears = groupBy(dated, ({ Date: date }) => date.getFullYear()).map(({ Key, Values }) => ({
      Caption: String(Key),
      PaymentItems: this.IsOverdraft ? toMonths(Values) : Values,
      IsVisible: Values.some(({ IsNextPayment, status }) => IsNextPayment || isOverdue(status?.status)),
    }));
    // `slice(-1)` yields nothing for an empty schedule, so there is no last year to guard against.
    // "Last" means the last group in the list.
    if (!this.PaymentYears.some(({ IsVisible }) => IsVisible)) for (const last of this.PaymentYears.slice(-1)) last.IsVisible = true;
  }
}

const isOverdue = (status?: CreditPaymentsStatus) =>
  status === CreditPaymentsStatus.overdue || status === CreditPaymentsStatus.overduePartly;

type DatedPayment = CreditPaymentCorporateViewModel & { Date: Date };

function hasDate(payment: CreditPaymentCorporateViewModel): payment is DatedPayment {
  return payment.Date !== undefined;
}

/**
 * Groups by month number alone, so the payments must belong to one year; January of two years
 * would merge into one item. The first payment of a group supplies its date.
 */
function toMonths(payments: DatedPayment[]): CreditPaymentMonthCorporateViewModel[] {
  return groupBy(payments, ({ Date: date }) => date.getMonth()).map(
    ({ Values }) => new CreditPaymentMonthCorporateViewModel(Values[0].Date, Values),
  );
}
