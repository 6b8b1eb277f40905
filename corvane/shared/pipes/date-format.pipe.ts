import { formatDate, registerLocaleData } from '@angular/common';
import ru from '@angular/common/locales/ru';
import { Pipe, PipeTransform } from '@angular/core';

import { parseDate } from 'corvane/core/utils/date-parse.utils';

registerLocaleData(ru);

/** Formats a date by a pattern such as "dd.MM.yyyy" or "dd MMMM yyyy". Empty without a date. */
@Pipe({ name: 'dateFormat' })
export class DateFormatPipe implements PipeTransform {
  transform(value: Date | string | null | undefined, pattern = 'dd.MM.yyyy'): string {
    const date = value instanceof Date ? value : parseDate(value);
    if (!date || Number.isNaN(date.getTime())) return '';
    return formatDate(date, pattern, document.documentElement.lang === 'en' ? 'en' : 'ru');
  }
}
