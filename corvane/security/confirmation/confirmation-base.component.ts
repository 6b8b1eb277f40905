import { Directive, Input } from '@angular/core';
import { Subject } from 'rxjs';

import { ConfirmationView } from './confirmation.options';
import { ConfirmationViewModel } from './confirmation.view-model';

/** What every view of a confirmation has; the manager listens to it. */
@Directive()
export class ConfirmationBaseComponent implements ConfirmationView {
  @Input() Model?: ConfirmationViewModel;

  readonly submit = new Subject<void>();
  /** The user wants a new code. */
  readonly refresh = new Subject<void>();
  /** The user gives up. */
  readonly close = new Subject<void>();

  initialize(viewModel: ConfirmationViewModel): void {
    this.Model = viewModel;
  }
}
