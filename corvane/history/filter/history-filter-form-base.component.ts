import { Directive, Input } from '@angular/core';

import type { HistoryFilterFormViewModel } from './history-filter-form.view-model';

/** Base of the filter forms of a history. */
@Directive()
export abstract class HistoryFilterFormBaseComponent {
  @Input({ required: true }) model!: HistoryFilterFormViewModel;
}
