/*
 * Draws a round badge for an operation: the logo if one is given, otherwise an icon looked up by
 * the operation's type. Both inputs are optional, so the badge has something to show even with
 * neither.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';

import { CustomIconComponent } from 'corvane/mobile/custom-icon/custom-icon.component';
import { Icons } from 'corvane/mobile/custom-icon/icons';
import { CardTransactionType } from 'corvane/products/cards/operations/card-transaction-kinds';

/**
 * The Record type makes the compiler demand an entry for each CardTransactionType, so a new kind
 * can't be added without choosing its icon here.
 */
const icons: Record<CardTransactionType, Icons> = {
  [CardTransactionType.Purchase]: Icons.cards,
  [CardTransactionType.CardTransfer]: Icons.between,
  [CardTransactionType.Replenishment]: Icons.download,
  [CardTransactionType.Withdrawal]: Icons.cash,
  [CardTransactionType.Comission]: Icons.tariff,
};

/** The shop's logo, or an icon for the kind of operation. */
@Component({
  selector: 'transaction-icon',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CustomIconComponent],
  template: `
    @if (logo) {
      <img alt="" [src]="'data:image/png;base64,' + logo" />
    } @else {
      <app-custom-icon width="24" height="24" color="var(--brand)" [name]="icon" />
    }
  `,
  styles: `
    :host {
      display: grid;
      flex: none;
      place-items: center;
      width: 40px;
      height: 40px;
      overflow: hidden;
      background: var(--brand-soft);
      border-radius: var(--radius-round);
    }

    img {
      width: 100%;
    }
  `,
})
export class TransactionIconComponent {
  @Input() type?: CardTransactionType;
  /**
   * Bare base64 data of a PNG. The template adds the data prefix itself, so a full data address or
   * a web address would not work here.
   */
  @Input() logo?: string;

  protected get icon(): Icons {
    // Without a type there is no key to look up, and the list icon stands in.
    return this.type ? icons[this.type] : Icons.list;
  }
}
