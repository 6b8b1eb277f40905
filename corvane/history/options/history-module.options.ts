/*
 * Holds the settings of the history in one shared object, split into sections for the filter,
 * paths, list, documents and claims. The static setOptions passes its argument to that object,
 * which hands each part to the section that keeps it. Readers go through Instance and see changes
 * at their next read.
 */
import { StatementHistoryEndPoints, StatementHistoryEndPointsArgs } from 'corvane/history/statement-history.end-points';
import { OrderDocumentTypesList } from 'corvane/document/kinds/document-kind';
import type { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { HistoryBasicOptions, HistoryBasicOptionsArgs } from './history-basic.options';
import { HistoryFilterFormOptions, HistoryFilterFormOptionsArgs } from './history-filter-form.options';
import { HistoryListOptions, HistoryListOptionsArgs } from './history-list.options';

export interface HistoryModuleOptionsArgs {
  historyFilter?: HistoryFilterFormOptionsArgs;
  endpoints?: StatementHistoryEndPointsArgs;
  historyList?: HistoryListOptionsArgs;
  basic?: HistoryBasicOptionsArgs;
  claims?: HistoryBasicOptionsArgs;
}

export class HistoryModuleOptions {
  static readonly Instance = new HistoryModuleOptions();

  readonly historyFilterOptions = new HistoryFilterFormOptions();
  /**
   * This is the shared object, not a new one, so setting paths here also changes them for code
   * that reads StatementHistoryEndPoints.Instance directly.
   */
  readonly EndPoints = StatementHistoryEndPoints.Instance;
  readonly HistoryList = new HistoryListOptions();
  readonly Basic = new HistoryBasicOptions();
  /** Those of the claims' own list. Without types it has all claims. */
  readonly Claims = Object.assign(new HistoryBasicOptions(), { DocumentTypes: [], DocumentTypesV2: [] });

  /** The claims that the bank's customers see in their list. */
  get ClaimTypes(): DocumentTypes[] {
    // Checked at each read, so types set later through the claims part replace the full list from
    // then on.
    return this.Claims.DocumentTypes.length ? this.Claims.DocumentTypes : OrderDocumentTypesList;
  }

  static setOptions(options?: HistoryModuleOptionsArgs): void {
    HistoryModuleOptions.Instance.setOptions(options);
  }

  setOptions(options?: HistoryModuleOptionsArgs): void {
    if (!options) return;
    this.historyFilterOptions.setOptions(options.historyFilter);
    this.EndPoints.setOptions(options.endpoints);
    this.HistoryList.setOptions(options.historyList);
    this.Basic.setOptions(options.basic);
    this.Claims.setOptions(options.claims);
  }
}
