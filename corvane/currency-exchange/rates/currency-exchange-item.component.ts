import { Directive, EventEmitter, Input, Output } from '@angular/core';

import { CurrencyPrimeItemViewModel } from './currency-prime-list.view-model';

/** A pair of currencies with its two rates. A tap on a rate begins an exchange. */
@Directive()
export class CurrencyExchangeItemComponent {
  @Input({ required: true }) item!: CurrencyPrimeItemViewModel;
  /** True to buy the first currency of the pair, false to sell it. */
  @Output() readonly toExchange = new EventEmitter<boolean>();

  protected get percent(): string {
    return this.write(this.item.CurrDiffPercent.toFixed(2));
  }

  protected write(rate: string): string {
    return rate.replace('.', ',');
  }
}
