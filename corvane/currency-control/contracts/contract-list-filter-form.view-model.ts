/*
 * Provides the filter above the list of contracts, a search text and a kind of contract, and
 * copies the input into a `ContractListFilterModel`.
 */
import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { SelectFormControlViewModel } from 'corvane/form-controls/view-models/select-form-control.view-model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';

export type ContractKind = 'all' | 'noUnk' | 'noEndDate' | 'yesEndDate';

export class ContractListFilterModel {
  Search = '';
  ContractType: ContractKind = 'all';
}

/**
 * The order here is the order of the choices. The value `all` is also the initial one in the model
 * and in the control, so the three must change together.
 */
const kinds: [ContractKind, string][] = [
  ['all', 'Все'],
  ['noUnk', 'Контракты, не подлежащие учету'],
  ['noEndDate', 'Контракты на учете Банка'],
  ['yesEndDate', 'Контракты, снятые с учета '],
];

export class ContractListFilterFormViewModel extends FormBaseViewModel<ContractListFilterModel, keyof ContractListFilterModel> {
  /**
   * The controls need no data from outside, so the form can initialize itself here and is ready
   * once constructed.
   */
  constructor() {
    super(() => new ContractListFilterModel());
    this.initialize();
  }

  getControls(): FormControlViewModel[] {
    const items = kinds.map(([value, caption]) => new SelectItemModel(value, caption));
    return [
      new TextFormControlViewModel('Search', '', {
        required: false,
        maxLength: 30,
        showLabel: false,
        placeholder: 'Название контрагента, номер контракта, уникальный номер контракта',
        withClear: true,
      }),
      new SelectFormControlViewModel('ContractType', 'all', items, { label: 'Контракты' }),
    ];
  }

  override updateModel(model: ContractListFilterModel): void {
    // An empty control may give null; the fallback keeps `Search` a text, as its type promises.
    model.Search = this.getFormValue('Search') ?? '';
    model.ContractType = this.getFormValue('ContractType');
  }
}
