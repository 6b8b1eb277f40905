/*
 * Builds the form for a tax or budget payment by adding a three-part tax period to the controls of
 * the full base form. `Tax1` holds the kind of period and steers the other two parts: each change
 * of it runs `checkPeriodParts`, which opens or empties `Tax2` and `Tax3`. `setTaxOptions` narrows
 * or restores the kinds on offer, while `fromModel` and `updateModel` carry the values in and out.
 * The list of periods has to exist before the controls are built from it.
 */
import { takeUntil } from 'rxjs';

import { TaxNalogTypeValidator } from 'corvane/core/forms/validation/tax-nalog-type.validator';
import { getBankNow } from 'corvane/core/utils/calendar.utils';
import { RegexpReplaceMasks } from 'corvane/core/utils/masks';
import { DocSettings } from 'corvane/document/models/doc-settings';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { SelectFormControlViewModel } from 'corvane/form-controls/view-models/select-form-control.view-model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';
import { ContragentRequisitesModel } from '../contragent-requisites.model';
import { ContragentTypes } from '../contragent-types.enum';
import { getTaxPeriods } from './budget-lists';
import { ContragentFullFormBaseViewModel } from './contragent-full-form-base.view-model';

/** The tax authority or another budget payee. The tax period (107) has three fields. */
export class ContragentNalogFormViewModel extends ContragentFullFormBaseViewModel {
  /**
   * Field initializers run once `super()` has returned, so `getControls`, which reads this list,
   * must not run inside the base constructor. The constructor therefore calls `start` itself.
   */
  private readonly _periods = getTaxPeriods();

  constructor(
    docSettings?: DocSettings | null,
    /** The company pays the taxes of another taxpayer. */
    readonly IsThirdParty = false,
  ) {
    super(ContragentTypes.NALOG, docSettings);
    this.start();
    this.valueChanges('Tax1')
      .pipe(takeUntil(this.takeUntil$))
      .subscribe(() => this.checkPeriodParts());
  }

  override getControls(): FormControlViewModel[] {
    // A function rather than a value, so that the validator of `Tax2` can read the kind chosen at
    // the time of the check.
    const getKind = () => this.getFormValue('Tax1');
    const digits = { required: true, inputMode: 'numeric' as const, regexpReplaceMask: RegexpReplaceMasks.onlyDigits };
    return [
      ...super.getControls(),
      new SelectFormControlViewModel('Tax1', null, this._periods, {
        label: 'Налоговый период (107)',
        required: true,
        showDescription: true,
      }),
      new TextFormControlViewModel('Tax2', '', {
        ...digits,
        label: 'Номер периода',
        maxLength: 2,
        regexp: /^\d{2}$/,
        hint: 'Две цифры: номер месяца, квартала или полугодия, 00 для года',
        customValidators: TaxNalogTypeValidator.checkNumber(getKind),
      }),
      new TextFormControlViewModel('Tax3', '', { ...digits, label: 'Год', maxLength: 4, regexp: /^\d{4}$/, hint: 'Четыре цифры' }),
    ];
  }

  /**
   * With either flag the whole list is offered again, but the chosen kind is left alone: a '0' set
   * earlier stays until another kind is picked.
   */
  override setTaxOptions(isDate = false, isDefault = false): void {
    const kind = this.getControl<SelectFormControlViewModel>('Tax1');
    if (!kind) return;
    if (isDate || isDefault) {
      kind.setItems(this._periods);
      return;
    }
    kind.setItems(this._periods.filter(({ Value }) => Value === '0'));
    // The new '0' also empties `Tax2` and `Tax3`, through the subscription to `Tax1`.
    kind.setValue('0', true, false);
  }

  override fromModel(model?: ContragentRequisitesModel | null, noValidation = false): void {
    if (!model) return;
    super.fromModel(model, noValidation);
    // The kind goes before its number, because `Tax2` is judged by the kind in force.
    this.setFormValue('Tax1', model.Tax1 ?? '', true, !noValidation);
    this.setFormValue('Tax2', model.Tax2 ?? '', true, !noValidation);
    this.setFormValue('Tax3', model.Tax3 ?? '', true, !noValidation);
    this.setFormValue('DatePay', model.DatePay ?? getBankNow, true, !noValidation);
  }

  override updateModel(model: ContragentRequisitesModel): void {
    super.updateModel(model);
    model.Tax1 = this.getFormValue('Tax1') ?? '';
    model.Tax2 = this.getFormValue('Tax2') ?? '';
    model.Tax3 = this.getFormValue('Tax3') ?? '';
    model.DatePay = this.getFormValue('DatePay');
  }

  /** Without a period its number and year are empty and read-only. */
  private checkPeriodParts(): void {
    // Only '0' means no period. An empty `Tax1` counts as a period still to be chosen, so number
    // and year stay required.
    const hasPeriod = this.getFormValue('Tax1') !== '0';
    for (const name of ['Tax2', 'Tax3'] as const) {
      const part = this.ControlsMap[name];
      if (!hasPeriod) part.setValue('', false, false);
      // Options are replaced only when they differ from the wanted state, as from 'МС' to '0'.
      // From 'МС' to 'КВ' they stay the same, but the validators must run again: a number '05' is
      // wrong for a quarter although its own text has not changed.
      if (part.Readonly === hasPeriod || part.IsRequired !== hasPeriod) part.replaceOptions({ readonly: !hasPeriod, required: hasPeriod });
      else part.Control.updateValueAndValidity();
    }
  }
}
