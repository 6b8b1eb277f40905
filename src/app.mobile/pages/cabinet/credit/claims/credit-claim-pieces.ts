import { TranslatePipe } from '@ngx-translate/core';

import { AmountFormControlComponent } from 'corvane/form-controls/components/amount/amount-form-control.component';
import { KwFormGroupMobileComponent } from 'corvane/form-controls/components/base/kw-form-group-mobile.component';
import { SelectProductFormControlComponent } from 'corvane/form-controls/components/product-picker/select-product-form-control.component';
import { CustomSelectFormControlComponent } from 'corvane/form-controls/components/select/custom-select-form-control.component';
import { TextAreaFormControlComponent } from 'corvane/form-controls/components/text-area/text-area-form-control.component';
import { DatePickerFormControlComponent } from 'corvane/mobile/form-controls/date/date-picker-form-control.component';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { KeyValueComponent } from 'corvane/shared/components/key-value/key-value.component';
import { KwNavigateBarModule } from 'corvane/shared/components/navigate-bar/kw-navigate-bar.module';
import { NotificationAlertComponent } from 'corvane/shared/components/universal/alert/notification-alert.component';
import { DateFormatPipe } from 'corvane/shared/pipes/date-format.pipe';
import { SteppedFormFrameComponent } from 'src/app.mobile/custom.module/document/form/stepped-form-frame.component';

/** The components that claims with several steps use. */
export const creditClaimPieces = [
  AmountFormControlComponent,
  SteppedFormFrameComponent,
  ContainerWithShadowComponent,
  CustomSelectFormControlComponent,
  DateFormatPipe,
  DatePickerFormControlComponent,
  KeyValueComponent,
  KwFormGroupMobileComponent,
  KwNavigateBarModule,
  NotificationAlertComponent,
  SelectProductFormControlComponent,
  TextAreaFormControlComponent,
  TranslatePipe,
];
