/*
 * Counts down the seconds until an idle session ends and turns the user's answer, or the lack of
 * one, into an event. IdleSessionBaseService calls `initialize` before it opens the modal and then
 * waits for the first close, `submit` or `cancel`. The value sent with `cancel` decides what
 * follows: `timeIsUp` means nobody answered, and anything else is a wish to log out.
 */
import { ChangeDetectionStrategy, Component, OnDestroy } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Subscription } from 'rxjs';

import { ModalBaseComponent } from 'corvane/core/modals/modal-base.component';
import { SecondsToTimePipe } from 'corvane/shared/pipes/seconds-to-time.pipe';
import { TimerViewModel } from 'corvane/shared/components/timer/timer.view-model';
import { KwUiButtonComponent } from 'corvane/shared/components/ui-button/kw-ui-button.component';
import { timeIsUp } from './idle-session-base.service';

/** Warns that the session will end because the user has been inactive. They can continue it. */
@Component({
  selector: 'session-warning',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [KwUiButtonComponent, SecondsToTimePipe, TranslatePipe],
  template: `
    <h2>{{ 'Вы ещё здесь?' | translate }}</h2>
    <p>{{ 'Чтобы защитить деньги компании, приложение скоро завершит работу.' | translate }}</p>
    <div class="time" role="timer">{{ timer.Timer | secondsToTime }}</div>
    <kw-ui-button fullSize (onClick)="submit.next(true)">{{ 'Продолжить работу' | translate }}</kw-ui-button>
    <kw-ui-button fullSize type="link" (onClick)="cancel.next(true)">{{ 'Выйти' | translate }}</kw-ui-button>
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--space-3);
      text-align: center;
    }

    h2 {
      font: var(--font-title);
    }

    p {
      color: var(--text-muted);
    }

    .time {
      padding: var(--space-3);
      font: var(--font-display);
      font-variant-numeric: tabular-nums;
    }
  `,
})
export class SessionWarningComponent extends ModalBaseComponent implements OnDestroy {
  readonly timer = new TimerViewModel();
  /**
   * Declared after `timer`, because field initializers run in order and this one reads it.
   */
  private readonly _end: Subscription = this.timer.OnEnd.subscribe(() => this.cancel.next(timeIsUp));

  override initialize(seconds: number): void {
    this.timer.setTimeOut(seconds);
  }

  ngOnDestroy(): void {
    // Detached first, so nothing the timer does from here on can count as an unanswered warning.
    this._end.unsubscribe();
    this.timer.dropTimer();
  }
}
