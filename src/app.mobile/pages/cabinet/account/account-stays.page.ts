/*
 * Shows the restrictions of an account and, where the account's own data point to a card file,
 * reads that file as well. The answer is written into the account object received by show.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';

import { AccountStaysTabComponent } from 'corvane/products/accounts/components/account-stays-tab.component';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { ProductService } from 'corvane/products/core/product.service';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';
import { AccountAreaPage } from './account-area.page';

/** The restrictions of an account. */
@Component({
  selector: 'account-stays-page',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [AccountStaysTabComponent, PageComponent],
  template: `
    <app-page title="Ограничения по счёту" [urlBack]="'/cabinet/account/' + accountId" [of]="reading">
      <account-stays-tab [model]="account" />
    </app-page>
  `,
})
export class AccountStaysPage extends AccountAreaPage {
  constructor(private readonly _products: ProductService) {
    super();
  }

  protected override show(account: AccountModel): void {
    // With neither value set there is no card file to ask for, so no request is made and CardIndex
    // stays as it is.
    if (!account.Card1 && !account.Card2) return;
    // If the card file can't be read, its summary says so.
    this._add(this._products.getAccountCardIndex(account.Id), (cardIndex) => (account.CardIndex = cardIndex));
  }
}
