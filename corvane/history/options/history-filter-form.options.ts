import { flagOr, numberOr, textOr } from 'corvane/core/options/option-kinds';

/** The fields of an operation that the search covers. */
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
  /** The company's own name and INN are in every operation, so the search leaves them out. */
  filterItemName: SearchedNames = {
    contragentInn: true,
    inn: false,
    fullName: false,
    contragentName: true,
    description: true,
    title: true,
  };
  /** Selects start with their first item instead of empty. */
  useFirstValueAsDefault = false;
  baseAmountCurrency = 'RUB';
  /** Days are open at first until this many operations are visible. */
  minOperationsForOpenGroup = 20;
  /** Shows the active filters above the list. */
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
