/*
 * Picks the calendar's texts by the first two letters of a locale. Both sets are built once, when
 * the module loads, and calls for one language share the same object, so a caller has to copy it
 * before changing options, as `DatePicker` does. That picker starts from the Russian set and lays
 * the requested one over it, so `undefined` leaves the Russian texts in place.
 */
import { Injectable } from '@angular/core';

import { MonthNamesInfinite, MonthNamesTest, ShorDayName } from 'corvane/core/utils/date-names';
import { DatePickerLocale } from './date-picker.options';

/** The calendar's texts in the languages of the app. */
@Injectable()
export class LocaleService {
  /** `undefined` for a language without texts. */
  getLocaleOptions(locale: string): DatePickerLocale | undefined {
    // "en-US" and "EN" both become "en"; the region has no effect.
    const language = locale.slice(0, 2).toLowerCase();
    return language === 'ru' ? russian : language === 'en' ? english : undefined;
  }
}

const russian: DatePickerLocale = {
  dateFormat: 'DD.MM.YYYY',
  firstDayOfWeek: 'mo',
  dayLabels: getDayLabels(ShorDayName),
  ...getMonthLabels(MonthNamesInfinite),
  formatHint: 'дд.мм.гггг',
  todayTxt: 'Сегодня',
  ariaLabelCalendar: 'Выбор даты',
  ariaLabelOpenCalendar: 'Открыть календарь',
  ariaLabelDecreaseDate: 'Предыдущий день',
  ariaLabelIncreaseDate: 'Следующий день',
  ariaLabelClearDate: 'Очистить дату',
  ariaLabelPrevMonth: 'Предыдущий месяц',
  ariaLabelNextMonth: 'Следующий месяц',
  ariaLabelPrevYears: 'Предыдущие годы',
  ariaLabelNextYears: 'Следующие годы',
};

const english: DatePickerLocale = {
  dateFormat: 'DD.MM.YYYY',
  firstDayOfWeek: 'mo',
  dayLabels: getDayLabels(['Mo', 'Tu', 'We', 'Th', 'Fr', 'Sa', 'Su']),
  ...getMonthLabels(MonthNamesTest.map(({ en }) => en)),
  formatHint: 'dd.mm.yyyy',
  todayTxt: 'Today',
  ariaLabelCalendar: 'Choose a date',
  ariaLabelOpenCalendar: 'Open the calendar',
  ariaLabelDecreaseDate: 'Previous day',
  ariaLabelIncreaseDate: 'Next day',
  ariaLabelClearDate: 'Clear the date',
  ariaLabelPrevMonth: 'Previous month',
  ariaLabelNextMonth: 'Next month',
  ariaLabelPrevYears: 'Previous years',
  ariaLabelNextYears: 'Next years',
};

/** Takes the names from Monday on. */
function getDayLabels(names: string[]): Record<string, string> {
  // Pairs codes and names by position, so a list that began with Sunday would shift all the
  // labels.
  return Object.fromEntries(['mo', 'tu', 'we', 'th', 'fr', 'sa', 'su'].map((code, index) => [code, names[index]]));
}

function getMonthLabels(names: string[]): Pick<DatePickerLocale, 'monthLabels' | 'monthLabelsFull'> {
  // Keys start at 1, like the months of `PickerDate`: index 4 becomes month 5.
  const toLabels = (labels: string[]) => Object.fromEntries(labels.map((label, index) => [index + 1, label]));
  // "January" is cut to "Jan" for `MMM`, both when writing and when reading a date.
  return { monthLabels: toLabels(names.map((name) => name.slice(0, 3))), monthLabelsFull: toLabels(names) };
}
