/*
 * Renders one card as a single key-value row, which the forms for blocking, unblocking and closing
 * a card place above their own controls.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';

import { formatCardNumber } from 'corvane/products/cards/card-number';
import { CardModel } from 'corvane/products/core/models/card.model';
import { KeyValueComponent } from 'corvane/shared/components/key-value/key-value.component';

/** The card that a claim is about: its holder and its last digits. */
@Component({
  selector: 'card-of-claim',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [KeyValueComponent],
  template: `<app-key-value [key]="card?.CardHolderName ?? ''" [value]="number" />`,
})
export class CardOfClaimComponent {
  @Input() card?: CardModel;

  /**
   * Without a card the formatter gets an empty string and the key is empty too, so the row needs
   * no guard from its parent.
   */
  protected get number(): string {
    return formatCardNumber(this.card?.CardNumber ?? '');
  }
}
