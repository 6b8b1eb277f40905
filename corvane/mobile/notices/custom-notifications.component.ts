import { ChangeDetectionStrategy, Component, OnDestroy } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { defaultIfEmpty, map, Subscription } from 'rxjs';

import { IModalService } from 'corvane/core/modals/i-modal.service';
import { Notice, NotificationsService } from 'corvane/core/modals/notifications.service';
import { toMarkup } from 'corvane/core/modals/alert-markup';
import { CustomAlertComponent } from 'corvane/mobile/custom-alert/custom-alert.component';
import { ToastMessageWidthDirective } from './toast-message-width.directive';

/**
 * Shows the notices of `NotificationsService`, one at a time. An alert tells how an operation ended, so the next notice waits until it is
 * closed; a toast is replaced by the next notice. While the PIN is open, all notices wait.
 */
@Component({
  selector: 'app-custom-notifications',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CustomAlertComponent, ToastMessageWidthDirective, TranslatePipe],
  templateUrl: './custom-notifications.component.html',
  styleUrl: './custom-notifications.component.scss',
})
export class CustomNotificationsComponent implements OnDestroy {
  /** Whether the current notice is shown. */
  show = false;
  notice?: Notice;
  readonly toMarkup = toMarkup;

  private _waiting: Notice[] = [];
  private _timer?: ReturnType<typeof setTimeout>;
  private readonly _notices: Subscription;
  private _return?: Subscription;

  constructor(private readonly _modals: IModalService) {
    this._notices = NotificationsService.onNotify.subscribe((notice) => this._take(notice));
    this._notices.add(
      NotificationsService.onForget.subscribe(() => {
        this._waiting = [];
        this.next();
      }),
    );
  }

  ngOnDestroy(): void {
    this._notices.unsubscribe();
    this._return?.unsubscribe();
    clearTimeout(this._timer);
  }

  /** Removes the current notice and shows the next one. */
  next(): void {
    clearTimeout(this._timer);
    this.notice = this._waiting.shift();
    if (!this.show) {
      this._showNotice();
      return;
    }
    // Removes the old notice first, so that the new one is drawn as another element and screen readers read it.
    this.show = false;
    this._timer = setTimeout(() => this._showNotice());
  }

  private _showNotice(): void {
    this.show = this.notice !== undefined;
    if (this.notice?.type === 'toast') this._timer = setTimeout(() => this._endToast(), this.notice.duration);
  }

  private _endToast(): void {
    if (!this._modals.IsPinOpen || !this.notice) {
      this.next();
      return;
    }
    // The PIN has covered the toast, so it is shown again later.
    this._waiting.unshift(this.notice);
    this.notice = undefined;
    this.show = false;
    this._awaitUser();
  }

  private _take(notice: Notice): void {
    this._waiting.push(notice);
    if (this._modals.IsPinOpen) this._awaitUser();
    else if (this.notice?.type !== 'alert') this.next();
  }

  /** Shows the waiting notices when the PIN has closed. After a log-out they are dropped, as the next user must not see them. */
  private _awaitUser(): void {
    this._return ??= this._modals
      .afterPin()
      .pipe(
        map(() => true),
        defaultIfEmpty(false),
      )
      .subscribe((isBack) => {
        this._return = undefined;
        if (!isBack) this._waiting = [];
        if (!this.notice) this.next();
      });
  }
}
