import dayjs, { Dayjs } from 'dayjs';

/** The payments due on one day, in hundredths. */
export interface Installment {
  date: string;
  principal: number;
  interest: number;
  commission: number;
  /** The paid amount of each part. */
  paid: Pick<Installment, 'principal' | 'interest' | 'commission'>;
  /** The day of the last payment. */
  paidOn?: string;
}

export interface Terms {
  openDate: string;
  endDate: string;
  /** One of the days of payment. The others are on the same day of their months. */
  payDay: string;
  /** In hundredths. */
  original: number;
  debt: number;
  overdue: number;
  /** Percent per year. */
  rate: number;
}

const parts = ['principal', 'interest', 'commission'] as const;
export type InstallmentPart = (typeof parts)[number];

export const isPast = ({ date }: Installment, today: string) => date < today;

export function getUnpaid(installment: Installment, part?: InstallmentPart): number {
  const wanted: readonly InstallmentPart[] = part ? [part] : parts;
  return wanted.reduce((sum, one) => sum + installment[one] - installment.paid[one], 0);
}

export function pay(installment: Installment, day: string): void {
  const { commission, interest, principal } = installment;
  installment.paid = { commission, interest, principal };
  installment.paidOn = day;
}

/**
 * A new credit has equal monthly payments. If some have been made already, the debt is divided into equal parts, to which the interest on the
 * rest is added. An overdue amount belongs to the last payment day that has passed.
 */
export function writeInstallments({ debt, endDate, openDate, original, overdue, payDay, rate }: Terms, today: string): Installment[] {
  const dates = listDates(dayjs(openDate), dayjs(endDate), dayjs(payDay));
  const past = dates.filter((date) => date < today);
  const principals = past.length
    ? [...split(original - debt + overdue, past.length), ...split(debt - overdue, dates.length - past.length)]
    : splitAnnuity(debt, dates.length, rate / 1200);
  const installments = dates.map((date, index): Installment => {
    const principal = principals[index];
    return { date, principal, interest: 0, commission: 0, paid: { principal: 0, interest: 0, commission: 0 } };
  });
  setInterest(installments, original, rate);
  for (const installment of installments.slice(0, past.length)) pay(installment, installment.date);
  const last = installments[past.length - 1];
  if (overdue && last) {
    last.paid = { principal: last.principal - overdue, interest: 0, commission: 0 };
    delete last.paidOn;
  }
  return installments;
}

/** The payments of an overdraft: in each month the money is paid back around the middle, and the interest and the fee at the end. */
export function writeOverdraftInstallments({ debt, endDate, openDate, payDay, rate }: Terms, today: string): Installment[] {
  const none = { principal: 0, interest: 0, commission: 0 };
  const months = listDates(dayjs(openDate), dayjs(endDate), dayjs(payDay));
  const next = months.findIndex((date) => date >= today);
  return months.slice(0, next + 1).flatMap((date, index): Installment[] => {
    // The amount that was borrowed differs from month to month.
    const used = index === next ? debt : debt + ((index * 7) % 5) * 10_000_00;
    const middle = dayjs(date)
      .date(Math.max(1, dayjs(date).date() - 7))
      .format('YYYY-MM-DD');
    const interest = Math.round((used * rate) / 1200);
    const installments = [
      { date: middle, ...none, principal: used, paid: none },
      { date, ...none, interest, commission: 500_00, paid: none },
    ];
    // In the current month everything is due at the end.
    if (index === next) installments.splice(0, 2, { date, ...none, principal: used, interest, commission: 500_00, paid: none });
    else for (const installment of installments) pay(installment, installment.date);
    return installments;
  });
}

/** Calculates the interest anew for the payments that are still due. */
export function setInterest(installments: Installment[], debt: number, rate: number, from = ''): void {
  let left = debt;
  for (const installment of installments) {
    if (installment.date >= from && !installment.paidOn) installment.interest = Math.round((left * rate) / 1200);
    left -= installment.principal;
  }
}

function split(cents: number, count: number): number[] {
  const share = count && Math.floor(cents / count);
  return Array.from({ length: count }, (_, index) => (index < count - 1 ? share : cents - share * (count - 1)));
}

/** The parts of a new credit whose payments, with the interest, are all equal. */
function splitAnnuity(cents: number, count: number, rate: number): number[] {
  const payment = Math.round(rate ? (cents * rate) / (1 - (1 + rate) ** -count) : cents / count);
  let left = cents;
  return Array.from({ length: count }, (_, index) => {
    const part = index < count - 1 ? payment - Math.round(left * rate) : left;
    left -= part;
    return part;
  });
}

function listDates(open: Dayjs, end: Dayjs, payDay: Dayjs): string[] {
  const first = -payDay.diff(open, 'month') - 1;
  const last = end.diff(payDay, 'month') + 1;
  const dates = Array.from({ length: last - first + 1 }, (_, index) => payDay.add(first + index, 'month'))
    .filter((date) => date.isAfter(open, 'day') && !date.isAfter(end, 'day'))
    .map((date) => date.format('YYYY-MM-DD'));
  // A credit of less than a month is paid back at its end.
  return dates.length ? dates : [end.format('YYYY-MM-DD')];
}
