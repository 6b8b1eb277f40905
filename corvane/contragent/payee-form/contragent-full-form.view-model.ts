/*
 * Shows a payee's requisites with the fields of the printed payment order, for taxes, customs and
 * other kinds of payee. Field 107 differs by kind: for taxes it is a list of kinds plus a text
 * with number and year, for customs the office's code, and otherwise it is read-only. The model
 * keeps a tax period in Tax1, Tax2 and Tax3, which fromModel joins for the form and updateModel
 * splits again. The kinds of period come from the owner, possibly after the document, so the
 * document's kind is remembered and set once they arrive.
 */
import { debounceTime, distinctUntilChanged, Subject, takeUntil } from 'rxjs';

import { DateLimit } from 'corvane/core/forms/validation/date.validators';
import { TaxNalogTypeValidator } from 'corvane/core/forms/validation/tax-nalog-type.validator';
import { ValidationService } from 'corvane/core/forms/validation/validation.service';
import { getBankNow } from 'corvane/core/utils/calendar.utils';
import { RegexpReplaceMasks } from 'corvane/core/utils/masks';
import { DocSettings } from 'corvane/document/models/doc-settings';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { SelectFormControlViewModel } from 'corvane/form-controls/view-models/select-form-control.view-model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';
import { ContragentRequisitesModel } from '../contragent-requisites.model';
import { ContragentTypes } from '../contragent-types.enum';
import { ContragentFullFormBaseViewModel } from './contragent-full-form-base.view-model';
import { customsCode, customsCodeHint } from './contragent-tamozh-form.view-model';

/**
 * "02.2023" matches, "0" doesn't. This is the rule for a ground that requires a period.
 */
const periodOnly = '^\\d{2}\\.\\d{4}$';
const periodOrZero = '^(0|\\d{2}\\.\\d{4})$';
/**
 * The rule for grounds whose period has to be "0".
 */
const onlyZero = '^(0)$';

/** The payee in the layout of the printed order: all kinds have all fields, and the tax period's number and year share one. */
export class ContragentFullFormViewModel extends ContragentFullFormBaseViewModel {
  /** The owner sends the kinds of tax periods through this subject. */
  readonly onChageTaxPeriod = new Subject<SelectItemModel[]>();

  private readonly _nalogType: boolean;
  private readonly _tamozhType: boolean;
  private _taxPeriods: SelectItemModel[] = [];
  /** The kind of period in the last document, for when the list of kinds arrives later. */
  private _currentTaxPeriod = '';

  constructor(corrType: ContragentTypes, docSettings?: DocSettings | null) {
    super(corrType, docSettings);
    // Both flags have to be set before start, because getControls chooses the controls by them.
    this._nalogType = corrType === ContragentTypes.NALOG;
    this._tamozhType = corrType === ContragentTypes.TAMOZH;
    this.start();
    // Has to follow start: the control that it subscribes to doesn't exist earlier.
    if (this._nalogType) this.watchForTaxFormChanged();
  }

  override getControls(): FormControlViewModel[] {
    const number = new TextFormControlViewModel('NumberPP', '', {
      label: 'Номер ПП (3)',
      maxLength: 6,
      inputMode: 'numeric',
      regexpReplaceMask: RegexpReplaceMasks.onlyDigits,
      customValidators: ValidationService.checkDocNumber(),
    });
    const kind = () =>
      new SelectFormControlViewModel('TaxNalogPeriod', null, [], { label: 'Вид периода (107)', placeholder: '', required: true });
    // Only taxes get the list of kinds. It starts empty and is filled through the subject.
    return [...super.getControls(), number, this.getTaxControl(), this.get110Control(), ...(this._nalogType ? [kind()] : [])];
  }

  get110Control(): FormControlViewModel {
    const label = 'Код выплат (110)';
    if (this._nalogType || this._tamozhType) {
      const hint = 'Тип платежа, в платёжных поручениях, составленных после 31 декабря 2014 года, не заполняется';
      return new TextFormControlViewModel('TaxType', '', { label, readonly: true, hint });
    }
    const hint = 'Укажите код выплат. Можно указать значение "1", либо пустое поле';
    return new TextFormControlViewModel('TaxType', '', { label, maxLength: 1, regexp: '^(^1$)$', hint });
  }

  /**
   * Has three modes. `isDefault` comes first and restores the rule with which the field was built.
   * `isDate` demands a period for taxes and leaves the customs code alone. With neither, the field
   * is set to "0" and accepts nothing else; checkGround asks for that only with АП and АР, which
   * the customs grounds don't contain.
   */
  override setTaxOptions(isDate = false, isDefault = false): void {
    const tax = this.getControl('Tax');
    if (!tax) return;
    if (isDefault) {
      tax.replaceOptions({ regexp: this._tamozhType ? customsCode : periodOrZero });
    } else if (isDate) {
      if (this._nalogType) tax.replaceOptions({ regexp: periodOnly });
    } else {
      // The value is replaced before the rule, so the former period isn't checked against a
      // pattern that only "0" can match.
      tax.setValue('0', false, false);
      tax.replaceOptions({ regexp: onlyZero }, { emitEvent: false });
    }
  }

  watchForTaxFormChanged(): void {
    const kind = this.getControl<SelectFormControlViewModel>('TaxNalogPeriod');
    if (!kind) return;
    // Of several lists sent within 500 ms only the last is used. A Subject doesn't replay, so the
    // owner has to send the list after this form has been constructed.
    this.onChageTaxPeriod.pipe(debounceTime(500), takeUntil(this.takeUntil$)).subscribe((periods) => {
      this._taxPeriods = periods;
      kind.setItems(periods);
      // The document may have been loaded while the list was still empty, when setTaxPeriod could
      // do nothing. Its kind is therefore set now.
      if (this._currentTaxPeriod) this.setTaxPeriod(this._currentTaxPeriod);
    });
    kind.ValueChanges.pipe(distinctUntilChanged(), takeUntil(this.takeUntil$)).subscribe((value) => this.applyTaxPeriod(value));
  }

  setTaxPeriod(tax?: string): void {
    // While there are no kinds this does nothing, and the remembered kind waits for the list. Once
    // there is a list, a kind that isn't in it clears the field.
    if (this._taxPeriods.length) this.setFormValue('TaxNalogPeriod', this._taxPeriods.find(({ Value }) => Value === tax) ?? '');
  }

  checkDocDate(date?: Date | null): DateLimit {
    return date ?? getBankNow;
  }

  override fromModel(model?: ContragentRequisitesModel | null, noValidation = false, customAgent?: unknown, stayReq = false): void {
    // Without a model the form stays as it is, whereas the base class would clear the budget
    // fields.
    if (!model) return;
    super.fromModel(model, noValidation, customAgent, stayReq);
    if (this._nalogType) this.fillTaxPeriod(model, !noValidation);
    if (this._tamozhType) this.setFormValue('Tax', model.Tax1 ?? '', true, !noValidation);
    this.setFormValue('DatePay', this.checkDocDate(model.DatePay), true, !noValidation);
    this.setFormValue('NumberPP', model.NumberPP ?? '', true, !noValidation);
    this.setFormValue('TaxType', model.TaxType ?? '', true, !noValidation);
  }

  override updateModel(model: ContragentRequisitesModel): void {
    super.updateModel(model);
    model.DatePay = this.getFormValue('DatePay');
    model.NumberPP = this.getFormValue('NumberPP') ?? '';
    model.TaxType = this.getFormValue('TaxType') ?? '';
    const tax: string = this.getFormValue('Tax') ?? '';
    // For customs the whole text is the office's code, so it goes into Tax1 undivided. For kinds
    // other than taxes and customs the read-only field isn't copied to the model.
    if (this._tamozhType) model.Tax1 = tax;
    if (!this._nalogType) return;

    const kind: string = this.getFormValue('TaxNalogPeriod') ?? '';
    // Under a ground without a period the field contains "0", even if a kind was chosen before.
    if (kind === '0' || tax === '0') {
      model.Tax1 = '0';
      return;
    }
    // With the kind МС, "02.2023" is saved as Tax1 "МС", Tax2 "02" and Tax3 "2023". An empty text
    // splits into one empty part, so the year takes its default instead of undefined.
    const [number = '', year = ''] = tax.split('.');
    model.Tax1 = kind.toUpperCase();
    model.Tax2 = number;
    model.Tax3 = year;
  }

  private getTaxControl(): FormControlViewModel {
    if (this._nalogType) {
      const hint = 'Налоговый период в формате «период.мм.гггг». Например: МС.02.2023, или везде равен 0';
      // The validator gets a function and not a value, so it can look up the kind that is chosen
      // at the time of the check. Seven characters are just enough for "02.2023".
      return new TextFormControlViewModel('Tax', '', {
        label: 'Налоговый период (107)',
        required: true,
        maxLength: 7,
        regexp: periodOrZero,
        customValidators: TaxNalogTypeValidator.checkFullFormFormat(() => this.getFormValue('TaxNalogPeriod')),
        hint,
      });
    }
    if (this._tamozhType) {
      const label = 'Код таможенного органа (107)';
      return new TextFormControlViewModel('Tax', '', { label, required: true, maxLength: 8, regexp: customsCode, hint: customsCodeHint });
    }
    return new TextFormControlViewModel('Tax', '', { label: 'Налоговый период (107)', readonly: true });
  }

  private fillTaxPeriod({ Tax1, Tax2, Tax3 }: ContragentRequisitesModel, touch: boolean): void {
    // Remembered before the field is set, because the list of kinds may not have arrived yet.
    this._currentTaxPeriod = Tax1 ?? '';
    if (Tax1 === '0') {
      // A period of "0" is shown as the kind "0" with an empty text beside it; updateModel turns
      // this pair back into "0".
      this.setFormValue('TaxNalogPeriod', '0', true, touch);
      this.setFormValue('Tax', '', true, touch);
    } else if (Tax1 || Tax2 || Tax3) {
      this.setTaxPeriod(Tax1);
      // Tax2 "02" and Tax3 "2023" become "02.2023". If one of them is missing, the dot stays, as
      // in ".2023", and the pattern of the field reports the gap.
      this.setFormValue('Tax', `${Tax2 ?? ''}.${Tax3 ?? ''}`, true, touch);
    }
  }

  /**
   * The kind "0" empties the text, locks it and makes it optional; any other kind unlocks it and
   * requires it. An empty kind, as after a reset, changes nothing.
   */
  private applyTaxPeriod(kind?: string | null): void {
    if (!kind) return;
    const hasPeriod = kind !== '0';
    if (!hasPeriod) this.setFormValue('Tax', '');
    this.getControl('Tax')?.replaceOptions({ readonly: !hasPeriod, required: hasPeriod });
  }
}
