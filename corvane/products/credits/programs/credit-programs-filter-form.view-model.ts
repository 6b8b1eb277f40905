/*
 * Provides the form that filters credit programmes by amount, term, currency and early repayment.
 * The caller passes the possible terms and purposes to initialize, which stores them for
 * getControls to build the slider and the lists from. Changed tells the caller when to filter
 * again, and updateModel copies the entered values into the filter.
 */
import { merge, Observable } from 'rxjs';

import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { Currencies } from 'corvane/core/utils/constants';
import { AmountFormControlViewModel } from 'corvane/form-controls/view-models/amount-form-control.view-model';
import { CheckboxFormControlViewModel } from 'corvane/form-controls/view-models/checkbox-form-control.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { RangeSliderControlViewModel } from 'corvane/form-controls/view-models/range-slider-control.view-model';
import { SelectFormControlViewModel } from 'corvane/form-controls/view-models/select-form-control.view-model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';

/** The filter of the credit programmes. */
export class CreditProgramsFilterModel {
  Amount?: number;
  Months?: number;
  /** Early repayment is allowed. */
  RefundsAllowed?: boolean;
  CurrIsoCode?: string;
}

/**
 * 'Reason' is a field of the form only, and the form's 'Currency' ends up in `CurrIsoCode` of the
 * filter.
 */
type FilterField = 'Amount' | 'Months' | 'Currency' | 'Reason' | 'RefundsAllowed';

const usualAmount = 10_000;

export class CreditProgramsFilterFormViewModel extends FormBaseViewModel<CreditProgramsFilterModel, FilterField> {
  private _months: number[] = [];
  private _reasons: SelectItemModel[] = [];

  constructor() {
    super(() => new CreditProgramsFilterModel());
  }

  /** Emits when a field has changed. */
  get Changed(): Observable<unknown> {
    // Each read merges the controls that exist at that moment, so read it after initialize.
    return merge(...this.Controls.map(({ ValueChanges }) => ValueChanges));
  }

  override initialize(months: number[] = [], creditReasons: string[] = []): void {
    // Both lists must be stored before super.initialize(), since getControls reads them. Called
    // without arguments, the form gets an empty slider range and no purposes.
    this._months = months;
    this._reasons = toItems(creditReasons);
    super.initialize();
  }

  override getControls(): FormControlViewModel[] {
    const currencies = toItems(Currencies.map(({ Alias }) => Alias));
    // The first term is the slider's starting value, so the order of the list matters. It is
    // undefined for an empty list.
    const [month] = this._months;
    return [
      new AmountFormControlViewModel('Amount', usualAmount, { label: 'Сумма кредита:' }),
      new RangeSliderControlViewModel('Months', month, { label: 'Срок кредита (в месяцах):' }, { RangeList: this._months }),
      new SelectFormControlViewModel('Currency', currencies[0], currencies, { label: 'Валюта кредита:' }),
      new SelectFormControlViewModel('Reason', this._reasons[0], this._reasons, { label: 'Цель кредита:' }),
      new CheckboxFormControlViewModel('RefundsAllowed', false, { label: 'Досрочное погашение:' }),
    ];
  }

  /** The purpose is not part of the filter, as programmes don't depend on it. */
  override updateModel(filter: CreditProgramsFilterModel): void {
    filter.Amount = this.getFormValue('Amount');
    filter.Months = this.getFormValue('Months');
    filter.RefundsAllowed = this.getFormValue('RefundsAllowed');
    filter.CurrIsoCode = this.getFormValue('Currency');
  }
}

/**
 * The name serves as both the value and the caption. The function is declared below the class that
 * uses it, so no form may be initialized while this module is still loading.
 */
const toItems = (names: string[]) => names.map((name) => new SelectItemModel(name, name));
