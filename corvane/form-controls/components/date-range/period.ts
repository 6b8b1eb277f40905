/*
 * Builds periods, compares them by calendar day and turns them into display text. The comparison
 * ignores the time of day, so a preset still matches a period whose end has another hour. The name
 * is looked for from the most special case to the plainest, and the order of the checks decides
 * the result.
 */
import dayjs from 'dayjs';

import { DateRangePickerModuleOptions } from 'corvane/app/date-range-picker-module.options';
import { DateRangeViewModel } from 'corvane/core/forms/date-range/date-range.view-model';
import { DateRangeModel } from 'corvane/core/models/date-range.model';
import { getBankNow } from 'corvane/core/utils/calendar.utils';

type Bound = Date | null | undefined;

/** A period of whole days. Either end may still be missing. */
export function createPeriod(from: Bound, to: Bound): DateRangeModel {
  // A missing start has to skip `dayjs`, which would read undefined as the present moment. The end
  // is passed on with its time unchanged.
  return new DateRangeModel({ from: from && dayjs(from).startOf('day'), to });
}

export function copyPeriod(period?: DateRangeModel | null): DateRangeModel {
  return new DateRangeModel(period && { from: period.From, to: period.To, type: period.Type, periodType: period.PeriodType });
}

export function hasSameDays(first: DateRangeModel, second: DateRangeModel): boolean {
  return isSameDay(first.From, second.From) && isSameDay(first.To, second.To);
}

/** "Месяц", "Сегодня", "Только 10.05.2026" or "10.04.2026 — 10.05.2026". At some banks the usual periods have no names. */
export function getPeriodName(
  period: DateRangeModel,
  presets: DateRangeViewModel[],
  format: string,
  translate: (text: string) => string,
): string {
  const { From, To } = period;
  const { UseRealDatesOnShortView } = DateRangePickerModuleOptions.Instance.DateRangePickerOptions;
  // A period with an open end matches no preset. Among presets with equal days the first in the
  // list gives the name.
  const preset = UseRealDatesOnShortView ? undefined : presets.find(({ Value }) => From && To && hasSameDays(Value, period));
  if (preset) return translate(preset.Title);
  if (!From && !To) return '';
  if (From && To && isSameDay(From, To)) {
    return isSameDay(From, getBankNow()) ? translate('Сегодня') : `${translate('Только')} ${dayjs(From).format(format)}`;
  }
  // A missing end becomes dots: "10.04.2026 — ...".
  return [From, To].map((day) => (day ? dayjs(day).format(format) : '...')).join(' — ');
}

function isSameDay(first: Bound, second: Bound): boolean {
  // Two missing days count as the same, a missing and a present one as different.
  return first && second ? dayjs(first).isSame(second, 'day') : !first && !second;
}
