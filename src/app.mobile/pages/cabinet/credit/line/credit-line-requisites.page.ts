import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';

import { AccountUserInfoViewModel } from 'corvane/products/accounts/view-models/account-user-info.view-model';
import { CreditLineModel } from 'corvane/products/core/models/credit-line.model';
import { ProductService } from 'corvane/products/core/product.service';
import { CreditInfoMobileComponent } from 'corvane/products/credits/components/credit-info-mobile.component';
import { CreditContainerService } from 'corvane/products/credits/credit-container.service';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { KwNavigateBarModule } from 'corvane/shared/components/navigate-bar/kw-navigate-bar.module';
import { UserCorporateBaseService } from 'corvane/user/user-corporate-base.service';
import { LoanFrameComponent } from '../product/loan-frame.component';
import { CreditLineInfoPage } from './credit-line-info.page';

/** The requisites of a credit line. */
@Component({
  selector: 'credit-line-requisites',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ContainerWithShadowComponent, CreditInfoMobileComponent, KwNavigateBarModule, LoanFrameComponent],
  template: `
    <kw-content (scroll)="bar.ionScrollCallback($event)">
      <kw-navbar #bar title="Реквизиты" />
      <loan-frame [page]="this" [ready]="!!CreditLine">
        @if (CreditLine) {
          <app-container-with-shadow><credit-info [model]="CreditLine" [user]="user" /></app-container-with-shadow>
        }
      </loan-frame>
    </kw-content>
  `,
})
export class CreditLineRequisitesPage extends CreditLineInfoPage {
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

  protected override show(line: CreditLineModel): void {
    super.show(line);
    this._add(this._user.getOrganization(), (organization) => (this.user = new AccountUserInfoViewModel(organization)));
  }
}
