/*
 * Shows restrictions under the headings of their groups. The `stays` setter passes the array to a
 * view model that supplies the groups, and the template walks through them. A group's total
 * appears only if it isn't zero and the group has several items, since a single item shows its
 * amount itself.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { AccountStayModel } from 'corvane/products/core/models/account-stay.model';
import { MoneyComponent } from 'corvane/shared/components/money/money.component';
import { AccountStaysListViewModel } from '../view-models/account-stays-list.view-model';
import { AccountStayItemComponent } from './account-stay-item.component';

/** The restrictions of an account by group, with the amount that each group holds. */
@Component({
  selector: 'account-stays',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [AccountStayItemComponent, MoneyComponent, TranslatePipe],
  template: `
    @for (group of list.Groups; track group.Type) {
      <h3>{{ group.Title | translate }}</h3>
      @if (group.Amount && group.Items.length > 1) {
        <p><kw-money [amount]="group.Amount" [currency]="group.Currency" /></p>
      }
      @for (stay of group.Items; track $index) {
        <account-stay-item [model]="stay" />
      }
    }
  `,
  styles: `
    h3 {
      margin-top: var(--space-3);
      font: var(--font-small);
      color: var(--text-muted);
    }
  `,
})
export class AccountStaysComponent {
  protected list = new AccountStaysListViewModel();

  @Input({ required: true }) set stays(stays: AccountStayModel[]) {
    // The groups are built anew for each array that is set. Angular calls the setter only for a
    // new reference, so pushing into the old array changes nothing here.
    this.list = new AccountStaysListViewModel(stays);
  }
}
