import { ChangeDetectionStrategy, Component, EventEmitter, Input, OnDestroy, OnInit, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Subscription, timer } from 'rxjs';

import { SecondsToTimePipe } from 'corvane/shared/pipes/seconds-to-time.pipe';

const second = 1000;

/** The time left to sign a document at its exchange rate. */
@Component({
  selector: 'rate-countdown',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [SecondsToTimePipe, TranslatePipe],
  template: `
    @if (left) {
      {{ 'Курс действует ещё' | translate }} <b>{{ left | secondsToTime }}</b>
    }
  `,
  styles: `
    :host {
      display: block;
      margin-top: var(--space-1);
      color: var(--amber-dark);
    }
  `,
})
export class RateCountdownComponent implements OnInit, OnDestroy {
  @Input({ required: true }) until!: Date;
  /** Repeated every second after the end, as the parent ignores it while a signature is being sent. */
  @Output() readonly over = new EventEmitter<void>();

  protected left = 0;
  private _ticking?: Subscription;

  ngOnInit(): void {
    this._ticking = timer(0, second).subscribe(() => {
      this.left = Math.max(0, Math.floor((this.until.getTime() - Date.now()) / second));
      if (!this.left) this.over.emit();
    });
  }

  ngOnDestroy(): void {
    this._ticking?.unsubscribe();
  }
}
