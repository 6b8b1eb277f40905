/*
 * Turns one document identity and one date range into the forms that requests need: a joined
 * token, a DTO with compact days, or a filter expression. The filter is built once in the
 * constructor, while the days for the token and the DTO are formatted again on each call.
 */
import { DateRangeModel } from 'corvane/core/models/date-range.model';
import { formatDateOnlyString, formatDateWithoutSpaces } from 'corvane/core/utils/date-format.utils';
import { DocumentIdentity } from 'corvane/document/core/document-identity';

/** A request for the letters of one direction in one period. */
export class MailMessagesRequestModel {
  readonly Filter: string;

  constructor(
    readonly DocIdentity: DocumentIdentity,
    readonly DateRange: DateRangeModel,
  ) {
    const [from, to] = [DateRange.From, DateRange.To].map((date) => formatDateOnlyString(date, false));
    // Both bounds are inclusive, so a letter stamped 18:30:00 on the last day still matches.
    this.Filter = `createstamp >= ${from} 00:00:00 and createstamp <= ${to} 23:59:59`;
  }

  private get _days(): [from: string, to: string] {
    return [formatDateWithoutSpaces(this.DateRange.From), formatDateWithoutSpaces(this.DateRange.To)];
  }

  getToken(): string {
    const { DocModule, DocType } = this.DocIdentity;
    return [DocModule, DocType, ...this._days].join('_');
  }

  getRequestDto() {
    const { DocModule: doc_module, DocType: doc_type } = this.DocIdentity;
    const [date_from, date_to] = this._days;
    return { doc_module, doc_type, date_from, date_to };
  }

  getRequestData() {
    const { DocModule: docModule, DocType: docType } = this.DocIdentity;
    return { docModule, docType, filter: this.Filter };
  }
}
