/*
 * Fits the login change of ChangeLoginComponent to the mobile page. The base class sends the
 * request and handles the outcome; this class adds a switch for the hint, checks the form before
 * submitting, and leaves for the settings after a success.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';

import { IModalService } from 'corvane/core/modals/i-modal.service';
import { TextFormMobileControlComponent } from 'corvane/form-controls/components/text/text-form-mobile-control.component';
import { HintMarkComponent } from 'corvane/mobile/custom-alert/hint-mark.component';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { ChangeLoginManagerService } from 'corvane/security/login/change-login-manager.service';
import { UserBaseService } from 'corvane/security/session/user-base.service';
import { ChangeLoginComponent } from './change-login.component';

@Component({
  selector: 'change-login-custom-mobile',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CustomButtonComponent, HintMarkComponent, TextFormMobileControlComponent, TranslatePipe],
  templateUrl: './change-login-custom-mobile.component.html',
  styleUrl: './change-form.scss',
})
export class ChangeLoginCustomMobileComponent extends ChangeLoginComponent {
  showToolTip = false;

  constructor(
    userService: UserBaseService,
    changeLoginManager: ChangeLoginManagerService,
    modalService: IModalService,
    private readonly _router: Router,
  ) {
    super(userService, changeLoginManager, modalService);
  }

  toggleShowToolTip(): void {
    this.showToolTip = !this.showToolTip;
  }

  submitChange(event: Event): void {
    // Stops the browser from submitting the form itself, which would reload the app.
    event.preventDefault();
    if (this.form.Form.valid && !this.form.Update) this.submit();
  }

  /** Has the settings show the new login. */
  protected override _onChanged(isHere: boolean): void {
    // The base class reports the success and resets the form in either case. The navigation
    // depends on isHere, so a user who has meanwhile gone elsewhere isn't pulled away.
    super._onChanged(isHere);
    if (isHere) void this._router.navigateByUrl('/cabinet/settings');
  }
}
