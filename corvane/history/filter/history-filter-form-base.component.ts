import { Directive, Input } from '@angular/core';

import type { HistoryFilterFormViewModel } from './history-filter-form.view-model';

/** What the filters of a history are built on. */
@Directive()
export abstract class HistoryFilterFormBaseComponent {
  @Input({ required: true }) model!: HistoryFilterFormViewModel;
}
