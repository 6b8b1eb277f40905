import { DateRangeModel } from 'corvane/core/models/date-range.model';
import { formatDateWithoutSpaces } from 'corvane/core/utils/date-format.utils';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';

export type InvoiceType = DocumentTypes.invoice | DocumentTypes.act;

/** The filter of the archive. */
export class ArchiveDocumentsFilterModel {
  constructor(
    /** Without a type the archive shows both invoices and acts. */
    public DocumentType?: InvoiceType | null,
    public DateRange?: DateRangeModel | null,
  ) {}

  getDataToRequest(documentType: InvoiceType) {
    const { DateRange: period } = this;
    const days = period && { dateFrom: formatDateWithoutSpaces(period.From), dateTo: formatDateWithoutSpaces(period.To) };
    return { documentType, ...days };
  }
}
