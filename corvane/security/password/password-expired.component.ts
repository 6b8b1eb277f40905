/*
 * Gives the expired-password form its page: the base class loads and sends the model, and this
 * class adds the state of a tooltip. The tooltip starts closed and changes with each call of the
 * toggle.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { KwUiButtonComponent } from 'corvane/shared/components/ui-button/kw-ui-button.component';
import { PasswordExpiredBaseComponent } from './password-expired-base.component';
import { PasswordExpiredCorporateMobileComponent } from './password-expired-corporate-mobile.component';
import { passwordHint } from './password-hint';

@Component({
  selector: 'password-expired',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [KwUiButtonComponent, PasswordExpiredCorporateMobileComponent, TranslatePipe],
  templateUrl: './password-expired.component.html',
  styleUrl: './password-expired.component.scss',
})
export class PasswordExpiredComponent extends PasswordExpiredBaseComponent {
  /**
   * A template reaches members of its component but not imports, so the constant is exposed here.
   */
  readonly passwordHint = passwordHint;
  ShowToolTip = false;

  toggleShowToolTip(): void {
    this.ShowToolTip = !this.ShowToolTip;
  }
}
