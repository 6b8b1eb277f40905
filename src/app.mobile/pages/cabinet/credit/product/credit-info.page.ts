import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';

import { AccountUserInfoViewModel } from 'corvane/products/accounts/view-models/account-user-info.view-model';
import { ProductService } from 'corvane/products/core/product.service';
import { CreditInfoMobileComponent } from 'corvane/products/credits/components/credit-info-mobile.component';
import { CreditContainerService, FoundCredit } from 'corvane/products/credits/credit-container.service';
import { CreditDetailsCorporateViewModel } from 'corvane/products/credits/details/credit-details-corporate.view-model';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { KwNavigateBarModule } from 'corvane/shared/components/navigate-bar/kw-navigate-bar.module';
import { UserCorporateBaseService } from 'corvane/user/user-corporate-base.service';
import { CreditAreaPage } from './credit-area.page';
import { LoanFrameComponent } from './loan-frame.component';

/** The requisites of a credit. */
@Component({
  selector: 'credit-info-page',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ContainerWithShadowComponent, CreditInfoMobileComponent, KwNavigateBarModule, LoanFrameComponent],
  template: `
    <kw-content (scroll)="bar.ionScrollCallback($event)">
      <kw-navbar #bar title="Реквизиты" />
      <loan-frame [page]="this" [ready]="!!model">
        @if (model) {
          <app-container-with-shadow><credit-info [model]="model" [user]="user" /></app-container-with-shadow>
        }
      </loan-frame>
    </kw-content>
  `,
})
export class CreditInfoPage extends CreditAreaPage {
  model?: CreditDetailsCorporateViewModel;
  user?: AccountUserInfoViewModel;

  constructor(
    credits: CreditContainerService,
    products: ProductService,
    route: ActivatedRoute,
    router: Router,
    private readonly _user: UserCorporateBaseService,
  ) {
    super(credits, products, route, router);
  }

  protected show({ credit }: FoundCredit): void {
    this.model = new CreditDetailsCorporateViewModel(credit);
    const reading = this._user.getOrganization().subscribe({
      next: (organization) => (this.user = new AccountUserInfoViewModel(organization)),
      error: () => undefined,
    });
    this._reading.add(reading);
  }
}
