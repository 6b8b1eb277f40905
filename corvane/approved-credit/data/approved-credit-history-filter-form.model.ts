import { DateRangeModel } from 'corvane/core/models/date-range.model';
import { formatDateWithoutSpaces } from 'corvane/core/utils/date-format.utils';
import { parseDate } from 'corvane/core/utils/date-parse.utils';

/** Which claims on approved credits are wanted. */
export class ApprovedCreditHistoryFilterFormModel {
  DocStatus?: string | null;
  DateRange?: DateRangeModel;

  fromDto({ dateFrom, dateTo, status }: { status?: string; dateFrom?: string; dateTo?: string }): void {
    this.DocStatus = status;
    this.DateRange = new DateRangeModel({ from: parseDate(dateFrom), to: parseDate(dateTo) });
  }

  /** The server knows the period alone. */
  toDto(): { dateFrom?: string; dateTo?: string } {
    if (!this.DateRange) return {};
    const { From, To } = this.DateRange;
    return { dateFrom: formatDateWithoutSpaces(From), dateTo: formatDateWithoutSpaces(To) };
  }
}
