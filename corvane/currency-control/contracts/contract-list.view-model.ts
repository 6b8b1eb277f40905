/*
 * Turns the bank's contracts into a sorted list that the user narrows by text and by kind.
 * initialize() wraps the models, keeps the open or the closed ones, sorts them by ContrDate and
 * applies the current form values. After that, a change of the form runs the filter again, which
 * only sets Visible on the contracts and leaves Items whole. The subscription made in the
 * constructor lasts until the form's takeUntil$ emits.
 */
import { takeUntil } from 'rxjs';

import { normalizeQuery } from 'corvane/core/utils/string.utils';
import { ContractKind, ContractListFilterFormViewModel } from './contract-list-filter-form.view-model';
import { ContractViewModel } from './contract.view-model';
import type { DealPassModel } from './deal-pass.model';

/**
 * A contract without DpNum passes only `all` and `noUnk`: both date rules ask for the number
 * first.
 */
const rules: Record<ContractKind, (contract: ContractViewModel) => boolean> = {
  all: () => true,
  noUnk: ({ DpNum }) => !DpNum,
  noEndDate: ({ ContrEndDate, DpNum }) => !!DpNum && !ContrEndDate,
  yesEndDate: ({ ContrEndDate, DpNum }) => !!DpNum && !!ContrEndDate,
};

/** The company's contracts, either the open ones or the archive. */
export class ContractListViewModel {
  readonly Filter = new ContractListFilterFormViewModel();
  Items: ContractViewModel[] = [];
  /** The archive contains contracts. */
  ShowExpiredButton = false;
  Initialized = false;
  NoResults = false;

  constructor() {
    this.Filter.formValueChanges()
      .pipe(takeUntil(this.Filter.takeUntil$))
      .subscribe(() => this._filter());
  }

  initialize(data: DealPassModel[], openMode = true, lockVBK = false): void {
    const contracts = ContractViewModel.prepareData(data, lockVBK);
    // Looks at the full list, as the next line may drop the closed contracts.
    this.ShowExpiredButton = contracts.some(({ IsOpened }) => !IsOpened);
    this.Items = contracts.filter(({ IsOpened }) => IsOpened === openMode);
    this.sorting('ContrDate', true);
    // Keeps the chosen filter after the list has been read again.
    this._filter();
    this.Initialized = true;
  }

  /** With `sign` the earliest comes first. Contracts without a date are always last. */
  sorting(field: 'ContrDate' | 'ContrEndDate', sign: boolean): void {
    // With `sign` false the pair is swapped, so a missing date must count as -Infinity to stay
    // last. Comparing with < and > also copes with two missing dates, where a subtraction would
    // give NaN.
    const timeOf = (contract: ContractViewModel) => contract[field]?.getTime() ?? (sign ? Infinity : -Infinity);
    this.Items = this.Items.toSorted((one, other) => {
      const [first, second] = sign ? [one, other] : [other, one];
      return timeOf(first) < timeOf(second) ? -1 : timeOf(first) > timeOf(second) ? 1 : 0;
    });
  }

  filtering(value: string, type: ContractKind): void {
    const query = normalizeQuery(value);
    for (const contract of this.Items) {
      const texts = [contract.CorrName, contract.DpNumWithMask, contract.DpNum, contract.ContrNum];
      contract.Visible = rules[type](contract) && texts.some((text) => normalizeQuery(text).includes(query));
    }
    // Stays false for an empty list, where every() alone would give true.
    this.NoResults = this.Items.length > 0 && this.Items.every(({ Visible }) => !Visible);
  }

  unsubscribeFromChanges(): void {
    this.Filter.unsubscribeFromChanges();
  }

  private _filter(): void {
    const { ContractType, Search } = this.Filter.toModel();
    this.filtering(Search, ContractType);
  }
}
