/*
 * Lists claims, taking the period and document types from an abstract directive and the markup
 * from the component below it. The list state, the loading and init come from the shared base
 * class, and the template passes them to the content component.
 */
import { ChangeDetectionStrategy, Component, Directive } from '@angular/core';

import { DateRangeModel } from 'corvane/core/models/date-range.model';
import { DocumentIdentity } from 'corvane/document/core/document-identity';
import { getDocumentModuleByType } from 'corvane/document/core/get-document-module-by-type';
import { OrderDocumentTypesList } from 'corvane/document/kinds/document-kind';
import { HistoryListBaseComponent } from 'corvane/history/lists/history-list-base.component';
import { HistoryListContentComponent } from 'corvane/history/lists/history-list-content.component';
import type { HistoryListSettings } from 'corvane/history/view-models/history-list-options';

/** The claims of the last month. */
@Directive()
export abstract class HistorClaimsBaseComponent extends HistoryListBaseComponent {
  /**
   * The period is computed at the time of the call. Every order type is paired with its module, so
   * three types would give three identities.
   */
  override getHistoryDefaultOptions(): HistoryListSettings {
    return {
      dateRange: DateRangeModel.getLastMonth(),
      docParams: OrderDocumentTypesList.map((type) => new DocumentIdentity(getDocumentModuleByType(type), type)),
      numberEntries: 1000,
      statementDisable: true,
    };
  }
}

/**
 * The retry event runs init() again after a failure. The default options leave withoutGroups
 * unset, and the double negation turns such an undefined into false for the input.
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
