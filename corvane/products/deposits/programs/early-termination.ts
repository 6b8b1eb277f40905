/** The unit of the days in an early-termination schedule. */
export enum TermStepMethod {
  Days = 'DAYS',
  /** A percentage of the deposit's term. */
  Share = 'SHARE',
}

/** The unit of the rates in an early-termination schedule. */
export enum RateStepMethod {
  /** The annual rate in percent. */
  Annual = 'ANNUAL',
  /** A percentage of the deposit's own rate. */
  Share = 'SHARE',
}

/** The rate and the income when a deposit is closed between these days. */
export interface TerminationPeriod {
  firstDay: number;
  lastDay: number;
  /** The annual rate in percent. */
  rate: number;
  /** The interest up to the last day of the period. */
  income: number;
}

export interface TerminationSchedule {
  /** The first day of each period. A period ends before the next one begins. */
  termSteps: number[];
  rateSteps: number[];
  rateMethod?: RateStepMethod;
  termMethod?: TermStepMethod;
}

/** The rates and the income for closing a deposit early, by period. */
export function getTerminationPeriods(
  term: number,
  rate: number,
  amount: number,
  { rateMethod, rateSteps, termMethod, termSteps }: TerminationSchedule,
): TerminationPeriod[] {
  const days = termSteps.map((step) => (termMethod === TermStepMethod.Share ? Math.max(1, Math.round((term * step) / 100)) : step));
  return days.flatMap((firstDay, index) => {
    const lastDay = Math.min(days[index + 1] ?? term, term) - 1;
    const step = rateSteps[index];
    if (step === undefined || lastDay < firstDay) return [];
    const periodRate = rateMethod === RateStepMethod.Share ? Math.round(rate * step) / 100 : step;
    return { firstDay, lastDay, rate: periodRate, income: getInterest(amount, periodRate, lastDay) };
  });
}

/** The simple interest for this number of days, rounded down to kopecks. */
export function getInterest(amount: number, rate: number, days: number): number {
  return cutKopecks((amount * rate * days) / (365 * 100));
}

export function cutKopecks(amount: number): number {
  return Math.trunc(amount * 100) / 100;
}
