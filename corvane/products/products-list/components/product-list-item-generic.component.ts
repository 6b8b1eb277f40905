import { ChangeDetectionStrategy, Component, Input } from '@angular/core';

import { getMaskedNumber } from 'corvane/core/utils/account-number.utils';
import { BalanceFormatDirective } from 'corvane/shared/directives/balance-format.directive';
import { CurrencySignDirective } from 'corvane/shared/directives/currency-sign.directive';
import { ProductListItemViewModel } from './product-list-item.view-model';

/** Any product in one line: its picture, name, number and money. What a row says beyond that goes inside. */
@Component({
  selector: 'product-list-item-generic',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [BalanceFormatDirective, CurrencySignDirective],
  template: `
    @if (model; as item) {
      @if (item.Model.ImageSrc) {
        <img alt="" [src]="item.Model.ImageSrc" />
      }
      <span class="text">
        <span class="title">{{ item.Title || number }}</span>
        <span class="number">{{ number }}<ng-content /></span>
      </span>
      <span class="amount">
        @if (item.Model.amountHiddenByClient) {
          ··········
        } @else {
          <span [balanceFormat]="item.Balance.Amount"></span>&nbsp;<span [currencySign]="item.Balance.Currency"></span>
        }
      </span>
    }
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--space-3);
      align-items: center;
      min-height: 56px;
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

    .title {
      display: -webkit-box;
      overflow: hidden;
      overflow-wrap: anywhere;
      -webkit-box-orient: vertical;
      -webkit-line-clamp: 2;
    }

    .number {
      display: block;
      font: var(--font-small);
      color: var(--text-muted);
    }

    .amount {
      font: var(--font-body-strong);
    }
  `,
})
export class ProductListItemGenericComponent {
  @Input() model?: ProductListItemViewModel | null;

  protected get number(): string {
    return getMaskedNumber(this.model?.Number);
  }
}
