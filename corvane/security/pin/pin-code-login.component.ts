/*
 * Turns a correct PIN into an open session and offers a way out to another user. The entry
 * component reports a correct PIN, then PinSessionService opens the session, and `login` is
 * emitted only after that succeeds. A failed opening shows the error and restarts the entry.
 * Leaving happens either directly, when the entry component asks for it, or through the button
 * after a question.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, OnInit, Output, ViewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { AppContainerService } from 'corvane/mobile/app-container.service';
import { UserCorporateService } from 'corvane/user/user-corporate.service';
import { AvailablePinCodeComponent } from './available-pin-code.component';
import { PinSessionService } from './pin-session.service';

/** The first screen for a known user: they enter the PIN, or leave to sign in as somebody else. */
@Component({
  selector: 'pin-code-login',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [AvailablePinCodeComponent, TranslatePipe],
  template: `
    <header>
      <svg viewBox="0 0 40 40" aria-hidden="true">
        <path d="M4 8l16 25L36 8" />
        <path d="M14 8l6 9.5L26 8" />
      </svg>
      <h1>{{ 'Введите код доступа' | translate }}</h1>
    </header>
    <kw-available-pin-code [touchIdEnabled]="touchIdEnabled" [isFirstTouch]="isFirstTouch" (login)="toLogin()" (logout)="toLogout()" />
    <button type="button" class="leave" (click)="toLogoutWhithConfirm()">{{ 'Сменить пользователя' | translate }}</button>
  `,
  styleUrl: './pin-code-login.component.scss',
})
export class PinCodeLoginComponent implements OnInit {
  /** Emits when the session is open, so that the next page can send requests. */
  @Output() readonly login = new EventEmitter<void>();
  @Output() readonly logout = new EventEmitter<void>();

  /**
   * Undefined until the view has been created, hence the optional call in toLogin.
   */
  @ViewChild(AvailablePinCodeComponent) entry?: AvailablePinCodeComponent;

  touchIdEnabled = false;
  isFirstTouch = false;

  constructor(
    private readonly _appContainer: AppContainerService,
    private readonly _user: UserCorporateService,
    private readonly _session: PinSessionService,
    private readonly _modalService: IModalService,
  ) {}

  ngOnInit(): void {
    this.touchIdEnabled = this._appContainer.TouchIdEnabled;
    this.isFirstTouch = true;
  }

  toLogin(): void {
    // The stream may also complete without a value, when the bank refuses the user or they cancel
    // the second factor. Neither handler runs then, as PinSessionService has already logged them
    // out.
    this._session.open().subscribe({
      next: () => this.login.emit(),
      error: (error: ErrorModel) => {
        this._modalService.abovePin.showError(error);
        // The PIN was accepted but the session isn't open, so the entry has to start over for
        // another attempt.
        this.entry?.restart();
      },
    });
  }

  /**
   * Emits before the log-out begins, so a listener can't take the event as a sign that it has
   * finished. PinCodeLoginModal waits for the end of a log-out before it closes.
   */
  toLogout(): void {
    this.logout.emit();
    this._user.logout();
  }

  toLogoutWhithConfirm(): void {
    const title =
      'Вы уверены, что хотите сменить пользователя? Это позволит Вам зайти под другим клиентом. Для следующего входа необходимо будет ввести логин и пароль.';
    const text = 'Так можно задать и новый код доступа, если Вы забыли прежний.';
    // Any falsy answer leaves the screen and the entered digits as they are.
    this._modalService.abovePin.ask({ title, text, no: 'Нет' }).subscribe((agrees) => agrees && this.toLogout());
  }
}
