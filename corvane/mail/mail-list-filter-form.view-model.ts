import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { DateRangeFormControlViewModel } from 'corvane/core/forms/date-range/date-range-form-control.view-model';
import { DateRangeModel } from 'corvane/core/models/date-range.model';
import { getBankNow } from 'corvane/core/utils/calendar.utils';
import { AutocompleteInputFormControlViewModel } from 'corvane/form-controls/view-models/autocomplete-input-form-control.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { SelectFormControlViewModel } from 'corvane/form-controls/view-models/select-form-control.view-model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';
import type { DictionaryMailTypeModel } from './mail-dictionaries';
import { MailFilterModel } from './mail-filter.model';
import { MailModuleOptions } from './mail.options';

/** The filter of a list of letters. */
export class MailListFilterFormViewModel extends FormBaseViewModel<MailFilterModel, 'Search' | 'DateRange' | 'Type' | 'Category'> {
  constructor(
    private readonly _placeholder = 'Начните вводить название',
    filter?: MailFilterModel,
    /** The types of the letters in the list; they differ by direction. */
    readonly types: DictionaryMailTypeModel[] = [],
    readonly categories: string[] = [],
  ) {
    super(() => new MailFilterModel());
    this.initialize();
    if (filter) this.fromModel(filter);
  }

  /** The period while the user hasn't chosen one. */
  static getDefaultRange(): DateRangeModel {
    const months = MailModuleOptions.Instance.MailOptions.DefaultCountMonths;
    return months ? DateRangeModel.getLastCountMonths(months) : DateRangeModel.getLastMonth();
  }

  override getControls(): FormControlViewModel[] {
    return [
      new TextFormControlViewModel('Search', '', { required: false, maxLength: 30, placeholder: this._placeholder }),
      new DateRangeFormControlViewModel('DateRange', () => MailListFilterFormViewModel.getDefaultRange(), {
        required: false,
        maxDate: getBankNow,
      }),
      new SelectFormControlViewModel(
        'Type',
        '',
        [new SelectItemModel('', 'Все типы'), ...this.types.map(({ Caption = '', Code }) => new SelectItemModel(Code, Caption))],
        { required: false, placeholder: 'Тип документа' },
      ),
      new AutocompleteInputFormControlViewModel(
        'Category',
        '',
        this.categories.map((name) => new SelectItemModel(name, name)),
        { required: false, label: 'Категория', placeholder: 'Выберите', highlightSearch: true },
      ),
    ];
  }

  override fromModel({ Category = '', DateRange, MailType = '', Search = '' }: MailFilterModel): void {
    this.setFormValue('Search', Search);
    this.setFormValue('DateRange', DateRange);
    this.setFormValue('Type', MailType);
    this.setFormValue('Category', Category);
  }

  override updateModel(filter: MailFilterModel): void {
    filter.Search = this.getFormValue('Search');
    filter.DateRange = this.getFormValue('DateRange');
    filter.MailType = this.getFormValue('Type');
    filter.Category = this.getFormValue('Category');
  }
}
