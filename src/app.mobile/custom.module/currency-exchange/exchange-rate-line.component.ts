import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { CurrencyExchangePrimeFormViewModel } from 'corvane/currency-exchange/form/currency-exchange-prime-form.view-model';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { TimerMobileComponent } from 'corvane/shared/components/timer/timer-mobile.component';
import { NotificationAlertComponent } from 'corvane/shared/components/universal/alert/notification-alert.component';
import { CurrencySignDirective } from 'corvane/shared/directives/currency-sign.directive';

/** The bank's firm rate: the user can ask for it, sees how long it holds, or why there is none. */
@Component({
  selector: 'exchange-rate-line',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CurrencySignDirective, CustomButtonComponent, NotificationAlertComponent, TimerMobileComponent, TranslatePipe],
  templateUrl: './exchange-rate-line.component.html',
  styleUrl: './exchange-rate-line.component.scss',
})
export class ExchangeRateLineComponent {
  @Input({ required: true }) Model!: CurrencyExchangePrimeFormViewModel;

  /** Rates have four digits behind the comma. */
  protected get price(): string {
    return String(this.Model.CurrRate?.Price ?? '').replace('.', ',');
  }

  /** The user has tried to send the order without a rate. */
  protected get isMissed(): boolean {
    const { Control } = this.Model.ControlsMap.RateId;
    return Control.touched && Control.invalid;
  }
}
