import { flagOr, listOr, numberOr } from 'corvane/core/options/option-kinds';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';

export interface HistoryBasicOptionsArgs {
  limitDocumentsInRequest?: number;
  periodSplit?: boolean;
  periodQueuing?: boolean;
  periodOfDays?: number;
  documentChangeInCache?: boolean;
  checkStatementBeforeDownload?: boolean;
  documentTypes?: DocumentTypes[];
  documentTypesV2?: DocumentTypes[];
}

/** How a history reads its documents, and which types can be chosen in its filter. */
export class HistoryBasicOptions {
  /** The largest number of documents that a list requests; 0 means no limit. */
  LimitDocumentsInRequest = 0;
  /** A long period is read in several parts. */
  PeriodSplit = false;
  /** The parts are read one after the other instead of at the same time. */
  PeriodQueuing = false;
  PeriodOfDays = 30;
  /** A changed document is replaced in the cached list instead of reading all lists again. Lists of other periods then stay out of date. */
  DocumentChangeInCache = false;
  CheckStatementBeforeDownload = false;
  /** Documents that move money. Claims have a list of their own. */
  DocumentTypes: DocumentTypes[] = [
    DocumentTypes.doc_platpor,
    DocumentTypes.doc_platpor_curr,
    DocumentTypes.doc_currbuy,
    DocumentTypes.doc_currsell,
    DocumentTypes.doc_platpor_conv,
    DocumentTypes.doc_payment_request_outgoing,
    DocumentTypes.card_b2c_transfer,
    DocumentTypes.card_b2b_transfer,
    DocumentTypes.outgoing_sbp_transfers_b2b,
    DocumentTypes.incoming_sbp_transfers_b2b,
  ];
  DocumentTypesV2: DocumentTypes[] = [
    DocumentTypes.doc_platpor,
    DocumentTypes.doc_platpor_curr,
    DocumentTypes.card_b2c_transfer,
    DocumentTypes.outgoing_sbp_transfers_b2b,
    DocumentTypes.incoming_sbp_transfers_b2b,
    DocumentTypes.online_statement_lines,
  ];

  setOptions(options?: HistoryBasicOptionsArgs): void {
    if (!options) return;
    this.LimitDocumentsInRequest = numberOr(this.LimitDocumentsInRequest, options.limitDocumentsInRequest);
    this.PeriodSplit = flagOr(this.PeriodSplit, options.periodSplit);
    this.PeriodQueuing = flagOr(this.PeriodQueuing, options.periodQueuing);
    this.PeriodOfDays = numberOr(this.PeriodOfDays, options.periodOfDays);
    this.DocumentChangeInCache = flagOr(this.DocumentChangeInCache, options.documentChangeInCache);
    this.CheckStatementBeforeDownload = flagOr(this.CheckStatementBeforeDownload, options.checkStatementBeforeDownload);
    this.DocumentTypes = listOr(this.DocumentTypes, options.documentTypes);
    this.DocumentTypesV2 = listOr(this.DocumentTypesV2, options.documentTypesV2);
  }
}
