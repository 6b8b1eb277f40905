import type { ContragentTypes } from 'corvane/contragent/contragent-types.enum';
import type { DateRangeModel } from 'corvane/core/models/date-range.model';
import type { DocumentIdentity } from 'corvane/document/core/document-identity';
import type { ProductBaseModel } from 'corvane/products/core/models/product-base.model';
import type { DealRates } from './deal-rates.enum';
import type { HistoryTab } from './history-tabs';

/** The filter of a history. Empty fields don't restrict it. */
export interface HistoryFilterModel {
  StatusType?: HistoryTab;
  /** Document statuses, and "new_signed" and "new_not_signed". */
  statusTypes?: string[];
  /** A type of documents, or one of `HistoryDocumentsGroups`. */
  DocType?: string;
  DateRange?: DateRangeModel;
  AmountFrom?: number;
  AmountTo?: number;
  /** A name or an INN. */
  Search?: string;
  SearchDocNumber?: string;
  /** The chosen products. */
  Accounts?: ProductBaseModel[];
  AccIds?: string[];
  AllProduct?: ProductBaseModel[];
  /** The types of documents to load. */
  DocParams?: DocumentIdentity[];
  DocStatus?: string;
  CurrCode?: string;
  DealName?: DealRates;
  DealType?: DealRates;
  /** True for incoming money, false for outgoing. */
  Positive?: boolean;
  StatusOperation?: string;
  TgtAccNumber?: string;
  CorrType?: ContragentTypes;
  /** Only for the registries of the salary project. */
  SalaryRegistryType?: string;
  SalarySourceType?: 'xml' | 'dos' | 'direct';
  SalaryStatusType?: string;
  IsViewed?: boolean;
  /** The period has changed since the last reset. */
  IsChangeDate?: boolean;
}
