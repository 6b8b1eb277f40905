/*
 * Prepares the planned and made payments of a credit for display and filters them by period. The
 * constructor converts both lists, finds the next planned payment, works out the totals and the
 * diagram, and creates the period form with the contract term. `setFilteringPays` then derives the
 * filtered lists and counters from the full lists, which stay untouched, and signals through
 * `FilterCallback`. It has to run again for a changed period to take effect on them.
 */
import { Subject } from 'rxjs';

import { DateRangeFormViewModel } from 'corvane/core/forms/date-range/date-range-form.view-model';
import { DateRangeModel } from 'corvane/core/models/date-range.model';
import { groupBy } from 'corvane/core/utils/array.utils';
import { dayDiff, getBankToday } from 'corvane/core/utils/calendar.utils';
import { formatDateOnlyString } from 'corvane/core/utils/date-format.utils';
import { parseDate } from 'corvane/core/utils/date-parse.utils';
import { parseNumber } from 'corvane/core/utils/number.utils';
import { countUnits } from 'corvane/core/utils/count-units';
import { PaymentScheduleModel, SchedulePaymentDto } from 'corvane/products/credits/data/models/payment-schedule.model';
import { calculateSum } from './calculate-sum';
import { PaymentScheduleDocType, PaymentScheduleDocViewModel } from './payment-schedule-doc.view-model';

interface DateGroup {
  Key: string;
  Values: PaymentScheduleDocViewModel[];
}

const currencySentences: Partial<Record<string, string>> = {
  RUR: 'Все суммы указаны в рублях.',
  RUB: 'Все суммы указаны в рублях.',
  USD: 'Все суммы указаны в долларах США.',
  EUR: 'Все суммы указаны в евро.',
  UAH: 'Все суммы указаны в украинских гривнах.',
};

/** The planned payments of a credit and those that have been made, with a filter by period. */
export class CreditPaymentScheduleViewModel {
  CredContrBegDate?: Date;
  CredContrEndDate?: Date;
  Currency?: string;
  CurrencyInfoString = '';

  FactPays: PaymentScheduleDocViewModel[];
  PlanPays: PaymentScheduleDocViewModel[];
  /** The next planned payment. Undefined when all payments have been made. */
  NextPlanPays?: PaymentScheduleDocViewModel;

  readonly DateRange: DateRangeFormViewModel;
  FactPaysFiltering: PaymentScheduleDocViewModel[] = [];
  PlanPaysFiltering: PaymentScheduleDocViewModel[] = [];
  PlanAndFactPaysFiltering: PaymentScheduleDocViewModel[] = [];
  CounterPlanPays = 0;
  CounterFactPays = 0;
  CounterPlanPaysText = '';
  CounterFactPaysText = '';
  /**
   * A plain `Subject` doesn't replay, so the emission during construction reaches no subscriber.
   */
  readonly FilterCallback = new Subject<void>();
  ShowPayment = false;

  TotalPayPrincipal: number;
  TotalPayPercent: number;
  TotalRest: number;
  FactPaysTotalAmount: number;
  DiagramPrincipal = '0%';
  DiagramPercent = '0%';

  constructor(schedule: PaymentScheduleModel) {
    const { Currency, FactPays, FactPaysTotal, PlanPays } = schedule;
    this.CredContrBegDate = schedule.CredContrBegDate;
    this.CredContrEndDate = schedule.CredContrEndDate;
    this.Currency = Currency;
    this.getCurrencyInfoString(Currency);
    this.FactPays = PaymentScheduleDocViewModel.prepareData(FactPays, PaymentScheduleDocType.Fact);
    this.PlanPays = PaymentScheduleDocViewModel.prepareData(PlanPays, PaymentScheduleDocType.Plan);
    // Works on the raw DTO lists, because it compares the date strings as they were received.
    this.NextPlanPays = this.getNextPlanPays(FactPays, PlanPays);
    this.TotalPayPrincipal = schedule.TotalPayPrincipal || 0;
    this.TotalPayPercent = schedule.TotalPayPercent || 0;
    this.TotalRest = parseNumber(schedule.TotalRest);
    // The total given by the schedule has priority. The sum is the fallback and needs `FactPays`
    // to be converted already.
    this.FactPaysTotalAmount = FactPaysTotal ? parseNumber(FactPaysTotal.amount) : calculateSum(this.FactPays.map(({ Amount }) => Amount));
    this.setDiagram();
    this.DateRange = new DateRangeFormViewModel(this.CredContrBegDate, this.CredContrEndDate);
    // Comes last, since it reads both payment lists and `DateRange`.
    this.setFilteringPays();
  }

  /** The term of the contract. */
  get Term(): DateRangeModel {
    return new DateRangeModel({ from: this.CredContrBegDate, to: this.CredContrEndDate });
  }

  /** True when the next planned payment is within the chosen period. */
  get ShowNextPlanPays(): boolean {
    // Compared by time and not by identity, because `getNextPlanPays` creates its own view model
    // instead of returning an item of `PlanPays`.
    const next = this.NextPlanPays?.PayDate?.getTime();
    return next !== undefined && this.PlanPaysFiltering.some(({ PayDate }) => PayDate?.getTime() === next);
  }

  /** True when the chosen period isn't the whole term of the contract. */
  get ShowDropFilter(): boolean {
    const { From, To } = this.DateRange.toModel();
    return dayDiff(From, this.CredContrBegDate) !== 0 || dayDiff(To, this.CredContrEndDate) !== 0;
  }

  setFilteringPays(): void {
    const { From, To } = this.DateRange.toModel();
    // Both ends of the period are included. A payment without a date never passes, and with either
    // end missing both filtered lists are empty.
    const isInside = ({ PayDate }: PaymentScheduleDocViewModel) => !!PayDate && !!From && !!To && PayDate >= From && PayDate <= To;
    this.FactPaysFiltering = this.FactPays.filter(isInside);
    this.PlanPaysFiltering = this.PlanPays.filter(isInside);
    // The spread makes a new array, so sorting doesn't reorder the two lists. The sort is stable:
    // with equal dates, a made payment stays ahead of a planned one.
    this.PlanAndFactPaysFiltering = [...this.FactPaysFiltering, ...this.PlanPaysFiltering].sort(
      (one, other) => Number(one.PayDate) - Number(other.PayDate),
    );
    this.CounterFactPays = this.FactPaysFiltering.length;
    this.CounterPlanPays = this.PlanPaysFiltering.length;
    this.CounterFactPaysText = this.setCounterPlanPays(this.CounterFactPays);
    this.CounterPlanPaysText = this.setCounterPlanPays(this.CounterPlanPays);
    this.FilterCallback.next();
  }

  /**
   * Serves both counters, the made payments as well as the planned ones.
   */
  setCounterPlanPays(counter: number): string {
    return countUnits(counter, 'payment');
  }

  /** A planned payment counts as made if there is a payment on the same day. Past ones are skipped, as they may have been paid on another day. */
  getNextPlanPays(factPays?: SchedulePaymentDto[], planPays?: SchedulePaymentDto[]): PaymentScheduleDocViewModel | undefined {
    if (!factPays || !planPays) return undefined;
    // The dates are matched as strings, so both lists must write the same day in the same way.
    const paid = new Set(factPays.map(({ payDate }) => payDate));
    const left = planPays.filter(({ payDate }) => !paid.has(payDate));
    // A date that can't be parsed becomes time 0 and thus counts as past.
    const toTime = ({ payDate }: SchedulePaymentDto) => parseDate(payDate)?.getTime() ?? 0;
    const today = getBankToday().getTime();
    // Takes the earliest unmatched payment from today on. With plans for 10 January, 10 February
    // and 10 March, one payment made on 10 January and today being 20 February, the result is 10
    // March. On 20 March nothing is ahead, so the default `left[0]` gives 10 February. If every
    // plan is matched, the result is undefined.
    const [next = left[0]] = left.filter((payment) => toTime(payment) >= today).sort((one, other) => toTime(one) - toTime(other));
    return next && new PaymentScheduleDocViewModel(next, PaymentScheduleDocType.Plan);
  }

  /** Combines the payments of each day, the latest day first. */
  mergePaysByDate(pays: PaymentScheduleDocViewModel[]): PaymentScheduleDocViewModel[] {
    const days = groupBy(pays, ({ PayDate }) => formatDateOnlyString(PayDate));
    return this.sortPayGroupsByDate(days).map(({ Key, Values }) => {
      // The sums become strings with two decimals to fit the DTO, and the view model's constructor
      // parses them back to numbers.
      const sum = (amounts: (number | undefined)[]) => calculateSum(amounts).toFixed(2);
      const total: SchedulePaymentDto = {
        payDate: Key,
        amount: sum(Values.map(({ Amount }) => Amount)),
        principal: sum(Values.map(({ Principal }) => Principal)),
        percent: sum(Values.map(({ Percent }) => Percent)),
        commission: sum(Values.map(({ Commission }) => Commission)),
        rest: sum(Values.map(({ Rest }) => Rest)),
      };
      // The merged payment takes the type of the day's first payment, so planned and made ones
      // should not be mixed in `pays` if the type matters.
      return new PaymentScheduleDocViewModel(total, Values[0].Type);
    });
  }

  /**
   * Sorts the given array in place and returns it. The keys are compared as text, which matches
   * the order of dates only when they start with the year, followed by month and day.
   */
  sortPayGroupsByDate(dateGroups: DateGroup[]): DateGroup[] {
    return dateGroups.sort((one, other) => other.Key.localeCompare(one.Key));
  }

  /** Keeps the former text if the currency is unknown. */
  getCurrencyInfoString(currency?: string): void {
    this.CurrencyInfoString = currencySentences[currency ?? ''] ?? this.CurrencyInfoString;
  }

  setDiagram(): void {
    this.DiagramPercent = toShare(this.TotalPayPercent, this.TotalRest);
    this.DiagramPrincipal = toShare(this.FactPaysTotalAmount, this.TotalRest);
  }

  /**
   * Puts the whole contract term back into the form, after which `ShowDropFilter` has no
   * difference to report.
   */
  DropFilter(): void {
    this.DateRange.setFormValue('DateRange', this.Term);
  }

  TogglePayment(): void {
    this.ShowPayment = !this.ShowPayment;
  }
}

/**
 * The share of `paid` in the sum of both, as a CSS-style percentage: 250 paid and 750 left give
 * 25000 / 1000, so '25%'. The check avoids dividing by zero, and the result isn't rounded.
 */
function toShare(paid: number, rest: number): string {
  return paid + rest ? `${(paid * 100) / (rest + paid)}%` : '0%';
}
