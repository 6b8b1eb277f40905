/*
 * Supplies the tabs and the title for ruble payments to the base class, which finds the open tab
 * from the address. The tabs are put together once, when the frame is created, while the title and
 * the navigation flag are worked out at each access and so follow the layout service and the
 * route.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ActivatedRoute, Router, RouterLink, RouterOutlet } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';

import { PaymentLayoutService, PaymentlayoutsAdditionalTabs } from 'corvane/payment-order/payment-layout.service';
import { RegularPaymentModuleOptions } from 'corvane/regular-payment/regular-payment-module.options';
import { KwNavigateBarModule } from 'corvane/shared/components/navigate-bar/kw-navigate-bar.module';
import { RoutingState } from 'corvane/core/application/back/routing-state';
import { pageAddresses } from '../page-addresses';
import { PaymentOrderLayoutBaseComponent } from './payment-order-layout-base.component';

/** The frame of the forms for payments to companies and persons. A new payment can switch between both, a copy or a changed one can't. */
@Component({
  selector: 'app-payment-order-rur-layout',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [KwNavigateBarModule, RouterLink, RouterOutlet, TranslatePipe],
  templateUrl: './payment-order-layout.component.html',
  styleUrl: './payment-order-layout.scss',
})
export class PaymentOrderRurLayoutComponent extends PaymentOrderLayoutBaseComponent {
  /**
   * The option removes only the tab. The address of the regular payment has its own guard in the
   * routes.
   */
  readonly tabs = [
    { address: pageAddresses.paymentToCompany, title: 'Юр. лицу' },
    { address: pageAddresses.paymentToPerson, title: 'Физ. лицу' },
    ...(RegularPaymentModuleOptions.instance.regularPaymentOptions.hideRegularPayments
      ? []
      : [{ address: `${pageAddresses.newPayment}/regular`, title: 'Регулярно' }]),
  ];

  constructor(
    route: ActivatedRoute,
    private readonly _layout: PaymentLayoutService,
    router: Router,
    routingState: RoutingState,
  ) {
    super(route, router, routingState);
  }

  get title(): string {
    return this._layout.config.additonalTab === PaymentlayoutsAdditionalTabs.PLATPOR_REGULAR ? 'Регулярный платеж' : 'Рублевый платёж';
  }

  /**
   * True at "ul" without parameters, false at "template/7" or with a query such as "accId=5".
   */
  get showNavigation(): boolean {
    return this.isNew;
  }
}
