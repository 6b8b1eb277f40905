/*
 * Gives `kw-timer` its template, styles and height animation. The inputs come from the base class,
 * and the countdown runs in the view model that the host passes as `model`, so the class needs no
 * logic here.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { getSoftHeightAnimation } from 'corvane/shared/animations/animations';
import { SecondsToTimePipe } from 'corvane/shared/pipes/seconds-to-time.pipe';
import { TimerComponent } from './timer.component';

@Component({
  selector: 'kw-timer',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [SecondsToTimePipe, TranslatePipe],
  animations: [getSoftHeightAnimation()],
  templateUrl: './timer-mobile.component.html',
  styleUrl: './timer-mobile.component.scss',
})
export class TimerMobileComponent extends TimerComponent {}
