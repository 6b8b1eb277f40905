/*
 * Holds the exchange form's view model for the templates built on it, and finds the chosen deal
 * type's description, empty when none matches.
 */
import { Directive, Input } from '@angular/core';

import { CurrencyExchangePrimeFormViewModel } from './currency-exchange-prime-form.view-model';

/** Base for every look of the exchange form. */
@Directive()
export class CurrencyExchangePrimeFormComponent {
  @Input() Model = new CurrencyExchangePrimeFormViewModel();

  protected get activeDescription(): string {
    return this.Model.DealTypes.find(({ Value }) => Value === this.Model.DealTypeCode)?.Description ?? '';
  }
}
