/*
 * Sets up a list of claims that starts with the current month. The settings replace those of the
 * base class instead of extending them, so withPageable isn't set in them: createListModel then
 * makes the model without pages.
 */
import { Directive } from '@angular/core';

import { DateRangeModel } from 'corvane/core/models/date-range.model';
import { identifyTypes } from 'corvane/document/kinds/identify-types';
import { HistoryModuleOptions } from 'corvane/history/options/history-module.options';
import type { HistoryListSettings } from 'corvane/history/view-models/history-list-options';
import { HistoryListBaseComponent } from './history-list-base.component';

/** A history of claims: without statements and without a selection. */
@Directive()
export abstract class HistoryClaimsBaseComponent extends HistoryListBaseComponent {
  /**
   * A class field is set after the base constructors have run, so they don't see this value yet.
   */
  override UseStatementSetup = false;

  override getHistoryDefaultOptions(): HistoryListSettings {
    return {
      dateRange: DateRangeModel.getCurrentMonth(),
      docParams: identifyTypes(HistoryModuleOptions.Instance.ClaimTypes),
      numberEntries: 1000,
      hasCheckBox: false,
      statementDisable: true,
    };
  }
}
