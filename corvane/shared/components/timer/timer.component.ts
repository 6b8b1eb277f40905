import { Directive, Input } from '@angular/core';

import { TimerViewModel } from './timer.view-model';

/** What every timer element takes. */
@Directive()
export class TimerComponent {
  @Input() model = new TimerViewModel();
  @Input() hideReset = false;
  @Input() circleProgress = false;
}
