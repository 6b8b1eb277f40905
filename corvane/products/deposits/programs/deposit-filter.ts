/*
 * Holds the criteria for the list of deposits, the test of one programme against them and the form
 * that edits them. The controls have the same names as the criteria, so values pass between the
 * form and the filter without a mapping. An empty criterion restricts nothing, which makes an
 * untouched form accept every programme.
 */
import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { AmountFormControlViewModel } from 'corvane/form-controls/view-models/amount-form-control.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { SelectFormControlViewModel } from 'corvane/form-controls/view-models/select-form-control.view-model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { SwitchToggleFormControlViewModel } from 'corvane/form-controls/view-models/switch-toggle-form-control.view-model';
import { PercentPaymentType, percentPaymentTypeCaptionMap } from '../enums/percent-payment-type.enum';
import { DepositProgramDto } from './deposit-program.dto';

/** The filter of the list of deposits. */
export interface DepositFilter {
  amount?: number | null;
  /** In days. */
  term?: number | null;
  percentPaymentType?: PercentPaymentType | null;
  /**
   * True keeps only programmes with this feature. False doesn't exclude them, and the same holds
   * for the next two.
   */
  move?: boolean;
  remove?: boolean;
  terminate?: boolean;
}

export function fitsFilter(program: DepositProgramDto, filter: DepositFilter): boolean {
  const { amount, move, percentPaymentType, remove, term, terminate } = filter;
  // All the criteria must hold, and the limits are inclusive: with terms of 31–90 days, 90 fits
  // and 91 doesn't. An amount or a term of 0 counts as not set. The amounts are converted because
  // the programme has them as strings.
  return (
    (!amount || (Number(program.minAmount) <= amount && amount <= Number(program.maxAmount))) &&
    (!term || (program.validDayFrom <= term && term <= program.validDayTo)) &&
    (!percentPaymentType || program.percentPaymentTypes.includes(percentPaymentType)) &&
    (!move || program.move) &&
    (!remove || program.remove) &&
    (!terminate || program.opportEarlyTerminate)
  );
}

export class DepositProgramGroupFilterViewModel extends FormBaseViewModel<DepositFilter, keyof DepositFilter> {
  constructor(private readonly _maxAmount: number) {
    super(() => ({}));
    // Must come after `super`, since `getControls` reads `_maxAmount`, which is assigned only when
    // the base constructor has returned.
    this.initialize();
  }

  override getControls(): FormControlViewModel[] {
    const types = Object.values(PercentPaymentType).map((type) => new SelectItemModel(type, percentPaymentTypeCaptionMap[type]));
    return [
      new AmountFormControlViewModel('amount', null, { label: 'Сумма депозита', currency: 'RUB', maxValue: this._maxAmount }),
      new AmountFormControlViewModel('term', null, {
        label: 'Срок депозита (в днях)',
        fractionSize: 0,
        withSeparator: false,
        autoFractionZero: false,
      }),
      new SelectFormControlViewModel('percentPaymentType', null, types, { label: 'Выплата процентов', isAllowClear: true }),
      new SwitchToggleFormControlViewModel('move', false, { label: 'Пополнение' }),
      new SwitchToggleFormControlViewModel('remove', false, { label: 'Частичное снятие' }),
      new SwitchToggleFormControlViewModel('terminate', false, { label: 'Расторжение' }),
    ];
  }

  override fromModel(filter: DepositFilter): void {
    this.reset(filter);
  }

  /**
   * Writes into the given object instead of returning a new one. Cleared fields are written too,
   * so that an old criterion doesn't survive.
   */
  override updateModel(filter: DepositFilter): void {
    for (const { Name } of this.Controls) Object.assign(filter, { [Name]: this.getFormValue(Name as keyof DepositFilter) });
  }
}
