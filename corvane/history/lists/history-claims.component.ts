/*
 * Supplies the settings for a list of claims and draws that list. The abstract class holds the
 * settings without any template, so that another component can show the same claims in its own
 * way. Loading, its flags and `init` come from the list base class, and the content component
 * calls `init` again when the user retries.
 */
import { ChangeDetectionStrategy, Component, Directive } from '@angular/core';

import { DateRangeModel } from 'corvane/core/models/date-range.model';
import { identifyTypes } from 'corvane/document/kinds/identify-types';
import { HistoryModuleOptions } from 'corvane/history/options/history-module.options';
import type { HistoryListSettings } from 'corvane/history/view-models/history-list-options';
import { HistoryListBaseComponent } from './history-list-base.component';
import { HistoryListContentComponent } from './history-list-content.component';

/** The claims of the last month. */
@Directive()
export abstract class HistorClaimsBaseComponent extends HistoryListBaseComponent {
  /**
   * The options are read inside the method, not when the module loads, so `ClaimTypes` and the
   * date range are asked for afresh on each call.
   */
  override getHistoryDefaultOptions(): HistoryListSettings {
    return {
      dateRange: DateRangeModel.getLastMonth(),
      docParams: identifyTypes(HistoryModuleOptions.Instance.ClaimTypes),
      numberEntries: 1000,
      hasCheckBox: true,
      statementDisable: true,
    };
  }
}

/**
 * These defaults do not set `withoutGroups`; the double negation in the template turns a missing
 * value into false.
 */
@Component({
  selector: 'history-claims',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [HistoryListContentComponent],
  template: `
    <history-list-content
      emptyText="Заявок пока нет"
      [model]="ListModel"
      [loading]="Loading"
      [failed]="hasFailed"
      [withoutGroups]="!!options.withoutGroups"
      (retry)="init()"
    />
  `,
})
export class HistoryClaimsComponent extends HistorClaimsBaseComponent {}
