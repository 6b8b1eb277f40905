import { TranslatePipe } from '@ngx-translate/core';

import { AmountFormControlComponent } from 'corvane/form-controls/components/amount/amount-form-control.component';
import { KwFormGroupMobileComponent } from 'corvane/form-controls/components/base/kw-form-group-mobile.component';
import { KeyValueComponent } from 'corvane/shared/components/key-value/key-value.component';
import { NotificationAlertComponent } from 'corvane/shared/components/universal/alert/notification-alert.component';
import { FormPageComponent } from 'src/app.mobile/custom.module/document/form/form-page.component';
import { ReturnAccountComponent } from '../return-account.component';

/** The components of the template that all claims about a deposit share. */
export const depositClaimPieces = [
  AmountFormControlComponent,
  FormPageComponent,
  KeyValueComponent,
  KwFormGroupMobileComponent,
  NotificationAlertComponent,
  ReturnAccountComponent,
  TranslatePipe,
];
