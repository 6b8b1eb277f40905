/*
 * Lets the user choose a login, stores it on the device and then opens the cabinet. The view model
 * carries the input, its validity and the `Update` flag that the button shows as loading. The
 * button and the Enter key both lead to `submit`, which is why the form's own submit event is only
 * cancelled: the browser would otherwise reload the page. The way back leads through `leave`,
 * which logs the user out.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { switchMap } from 'rxjs';

import { IModalService } from 'corvane/core/modals/i-modal.service';
import { UserCredentialsService } from 'corvane/core/platform/user-credentials.service';
import { TextFormMobileControlComponent } from 'corvane/form-controls/components/text/text-form-mobile-control.component';
import { ChangeLoginFormViewModel } from 'corvane/security/login/change-login-form.view-model';
import { ChangeLoginManagerService } from 'corvane/security/login/change-login-manager.service';
import { UserBaseService } from 'corvane/security/session/user-base.service';
import { KwContentMobileComponent } from 'corvane/shared/components/navigate-bar/kw-content-mobile.component';
import { NavbarMobileComponent } from 'corvane/shared/components/navigate-bar/navbar-mobile.component';
import { PageContentMobileComponent } from 'corvane/shared/components/navigate-bar/page-content-mobile.component';
import { KwUiButtonComponent } from 'corvane/shared/components/ui-button/kw-ui-button.component';

/** At the first sign-in with a login that the bank has given, the user chooses their own. */
@Component({
  selector: 'app-login-setup-page',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    KwContentMobileComponent,
    KwUiButtonComponent,
    NavbarMobileComponent,
    PageContentMobileComponent,
    TextFormMobileControlComponent,
    TranslatePipe,
  ],
  template: `
    <kw-content>
      <kw-navbar title="Новый логин" urlBack="/account/login" (afterBack)="leave()" />
      <page-content>
        <p>{{ 'Придумайте логин, с которым вы будете входить в приложение.' | translate }}</p>
        <form (submit)="$event.preventDefault()">
          <text-control [model]="form.ControlsMap['NewLogin']" [options]="{ label: 'Новый логин' | translate }" (keyup.enter)="submit()" />
          <kw-ui-button fullSize [enabled]="!form.Form.invalid && !form.Update" [loading]="form.Update" (onClick)="submit()">
            {{ 'Продолжить' | translate }}
          </kw-ui-button>
        </form>
      </page-content>
    </kw-content>
  `,
  styles: `
    :host {
      display: block;
      height: 100%;
    }

    p {
      color: var(--text-muted);
    }

    form {
      display: grid;
      gap: var(--space-5);
      margin-top: var(--space-6);
    }
  `,
})
export class LoginSetupPage {
  /**
   * Created here and not injected, so each opening of the page starts with a new form.
   */
  readonly form = new ChangeLoginFormViewModel();

  constructor(
    private readonly _changeLogin: ChangeLoginManagerService,
    private readonly _credentials: UserCredentialsService,
    private readonly _userService: UserBaseService,
    private readonly _modalService: IModalService,
    private readonly _router: Router,
  ) {}

  submit(): void {
    // The button is disabled in these two states, but Enter in the field calls this method
    // directly. Without the check it could send an invalid login, or a second request while the
    // first is under way.
    if (this.form.Form.invalid || this.form.Update) return;
    // The steps run one after the other: the login is changed, the stored credentials are read,
    // and they are written back with only `login` replaced. The stored login must not change
    // first, as a refused change would leave the device with a login that the bank doesn't know.
    // The form is read again in the last step, so it must still hold the chosen login then. A
    // failure in one step skips the rest and goes to the error handler.
    this._changeLogin
      .chooseFirstLogin(this.form)
      .pipe(
        switchMap(() => this._credentials.get()),
        // From now on the device signs in with the new login; the PIN stays the same.
        switchMap((user) => this._credentials.update({ ...user, login: this.form.toModel() })),
      )
      .subscribe({
        // Reached only after the credentials have been written, so the cabinet doesn't open with
        // the former login still stored.
        next: () => {
          this._modalService.showSuccess('Логин успешно изменен');
          void this._router.navigateByUrl('/cabinet');
        },
        // There is no navigation here: the user sees the error and stays on the page.
        error: (error: unknown) => this._modalService.showError(error),
      });
  }

  leave(): void {
    // Going back gives up the choice of a login, so the sign-in that led here is ended as well.
    this._userService.logout();
  }
}
