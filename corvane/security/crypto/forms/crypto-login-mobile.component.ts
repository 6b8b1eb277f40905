/*
 * Shows the PIN form of a CryptoLoginViewModel in a modal dialog. The component doesn't create the
 * form but receives it through initialize, and the view model turns the entered PIN into a login
 * model.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';

import { ModalBaseComponent } from 'corvane/core/modals/modal-base.component';
import { TextFormMobileControlComponent } from 'corvane/form-controls/components/text/text-form-mobile-control.component';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { CryptoLoginViewModel } from './crypto-login.view-model';

/** Asks for the PIN of a token. */
@Component({
  selector: 'crypto-login',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CustomButtonComponent, ReactiveFormsModule, TextFormMobileControlComponent, TranslatePipe],
  templateUrl: './crypto-login-mobile.component.html',
  styleUrl: './crypto-login-mobile.component.scss',
})
export class CryptoLoginMobileComponent extends ModalBaseComponent {
  /**
   * Undefined until initialize has run, so code that reads it must allow for that.
   */
  form?: CryptoLoginViewModel;

  override initialize(form: CryptoLoginViewModel): void {
    this.form = form;
  }
}
