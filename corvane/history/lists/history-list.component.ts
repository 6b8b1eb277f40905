/*
 * Surrounds the common list content with tabs, filter, selection and totals, all bound to parts of
 * the one `ListModel` that the base class fills. Settings from the parent become the options of
 * the base class, which decide what is loaded and whether the filter form appears. The answers
 * come back through the model, and a retry in the content calls `init()` again.
 */
import { booleanAttribute, ChangeDetectionStrategy, Component, Input } from '@angular/core';

import { CheckboxFormControlMobileComponent } from 'corvane/form-controls/components/choice/checkbox-form-control-mobile.component';
import { HistoryFilterBarComponent } from 'corvane/history/filter/history-filter-bar.component';
import { HistoryFilterFormComponent } from 'corvane/history/filter/history-filter-form.component';
import { HistoryFilterTabsFormComponent } from 'corvane/history/filter/history-filter-tabs-form.component';
import type { HistoryListSettings } from 'corvane/history/view-models/history-list-options';
import { HistoryGroupTotalPanelComponent } from './history-group-total-panel.component';
import { getAvailableDocIdenties, HistoryListBaseComponent } from './history-list-base.component';
import { HistoryListContentComponent } from './history-list-content.component';

/** The operations of a period with tabs, in which several documents can be selected. */
@Component({
  selector: 'history-list',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    CheckboxFormControlMobileComponent,
    HistoryFilterBarComponent,
    HistoryFilterFormComponent,
    HistoryFilterTabsFormComponent,
    HistoryGroupTotalPanelComponent,
    HistoryListContentComponent,
  ],
  template: `
    <history-filter-tabs-form [model]="ListModel.FilterModel" [inverse]="inverse" />
    @if (options.showFilter) {
      <history-filter-form [model]="ListModel.FilterModel" />
    }
    <history-filter-bar [model]="ListModel.FilterBarModel" />
    @if (IsShowAllSelect) {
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
  styles: `
    :host {
      display: block;
    }

    history-filter-form {
      margin-top: var(--space-3);
    }
  `,
})
export class HistoryListComponent extends HistoryListBaseComponent {
  /** For tabs on a dark background. */
  @Input({ transform: booleanAttribute }) inverse = false;

  /** Limits what the list shows; without settings it shows all operations. */
  @Input() set settings(settings: HistoryListSettings) {
    // Angular sets inputs before `ngOnInit`, so the first settings already count for the first
    // loading. Each call starts from the defaults, not from the former settings: after `{
    // hasCheckBox: false }`, a later `{ showFilter: true }` brings `hasCheckBox` back to true.
    this.changeOption(settings);
  }

  /**
   * A loading with the loader hides the box, as its groups are about to be replaced. A quiet
   * reload of a shown list leaves `Loading` false, so the box stays.
   */
  protected get IsShowAllSelect(): boolean {
    return this.ListModel.canSelect && !this.Loading && this.ListModel.TransactionGroups.length > 0;
  }

  /**
   * Runs at the first reading of `options` and again in each `changeOption`, where the parent's
   * own `docParams` replace these.
   */
  override getHistoryDefaultOptions(): HistoryListSettings {
    return { ...super.getHistoryDefaultOptions(), docParams: getAvailableDocIdenties() };
  }
}
