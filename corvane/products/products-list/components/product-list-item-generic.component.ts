/*
 * Draws a product view model as one line, with title and short number on top and balance and
 * projected content below. An empty title gives way to the full number, and an amount that the
 * client has hidden gives way to a row of dots. The component keeps no state and emits nothing, so
 * clicks and menus belong to the component around it, such as the button in `product-row`.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';

import { MoneyComponent } from 'corvane/shared/components/money/money.component';
import { ProductListItemViewModel } from './product-list-item.view-model';

/** A product in one line, with its picture, name, number and balance. Other content is projected. */
@Component({
  selector: 'product-list-item-generic',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [MoneyComponent],
  template: `
    @if (model; as item) {
      @if (item.Model.ImageSrc) {
        <img alt="" [src]="item.Model.ImageSrc" />
      }
      <span class="text">
        <span class="head">
          <span class="title">{{ item.Title || item.Number }}</span>
          <span class="small">{{ item.Model.SmallNumber }}</span>
        </span>
        <span class="foot">
          <span class="amount">
            @if (item.Model.amountHiddenByClient) {
              ··········
            } @else {
              <kw-money [amount]="item.Balance.Amount" [currency]="item.Balance.Currency" />
            }
          </span>
          <span class="small"><ng-content /></span>
        </span>
      </span>
    }
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--space-3);
      align-items: center;
      min-height: 64px;
      padding: var(--space-2) 0;
    }

    img {
      flex: none;
      width: 40px;
      height: 40px;
      object-fit: contain;
    }

    .text {
      flex: 1;
      min-width: 0;
    }

    .head,
    .foot {
      display: flex;
      gap: var(--space-3);
      justify-content: space-between;
    }

    .title {
      min-width: 0;
      overflow-wrap: anywhere;
    }

    .amount {
      font: var(--font-body-strong);
    }

    .small {
      flex: none;
      font: var(--font-small);
      line-height: 24px;
      color: var(--text-muted);
    }
  `,
})
export class ProductListItemGenericComponent {
  /**
   * Null and undefined both leave the line empty, projected content included. The host element
   * still takes up its minimum height of 64px then.
   */
  @Input() model?: ProductListItemViewModel | null;
}
