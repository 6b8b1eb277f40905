import { ChangeDetectionStrategy, Component } from '@angular/core';

import { CheckboxFormControlMobileComponent } from 'corvane/form-controls/components/choice/checkbox-form-control-mobile.component';
import { HistoryFilterBarComponent } from 'corvane/history/filter/history-filter-bar.component';
import { HistoryFilterTabsFormComponent } from 'corvane/history/filter/history-filter-tabs-form.component';
import type { HistoryListSettings } from 'corvane/history/view-models/history-list-options';
import { HistoryGroupTotalPanelComponent } from './history-group-total-panel.component';
import { getAvailableDocIdenties, HistoryListBaseComponent } from './history-list-base.component';
import { HistoryListContentComponent } from './history-list-content.component';

/** The operations of a period with their tabs; several documents can be chosen. */
@Component({
  selector: 'history-list',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    CheckboxFormControlMobileComponent,
    HistoryFilterBarComponent,
    HistoryFilterTabsFormComponent,
    HistoryGroupTotalPanelComponent,
    HistoryListContentComponent,
  ],
  template: `
    <history-filter-tabs-form [model]="ListModel.FilterModel" />
    <history-filter-bar [model]="ListModel.FilterBarModel" />
    @if (options.hasCheckBox && !Loading && ListModel.TransactionGroups.length) {
      <checkbox-control [model]="ListModel.FilterModel.ControlsMap.AllSelected" [form]="ListModel.FilterModel.Form" />
    }
    <history-list-content
      [model]="ListModel"
      [loading]="Loading"
      [failed]="hasFailed"
      [withoutGroups]="!!options.withoutGroups"
      [emptyText]="CaptionForEmptyList"
      [defaultActions]="defaultActions"
      (retry)="init()"
      (direct)="direct($event)"
    />
    <history-group-total-panel [model]="ListModel.TotalGroupModel" (onResetSelected)="ListModel.changeAllSelected(false)" />
  `,
})
export class HistoryListComponent extends HistoryListBaseComponent {
  override getHistoryDefaultOptions(): HistoryListSettings {
    return { ...super.getHistoryDefaultOptions(), docParams: getAvailableDocIdenties() };
  }
}
