import { ChangeDetectionStrategy, Component } from '@angular/core';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';

import { KwFormControlsMobileModule } from 'corvane/form-controls/kw-form-controls-mobile.module';
import { CustomUploaderComponent } from 'corvane/mobile/uploader/custom-uploader.component';
import { PaymentOrderCurrFormBaseComponent } from 'corvane/payment-order-curr/form/payment-order-curr-form-base.component';
import { getSoftHeightAnimation } from 'corvane/shared/animations/animations';
import { MoneyComponent } from 'corvane/shared/components/money/money.component';
import { NotificationAlertComponent } from 'corvane/shared/components/universal/alert/notification-alert.component';
import { pageAddresses } from 'src/app.mobile/pages/cabinet/page-addresses';
import { PayerInfoFormMobileComponent } from './payer-info-form-mobile.component';
import { UniqueContractFormComponent } from './unique-contract-form.component';

/** A payment in a foreign currency. */
@Component({
  selector: 'payment-order-curr-form',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    CustomUploaderComponent,
    KwFormControlsMobileModule,
    MoneyComponent,
    NotificationAlertComponent,
    PayerInfoFormMobileComponent,
    RouterLink,
    TranslatePipe,
    UniqueContractFormComponent,
  ],
  animations: [getSoftHeightAnimation()],
  templateUrl: './payment-order-curr-form.component.html',
  styleUrl: './payment-order-curr-form.component.scss',
})
export class PaymentOrderCurrFormComponent extends PaymentOrderCurrFormBaseComponent {
  protected readonly newAccount = pageAddresses.newAccount;
  protected readonly tariffs = pageAddresses.tariffs;

  protected get files() {
    return this.Model.ControlsMap.Files.ControlOptions;
  }
}
