import { DateRangeModel } from 'corvane/core/models/date-range.model';
import { formatDateWithoutSpaces } from 'corvane/core/utils/date-format.utils';
import { parseDate } from 'corvane/core/utils/date-parse.utils';

/** The filter of the claims for approved credits. */
export class ApprovedCreditHistoryFilterFormModel {
  DocStatus?: string | null;
  DateRange?: DateRangeModel;

  fromDto({ dateFrom, dateTo, status }: { status?: string; dateFrom?: string; dateTo?: string }): void {
    this.DocStatus = status;
    this.DateRange = new DateRangeModel({ from: parseDate(dateFrom), to: parseDate(dateTo) });
  }

  /** Without the status: the server can only filter by the period. */
  toDto(): { dateFrom?: string; dateTo?: string } {
    if (!this.DateRange) return {};
    const { From, To } = this.DateRange;
    return { dateFrom: formatDateWithoutSpaces(From), dateTo: formatDateWithoutSpaces(To) };
  }
}
