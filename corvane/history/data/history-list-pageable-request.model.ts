import { DateRangeModel } from 'corvane/core/models/date-range.model';
import { formatDateWithoutSpaces } from 'corvane/core/utils/date-format.utils';
import type { DocumentIdentity } from 'corvane/document/core/document-identity';
import { getLimit } from './history-list-request.model';

/** A page of a list; the first one has the number 0. */
export interface PageDto {
  number: number;
  size: number;
}

/** The page in the server's answer, with the number of documents on all pages. */
export interface PageResultDto extends PageDto {
  total: number;
}

export interface SortingDto {
  field: string;
  order: 'ASC' | 'DESC';
}

/**
 * The filter of a paged list. Dates are sent as their day in UTC, so pass texts like "2024-03-01" or dates made from them: midnight
 * in Moscow is still the day before in UTC.
 */
export interface PageableFilter {
  dateFrom?: Date | string | null;
  dateTo?: Date | string | null;
  /** The server's filter expression. */
  additional?: string;
  code?: string;
}

export interface PageableRequestDto {
  docModule?: string;
  docType?: string;
  code?: string;
  filter: { dateFrom: string; dateTo: string; additional?: string };
  page: PageDto;
  sorting: SortingDto[];
  limit?: number;
}

/** A request for one page of the documents of one type. */
export class HistoryListPageableRequestModel {
  constructor(
    readonly DocIdentity: DocumentIdentity,
    readonly DateRange: DateRangeModel,
    readonly Filter?: PageableFilter,
    readonly Pages: PageDto = { number: 0, size: 20 },
    private readonly _sort: SortingDto[] = [
      { field: 'dateForFilter', order: 'DESC' },
      { field: 'id', order: 'DESC' },
    ],
    readonly Code?: string,
  ) {}

  toDto(): PageableRequestDto {
    return {
      docModule: this.DocIdentity.DocModule,
      docType: this.DocIdentity.DocType,
      ...(this.Code && { code: this.Code }),
      filter: this.Filter ? toWireFilter(this.Filter) : toWirePeriod(this.DateRange),
      page: { number: this.Pages.number, size: this.Pages.size },
      sorting: this._sort,
      ...getLimit(),
    };
  }
}

function toWirePeriod({ From, To }: DateRangeModel) {
  return { dateFrom: formatDateWithoutSpaces(From), dateTo: formatDateWithoutSpaces(To) };
}

function toWireFilter({ dateFrom, dateTo, additional }: PageableFilter) {
  return { dateFrom: toUtcDay(dateFrom), dateTo: toUtcDay(dateTo), additional };
}

function toUtcDay(date?: Date | string | null): string {
  return formatDateWithoutSpaces(date ? new Date(date) : null, true);
}
