import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { CurrencyExchangePrimeFormViewModel } from 'corvane/currency-exchange/form/currency-exchange-prime-form.view-model';
import { KwFormControlsMobileModule } from 'corvane/form-controls/kw-form-controls-mobile.module';
import { getSoftHeightAnimation } from 'corvane/shared/animations/animations';
import { AskAgainComponent } from 'src/app.mobile/shared/ask-again/ask-again.component';

/**
 * The account in another bank that receives the money: for rubles a BIC is enough, for other currencies all requisites of a bank abroad are
 * needed.
 */
@Component({
  selector: 'exchange-other-bank',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [AskAgainComponent, KwFormControlsMobileModule, TranslatePipe],
  animations: [getSoftHeightAnimation()],
  templateUrl: './exchange-other-bank.component.html',
  styleUrl: './exchange-other-bank.component.scss',
})
export class ExchangeOtherBankComponent {
  @Input({ required: true }) Model!: CurrencyExchangePrimeFormViewModel;
}
