/*
 * Builds the fields for the receiving account, keeps just one kind of account active and turns the
 * entered values into the part of the request. The form first creates the controls from
 * `getControls` and then calls `start`, which links the BIC with the account number and listens to
 * the radio button. Each choice goes through the `isOwnAccount` setter to `_require`, which
 * switches the fields. `toDto` reads the same flag, so values left in the fields of the other kind
 * aren't sent.
 */
import { takeUntil } from 'rxjs';

import { BankRuModel } from 'corvane/contragent/bank-ru.model';
import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { Masks, Regexps } from 'corvane/core/utils/masks';
import { AutocompleteInputFormControlViewModel } from 'corvane/form-controls/view-models/autocomplete-input-form-control.view-model';
import { ChangeBikAccountService } from 'corvane/form-controls/view-models/change-bik-account.service';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { RadioButtonFormControlViewModel } from 'corvane/form-controls/view-models/radio-button-form-control.view-model';
import { RadioButtonItemViewModel } from 'corvane/form-controls/view-models/radio-button-item.view-model';
import { getBikControlOptions } from 'corvane/form-controls/view-models/requisite-control.options';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { SelectProductFormControlItemViewModel } from 'corvane/form-controls/view-models/select-product-form-control-item.view-model';
import { SelectProductFormControlViewModel } from 'corvane/form-controls/view-models/select-product-form-control.view-model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';
import { ReturnAccountDto } from './deposit-request.dto';

/**
 * These names must equal the control names in `getControls`, as `ControlsMap` and `getFormValue`
 * are addressed by them.
 */
export type ReturnAccountField = 'returnAccountKind' | 'transferAccount' | 'EndBankBik' | 'EndAccNumber';

type FormWithReturnAccount = Pick<
  FormBaseViewModel<unknown, ReturnAccountField>,
  'ControlsMap' | 'Form' | 'getControl' | 'getFormValue' | 'takeUntil$'
>;

/** The fields for the account that receives the money of a deposit: one of the company or one at another bank. */
export class ReturnAccount {
  /** The banks by BIC. */
  readonly DefaultBikItems: SelectItemModel[];

  /** The choice between an own account and another bank. */
  readonly Kind = new RadioButtonFormControlViewModel('returnAccountKind', true, [
    new RadioButtonItemViewModel('Счет Велмора', true),
    new RadioButtonItemViewModel('Счет другого банка', false),
  ]);

  /** False for a foreign currency, which can only return to an own account. */
  canChoose = true;

  /**
   * Starts with the same value as `Kind`, so that the fields and the radio button agree before the
   * first choice.
   */
  private _isOwnAccount = true;
  /**
   * One instance goes into the options of both the BIC and the account number and gets the two
   * controls in `start`.
   */
  private readonly _accountWithBik = new ChangeBikAccountService();

  constructor(
    private readonly _form: FormWithReturnAccount,
    private readonly _banks: BankRuModel[] = [],
  ) {
    this.DefaultBikItems = _banks.map(({ Bik, Name }) => new SelectItemModel(Bik, Bik, Name));
  }

  get isOwnAccount(): boolean {
    return this._isOwnAccount;
  }
  /**
   * Needs the controls of the form, as `_require` changes them at once. It leaves the radio button
   * as it is: the choice flows from `Kind` to this flag and not back.
   */
  set isOwnAccount(isOwnAccount: boolean) {
    this._isOwnAccount = isOwnAccount;
    this._require();
  }

  getControls(): FormControlViewModel[] {
    return [
      // A field of the form like the others, so that its choice counts as entered.
      this.Kind,
      new SelectProductFormControlViewModel('transferAccount', null, [], { label: 'Счёт зачисления', required: true }),
      new AutocompleteInputFormControlViewModel(
        'EndBankBik',
        '',
        this.DefaultBikItems,
        getBikControlOptions(this._banks, { required: false, hint: 'БИК состоит из 9 цифр', accbik: this._accountWithBik }),
      ),
      new TextFormControlViewModel('EndAccNumber', '', {
        label: 'Номер счёта',
        hint: 'Номер счёта состоит из 20 цифр',
        inputMode: 'numeric',
        kwMask: { mask: Masks.parsedAccNumber, unMask: true },
        regexp: Regexps.parsedAccNumber,
        accbik: this._accountWithBik,
      }),
    ];
  }

  /** Call it when the form has created its controls. */
  start(): void {
    const { EndAccNumber, EndBankBik } = this._form.ControlsMap;
    this._accountWithBik.setControls(EndAccNumber, EndBankBik, this._banks);
    // The subscription ends with the form's `takeUntil$`.
    this.Kind.ValueChanges.pipe(takeUntil(this._form.takeUntil$)).subscribe((isOwnAccount) => (this.isOwnAccount = isOwnAccount));
    // Sets the initial state of the fields without waiting for the user to change the choice.
    this._require();
  }

  /**
   * Call it after the form has created its controls: without the control the accounts are dropped
   * silently.
   */
  setAccounts(accounts: SelectProductFormControlItemViewModel[]): void {
    this._form.getControl<SelectProductFormControlViewModel>('transferAccount')?.setItems(accounts);
  }

  toDto(): ReturnAccountDto {
    // The id is undefined while no account is selected.
    if (this.isOwnAccount) return { endAccId: this._form.getFormValue('transferAccount')?.Id };
    return { endAccNumber: this._form.getFormValue('EndAccNumber'), endBankBik: this._form.getFormValue('EndBankBik') };
  }

  /** Disables the fields of the other kind of account, so that they aren't validated. */
  private _require(): void {
    const { EndAccNumber, EndBankBik, transferAccount } = this._form.ControlsMap;
    for (const control of [transferAccount, EndBankBik, EndAccNumber]) {
      // True for the fields of the chosen kind. With another bank chosen, `transferAccount` gives
      // true === false, so it is disabled, and the BIC gives false === false, so it is required.
      const required = (control === transferAccount) === this.isOwnAccount;
      control.replaceOptions({ required }, { emitEvent: false });
      // The events are held back because the fields are inconsistent until the loop ends. The form
      // is recalculated once after it.
      control.setDisabled(!required, { emitEvent: false });
    }
    this._form.Form.updateValueAndValidity();
  }
}
