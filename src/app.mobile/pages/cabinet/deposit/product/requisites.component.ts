/*
 * Shows the requisites of a deposit and, below them, the name, INN and legal address of the
 * company. The first block is built from the deposit that `show` receives, the second from a
 * separate request for the organization. The template nests the second block in the first
 * condition, so the company's data never appears without the requisites.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';

import { DepositModel } from 'corvane/products/core/models/deposit.model';
import { DepositRequisitesComponent } from 'corvane/products/deposits/components/deposit-requisites.component';
import { DepositDetailsViewModel } from 'corvane/products/deposits/details/deposit-details.view-model';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { KeyValueComponent } from 'corvane/shared/components/key-value/key-value.component';
import { OrganizationInfoModel } from 'corvane/user/models/organization-info.model';
import { UserCorporateBaseService } from 'corvane/user/user-corporate-base.service';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';
import { DepositProductPage } from './deposit-product.page';

/** The requisites for payments to a deposit. */
@Component({
  selector: 'app-requisites',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ContainerWithShadowComponent, DepositRequisitesComponent, KeyValueComponent, PageComponent],
  template: `
    <app-page title="Реквизиты" [of]="reading" [emptyText]="goneText">
      @if (product) {
        <app-container-with-shadow><deposit-requisites [model]="product" /></app-container-with-shadow>
        @if (organization) {
          <app-container-with-shadow>
            <app-key-value key="Наименование" [value]="organization.FullName" />
            <app-key-value key="ИНН" [value]="organization.INN" />
            <app-key-value key="Юридический адрес компании" [value]="organization.LawAddress" />
          </app-container-with-shadow>
        }
      }
    </app-page>
  `,
})
export class RequisitesComponent extends DepositProductPage {
  product?: DepositDetailsViewModel;
  /**
   * Undefined until the request has answered. Until then, its block is left out while the
   * requisites of the deposit can already be read.
   */
  organization?: OrganizationInfoModel;

  constructor(private readonly _user: UserCorporateBaseService) {
    super();
  }

  /**
   * Sets the product first, as it needs nothing but the deposit.
   */
  protected override show(deposit: DepositModel): void {
    this.product = new DepositDetailsViewModel(deposit);
    // The request goes to `_add` with a callback and isn't returned from `show`, unlike the
    // request in TerminateComponent, whose whole content depends on it.
    this._add(this._user.getOrganization(), (found) => (this.organization = found));
  }
}
