import { ChangeDetectionStrategy, Component, OnDestroy, OnInit } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { Subject, switchMap, takeUntil, tap } from 'rxjs';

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

  constructor(
    private readonly _changePasswordManager: ChangePasswordManagerService,
    private readonly _modalService: IModalService,
    private readonly _userService: UserBaseService,
    private readonly _router: Router,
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

  submitModel(): void {
    if (this.sending || !this.Model?.CanSubmit) return;
    this.sending = true;
    this._changePasswordManager
      .changePasswordWithoutConfirm(this.Model)
      .pipe(
        tap(() => this._modalService.showSuccess('Пароль изменен')),
        // The session and the credentials on the device still use the old password.
        switchMap(() => this._userService.logout()),
        takeUntil(this._left),
      )
      .subscribe({
        next: () => void this._router.navigateByUrl('/account/login'),
        error: (error: unknown) => {
          this.sending = false;
          this._modalService.showError(error);
        },
      });
  }

  /** Without a new password the session can't be used, so the user is signed out. */
  leave(): void {
    this._userService.logout();
  }
}
