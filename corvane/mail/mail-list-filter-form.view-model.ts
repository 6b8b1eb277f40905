/*
 * Holds the search text, period, type and category by which a list of letters is filtered, and
 * copies them between the form and a MailFilterModel. The types on offer depend on the direction
 * of the open list, so setMailTypes has to run whenever another list is opened. It keeps one
 * chosen type per direction: the current one in the Type control, the other in a private field.
 * fromModel and updateModel carry both, so the choices survive in the filter.
 */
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
import { MailTypeDirectory, MessagesTypes } from './mail.enums';
import { MailModuleOptions } from './mail.options';

type FilterControl = 'Search' | 'DateRange' | 'Type' | 'Category' | 'SubCategory';

/**
 * The word boundaries let a box name match inside a longer address, but not as part of a longer
 * word. Without the global flag, test keeps no position between calls.
 */
const boxesFromBank = new RegExp(`\\b(${MessagesTypes.inbox}|${MessagesTypes.unread})\\b`);

/** The filter of a list of letters. A front end that also filters by subcategory adds a control for it. */
export class MailListFilterFormViewModel extends FormBaseViewModel<MailFilterModel, FilterControl> {
  /** The type that the user has chosen for the letters of the other direction. */
  private _inactiveType?: string;
  /**
   * Keeps the subcategory of the loaded filter for a form that has no control for it.
   */
  private _subcategory?: string;

  constructor(
    private readonly _placeholder = 'Начните вводить название',
    filter?: MailFilterModel,
    /** The types of the letters in the list; they differ by direction. */
    public types: DictionaryMailTypeModel[] = [],
    readonly categories: string[] = [],
  ) {
    // getControls reads the placeholder, types and categories, which are assigned only after super
    // returns, so initialize has to come after it. The filter is loaded last, into controls that
    // exist by then.
    super(() => new MailFilterModel());
    this.initialize();
    if (filter) this.fromModel(filter);
  }

  /** The period while the user hasn't chosen one. */
  static getDefaultRange(): DateRangeModel {
    // Zero months counts as not configured and gives the last month.
    const months = MailModuleOptions.Instance.MailOptions.DefaultCountMonths;
    return months ? DateRangeModel.getLastCountMonths(months) : DateRangeModel.getLastMonth();
  }

  /** Offers the types for the list that is opened, and chooses the last one there. The addresses name the boxes, such as "inbox". */
  setMailTypes(types: DictionaryMailTypeModel[], previous: string | undefined, current: string): void {
    // With A chosen in the inbox and B kept for the other direction, opening an outgoing list
    // shows B and keeps A; going back swaps them again. Between two boxes of the same direction,
    // or on the first opening with no previous address, the current choice stays.
    const isFromBank = boxesFromBank.test(current);
    const direction = isFromBank ? MailTypeDirectory.MailFromBank : MailTypeDirectory.MailToBank;
    const held: string = this.getFormValue('Type');
    const isOther = previous !== undefined && boxesFromBank.test(previous) !== isFromBank;
    // The kept type has to be read before the next line overwrites it.
    const chosen = isOther ? this._inactiveType : held;
    if (isOther) this._inactiveType = held;
    this.types = types.filter(({ VelmoraMailType }) => VelmoraMailType === direction);
    this.getControl<SelectFormControlViewModel>('Type')?.setItems(this._typeItems);
    this.setFormValue('Type', chosen ?? '');
  }

  /**
   * The Type options come from the types known at this moment; setMailTypes replaces them later.
   * Category uses the name as both value and label, so the filter stores a name there, but a code
   * for the type.
   */
  override getControls(): FormControlViewModel[] {
    return [
      new TextFormControlViewModel('Search', '', { required: false, maxLength: 30, placeholder: this._placeholder }),
      new DateRangeFormControlViewModel('DateRange', () => MailListFilterFormViewModel.getDefaultRange(), {
        required: false,
        maxDate: getBankNow,
      }),
      new SelectFormControlViewModel('Type', '', this._typeItems, { required: false, placeholder: 'Тип документа' }),
      new AutocompleteInputFormControlViewModel(
        'Category',
        '',
        this.categories.map((name) => new SelectItemModel(name, name)),
        { required: false, label: 'Категория', placeholder: 'Выберите', highlightSearch: true },
      ),
    ];
  }

  override fromModel({ Category = '', DateRange, InActiveMailType, MailType = '', Search = '', SubCategory }: MailFilterModel): void {
    this.setFormValue('Search', Search);
    this.setFormValue('DateRange', DateRange);
    this.setFormValue('Type', MailType);
    this.setFormValue('Category', Category);
    this.setFormValue('SubCategory', SubCategory);
    this._subcategory = SubCategory;
    this._inactiveType = InActiveMailType;
  }

  override updateModel(filter: MailFilterModel): void {
    filter.Search = this.getFormValue('Search');
    filter.DateRange = this.getFormValue('DateRange');
    filter.MailType = this.getFormValue('Type');
    filter.Category = this.getFormValue('Category');
    // Without the control, the value from fromModel is written back, so that saving the filter
    // doesn't lose it.
    filter.SubCategory = this.getControl('SubCategory') ? this.getFormValue('SubCategory') : this._subcategory;
    filter.InActiveMailType = this._inactiveType;
  }

  /**
   * Built anew from types on each read, so types must be assigned first. The empty code of the
   * first item matches the default that fromModel sets.
   */
  private get _typeItems(): SelectItemModel[] {
    return [new SelectItemModel('', 'Все типы'), ...this.types.map(({ Caption = '', Code }) => new SelectItemModel(Code, Caption))];
  }
}
