/*
 * Lets the user narrow the list of registers by period, kind, source, status and amount. fromModel
 * puts an existing filter into the controls, and updateModel writes the controls back into the
 * filter object it is given. The tab's status, the page and the sorting are not touched by either.
 */
import { DateRangeFormControlViewModel } from 'corvane/core/forms/date-range/date-range-form-control.view-model';
import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { getBankNow } from 'corvane/core/utils/calendar.utils';
import { AmountFormControlViewModel } from 'corvane/form-controls/view-models/amount-form-control.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { SelectFormControlViewModel } from 'corvane/form-controls/view-models/select-form-control.view-model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { getSalaryRegistryChoices, getSalarySourceChoices, getSalaryStatusChoices } from 'corvane/history/filter/filter-choices';
import { SalaryRegisterFilter } from './salary-register-filter';

type FilterControl = 'DateRange' | 'SalaryRegistryType' | 'SalarySourceType' | 'SalaryStatusType' | 'AmountFrom' | 'AmountTo';

/**
 * These names serve both as controls of the form and as fields of the filter, which lets the loops
 * below copy them by name. A new entry has to exist in both.
 */
const choices = ['SalaryRegistryType', 'SalarySourceType', 'SalaryStatusType'] as const;

/** The filter of the registers. */
export class SalaryRegisterFilterFormViewModel extends FormBaseViewModel<SalaryRegisterFilter, FilterControl> {
  constructor() {
    super(() => new SalaryRegisterFilter());
    this.initialize();
  }

  override getControls(): FormControlViewModel[] {
    // The first item is the starting value, so the order of the choices matters.
    const select = (name: FilterControl, items: SelectItemModel[], label: string) =>
      new SelectFormControlViewModel(name, items[0], items, { required: false, label });
    const amount = { required: false, showFastButton: false, placeholder: '0,00' };
    // getBankNow is passed as a function, not called here, so the latest allowed date isn't fixed
    // when the form is built.
    return [
      new DateRangeFormControlViewModel('DateRange', null, { required: false, label: 'Период', modalMode: true, maxDate: getBankNow }),
      select('SalaryRegistryType', getSalaryRegistryChoices(), 'Вид реестра'),
      select('SalarySourceType', getSalarySourceChoices(), 'Источник'),
      select('SalaryStatusType', getSalaryStatusChoices(), 'Статус'),
      new AmountFormControlViewModel('AmountFrom', null, { ...amount, label: 'Сумма от' }),
      new AmountFormControlViewModel('AmountTo', null, { ...amount, label: 'Сумма до' }),
    ];
  }

  override fromModel(filter: SalaryRegisterFilter): void {
    this.setFormValue('DateRange', filter.DateRange);
    this.setFormValue('AmountFrom', filter.Amount?.From ?? null);
    this.setFormValue('AmountTo', filter.Amount?.To ?? null);
    for (const name of choices) {
      const items = this.getControl<SelectFormControlViewModel>(name)?.ListItems ?? [];
      // A value that is no longer among the choices, or is not set, selects the first item instead
      // of leaving the control as it was.
      this.setFormValue(name, items.find(({ Value }) => Value === filter[name]) ?? items[0]);
    }
  }

  override updateModel(filter: SalaryRegisterFilter): void {
    // Clearing the period keeps the filter's previous one, since the requests for registers read
    // their dates from DateRange.
    filter.DateRange = this.getFormValue('DateRange') ?? filter.DateRange;
    // Amount becomes an object even if both limits are empty. That doesn't make the filter active,
    // because IsActive looks at From and To themselves, and there a limit of 0 counts as no value.
    filter.Amount = { From: this.getFormValue('AmountFrom') ?? undefined, To: this.getFormValue('AmountTo') ?? undefined };
    for (const name of choices) filter[name] = this.getFormValue(name) ?? undefined;
  }
}
