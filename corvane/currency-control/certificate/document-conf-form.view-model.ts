/*
 * Manages the controls of one supporting document and the rules between them. Two switches decide
 * whether the second currency and the correction details can be filled in, and the chosen
 * currencies are passed on to their amount controls. The constructor runs initialize itself, so a
 * line is usable as soon as it is created. After that it can be filled from a declaration or a
 * saved document, and updateModel writes it back, leaving out the groups whose switch is off.
 */
import { merge, takeUntil } from 'rxjs';

import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { getBankNow } from 'corvane/core/utils/calendar.utils';
import { Constants } from 'corvane/core/utils/constants';
import type { DictionaryBaseModel } from 'corvane/dictionary/dictionary-base.model';
import { AmountFormControlViewModel } from 'corvane/form-controls/view-models/amount-form-control.view-model';
import { DateFormControlViewModel } from 'corvane/form-controls/view-models/date-form-control.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { SelectFormControlViewModel } from 'corvane/form-controls/view-models/select-form-control.view-model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { SwitchToggleFormControlViewModel } from 'corvane/form-controls/view-models/switch-toggle-form-control.view-model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';
import type { ConfDocModel } from '../declarations/conf-doc.model';
import { DocumentConfModel } from './document-inq-conf.model';

/** Kinds of deliveries that may be paid for later: the bank wants to know when the payment is due. */
const requreExpireDateValue = ['01_3', '02_3', '03_3', '04_3', '15_3'];
/** The value of `Fdelivery` for a deferred payment. */
const deferredPayment = '2';
/** First digits of the code of a customs declaration, whose amount can't be changed. */
const declarations = '01';

/**
 * The order matters: _setCurrency takes the first name as the currency control and the rest as the
 * amounts shown in that currency.
 */
const firstCurrency = ['CurrCode1', 'AmountCurrency1', 'AmountCurrency3'] as const;
const secondCurrency = ['CurrCode2', 'AmountCurrency2', 'AmountCurrency4'] as const;
/**
 * These two are enabled, loaded and saved only together with Fcorrection.
 */
const correction = ['Num', 'CorrectDocdate'] as const;
/**
 * The fields copied in both directions without regard to the switches.
 */
const plain = ['DocNumber', 'DocDate', 'DocCode', 'Fdelivery', 'ExpectDate', 'CountryCode', ...firstCurrency] as const;

/**
 * IsMultiCurr exists only in the form: the model has no such field, so fromModel has to work it
 * out.
 */
export type ConfControl =
  (typeof plain)[number] | (typeof secondCurrency)[number] | (typeof correction)[number] | 'IsMultiCurr' | 'Fcorrection' | 'Remark';

/** A supporting document in the form of a certificate. */
export class DocumentConfFormViewModel extends FormBaseViewModel<DocumentConfModel, ConfControl> {
  /**
   * Set only when an existing document is edited; a copied or new line is saved without an id.
   */
  Id?: DocumentConfModel['Id'];

  private _kinds: SelectItemModel[] = [];
  private _deliveries: SelectItemModel[] = [];
  private _countries: SelectItemModel[] = [];
  private readonly _currencies: SelectItemModel[];

  constructor(kinds: SelectItemModel[], deliveries: SelectItemModel[], countries: SelectItemModel[], currencies?: DictionaryBaseModel[]) {
    super(() => new DocumentConfModel());
    // The three codes serve only when no dictionary is passed. An empty dictionary is not replaced
    // and leaves nothing to choose.
    this._currencies =
      currencies?.map(({ Caption, Code, Name }) => new SelectItemModel(Code, `${Code} ${Caption ?? Name}`)) ??
      ['643', '840', '978'].map((code) => new SelectItemModel(code, Constants.BaseCode[code] ?? code));
    // This has to follow the assignment of _currencies, which getControls reads for both currency
    // selects.
    this.initialize(kinds, deliveries, countries);
  }

  /**
   * The lists are stored before the base class initializes, as getControls needs them. The
   * subscriptions come afterwards, because they need the controls to exist.
   */
  override initialize(kinds: SelectItemModel[], deliveries: SelectItemModel[], countries: SelectItemModel[]): void {
    this._kinds = kinds;
    this._deliveries = deliveries;
    this._countries = countries;
    super.initialize();
    // Runs the handler when any of the named controls changes, until takeUntil$ emits.
    const on = (names: ConfControl[], run: () => void) =>
      merge(...names.map((name) => this.valueChanges(name)))
        .pipe(takeUntil(this.takeUntil$))
        .subscribe(run);
    on(['CurrCode1'], () => this._setCurrency(firstCurrency));
    on(['CurrCode2'], () => this._setCurrency(secondCurrency));
    on(['IsMultiCurr', 'Fcorrection', 'DocCode', 'Fdelivery'], () => this._showFields());
    // The subscriptions react only to later changes, so the initial state is set here: both
    // switches are off, which disables the second currency and the correction fields.
    this._showFields();
  }

  getControls(): FormControlViewModel[] {
    const required = true;
    const currency = (name: ConfControl, label: string) =>
      new SelectFormControlViewModel(name, undefined, this._currencies, { label, required, showSearch: true });
    return [
      new TextFormControlViewModel('DocNumber', '', { label: 'Номер документа', required, maxLength: 50 }),
      new DateFormControlViewModel('DocDate', undefined, { label: 'Дата документа', required, maxDate: getBankNow }),
      new SelectFormControlViewModel('DocCode', undefined, this._kinds, { label: 'Код вида документа', required, showDescription: true }),
      new SelectFormControlViewModel('Fdelivery', undefined, this._deliveries, {
        label: 'Признак поставки',
        required,
        showDescription: true,
      }),
      new DateFormControlViewModel('ExpectDate', undefined, { label: 'Ожидаемый срок' }),
      new SelectFormControlViewModel('CountryCode', undefined, this._countries, {
        label: 'Код страны',
        showDescription: true,
        showSearch: true,
      }),
      currency('CurrCode1', 'Валюта документа'),
      new AmountFormControlViewModel('AmountCurrency1', undefined, { label: 'Сумма в валюте документа', required, minValue: 0.01 }),
      new AmountFormControlViewModel('AmountCurrency3', undefined, { label: 'В том числе с признаком поставки' }),
      new SwitchToggleFormControlViewModel('IsMultiCurr', false, { label: 'Валюта контракта другая' }),
      currency('CurrCode2', 'Валюта контракта'),
      new AmountFormControlViewModel('AmountCurrency2', undefined, { label: 'Сумма в валюте контракта', required, minValue: 0.01 }),
      new AmountFormControlViewModel('AmountCurrency4', undefined, { label: 'В том числе с признаком поставки' }),
      new SwitchToggleFormControlViewModel('Fcorrection', false, { label: 'Корректировка' }),
      new TextFormControlViewModel('Num', '', { label: 'Номер корректировки', required, maxLength: 20 }),
      new DateFormControlViewModel('CorrectDocdate', undefined, { label: 'Дата корректировки', required, maxDate: getBankNow }),
      new TextFormControlViewModel('Remark', '', { label: 'Примечание', maxLength: 250 }),
    ];
  }

  setFcorrection(value = true): void {
    this.setFormValue('Fcorrection', value, true, false);
  }

  /** Fills in a declaration. The user can't change the data that comes from the customs. */
  setConfDoc(declaration: ConfDocModel): void {
    // The expected date and the delivery sign are filled in as well, but unlike the three fields
    // locked below they stay editable.
    for (const name of ['DocNumber', 'DocDate', 'DocCode', 'ExpectDate', 'Fdelivery'] as const)
      this.setFormValue(name, declaration[name], true, false);
    this.setFormValue('CurrCode1', declaration.CurrIsoCode, true, false);
    this.setFormValue('AmountCurrency1', declaration.Amount, true, false);
    for (const name of ['DocCode', 'DocNumber', 'DocDate'] as const) this.ControlsMap[name].setReadonly(true);
    // A code such as '01_3' locks the amount, while '02_3' or a missing code leaves it editable.
    this.ControlsMap.AmountCurrency1.setReadonly(!!declaration.DocCode?.startsWith(declarations));
  }

  override fromModel(line: DocumentConfModel, editMode = false): void {
    // Without editMode the content is copied but the id is dropped, so the line doesn't refer to
    // the document it was copied from.
    this.Id = editMode ? line.Id : undefined;
    // The type admits only names that both the form and the model have, which rules out
    // IsMultiCurr.
    const take = (names: readonly (ConfControl & keyof DocumentConfModel)[]) =>
      names.forEach((name) => this.setFormValue(name, line[name], true, false));
    take(plain);
    // Both values are needed to turn the switch on. Code '840' with amount 100 does so; a zero
    // amount or a missing code leaves it off, and then neither is copied.
    if (line.AmountCurrency2 && line.CurrCode2) {
      this.setFormValue('IsMultiCurr', true, true, false);
      take(secondCurrency);
    }
    if (line.Fcorrection) {
      this.setFcorrection();
      take(correction);
    }
    this.setFormValue('Remark', line.Remark, true, false);
  }

  override updateModel(line: DocumentConfModel): void {
    line.Id = this.Id;
    const give = (names: readonly ConfControl[]) => {
      // A null from a control becomes undefined, while '' and 0 are written as they are.
      for (const name of names) Object.assign(line, { [name]: this.getFormValue(name) ?? undefined });
    };
    give([...plain, 'Remark']);
    // Values left in the controls after a switch was turned off don't get into the document. The
    // flag itself is also written only when it is on.
    if (this.getFormValue('Fcorrection')) give(['Fcorrection', ...correction]);
    if (this.getFormValue('IsMultiCurr')) give(secondCurrency);
  }

  /**
   * For firstCurrency, a change of CurrCode1 sets the currency of AmountCurrency1 and
   * AmountCurrency3, translated from the numeric code by BaseCode.
   */
  private _setCurrency([code, ...amounts]: readonly ConfControl[]): void {
    for (const name of amounts)
      this.getControl<AmountFormControlViewModel>(name)?.setCurrency(Constants.BaseCode[this.getFormValue(code) ?? '']);
  }

  private _showFields(): void {
    // The change is made silently, so that switching a field such as CurrCode2 isn't taken for a
    // new choice by the subscriptions above.
    const show = (isShown: boolean, names: readonly ConfControl[]) =>
      names.forEach((name) => this.ControlsMap[name].setDisabled(!isShown, { emitEvent: false }));
    show(!!this.getFormValue('IsMultiCurr'), secondCurrency);
    show(!!this.getFormValue('Fcorrection'), correction);
    // Both conditions must hold: '2' with '02_3' makes the date required, while '2' with a code
    // outside the list, or another delivery sign with '02_3', leaves it optional.
    const isExpected = this.getFormValue('Fdelivery') === deferredPayment && requreExpireDateValue.includes(this.getFormValue('DocCode'));
    this.ControlsMap.ExpectDate.replaceOptions({ required: isExpected }, { emitEvent: false });
  }
}
