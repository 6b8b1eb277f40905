/*
 * Gives the inherited currency exchange form its mobile template, styles and child components.
 * Angular doesn't take over the template, imports or animations of a base component, so the
 * decorator lists them in full, while inputs, outputs and lifecycle hooks are inherited. With no
 * constructor here, the base class's constructor and its dependencies apply unchanged. The class
 * itself adds just two constants.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';

import { CurrencyExchangePrimeFormComponent } from 'corvane/currency-exchange/form/currency-exchange-prime-form.component';
import { KwFormControlsMobileModule } from 'corvane/form-controls/kw-form-controls-mobile.module';
import { getSoftHeightAnimation } from 'corvane/shared/animations/animations';
import { AccountFormType } from 'corvane/products/accounts/enums/account-form-type.enum';
import { NotificationAlertComponent } from 'corvane/shared/components/universal/alert/notification-alert.component';
import { pageAddresses } from 'src/app.mobile/pages/cabinet/page-addresses';
import { IconButtonComponent } from 'src/app.mobile/shared/icon-button/icon-button.component';
import { AskAgainComponent } from 'src/app.mobile/shared/ask-again/ask-again.component';
import { ExchangeCommissionComponent } from './exchange-commission.component';
import { ExchangeOtherBankComponent } from './exchange-other-bank.component';
import { ExchangeRateLineComponent } from './exchange-rate-line.component';

/** The form for buying, selling and converting currency. */
@Component({
  selector: 'currency-exchange-prime-form',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    AskAgainComponent,
    ExchangeCommissionComponent,
    ExchangeOtherBankComponent,
    ExchangeRateLineComponent,
    IconButtonComponent,
    KwFormControlsMobileModule,
    NotificationAlertComponent,
    RouterLink,
    TranslatePipe,
  ],
  animations: [getSoftHeightAnimation()],
  templateUrl: './currency-exchange-prime-form-mobile.component.html',
  styleUrl: './currency-exchange-prime-form-mobile.component.scss',
})
export class CurrencyExchangePrimeFormMobileComponent extends CurrencyExchangePrimeFormComponent {
  /**
   * A template can reach the members of its component but not the imports of the module, so the
   * address has to be a field to be usable there.
   */
  protected readonly newAccount = pageAddresses.newAccount;
  /**
   * An enum member is out of a template's reach for the same reason. Being protected, both fields
   * are open to the template and closed to other classes.
   */
  protected readonly foreignAccount = AccountFormType.CURR;
}
