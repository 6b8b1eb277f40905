import { DateRangeModel } from 'corvane/core/models/date-range.model';
import { formatDateWithoutSpaces } from 'corvane/core/utils/date-format.utils';
import type { DocumentIdentity } from 'corvane/document/core/document-identity';
import { getLastDay } from './history-list-request.model';

export interface HistoryListMultiRequestDto {
  /** "YYYYMMDD" */
  dateFrom: string;
  dateTo: string;
  docTypes: { docType?: string; docModule?: string }[];
}

interface MultiRequestParams {
  /** The largest number of documents, of all types together, that the server should send. */
  number_of_entries?: number;
}

/** A request for the latest documents of several types. */
export class HistoryListMultiRequestModel {
  constructor(
    readonly DocIdentities: DocumentIdentity[],
    readonly DateRange: DateRangeModel,
    readonly Params: MultiRequestParams | null = { number_of_entries: 1000 },
  ) {}

  toDto(): HistoryListMultiRequestDto {
    return {
      dateFrom: formatDateWithoutSpaces(this.DateRange.From),
      dateTo: getLastDay(this.DateRange),
      docTypes: this.DocIdentities.map(({ DocModule, DocType }) => ({ docType: DocType, docModule: DocModule })),
    };
  }

  getParams(): MultiRequestParams | undefined {
    return this.Params ?? undefined;
  }
}
