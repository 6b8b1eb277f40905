/*
 * Stacks the restrictions of one account: a summary, then sections for the stays and the card
 * index. The summary gets the whole account and loads its data itself, whereas the sections show
 * only what the account already carries. An empty `Stays` array still counts as present, so its
 * section appears with a counter of 0; a missing one leaves the section out.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';

import { AccountModel } from 'corvane/products/core/models/account.model';
import { AccordionItemMobileComponent } from 'corvane/shared/components/expandable/accordion-item-mobile.component';
import { AccountCardIndexComponent } from './account-card-index.component';
import { AccountLimitationComponent } from './account-limitation.component';
import { AccountStaysComponent } from './account-stays.component';

/** All restrictions of one account. */
@Component({
  selector: 'account-stays-tab',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [AccordionItemMobileComponent, AccountCardIndexComponent, AccountLimitationComponent, AccountStaysComponent],
  template: `
    @if (model; as account) {
      <account-limitation [account]="account" />
      @if (account.Stays; as stays) {
        <accordion-item Title="Ограничения" [Show]="true" [counter]="stays.length"><account-stays [stays]="stays" /></accordion-item>
      }
      @if (account.CardIndex; as cardIndex) {
        <accordion-item Title="Картотека" [counter]="cardIndex.CardIndexDocument.length">
          <account-card-index [cardIndex]="cardIndex" />
        </accordion-item>
      }
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--space-4);
    }
  `,
})
export class AccountStaysTabComponent {
  /**
   * Null or undefined renders nothing, so a host can pass its account before it has loaded.
   */
  @Input() model?: AccountModel | null;
}
