import type { DateRangeModel } from 'corvane/core/models/date-range.model';
import type { DocumentId, DocumentIdentity } from 'corvane/document/core/document-identity';
import type { HistoryTab } from './history-tabs';

/** The settings of one list of the history. */
export interface HistoryListSettings {
  dateRange?: DateRangeModel;
  docParams?: DocumentIdentity[];
  /** The largest number of items in the list. */
  numberEntries?: number;
  hasCheckBox?: boolean;
  withoutGroups?: boolean;
  captionForEmptyList?: string;
  documentDisable?: boolean;
  statementDisable?: boolean;
  showFilter?: boolean;
  filterTabsOnly?: boolean;
  hideSearchBar?: boolean;
  showStatusFilter?: boolean;
  loadingAfterFilterChanged?: boolean;
  hasAliasDate?: boolean;
  isHistoryV2?: boolean;
  isCurrencyExchange?: boolean;
  isSalaryProjectRegisters?: boolean;
  statusType?: HistoryTab;

  /** The server filters, counts and divides the list into pages. */
  withPageable?: boolean;
  /** The filter is kept for the browser's session, also when the user leaves the page. */
  saveState?: boolean;
  /** A search by name also covers the purposes of payments. */
  mergeSearchWithDescription?: boolean;

  /** Only operations with this counterparty, account or template. */
  inn?: string;
  corrId?: DocumentId;
  srcAccNumber?: string;
  tgtAccNumber?: string;
  tgtAccPotentialNumbers?: string[];
  templateId?: DocumentId;
  /** Of the requests to the bank only those of this kind. */
  typeCode?: string;
}
