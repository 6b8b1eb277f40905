import { ChangeDetectionStrategy, Component, OnDestroy } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { defaultIfEmpty, map, Subscription } from 'rxjs';

import { IModalService } from 'corvane/core/modals/i-modal.service';
import { Notice, NotificationsService } from 'corvane/core/modals/notifications.service';
import { toMarkup } from 'corvane/core/modals/alert-markup';
import { CustomAlertComponent } from 'corvane/mobile/custom-alert/custom-alert.component';
import { ToastMessageWidthDirective } from './toast-message-width.directive';

/**
 * Shows what the notice bus carries, one notice at a time. Alerts wait for each other, as each tells how an operation
 * ended; a toast gives way to whatever comes next. What comes while the PIN lies over them waits until the user is back.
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
    if (this.notice?.type === 'toast') this._timer = setTimeout(() => this._endToast(), this.notice.duration);
  }

  private _endToast(): void {
    if (!this._modals.IsPinOpen || !this.notice) {
      this.next();
      return;
    }
    // The PIN has covered it.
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

  /** Then every notice has its time. Whoever logs out at the PIN leaves none to the next user. */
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
