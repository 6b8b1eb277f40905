/*
 * Draws a few fields of the shared filter form and leaves all values and events to that model.
 * Nothing appears until the model is initialized, since the template reads its controls. The
 * claims select and the search field each have a condition of their own, while the period has
 * none.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';

import { CustomSelectFormControlComponent } from 'corvane/form-controls/components/select/custom-select-form-control.component';
import { SearchFormControlComponent } from 'corvane/form-controls/components/text/search-form-control.component';
import { SelectFormControlViewModel } from 'corvane/form-controls/view-models/select-form-control.view-model';
import { DateRangePickerFormControlComponent } from 'corvane/mobile/form-controls/date-range/date-range-picker-form-control.component';
import { HistoryFilterFormBaseComponent } from './history-filter-form-base.component';

/** The short filter above a simple list: period, kind of claims and search. */
@Component({
  selector: 'history-filter-form',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CustomSelectFormControlComponent, DateRangePickerFormControlComponent, SearchFormControlComponent],
  template: `
    @if (model.Initialized) {
      @let fields = model.ControlsMap;
      <date-range-picker-control [model]="fields.DateRange" [form]="model.Form" />
      @if (hasClaims) {
        <select-control [model]="fields.SelectClaimsType" [form]="model.Form" />
      }
      @if (!model.Options.hideSearchBar) {
        <search-control [model]="fields.Search" [form]="model.Form" />
      }
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--space-3);
    }
  `,
})
export class HistoryFilterFormComponent extends HistoryFilterFormBaseComponent {
  protected get hasClaims(): boolean {
    // A single entry leaves nothing to choose, so the select needs at least two. A control that
    // doesn't exist counts as 0 entries and hides the select too.
    return (this.model.getControl<SelectFormControlViewModel>('SelectClaimsType')?.ListItems.length ?? 0) > 1;
  }
}
