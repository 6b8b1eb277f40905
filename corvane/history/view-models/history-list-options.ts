import type { DateRangeModel } from 'corvane/core/models/date-range.model';
import type { DocumentId, DocumentIdentity } from 'corvane/document/core/document-identity';
import type { HistoryTab } from './history-tabs';

/** What one list of the history shows, and how. */
export interface HistoryListSettings {
  dateRange?: DateRangeModel;
  docParams?: DocumentIdentity[];
  /** The most entries that it holds. */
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

  /** The server filters, counts and pages the list. */
  withPageable?: boolean;
  /** The filter outlives the page for as long as the browser's session lasts. */
  saveState?: boolean;
  /** A search by name also looks at what payments are for. */
  mergeSearchWithDescription?: boolean;

  /** Only what concerns this counterparty, account or template. */
  inn?: string;
  corrId?: DocumentId;
  srcAccNumber?: string;
  tgtAccNumber?: string;
  tgtAccPotentialNumbers?: string[];
  templateId?: DocumentId;
  /** Of the requests to the bank only those of this kind. */
  typeCode?: string;
}
