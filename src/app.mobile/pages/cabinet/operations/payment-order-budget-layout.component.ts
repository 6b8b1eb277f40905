/*
 * Supplies the title and the tabs for payments to the budget, while the base class works out from
 * the current address which tab is open. The template and styles are those of the ruble payment
 * frame.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { RouterLink, RouterOutlet } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';

import { KwNavigateBarModule } from 'corvane/shared/components/navigate-bar/kw-navigate-bar.module';
import { pageAddresses } from '../page-addresses';
import { PaymentOrderLayoutBaseComponent } from './payment-order-layout-base.component';

/** The frame of the forms for payments to the budget. */
@Component({
  selector: 'app-payment-order-budget-layout',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [KwNavigateBarModule, RouterLink, RouterOutlet, TranslatePipe],
  templateUrl: './payment-order-layout.component.html',
  styleUrl: './payment-order-layout.scss',
})
export class PaymentOrderBudgetLayoutComponent extends PaymentOrderLayoutBaseComponent {
  readonly title = 'Бюджетный платёж';
  readonly tabs = [
    { address: pageAddresses.budgetPayment, title: 'Бюджетный/Налоговый' },
    { address: pageAddresses.customsPayment, title: 'Таможенный' },
    { address: pageAddresses.singleTaxPayment, title: 'ЕНП' },
  ];
  /**
   * Fixed here, whereas the ruble frame derives it from isNew and so turns it off for templates
   * and stored orders.
   */
  readonly showNavigation = true;
}
