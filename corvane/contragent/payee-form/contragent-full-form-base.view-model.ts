/*
 * Adds the budget fields to the form of a payee's requisites and keeps their rules in step with
 * the ground of payment (106). Each change of the ground runs checkGround, which decides whether
 * the period (107) must be "0", whether a day takes the place of its kind, and whether the
 * document's date (109) may be "0". Subclasses supply the control of the period and its rules
 * through setTaxOptions, and have to call start themselves. fromModel and updateModel carry the
 * values between the form and the requisites.
 */
import { ValidatorFn } from '@angular/forms';
import { takeUntil } from 'rxjs';

import { checkDate } from 'corvane/core/forms/validation/date.validators';
import { textOf } from 'corvane/core/forms/validation/validation.utils';
import { RegexpReplaceMasks } from 'corvane/core/utils/masks';
import { DocSettings } from 'corvane/document/models/doc-settings';
import { AutocompleteInputFormControlViewModel } from 'corvane/form-controls/view-models/autocomplete-input-form-control.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { SelectFormControlViewModel } from 'corvane/form-controls/view-models/select-form-control.view-model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';
import { ContragentRequisitesModel } from '../contragent-requisites.model';
import { ContragentTypes } from '../contragent-types.enum';
import { ContragentModuleOptions } from '../options/contragent-module.options';
import { getCustomsGrounds, getCustomsStatuses, getTaxGrounds, getTaxStatuses } from './budget-lists';
import { ContragentRequisitesFormBaseViewModel } from './contragent-requisites-form-base.view-model';

/** Grounds of payment (106) that affect other fields. */
const zeroPeriod = ['АП', 'АР'];
/**
 * With these grounds a tax payment has a day instead of the kind of period. The list applies to
 * taxes only.
 */
const dayInPeriod = ['ТР', 'РС', 'ОТ', 'РТ', 'ПБ', 'ПР', 'ИН'];
/**
 * With these grounds the date of the document is obligatory and "0" is refused. ТЛ is added
 * separately: it needs a date, but neither a day nor a zero period.
 */
const datedDocument = [...dayInPeriod, ...zeroPeriod, 'ТЛ'];

/**
 * "05" and "31" pass; "0", "32" and a kind such as "МС" give the error.
 */
const isDay: ValidatorFn = ({ value }) =>
  /^(0[1-9]|[12]\d|3[01])$/.test(textOf(value)) ? null : { error: { message: 'Для этого основания укажите день вместо вида периода' } };

/**
 * Takes the years 2000 to 2100 and checks the shape, not the calendar: 31.02.2024 matches.
 */
const documentDate = '^(0[1-9]|[12][0-9]|3[01])[.](0[1-9]|1[012])[.](((20)[0-9]{2})|(2100))$';

/** A payee with the fields of a payment to the budget, numbered as in the printed order. */
export abstract class ContragentFullFormBaseViewModel extends ContragentRequisitesFormBaseViewModel {
  constructor(
    readonly CorrType: ContragentTypes,
    docSettings?: DocSettings | null,
  ) {
    super(docSettings);
  }

  /**
   * For other kinds of payee the same controls exist, but they are optional and the OKTMO is
   * read-only.
   */
  protected get _isBudget(): boolean {
    return this.CorrType === ContragentTypes.NALOG || this.CorrType === ContragentTypes.TAMOZH;
  }

  getControls(): FormControlViewModel[] {
    const isCustoms = this.CorrType === ContragentTypes.TAMOZH;
    const required = this._isBudget;
    // The options are spread last, so a field can override the common ones.
    const text = (name: string, label: string, maxLength: number, options = {}) =>
      new TextFormControlViewModel(name, '', { label, maxLength, required, ...options });
    return [
      this.getInnControl({ required }),
      this.getKppControl({ required }),
      new SelectFormControlViewModel('Stat', null, isCustoms ? getCustomsStatuses() : getTaxStatuses(), {
        label: 'Статус плательщика (101)',
        required,
        showDescription: true,
      }),
      new AutocompleteInputFormControlViewModel('Kbk', '', [], {
        label: 'КБК (104)',
        // It is printed in groups.
        regexpReplaceMask: /\s/g,
        maxLength: 20,
        required,
        allowInput: true,
        hint: 'КБК состоит из 20 знаков или равен 0',
      }),
      this.getOkatoControl(),
      new SelectFormControlViewModel('Ground', null, isCustoms ? getCustomsGrounds() : getTaxGrounds(), {
        label: 'Основание платежа (106)',
        required,
        showDescription: true,
      }),
      text('TaxCodeNum', 'Номер документа (108)', 15, { hint: 'Если документа нет, укажите 0' }),
      text('TaxCodeDate', 'Дата документа (109)', 10, { hint: 'Укажите дату в формате дд.мм.гггг или 0', customValidators: checkDate() }),
      this.getDatePayControl(),
    ];
  }

  getOkatoControl(): FormControlViewModel {
    // Sorting works in place, so a copy is sorted: the array belongs to the shared module
    // settings. The smallest and the largest length are then at the ends.
    const lengths = [...ContragentModuleOptions.Instance.ContragentFormOptions.OkatoMaxLength].sort((one, other) => one - other);
    const [min, max] = [lengths[0], lengths[lengths.length - 1]];
    // For the lengths 8 and 11 this gives \d{8}|\d{11}, and the hint says "8 или 11". With a
    // single length the part before "или" is empty and is filtered out, which leaves just the
    // number.
    const digits = lengths.map((length) => `\\d{${length}}`).join('|');
    const listed = [lengths.slice(0, -1).join(', '), max].filter(Boolean).join(' или ');
    // For 8 and 11 the pattern takes a code of either length, or a single "0". The lookahead
    // refuses a code that begins with eight zeros, so a row of zeros can't stand in for "0".
    return new TextFormControlViewModel('Okato', '', {
      label: 'ОКТМО (105)',
      required: this._isBudget,
      readonly: !this._isBudget,
      inputMode: 'numeric',
      regexpReplaceMask: RegexpReplaceMasks.onlyDigits,
      maxLength: max,
      regexp: `^((?!0{${min},${max}})(${digits})|0)$`,
      hint: `Состоит из ${listed} цифр. Если ОКТМО получателя неизвестен, укажите 0`,
    });
  }

  /** Sets field 107 to "0" (`isDate` false) or lets the user choose a period again. */
  setTaxOptions(_isDate?: boolean, _isDefault?: boolean): void {}

  /** Lets the date of the document (109) be "0", too. */
  dropDateCode(): void {
    this.getControl('TaxCodeDate')?.replaceOptions({ regexp: `^0$|${documentDate}` });
  }

  checkGround(): void {
    const { Ground } = this.toModel();
    // Without a ground only the rule of the date is relaxed; the rules of the period stay as they
    // were.
    if (!Ground) return this.dropDateCode();
    // АП and АР pass false, which forces "0" into field 107. Any other ground passes true, which
    // brings back the rule for a period.
    this.setTaxOptions(!zeroPeriod.includes(Ground));
    // Limited to taxes because ИН is also a customs ground, where it has nothing to do with a day.
    if (this.CorrType === ContragentTypes.NALOG) this.checkDay(dayInPeriod.includes(Ground));
    if (datedDocument.includes(Ground)) this.getControl('TaxCodeDate')?.replaceOptions({ regexp: documentDate });
    else this.dropDateCode();
  }

  override fromModel(model?: ContragentRequisitesModel | null, noValidation = false, customAgent?: unknown, stayReq = false): void {
    super.fromModel(model, noValidation, customAgent, stayReq);
    const touch = !noValidation;
    const grounds = this.getControl<SelectFormControlViewModel>('Ground')?.ListItems ?? [];
    // When the list offers a single ground, it is chosen for a model that has none.
    const onlyGround = grounds.length === 1 ? grounds[0].Value : '';
    // Only a status that the model has is written, so a missing one doesn't clear the user's
    // choice. The fields below are overwritten even with an empty text.
    if (model?.Stat) this.setFormValue('Stat', model.Stat, true, touch);
    this.setFormValue('Kbk', model?.Kbk ?? '', true, touch);
    this.setFormValue('Okato', model?.Okato ?? '', true, touch);
    this.setFormValue('Ground', model?.Ground || onlyGround, true, touch);
    this.setFormValue('TaxCodeDate', model?.TaxCodeDate ?? '', true, touch);
    this.setFormValue('TaxCodeNum', model?.TaxCodeNum ?? '', true, touch);
  }

  override updateModel(model: ContragentRequisitesModel): void {
    super.updateModel(model);
    model.Stat = this.getFormValue('Stat') ?? '';
    model.Kbk = this.getFormValue('Kbk') ?? '';
    model.Okato = this.getFormValue('Okato') ?? '';
    model.Ground = this.getFormValue('Ground') ?? '';
    model.TaxCodeDate = this.getFormValue('TaxCodeDate') ?? '';
    model.TaxCodeNum = this.getFormValue('TaxCodeNum') ?? '';
  }

  /** Called at the end of a subclass's constructor. */
  protected start(): void {
    // Building the controls calls getControls, which reads CorrType and fields that a subclass
    // sets after super(). The base constructor would therefore be too early for it.
    this.initialize({ useControlCounter: true });
    this.valueChanges('Ground')
      .pipe(takeUntil(this.takeUntil$))
      .subscribe(() => this.checkGround());
  }

  /**
   * Works on the control Tax1, and does nothing in a layout without it, such as
   * ContragentFullFormViewModel. When the ground no longer needs a day, null takes the validator
   * away.
   */
  private checkDay(isNeeded: boolean): void {
    const kind = this.getControl('Tax1');
    if (!kind) return;
    kind.replaceOptions({ customValidators: isNeeded ? isDay : null });
    // The kind may have been filled in before the ground was changed, say "МС" before ТР. Marking
    // the field as touched lets its error appear without another visit to it.
    if (isNeeded) kind.markAsTouched();
  }
}
