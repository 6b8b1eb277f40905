/*
 * Builds the filter above the list of employees: a search text, a choice of residency and a range
 * of hiring dates. Only the search text is copied to and from the model; the other two values are
 * read from the controls. `OnChange` tells the owner when to load again.
 */
import { debounceTime, Observable } from 'rxjs';

import { DateRangeFormControlViewModel } from 'corvane/core/forms/date-range/date-range-form-control.view-model';
import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { getBankNow } from 'corvane/core/utils/calendar.utils';
import { Defaults } from 'corvane/form-controls/components/date-range/defaults';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { SelectFormControlViewModel } from 'corvane/form-controls/view-models/select-form-control.view-model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';

export interface SalaryProjectEmployeesFilterFormModel {
  Search?: string;
}

/** In addition to the pause in `formValueChanges`. */
const typingPause = 100;

export class SalaryProjectEmployeesFilterFormViewModel extends FormBaseViewModel<
  SalaryProjectEmployeesFilterFormModel,
  'Search' | 'IsResident' | 'HiringDate'
> {
  constructor() {
    super(() => ({}));
    this.initialize();
  }

  /** Whether a filter other than the search is set. */
  get IsActive(): boolean {
    // Residency `false` means non-residents and counts as a filter; only the undefined value of
    // the first entry means no filter.
    return typeof this.getFormValue('IsResident') === 'boolean' || Boolean(this.getFormValue('HiringDate'));
  }

  override getControls(): FormControlViewModel[] {
    // The entry for everybody has to stay first: it is the initial value here, and `resetFilter`
    // finds it by its position.
    const residents = [
      new SelectItemModel(undefined, 'Все'),
      new SelectItemModel(true, 'Резиденты'),
      new SelectItemModel(false, 'Нерезиденты'),
    ];
    return [
      new TextFormControlViewModel('Search', '', { required: false, showLabel: false, placeholder: '' }),
      new SelectFormControlViewModel('IsResident', residents[0], residents, {
        required: false,
        label: 'Резидент/Нерезидент',
        floatLabelMode: true,
        placeholder: '',
        showMessage: false,
      }),
      new DateRangeFormControlViewModel('HiringDate', null, {
        required: false,
        alwaysShow: false,
        autoApply: false,
        showLabel: false,
        modalMode: true,
        placeholder: 'Дата приёма на работу',
        maxDate: getBankNow,
        preDefinedRanges: () => [Defaults.month, Defaults.quarter, Defaults.year],
      }),
    ];
  }

  override fromModel({ Search }: SalaryProjectEmployeesFilterFormModel): void {
    this.setFormValue('Search', Search);
  }

  override updateModel(model: SalaryProjectEmployeesFilterFormModel): void {
    model.Search = this.getFormValue('Search');
  }

  /** Emits the names of the changed controls after a pause in typing. */
  OnChange(): Observable<string[]> {
    // Each change restarts the wait and only the last emission gets through: changes at 0 and 60
    // ms give one emission at 160 ms, with the names of the second.
    return this.formValueChanges().pipe(debounceTime(typingPause));
  }

  resetFilter(): void {
    // Residency needs its first entry passed explicitly to return to "Все"; no value is passed for
    // the other controls.
    const [all] = this.getControl<SelectFormControlViewModel>('IsResident')?.ListItems ?? [];
    this.reset({ IsResident: all });
  }
}
