import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ActivatedRoute, RouterLink, RouterLinkActive, RouterOutlet } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';

import { GoBackService } from 'corvane/core/application/back/go-back.service';
import { KwNavigateBarModule } from 'corvane/shared/components/navigate-bar/kw-navigate-bar.module';
import { RoutingState } from 'corvane/shared/components/navigate-bar/routing-state';
import { pageAddresses } from '../page-addresses';

/** The frame of the payments to companies and people. A new payment offers both; one that starts from something does not. */
@Component({
  selector: 'app-payment-order-rur-layout',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [KwNavigateBarModule, RouterLink, RouterLinkActive, RouterOutlet, TranslatePipe],
  templateUrl: './payment-order-rur-layout.component.html',
  styleUrl: './payment-order-layout.scss',
})
export class PaymentOrderRurLayoutComponent {
  protected readonly tabs = [
    { address: pageAddresses.paymentToCompany, title: 'Юр. лицу' },
    { address: pageAddresses.paymentToPerson, title: 'Физ. лицу' },
  ];

  constructor(
    private readonly _route: ActivatedRoute,
    private readonly _routingState: RoutingState,
    private readonly _goBack: GoBackService,
  ) {}

  get showNavigation(): boolean {
    const { firstChild, queryParams } = this._route.snapshot;
    return !Object.keys({ ...firstChild?.params, ...queryParams }).length;
  }

  /** A tab takes the place of the other one: the way back leads past both. */
  forgetTab(): void {
    this._routingState.clearNowUrl();
    this._goBack.forgetCurrentRoute();
  }
}
