import { ChangeDetectionStrategy, Component, OnDestroy } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Subscription } from 'rxjs';

import { Notice, NotificationsService } from 'corvane/core/modals/notifications.service';
import { toMarkup } from 'corvane/core/modals/alert-markup';
import { CustomAlertComponent } from 'corvane/mobile/custom-alert/custom-alert.component';
import { ToastMessageWidthDirective } from './toast-message-width.directive';

/**
 * Shows what the notice bus carries, one notice at a time. Alerts wait for each other, as each tells how an operation
 * ended; a toast gives way to whatever comes next.
 */
@Component({
  selector: 'app-custom-notifications',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CustomAlertComponent, ToastMessageWidthDirective, TranslatePipe],
  templateUrl: './custom-notifications.component.html',
  styleUrl: './custom-notifications.component.scss',
})
export class CustomNotificationsComponent implements OnDestroy {
  /** The current notice is on the screen. */
  show = false;
  notice?: Notice;
  readonly toMarkup = toMarkup;

  private _waiting: Notice[] = [];
  private _timer?: ReturnType<typeof setTimeout>;
  private readonly _notices: Subscription;

  constructor() {
    this._notices = NotificationsService.onNotify.subscribe((notice) => this._take(notice));
  }

  ngOnDestroy(): void {
    this._notices.unsubscribe();
    clearTimeout(this._timer);
  }

  /** The current notice is done with: the next one comes. */
  next(): void {
    clearTimeout(this._timer);
    this.notice = this._waiting.shift();
    if (!this.show) {
      this._showNotice();
      return;
    }
    // The old notice leaves the screen first, so that the new one is drawn, and read out, as another.
    this.show = false;
    this._timer = setTimeout(() => this._showNotice());
  }

  private _showNotice(): void {
    this.show = this.notice !== undefined;
    if (this.notice?.type === 'toast') this._timer = setTimeout(() => this.next(), this.notice.duration);
  }

  private _take(notice: Notice): void {
    this._waiting.push(notice);
    if (this.notice?.type !== 'alert') this.next();
  }
}
