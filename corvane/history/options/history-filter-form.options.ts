import { flagOr, numberOr, textOr } from 'corvane/core/options/option-kinds';

/** In which texts of an operation the search looks. */
export interface SearchedNames {
  contragentInn: boolean;
  inn: boolean;
  fullName: boolean;
  contragentName: boolean;
  description: boolean;
  title: boolean;
}

export interface HistoryFilterFormOptionsArgs {
  filterItemName?: Partial<SearchedNames>;
  useFirstValueAsDefault?: boolean;
  baseAmountCurrency?: string;
  minOperationsForOpenGroup?: number;
  useFilterBar?: boolean;
}

export class HistoryFilterFormOptions {
  /** The company's own name and INN stand in every operation: nobody looks for them. */
  filterItemName: SearchedNames = {
    contragentInn: true,
    inn: false,
    fullName: false,
    contragentName: true,
    description: true,
    title: true,
  };
  /** A select starts with its first choice in place of none. */
  useFirstValueAsDefault = false;
  baseAmountCurrency = 'RUB';
  /** The first days are open while fewer operations than this are shown. */
  minOperationsForOpenGroup = 20;
  /** The bar of the values that filter now. */
  useFilterBar = false;

  setOptions(options?: HistoryFilterFormOptionsArgs): void {
    if (!options) return;
    this.filterItemName = { ...this.filterItemName, ...options.filterItemName };
    this.useFirstValueAsDefault = flagOr(this.useFirstValueAsDefault, options.useFirstValueAsDefault);
    this.baseAmountCurrency = textOr(this.baseAmountCurrency, options.baseAmountCurrency);
    this.minOperationsForOpenGroup = numberOr(this.minOperationsForOpenGroup, options.minOperationsForOpenGroup);
    this.useFilterBar = flagOr(this.useFilterBar, options.useFilterBar);
  }
}
