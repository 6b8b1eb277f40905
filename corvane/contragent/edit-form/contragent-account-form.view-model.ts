import { AbstractControl, ValidationErrors } from '@angular/forms';
import { startWith, takeUntil } from 'rxjs';

import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { checkAccByMask, checkBik } from 'corvane/core/forms/validation/account.validators';
import { uniqueValue } from 'corvane/core/forms/validation/choice.validators';
import { withoutBlanks } from 'corvane/core/forms/validation/validation.utils';
import { Masks, Regexps } from 'corvane/core/utils/masks';
import { AutocompleteInputFormControlViewModel } from 'corvane/form-controls/view-models/autocomplete-input-form-control.view-model';
import { ChangeBikAccountService } from 'corvane/form-controls/view-models/change-bik-account.service';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { getBikControlOptions } from 'corvane/form-controls/view-models/requisite-control.options';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';
import { BankRuModel } from '../bank-ru.model';
import { CorrDirectionModel } from '../corr-direction.model';
import { SelectBankModel } from '../select-bank.model';

export interface AccountPrefixes {
  prefixes: string[];
  message: string;
}

type AccountField = 'CorrAccNumber' | 'CorrBankBik';

/** An account in any Russian bank. The number and the BIC are validated together. */
export class ContragentAccountFormViewModel extends FormBaseViewModel<CorrDirectionModel, AccountField> {
  SelectedBank?: SelectBankModel;
  /** The account will be deleted with the next save. */
  ForRemoving = false;

  /** The surrounding form sets these two rules, and changes them while the user types. */
  private _prefixes?: AccountPrefixes;
  private _duplicates: string[] = [];
  private _banks: BankRuModel[] = [];
  private _model?: CorrDirectionModel;
  private readonly _accountWithBik = new ChangeBikAccountService();

  constructor(banks: BankRuModel[] = []) {
    super(() => new CorrDirectionModel());
    this.initialize({ useControlCounter: true });
    this.setBanks(banks);
    const { CorrBankBik } = this.ControlsMap;
    CorrBankBik.ValueChanges.pipe(startWith(null), takeUntil(this.takeUntil$)).subscribe(() => this.findBank());
  }

  getControls(): FormControlViewModel[] {
    return [
      new TextFormControlViewModel('CorrAccNumber', '', {
        label: 'Номер счёта',
        hint: 'Номер счёта состоит из 20 цифр',
        required: true,
        inputMode: 'numeric',
        kwMask: { mask: Masks.parsedAccNumber, unMask: true },
        regexp: Regexps.parsedAccNumber,
        accbik: this._accountWithBik,
        customValidators: [
          (control) => this.checkPrefix(control),
          (control) => uniqueValue(this._duplicates, 'Счет уже добавлен')(control),
        ],
      }),
      new AutocompleteInputFormControlViewModel(
        'CorrBankBik',
        '',
        [],
        getBikControlOptions([], { hint: 'БИК состоит из 9 цифр', accbik: this._accountWithBik }),
      ),
    ];
  }

  /** Without the list of banks any nine digits are accepted: the server checks them anyway. */
  setBanks(banks: BankRuModel[]): void {
    this._banks = banks;
    const bik = this.getControl<AutocompleteInputFormControlViewModel>('CorrBankBik')!;
    bik.setItems(banks.map((bank) => SelectBankModel.fromBank(bank)));
    if (banks.length) bik.replaceOptions({ customValidators: checkBik(banks.map(({ Bik }) => Bik)) });
    this._accountWithBik.setControls(this.ControlsMap.CorrAccNumber, bik, banks);
  }

  /** The allowed first digits of the number; without an argument all are allowed. */
  setPrefixes(prefixes?: AccountPrefixes): void {
    this._prefixes = prefixes;
    this.ControlsMap.CorrAccNumber.Control.updateValueAndValidity();
  }

  setDuplicates(numbers: string[]): void {
    this._duplicates = numbers;
    const { CorrAccNumber } = this.ControlsMap;
    // Shows the error at both accounts, also at the one that the user hasn't touched.
    if (numbers.includes(CorrAccNumber.getValue())) CorrAccNumber.markAsTouched();
    CorrAccNumber.Control.updateValueAndValidity();
  }

  /** The number if the account has no error, apart from being a duplicate. */
  get UniqueNumber(): string | undefined {
    const { CorrAccNumber, CorrBankBik } = this.ControlsMap;
    const isWrong = Object.keys(CorrAccNumber.Control.errors ?? {}).some((error) => error !== 'uniqueValue');
    return isWrong || CorrBankBik.Control.invalid ? undefined : CorrAccNumber.getValue();
  }

  isFormFilled(): boolean {
    return this.Controls.some((control) => !!control.getValue());
  }

  override fromModel(model?: CorrDirectionModel, noValidation = false): void {
    this._model = model;
    this.setFormValue('CorrAccNumber', model?.CorrAccNumber ?? '', true, !noValidation);
    this.setFormValue('CorrBankBik', model?.CorrBankBik ?? '', true, !noValidation);
  }

  override updateModel(model: CorrDirectionModel): void {
    // Keeps the fields that this form doesn't show, such as the bank's name.
    Object.assign(model, this._model);
    model.CorrAccNumber = this.getFormValue('CorrAccNumber');
    model.CorrBankBik = this.getFormValue('CorrBankBik');
    if (this.ForRemoving) model.Deleted = true;
  }

  /** A stored number isn't tested: a payment may have added an account of any kind. */
  private checkPrefix(control: AbstractControl): ValidationErrors | null {
    const isStored = !!this._model?.Id && withoutBlanks(control.value) === this._model.CorrAccNumber;
    return this._prefixes && !isStored ? checkAccByMask(this._prefixes.prefixes, this._prefixes.message)(control) : null;
  }

  private findBank(): void {
    const bank = this._banks.find(({ Bik }) => Bik === this.getFormValue('CorrBankBik'));
    this.SelectedBank = bank && SelectBankModel.fromBank(bank);
  }
}
