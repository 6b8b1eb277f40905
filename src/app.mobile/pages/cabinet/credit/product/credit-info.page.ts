import { ChangeDetectionStrategy, Component } from '@angular/core';
import { map, Observable } from 'rxjs';

import { AccountUserInfoViewModel } from 'corvane/products/accounts/view-models/account-user-info.view-model';
import { CreditInfoMobileComponent } from 'corvane/products/credits/components/credit-info-mobile.component';
import { CreditDetailsCorporateViewModel } from 'corvane/products/credits/details/credit-details-corporate.view-model';
import { CreditLineDetailsCorporateViewModel } from 'corvane/products/credits/details/credit-line-details-corporate.view-model';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { KwNavigateBarModule } from 'corvane/shared/components/navigate-bar/kw-navigate-bar.module';
import { UserCorporateBaseService } from 'corvane/user/user-corporate-base.service';
import { LoanPage } from './credit-area.page';
import { LoanFrameComponent } from './loan-frame.component';

type Loan = CreditDetailsCorporateViewModel | CreditLineDetailsCorporateViewModel;

/** The requisites of a credit or of a credit line: the route decides which. */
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
export class CreditInfoPage extends LoanPage<Loan> {
  model?: Loan;
  user?: AccountUserInfoViewModel;

  constructor(private readonly _user: UserCorporateBaseService) {
    super();
  }

  protected find(id: string): Observable<Loan | undefined> {
    return this._route.snapshot.data['isLine']
      ? this._credits.getLine(id).pipe(map((line) => line && new CreditLineDetailsCorporateViewModel(line)))
      : this._credits.init(id).pipe(map((found) => found && new CreditDetailsCorporateViewModel(found.credit)));
  }

  protected override show(loan: Loan): void {
    this.model = loan;
    this._add(this._user.getOrganization(), (organization) => (this.user = new AccountUserInfoViewModel(organization)));
  }
}
