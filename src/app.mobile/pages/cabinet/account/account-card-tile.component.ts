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
    @if (card.Model.ImageSrc; as picture) {
      <img alt="" [src]="picture" />
    } @else {
      <app-custom-icon name="card" width="40" height="32" color="var(--brand)" />
    }
    <span class="text">
      {{ card.Model.CardHolderName || (card.Title | translate) }}
      <small>
        {{ card.SmallNumber }}
        @if (card.BlockCaption; as caption) {
          <span class="blocked">{{ caption | translate }}</span>
        }
      </small>
    </span>
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--space-3);
      align-items: center;
      min-height: var(--touch-target);
      padding: var(--space-2) 0;
    }

    img {
      flex: none;
      width: 48px;
      border-radius: var(--space-1);
    }

    .text {
      min-width: 0;
      overflow-wrap: anywhere;
    }

    .blocked {
      color: var(--danger);
    }
  `,
})
export class AccountCardTileComponent {
  @Input({ required: true }) card!: CardListItemViewModel;
}
