import { ChangeDetectionStrategy, Component, OnDestroy, OnInit } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { Subject, switchMap, takeUntil, tap } from 'rxjs';

import { IModalService } from 'corvane/core/modals/i-modal.service';
import { NotificationsService } from 'corvane/core/modals/notifications.service';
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

/** The log-in stops here until the user has a new password. */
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
        // Opened without a session there is no password to change.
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
        tap(() => NotificationsService.showMessage('Пароль изменен')),
        // The session began with the old password, and so did what the device has stored.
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

  /** Whoever doesn't want a new password leaves the session that waits for it. */
  leave(): void {
    this._userService.logout();
  }
}
