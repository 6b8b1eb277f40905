/*
 * Handles the parts of a payment order that depend on the state as payee: the charge number
 * (`Uin`), the rules for the classification code (`Kbk`) and the bank's treasury account. `start`
 * subscribes to the bank, the payee's requisites and the account number, and each change rebuilds
 * the options of the control concerned. The validators are built from the values at that moment,
 * so they are only right as long as these subscriptions cover what they read. Values reach the
 * controls from an opened document through `fromModel` or from the state's register through
 * `setFormValueFromGisGmp`, and `updateModel` writes them back to the order.
 */
import { ValidatorFn } from '@angular/forms';
import { merge, startWith, switchMap, takeUntil } from 'rxjs';

import { ContragentTypes } from 'corvane/contragent/contragent-types.enum';
import { PayeeField } from 'corvane/contragent/payee-form/contragent-requisites-form-base.view-model';
import { paymentText } from 'corvane/core/forms/validation/purpose.validator';
import { UinUipValidator } from 'corvane/core/forms/validation/uin-uip-validator';
import { checkCommonParams } from 'corvane/core/forms/validation/uin.validators';
import { ValidationService } from 'corvane/core/forms/validation/validation.service';
import { textOf } from 'corvane/core/forms/validation/validation.utils';
import { AutocompleteInputFormControlViewModel } from 'corvane/form-controls/view-models/autocomplete-input-form-control.view-model';
import { FormControlOptions } from 'corvane/form-controls/view-models/form-control.options';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { SelectFormControlViewModel } from 'corvane/form-controls/view-models/select-form-control.view-model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';
import { DocumentPaymentOrderModel } from 'corvane/payment-order/document-payment-order.model';
import { Payee } from './payee';
import { PayeeAccount } from './payee-account';
import { PaymentOrderField } from './payment-order-fields';
import { PaymentOrderFormData } from './payment-order-form-data';
import { PaymentOrderForm, PaymentOrderFormPart } from './payment-order-form-part';
import { PaymentPurpose } from './payment-purpose';

/** A value from the state's register. Field 107 has further parts in `additionalData`. */
export interface GisGmpPrefillItem {
  /**
   * `_takeOver` chooses the target by this name; a few names get special treatment before
   * `contragent` is looked at.
   */
  formControlName: string;
  gisGmpData: string;
  /**
   * The order matters for `Tax1` in the classic form, where the first two values are joined into
   * one text.
   */
  additionalData?: { formControlName: string; gisGmpData: string }[];
  /** The field belongs to the payee's requisites. */
  contragent?: boolean;
}

/** Only payments to accounts with these first digits need a number of the payment. */
const identifiedAccounts = '40822';
const uipLength = 25;
/**
 * Stands for "no number", as the field's hint tells the user, and is filled in for budget payees
 * who would otherwise have an empty required field.
 */
const noUin = '0';
/** The classification codes of traffic fines. Other fines and penalties, such as those under a contract, may have no number. */
const trafficFineKbk = /^1881160112/;

/**
 * The pattern also accepts an empty text. The hint must differ from the one in `budgetKbk`,
 * because `changeKbkOptions` tells by the hint which set is in use.
 */
const customsKbk: FormControlOptions = {
  hint: 'КБК может быть равен «0» или состоять из 20 цифр. Все цифры одновременно не могут принимать значение «0».',
  regexp: /^(0|\d{20})?$/,
  customValidators: ValidationService.kbkTamozhValue(),
};

/**
 * The lookahead rejects twenty zeros, while a single 0 is accepted. Letters must be capitals,
 * Latin or Cyrillic; Ё lies outside the range А-Я.
 */
const budgetKbk: FormControlOptions = {
  hint: 'КБК может состоять из 20 цифр, принимать значение 0 или состоять из 20 знаков(буквы и цифры)',
  regexp: /^(0|(?!0{20})[\dA-ZА-Я]{20})?$/,
  customValidators: null,
};

/** The fields of a payment to the state: the number of the charge, the classification code, and the treasury account. */
export class StatePayment extends PaymentOrderFormPart {
  /** The user has a number from a payee that seldom gives one. */
  isUinWanted = false;

  /**
   * The correspondent account of the opened document. It is kept because the list of accounts is
   * rebuilt with each change of bank, and the saved one should be selected again if it is in the
   * new list.
   */
  private _corrBankCorrAccount = '';
  /**
   * Built once in `getControls` and handed to the `Kbk` control whenever its options are replaced.
   */
  private _kbk: SelectItemModel[] = [];

  constructor(
    form: PaymentOrderForm,
    private readonly _payee: Payee,
    private readonly _account: PayeeAccount,
    private readonly _purpose: PaymentPurpose,
  ) {
    super(form);
  }

  /** A payment to a person has no number, unless the account demands one. */
  get canHaveUin(): boolean {
    // For a person with an account that begins with 40822 this is true, for a person with another
    // account it is false.
    return !this._payee.isCorrFl || this._account.accNumber.startsWith(identifiedAccounts);
  }

  /** Payments between companies seldom have such a number: the user has to ask for the field. */
  get isUinOffered(): boolean {
    if (!this.canHaveUin) return false;
    // A number that is already in the field keeps it on offer, so that a value from an opened
    // document isn't hidden from the user.
    return (
      this.isUinWanted || this._payee.IsBudget || this._account.accNumber.startsWith(identifiedAccounts) || !!this._form.getFormValue('Uin')
    );
  }

  private get _treasuryAccountControl(): SelectFormControlViewModel | undefined {
    return this._form.getControl<SelectFormControlViewModel>('TreasuryAccount');
  }

  override getControls({ kbk = [] }: PaymentOrderFormData): FormControlViewModel[] {
    this._kbk = kbk.map(({ Code, Caption }) => new SelectItemModel(Code, Code ?? '', Caption));
    return [
      new TextFormControlViewModel('Uin', '', {
        label: 'УИН или УИП (22)',
        regexpReplaceMask: /\s/g,
        maxLength: uipLength,
        hint: this.getUINHint(),
      }),
      this.createTreasuryAccountControl(),
    ];
  }

  override start(): void {
    const { takeUntil$ } = this._form;
    this._form
      .valueChanges('CorrBankBik')
      .pipe(takeUntil(takeUntil$))
      .subscribe(() => this.updateTreasuryAccountControl());
    // Starts with the present requisites, so that the rules apply at once and not only after the
    // first change of payee.
    const requisites$ = this._payee.onChangeRequisites.pipe(startWith(this._payee.ContragentRequisites));
    merge(requisites$, this._form.valueChanges('CorrAccNumber'))
      .pipe(takeUntil(takeUntil$))
      .subscribe(() => this.changeKbkOptions());
    // New requisites bring new controls. `switchMap` drops the subscriptions to the former ones,
    // and the inner `startWith(null)` recalculates the rules for each new set. `takeUntil` stands
    // last so that it ends the inner streams too.
    requisites$
      .pipe(
        switchMap((requisites) => {
          // A requisites form may lack either control; the empty array then simply adds no stream.
          const fields = (['Kbk', 'Stat'] as const).flatMap((name) => requisites.getControl(name)?.ValueChanges ?? []);
          return merge(this._form.valueChanges('CorrAccNumber'), ...fields).pipe(startWith(null));
        }),
        takeUntil(takeUntil$),
      )
      .subscribe(() => this.initUinUipOptions());
  }

  override fromModel({ CorrDirection, Uin }: DocumentPaymentOrderModel, noValidation: boolean): void {
    // Has to be set before the next call, which looks for this account in the list.
    this._corrBankCorrAccount = CorrDirection.CorrBankCorrAccount ?? '';
    this.updateTreasuryAccountControl();
    // A document without a number leaves what is already in the field, for example the '0' that
    // `initUinUipOptions` has filled in.
    if (this.canHaveUin) this._form.setFormValue('Uin', Uin || this._form.getFormValue('Uin'), true, !noValidation);
  }

  override updateModel(order: DocumentPaymentOrderModel): void {
    order.Uin = textOf(this._form.getFormValue('Uin')) || undefined;
    // The account number is the item's `Name`; its `Value` may be just an id from the bank's list.
    // Without a selected item the order keeps the account it has.
    const account = this._treasuryAccountControl?.getSelectedItem()?.Name;
    if (account) order.CorrDirection.CorrBankCorrAccount = account;
  }

  /** Payments to customs accept the codes of customs, other payments to the budget all others. */
  changeKbkOptions(): void {
    const kbk = this._payee.ContragentRequisites.getControl<AutocompleteInputFormControlViewModel>('Kbk');
    const options = this._payee.IsTamoz ? customsKbk : budgetKbk;
    // This runs on each change of the account number, so it stops if the right rules are already
    // in place and doesn't reload the list.
    if (!kbk || kbk.Hint === options.hint) return;
    kbk.replaceOptions(options, { emitEvent: false });
    kbk.setItems(this._kbk);
  }

  /** The rules of the field depend on the payee and the classification code. */
  initUinUipOptions(): void {
    const control = this._form.ControlsMap.Uin;
    const { IsBudget } = this._payee;
    const inputMode = IsBudget ? 'numeric' : 'text';
    // Built anew on each call, because the validator holds the account number and the code as they
    // are now.
    control.replaceOptions({ required: IsBudget, inputMode, customValidators: this.getUinValidator() }, { emitEvent: false });
    // When the payee becomes a person, a number left from the former payee would otherwise stay in
    // the order.
    if (!this.canHaveUin && control.getValue()) control.resetValue();
    if (IsBudget) this._form.ControlCounter?.add([control]);
    else this._form.ControlCounter?.remove([control]);
    // Only an empty field gets '0'; a number that the user or the document has given is kept.
    if (IsBudget && !control.getValue()) control.setValue(noUin, true, false);
  }

  getUINHint(): string {
    return 'Обязателен для платежей на счет 40822. Может быть указан при платежах на иные счета, если присвоен получателем средств. Уточнить УИП можно у получателя. Длина до 25 символов. Если УИП не используется, укажите 0.';
  }

  createTreasuryAccountControl(): SelectFormControlViewModel {
    const items = this.getTreasuryAccountSelectItems();
    return new SelectFormControlViewModel('TreasuryAccount', items[0]?.Value, items, {
      label: 'К/c',
      placeholder: '',
      readonly: items.length < 2,
    });
  }

  /**
   * A bank's own account takes precedence and is the only choice, with the number as both value
   * and name. Otherwise the treasury accounts are offered, with their ids as values. Without a
   * selected bank the list is empty.
   */
  getTreasuryAccountSelectItems(): SelectItemModel[] {
    const { Account, TreasuryAccounts = [] } = this._account.SelectedBank ?? {};
    if (Account) return [new SelectItemModel(Account, Account)];
    return TreasuryAccounts.map(({ id, number }) => new SelectItemModel(id, number));
  }

  updateTreasuryAccountControl(): void {
    const control = this._treasuryAccountControl;
    if (!control) return;
    const items = this.getTreasuryAccountSelectItems();
    const former = items.find(({ Name }) => Name === this._corrBankCorrAccount);
    // The list is replaced first, so that the value set next belongs to it. The document's account
    // is preferred, then the first one, and null if there are none. With fewer than two accounts
    // there is nothing to choose, and the field is read-only.
    control.setItems(items);
    control.setValue((former ?? items[0])?.Value ?? null, true, false);
    control.setReadonly(items.length < 2, { emitEvent: false });
  }

  /** Takes over the values from the state's register. */
  setFormValueFromGisGmp(items: GisGmpPrefillItem[]): void {
    // The items are taken in the order given. A treasury account is looked up among those of the
    // bank selected at that moment, so the bank has to be known before it.
    for (const item of items) this._takeOver(item);
  }

  private _takeOver({ formControlName: name, gisGmpData: value, additionalData = [], contragent }: GisGmpPrefillItem): void {
    const { ContragentRequisites } = this._payee;
    const setPayee = (field: string, text: string) => ContragentRequisites.setFormValue(field as PayeeField, text);
    if (name === 'CorrFullName') this._payee.rename(value);
    else if (name === 'Description') this._purpose.setText(value);
    else if (name === 'TreasuryAccount') {
      // The register gives the number, but the control needs the item's value. A number that isn't
      // in the list leaves the field as it is.
      const account = this.getTreasuryAccountSelectItems().find(({ Name }) => Name === value);
      if (account) this._form.setFormValue(name, account.Value);
    } else if (name === 'Tax1' && this._payee.FormClassic) {
      const parts = additionalData.map(({ gisGmpData }) => gisGmpData);
      setPayee('TaxNalogPeriod', value);
      // Parts '05' and '2026' become `05.2026`, and a third part is left out. If one of the parts
      // is empty, the whole field is emptied rather than filled by half.
      setPayee('Tax', parts.every(Boolean) ? parts.slice(0, 2).join('.') : '');
    } else if (contragent) {
      setPayee(name, value);
      for (const part of additionalData) setPayee(part.formControlName, part.gisGmpData);
    } else this._form.setFormValue(name as PaymentOrderField, value);
  }

  private getUinValidator(): FormControlOptions['customValidators'] {
    const { accNumber } = this._account;
    if (this._payee.ContragentType === ContragentTypes.TAMOZH || this._payee.IsBudget) {
      // The code decides whether the payment is a traffic fine, which the validator is told along
      // with whether the account begins with 03. That is why `start` also listens to `Kbk`.
      const kbk = textOf(this._payee.ContragentRequisites.getFormValue('Kbk'));
      return new UinUipValidator(false, trafficFineKbk.test(kbk), accNumber.startsWith('03')).checkUin();
    }
    return accNumber.startsWith(identifiedAccounts) ? new UinUipValidator().checkUip() : checkOwnUip;
  }
}

/** Any other payee numbers its payments as it likes. */
const checkOwnUip: ValidatorFn = (control) => {
  // The shared check has three outcomes: true accepts the value at once, an error is returned as
  // it is, and null or undefined leaves the decision to `paymentText`.
  const common = checkCommonParams(control.value);
  return common === true ? null : (common ?? paymentText(control));
};
