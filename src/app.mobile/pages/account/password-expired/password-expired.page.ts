import { ChangeDetectionStrategy, Component, OnDestroy, OnInit } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { Subject, switchMap, takeUntil, tap } from 'rxjs';

import { GlobalEventService } from 'corvane/core/application/global-events.service';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { HintComponent } from 'corvane/mobile/custom-alert/hint.component';
import { ChangePasswordFormViewModel } from 'corvane/security/password/change-password-form.view-model';
import { ChangePasswordManagerService } from 'corvane/security/password/change-password-manager.service';
import { PasswordExpiredCorporateMobileComponent } from 'corvane/security/password/password-expired-corporate-mobile.component';
import { passwordHint } from 'corvane/security/password/password-hint';
import { UserBaseService } from 'corvane/security/session/user-base.service';
import { KwContentMobileComponent } from 'corvane/shared/components/navigate-bar/kw-content-mobile.component';
import { NavbarMobileComponent } from 'corvane/shared/components/navigate-bar/navbar-mobile.component';
import { PageContentMobileComponent } from 'corvane/shared/components/navigate-bar/page-content-mobile.component';
import { KwUiButtonComponent } from 'corvane/shared/components/ui-button/kw-ui-button.component';

/** Asks for a new password when the old one has expired: the log-in can't go on without it. */
@Component({
  selector: 'app-password-expired-page',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    HintComponent,
    KwContentMobileComponent,
    KwUiButtonComponent,
    NavbarMobileComponent,
    PageContentMobileComponent,
    PasswordExpiredCorporateMobileComponent,
    TranslatePipe,
  ],
  templateUrl: './password-expired.page.html',
  styleUrl: './password-expired.page.scss',
})
export class PasswordExpiredPage implements OnInit, OnDestroy {
  readonly passwordHint = passwordHint;
  Model?: ChangePasswordFormViewModel;
  sending = false;

  private readonly _left = new Subject<void>();
  private _isLeaving = false;

  constructor(
    private readonly _changePasswordManager: ChangePasswordManagerService,
    private readonly _modalService: IModalService,
    private readonly _userService: UserBaseService,
    private readonly _router: Router,
    private readonly _globalEvents: GlobalEventService,
  ) {}

  ngOnInit(): void {
    this._changePasswordManager
      .initilaize()
      .pipe(takeUntil(this._left))
      .subscribe({
        next: (model) => (this.Model = model),
        // Without a session, for example after a reload, there is no password to change.
        error: (error: unknown) => {
          this._modalService.showError(error);
          void this._router.navigateByUrl('/account/login');
        },
      });
  }

  ngOnDestroy(): void {
    this._left.next();
    this._left.complete();
  }

  /** The change goes on when the user leaves the page: they have to know which password is valid. A new log-in isn't disturbed. */
  submitModel(): void {
    if (this.sending || !this.Model?.CanSubmit) return;
    this.sending = true;
    this._changePasswordManager
      .changePasswordWithoutConfirm(this.Model)
      .pipe(
        tap(() => this._modalService.showSuccess('Пароль изменен')),
        // The session and the credentials on the device still use the old password.
        switchMap(() => this._userService.logout()),
        takeUntil(this._globalEvents.onAuthorize()),
      )
      .subscribe({
        next: () => void this._router.navigateByUrl('/account/login'),
        error: (error: unknown) => {
          this.sending = false;
          this._modalService.showError(error);
          if (this._isLeaving) this._userService.logout();
        },
      });
  }

  /** Without a new password the session can't be used, so the user is signed out, but not before the bank has answered. */
  leave(): void {
    this._isLeaving = true;
    if (!this.sending) this._userService.logout();
  }
}
