/** How the days of an early-termination schedule are written. */
export enum TermStepMethod {
  Days = 'DAYS',
  /** In percent of the deposit's term. */
  Share = 'SHARE',
}

/** How its rates are written. */
export enum RateStepMethod {
  /** Annual, in percent. */
  Annual = 'ANNUAL',
  /** In percent of the deposit's own rate. */
  Share = 'SHARE',
}

/** A deposit closed on one of these days earns this. */
export interface TerminationPeriod {
  firstDay: number;
  lastDay: number;
  /** Annual, in percent. */
  rate: number;
  /** The interest for closing on the last of the days. */
  income: number;
}

export interface TerminationSchedule {
  /** The day of the term with which each period begins; the next one ends it. */
  termSteps: number[];
  rateSteps: number[];
  rateMethod?: RateStepMethod;
  termMethod?: TermStepMethod;
}

/** What a deposit earns when it is closed before its end, period by period. */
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

/** Simple interest for so many days; parts of a kopeck are cut. */
export function getInterest(amount: number, rate: number, days: number): number {
  return cutKopecks((amount * rate * days) / (365 * 100));
}

export function cutKopecks(amount: number): number {
  return Math.trunc(amount * 100) / 100;
}
