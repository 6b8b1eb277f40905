import dayjs from 'dayjs';

import { DateRangeModel } from 'corvane/core/models/date-range.model';
import { getBankToday } from 'corvane/core/utils/calendar.utils';
import { formatDateWithoutSpaces } from 'corvane/core/utils/date-format.utils';
import type { DocumentIdentity } from 'corvane/document/core/document-identity';
import { HistoryModuleOptions } from 'corvane/history/options/history-module.options';

/** The parameters of a list of documents of one type. */
export interface DocumentListParams {
  doc_module?: string;
  doc_type?: string;
  /** "YYYYMMDD" */
  date_from?: string;
  date_to?: string;
  limit?: number;
  only_fields?: string[];
}

/** A request for the documents of one type in a period. */
export class HistoryListRequestModel {
  constructor(
    readonly DocIdentity: DocumentIdentity,
    readonly DateRange: DateRangeModel,
    readonly OnlyFields?: string[],
  ) {}

  toDto(): DocumentListParams {
    return {
      doc_module: this.DocIdentity.DocModule,
      doc_type: this.DocIdentity.DocType,
      date_from: formatDateWithoutSpaces(this.DateRange.From),
      date_to: getLastDay(this.DateRange),
      ...getLimit(),
      ...(this.OnlyFields && { only_fields: this.OnlyFields }),
    };
  }
}

/**
 * Adds a month to a period that ends today, so that documents with a later date are found, too: taxes may be dated some days ahead,
 * and west of Moscow the bank's day begins earlier than the phone's.
 */
export function getLastDay({ To }: DateRangeModel): string {
  const isUntilToday = [new Date(), getBankToday()].some((today) => dayjs(To).isSame(today, 'day'));
  return formatDateWithoutSpaces(To && isUntilToday ? dayjs(To).add(1, 'month').toDate() : To);
}

export function getLimit(): { limit?: number } {
  const { LimitDocumentsInRequest: limit } = HistoryModuleOptions.Instance.Basic;
  return limit ? { limit } : {};
}
