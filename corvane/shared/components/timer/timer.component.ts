import { Directive, Input } from '@angular/core';

import { TimerViewModel } from './timer.view-model';

/** The inputs of all timer elements. */
@Directive()
export class TimerComponent {
  @Input() model = new TimerViewModel();
  @Input() hideReset = false;
  @Input() circleProgress = false;
}
