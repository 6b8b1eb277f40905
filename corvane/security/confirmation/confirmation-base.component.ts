import { Directive, Input } from '@angular/core';
import { Subject } from 'rxjs';

import { ConfirmationView } from './confirmation.options';
import { ConfirmationViewModel } from './confirmation.view-model';

/** Base of all views for a confirmation, with the outputs that the manager uses. */
@Directive()
export class ConfirmationBaseComponent implements ConfirmationView {
  @Input() Model?: ConfirmationViewModel;

  readonly submit = new Subject<void>();
  /** Emits when the user asks for a new code. */
  readonly refresh = new Subject<void>();
  /** Emits when the user cancels. */
  readonly close = new Subject<void>();

  initialize(viewModel: ConfirmationViewModel): void {
    this.Model = viewModel;
  }
}
