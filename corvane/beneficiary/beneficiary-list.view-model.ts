/*
 * Keeps the loaded beneficiaries and the part of them that matches the search field. A new load,
 * through initialize, and a change of the search field both end in filtering, which rebuilds Items
 * from the untouched AllItems, so a shorter search can bring names back. The owner has to call
 * unsubscribeFromChanges when it is done with the list.
 */
import { Subscription } from 'rxjs';

import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { hasNamePart } from 'corvane/core/utils/company-name.utils';
import { BeneficiaryModel } from 'corvane/dictionary/beneficiary.model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';

export class BeneficiaryFilterModel {
  Search = '';
}

export class BeneficiaryFilterFormViewModel extends FormBaseViewModel<BeneficiaryFilterModel, 'Search'> {
  constructor() {
    super(() => new BeneficiaryFilterModel());
    this.initialize();
  }

  getControls(): FormControlViewModel[] {
    const placeholder = 'Наименование бенефициара';
    return [new TextFormControlViewModel('Search', '', { maxLength: 30, showLabel: false, placeholder, withClear: true })];
  }

  override updateModel(model: BeneficiaryFilterModel): void {
    model.Search = this.getFormValue('Search') ?? '';
  }
}

/** The beneficiaries of the last load, and those of them that the user searches for. */
export class BeneficiaryListViewModel {
  readonly Filter = new BeneficiaryFilterFormViewModel();
  AllItems?: BeneficiaryModel[];
  Items: BeneficiaryModel[] = [];
  NoResults = false;
  Initialized = false;
  ShowFilterOptions = false;
  isResetFilterButton = false;

  /**
   * Field initialisers run in order, so Filter has to stand above this line.
   */
  private readonly _changes: Subscription = this.Filter.formValueChanges().subscribe(() => this.filtering(this.Filter.toModel().Search));

  unsubscribeFromChanges(): void {
    this._changes.unsubscribe();
  }

  initialize(list: BeneficiaryModel[]): void {
    this.AllItems = list;
    // A search entered before the load is finished is applied to the new list at once.
    this.filtering(this.Filter.toModel().Search);
    this.Initialized = true;
  }

  filtering(text: string): void {
    // Before the first load there is nothing to search, and NoResults stays false, so loading does
    // not look like an empty result.
    if (!this.AllItems) return;
    this.Items = this.AllItems.filter(({ Fullname }) => hasNamePart(Fullname, text));
    // A loaded list without entries sets this too, whatever the search text.
    this.NoResults = !this.Items.length;
  }

  toggleShowFilterOptions(): void {
    this.ShowFilterOptions = !this.ShowFilterOptions;
  }

  resetFilter(): void {
    this.isResetFilterButton = false;
  }
}
