/*
 * Pairs the view model of a credit with an external template and derives one flag from it, which
 * tells an overdraft from the other products.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { CurrencyIconComponent } from 'corvane/mobile/currency-icon/currency-icon.component';
import { CreditProductTypesCorporate } from 'corvane/products/credits/enums/credit-product-types-corporate.enum';
import { MoneyComponent } from 'corvane/shared/components/money/money.component';
import { NotificationAlertComponent } from 'corvane/shared/components/universal/alert/notification-alert.component';
import { DateFormatPipe } from 'corvane/shared/pipes/date-format.pipe';
import { FormatAccountNumberPipe } from 'corvane/shared/pipes/format-account-number.pipe';
import { CreditDetailsCorporateViewModel } from '../details/credit-details-corporate.view-model';

/** The debt of a credit or the free limit of an overdraft, with the next payment. */
@Component({
  selector: 'credit-info-badge',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CurrencyIconComponent, DateFormatPipe, FormatAccountNumberPipe, MoneyComponent, NotificationAlertComponent, TranslatePipe],
  templateUrl: './credit-info-badge-mobile.component.html',
  styleUrl: './credit-info-badge-mobile.component.scss',
})
export class CreditInfoBadgeMobileComponent {
  /**
   * Set by the parent, so it isn't available in the constructor yet; `IsOverdraft` reads it
   * without a check and would throw there.
   */
  @Input({ required: true }) model!: CreditDetailsCorporateViewModel;

  /**
   * Worked out from the model at each read, so it follows a replaced `model` without a reset. An
   * `undefined` product type counts as no overdraft.
   */
  get IsOverdraft(): boolean {
    return this.model.CreditProductType === CreditProductTypesCorporate.Overdraft;
  }
}
