/*
 * Gives the inherited password form its mobile template and the components which that template
 * uses. The class adds a single field, so the behaviour of the form has to be looked for in
 * ChangePasswordCustomComponent.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { HintMarkComponent } from 'corvane/mobile/custom-alert/hint-mark.component';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { PasswordExpiredCorporateMobileComponent } from 'corvane/security/password/password-expired-corporate-mobile.component';
import { passwordHint } from 'corvane/security/password/password-hint';
import { LoadStateComponent } from 'corvane/shared/components/load-state/load-state.component';
import { ChangePasswordCustomComponent } from './change-password-custom.component';

@Component({
  selector: 'change-password-mobile',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CustomButtonComponent, HintMarkComponent, LoadStateComponent, PasswordExpiredCorporateMobileComponent, TranslatePipe],
  templateUrl: './change-password-mobile.component.html',
  styleUrl: './change-form.scss',
})
export class ChangePasswordMobileComponent extends ChangePasswordCustomComponent {
  /**
   * An Angular template can read only members of its component, so the imported constant is
   * repeated here as a field.
   */
  readonly passwordHint = passwordHint;
}
