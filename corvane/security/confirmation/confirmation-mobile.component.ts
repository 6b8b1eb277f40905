import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { KskFormMobileComponent } from 'corvane/security/forms/ksk-form-mobile.component';
import { OtpFormComponent } from 'corvane/security/forms/otp-form.component';
import { SmsFormMobileComponent } from 'corvane/security/forms/sms-form-mobile.component';
import { RequisitesItemPersonalMobileComponent } from 'corvane/shared/components/expandable/requisites-item-personal-mobile.component';
import { ConfirmationBaseComponent } from './confirmation-base.component';

/** Asks the user to confirm an operation by a code or a one-time key. */
@Component({
  selector: 'confirmation-mobile',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [KskFormMobileComponent, OtpFormComponent, RequisitesItemPersonalMobileComponent, SmsFormMobileComponent, TranslatePipe],
  templateUrl: './confirmation-mobile.component.html',
  styleUrl: './confirmation.scss',
})
export class ConfirmationMobileComponent extends ConfirmationBaseComponent {}
