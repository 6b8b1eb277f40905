import { AbstractControl } from '@angular/forms';

import { DirectoryBank } from 'corvane/core/forms/validation/account.validators';
import { ValidationService } from 'corvane/core/forms/validation/validation.service';
import { withoutBlanks } from 'corvane/core/forms/validation/validation.utils';
import { isMisplacedCorrAccount } from 'corvane/core/utils/account-number.utils';
import { AccountBikChecker } from './control-pair.validators';
import { FormControlViewModel } from './form-control.view-model';

const bikLength = 9;

/**
 * Checks an account number against a BIC. A form creates one service for each pair of controls, calls `setControls` and gives the service
 * to both controls as their option `accbik`. A change of either control then checks the other one again.
 */
export class ChangeBikAccountService implements AccountBikChecker {
  private readonly _accountCheck = ValidationService.getValidatorAcc();
  private readonly _bikCheck = ValidationService.getValidatorBik();
  private _account?: AbstractControl;
  private _bik?: AbstractControl;
  private _banks: DirectoryBank[] = [];

  setControls(account?: FormControlViewModel | null, bik?: FormControlViewModel | null, banks?: DirectoryBank[] | null): void {
    if (!account || !bik) return;
    this._account = account.Control;
    this._bik = bik.Control;
    this._banks = banks ?? [];
    this._accountCheck.init(bik.Control, banks);
    this._bikCheck.init(account.Control, banks);
  }

  check(): boolean {
    if (!this._account || !this._bik) return true;
    // Also run before there is a BIC: only from their first run on do the controls follow each other.
    const errors = [this._accountCheck.validator(this._account), this._bikCheck.validator(this._bik)];
    // An incomplete BIC can't be checked against the account; it has an error of its own.
    return withoutBlanks(this._bik.value).length < bikLength || errors.every((error) => !error);
  }

  hasCorrAccount(control: AbstractControl): boolean {
    const bik = withoutBlanks(this._bik?.value);
    if (control !== this._account || bik.length < bikLength) return false;
    return isMisplacedCorrAccount(withoutBlanks(control.value), bik, this._banks.find(({ Bik }) => Bik === bik)?.TypeCode);
  }
}
