/*
 * Draws one side of a card from its view model and the values the parent passes in. The front
 * shows the payment system, number, name and expiry, and the back shows the stripe and the code.
 * The number and the code are replaced by dots until the parent supplies them, so this component
 * never fetches them. The caption of a block lies over either side.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { CustomIconComponent } from 'corvane/mobile/custom-icon/custom-icon.component';
import { CardListItemViewModel } from '../view-models/card-list-item.view-model';

/** A picture of a card: its front, or its back with the security code. */
@Component({
  selector: 'card-image',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CustomIconComponent, TranslatePipe],
  template: `
    @if (model; as card) {
      <div class="card {{ card.CardTypeClass }}" [class.blocked]="card.IsBlocked">
        @if (isBack) {
          <span class="stripe"></span>
          <span class="code">
            <small>CVC/CVV</small>
            {{ cvc || '•••' }}
          </span>
        } @else {
          <span class="top">
            <app-custom-icon name="logo" width="28" height="28" color="currentColor" />
            <b>{{ system }}</b>
          </span>
          <span class="number">{{ number || '•••• •••• •••• ' + card.Model.CardNumber.slice(-4) }}</span>
          <span class="bottom">
            <span class="name">{{ card.Model.EmbossingName || card.CardHolderName }}</span>
            {{ card.Model.FormattedExpire }}
          </span>
        }
        @if (card.BlockCaption; as caption) {
          <span class="lock"><app-custom-icon name="lock" width="16" height="16" color="currentColor" />{{ caption | translate }}</span>
        }
      </div>
    }
  `,
  styles: `
    @use 'corvane/core/styles/looks';

    :host {
      display: block;
      container-type: inline-size;
    }

    .card {
      @include looks.card-colours;

      position: relative;
      display: flex;
      flex-direction: column;
      justify-content: space-between;
      aspect-ratio: 1.586;
      padding: var(--space-4) var(--space-5);
      overflow: hidden;
      font: var(--font-small);
      border-radius: var(--radius-l);
    }

    .top,
    .bottom {
      display: flex;
      gap: var(--space-3);
      align-items: center;
      justify-content: space-between;
    }

    .number {
      font: var(--font-subtitle);
      font-size: clamp(14px, 6.4cqi, 22px);
      font-variant-numeric: tabular-nums;
      white-space: nowrap;
    }

    .name {
      min-width: 0;
      overflow: hidden;
      text-overflow: ellipsis;
      white-space: nowrap;
    }

    .stripe {
      height: 22%;
      margin: var(--space-2) calc(-1 * var(--space-5)) 0;
      background: var(--text);
    }

    .code {
      align-self: flex-end;
      padding: var(--space-1) var(--space-3);
      margin-bottom: auto;
      margin-top: var(--space-4);
      font: var(--font-subtitle);
      color: var(--text);
      background: var(--surface);
      border-radius: var(--radius-s);

      small {
        display: inline;
        font: var(--font-caption);
      }
    }

    .lock {
      position: absolute;
      top: 32%;
      left: 50%;
      display: flex;
      gap: var(--space-1);
      align-items: center;
      padding: var(--space-1) var(--space-3);
      color: var(--text);
      white-space: nowrap;
      background: var(--surface);
      border-radius: var(--radius-round);
      transform: translate(-50%, -50%);
    }
  `,
})
export class CardImageMobileComponent {
  /**
   * Nothing is drawn without a model. The host is the container for the size of the number, which
   * is 6.4% of its width held between 14px and 22px: a width of 300px gives 19.2px, while 400px
   * would give 25.6px and is cut to 22px.
   */
  @Input() model?: CardListItemViewModel;
  /**
   * Chooses the side and nothing else. Turning the card doesn't clear number or cvc, which stay
   * with the parent.
   */
  @Input() isBack = false;
  /** Only set after the holder has asked to see the number. */
  @Input() number = '';
  /**
   * An empty string shows three dots. The front does the same for an empty number but keeps the
   * last four characters of the model's CardNumber, so a number ending in 1234 appears as ••••
   * •••• •••• 1234.
   */
  @Input() cvc = '';

  /**
   * Read only on the front, inside the template's check for the model. The optional chaining is
   * still needed because the type of model allows undefined.
   */
  protected get system(): string {
    return CardListItemViewModel.getPaymentSystem(this.model?.Model.PaymentSystem);
  }
}
