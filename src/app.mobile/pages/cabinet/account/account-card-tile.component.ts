/*
 * Draws one card as a row: a picture coloured by the card's type, then the holder's name, or the
 * translated title when the name is empty, and a smaller line with the number. The alias and the
 * reason of a block are added to that line when the card has them. It keeps no state of its own
 * and emits nothing, so clicks and menus belong to the parent.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { CustomIconComponent } from 'corvane/mobile/custom-icon/custom-icon.component';
import { CardListItemViewModel } from 'corvane/products/cards/view-models/card-list-item.view-model';

/** A card of an account, with its holder. */
@Component({
  selector: 'account-card-tile',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CustomIconComponent, TranslatePipe],
  template: `
    <span class="picture {{ card.CardTypeClass }}" [class.blocked]="card.IsBlocked">
      <app-custom-icon name="logo" width="16" height="16" color="currentColor" />
    </span>
    <span class="text">
      {{ card.Model.CardHolderName || (card.Title | translate) }}
      <small>
        {{ card.SmallNumber }}
        @if (card.Alias) {
          {{ card.Alias }}
        }
        @if (card.BlockCaption; as caption) {
          <span class="reason">{{ caption | translate }}</span>
        }
      </small>
    </span>
  `,
  styles: `
    @use 'corvane/core/styles/looks';

    :host {
      display: flex;
      gap: var(--space-3);
      align-items: center;
      min-height: var(--touch-target);
      padding: var(--space-2) 0;
    }

    .picture {
      @include looks.card-colours;

      display: flex;
      flex: none;
      align-items: flex-start;
      width: 48px;
      height: 32px;
      padding: var(--space-1);
      border-radius: var(--space-1);
    }

    .text {
      min-width: 0;
      overflow-wrap: anywhere;
    }

    .reason {
      color: var(--danger);
    }
  `,
})
export class AccountCardTileComponent {
  /**
   * The template reads the card's properties without a null check, so the parent must bind a card
   * from the first rendering on.
   */
  @Input({ required: true }) card!: CardListItemViewModel;
}
