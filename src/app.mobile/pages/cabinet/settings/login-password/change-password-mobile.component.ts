import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { PasswordExpiredCorporateMobileComponent } from 'corvane/security/password/password-expired-corporate-mobile.component';
import { passwordHint } from 'corvane/security/password/password-hint';
import { LoaderComponent } from 'corvane/shared/components/web/loader/loader.component';
import { ChangePasswordCustomComponent } from './change-password-custom.component';

@Component({
  selector: 'change-password-mobile',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CustomButtonComponent, LoaderComponent, PasswordExpiredCorporateMobileComponent, TranslatePipe],
  templateUrl: './change-password-mobile.component.html',
  styleUrl: './change-form.scss',
})
export class ChangePasswordMobileComponent extends ChangePasswordCustomComponent {
  readonly passwordHint = passwordHint;
}
