/**
 * Converts an amount of time by multiplying it with a factor from the table of the target unit.
 * `convertTimeUnit` picks one of three converters by target; the other known targets throw, even
 * when source and target are the same. An unknown source or target gives `undefined` instead.
 * Results in months and years are whole numbers, while days can keep a fraction.
 */
export enum TimeUnits {
  day = 'day',
  halfMonth = 'halfMonth',
  month = 'month',
  quarter = 'quarter',
  tenDay = 'tenDay',
  week = 'week',
  year = 'year',
}

type Factors = Record<TimeUnits, number>;

const inDays: Factors = { day: 1, halfMonth: 15, month: 30.58333, quarter: 91, tenDay: 10, week: 7, year: 365 };
const inMonths: Factors = { day: 1 / 30, halfMonth: 1 / 2, month: 1, quarter: 3, tenDay: 0.333, week: 0.229, year: 12 };
const inYears: Factors = { day: 1 / 365, halfMonth: 1 / 24, month: 1 / 12, quarter: 1 / 4, tenDay: 10 / 365, week: 7 / 365, year: 1 };

/** Converts to days, months or years; `undefined` for an unknown unit. */
export function convertTimeUnit(value: number, from: TimeUnits, to: TimeUnits): number | undefined {
  switch (to) {
    case TimeUnits.day:
      return convertToDay(value, from);
    case TimeUnits.month:
      return convertToMonth(value, from);
    case TimeUnits.year:
      return convertToYear(value, from);
    case TimeUnits.halfMonth:
    case TimeUnits.quarter:
    case TimeUnits.tenDay:
    case TimeUnits.week:
      throw new Error('TimeUnits not implemented.');
    default:
      return undefined;
  }
}

/**
 * Rounds only when converting from months, whose factor isn't whole: 2 months are 61.16666 days
 * and give 61, but 1.5 weeks stay 10.5.
 */
export function convertToDay(value: number, from: TimeUnits): number | undefined {
  const days = convert(value, inDays[from]);
  return from === TimeUnits.month && days !== undefined ? Math.round(days) : days;
}

export function convertToMonth(value: number, from: TimeUnits): number | undefined {
  return roundWhole(convert(value, inMonths[from]));
}

export function convertToYear(value: number, from: TimeUnits): number | undefined {
  return roundWhole(convert(value, inYears[from]));
}

/**
 * A unit from outside the enum finds no factor; returning `undefined` here keeps NaN out of the
 * results.
 */
function convert(value: number, factor: number | undefined): number | undefined {
  return factor === undefined ? undefined : value * factor;
}

/**
 * Halves go up, towards positive infinity: 1.5 becomes 2, but -2.5 becomes -2.
 */
function roundWhole(value: number | undefined): number | undefined {
  return value === undefined ? undefined : Math.round(value);
}
