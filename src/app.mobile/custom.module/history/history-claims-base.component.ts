/*
 * Sets up a claims list limited to the current month, with checkboxes and statements turned off.
 * Subclasses inherit these options and add their own template.
 */
import { Directive } from '@angular/core';

import { DateRangeModel } from 'corvane/core/models/date-range.model';
import { DocumentIdentity } from 'corvane/document/core/document-identity';
import { getDocumentModuleByType } from 'corvane/document/core/get-document-module-by-type';
import { OrderDocumentTypesList } from 'corvane/document/kinds/document-kind';
import type { HistoryListSettings } from 'corvane/history/view-models/history-list-options';
import { HistoryListBaseComponent } from './history-list-base.component';

/** A history of claims: documents alone, of which none is chosen. */
@Directive()
export abstract class HistoryClaimsBaseComponent extends HistoryListBaseComponent {
  override UseStatementSetup = false;

  /**
   * Each order type becomes one identity that pairs its module with the type, so a new entry in
   * OrderDocumentTypesList appears here without further changes. The object is built on every
   * call, which keeps the month up to date.
   */
  override getHistoryDefaultOptions(): HistoryListSettings {
    return {
      dateRange: DateRangeModel.getCurrentMonth(),
      docParams: OrderDocumentTypesList.map((type) => new DocumentIdentity(getDocumentModuleByType(type), type)),
      numberEntries: 1000,
      hasCheckBox: false,
      statementDisable: true,
    };
  }
}
