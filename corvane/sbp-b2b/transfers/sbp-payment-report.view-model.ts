/*
 * A form with an account and a period, whose values become the request for a report. The caller
 * hands the accounts to initialize, which stores them for getControls to build the selection from.
 * Once the form is filled in, toDto reads the values straight from the controls; the form's own
 * model stays an empty object.
 */
import { DateRangeFormControlViewModel } from 'corvane/core/forms/date-range/date-range-form-control.view-model';
import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { DateRangeModel } from 'corvane/core/models/date-range.model';
import { getBankNow } from 'corvane/core/utils/calendar.utils';
import { formatDateOnlyString } from 'corvane/core/utils/date-format.utils';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { SelectProductFormControlItemViewModel } from 'corvane/form-controls/view-models/select-product-form-control-item.view-model';
import { SelectProductFormControlViewModel } from 'corvane/form-controls/view-models/select-product-form-control.view-model';
import type { AccountModel } from 'corvane/products/core/models/account.model';

/** The bank has no transfers from before this day for its reports. */
export const firstReportDay = new Date(2025, 3, 28);

/** A report of one account's transfers over a period. */
export class SbpPaymentReportViewModel extends FormBaseViewModel<object, 'Account' | 'DateRange'> {
  private _accounts: AccountModel[] = [];

  constructor() {
    super(() => ({}));
  }

  override initialize(accounts: AccountModel[]): void {
    // Stored before the base class is initialized, because getControls reads this field. The other
    // way round, the selection would be built from the former list, at first an empty one.
    this._accounts = accounts;
    super.initialize();
  }

  override getControls(): FormControlViewModel[] {
    // A single account is chosen in advance. With none or with several the field starts as null,
    // and the user has to pick one.
    const items = SelectProductFormControlItemViewModel.prepareBaseData(this._accounts);
    // The default period and the latest day are passed as functions, so they are worked out when
    // the control asks for them. The earliest day is a fixed Date, whose month counts from zero: 3
    // is April.
    return [
      new SelectProductFormControlViewModel('Account', items.length === 1 ? items[0] : null, items, {
        required: true,
        label: 'Счёт',
        placeholder: 'Выберите счёт',
      }),
      new DateRangeFormControlViewModel('DateRange', () => DateRangeModel.getLastMonth(), {
        required: true,
        label: 'Период',
        minDate: firstReportDay,
        maxDate: getBankNow,
      }),
    ];
  }

  /**
   * Needs a form with both fields filled in: without an account or a period, reading their
   * properties throws.
   */
  toDto(): { id: string; dateFrom: string; dateTo: string } {
    const { From, To } = this.getFormValue('DateRange') as DateRangeModel;
    return { id: this.getFormValue('Account').Id, dateFrom: formatDateOnlyString(From, false), dateTo: formatDateOnlyString(To, false) };
  }
}
