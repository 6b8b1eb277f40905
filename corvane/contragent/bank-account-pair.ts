/*
 * Links an account field and a BIC field through one ChangeBikAccountService, which receives both
 * controls and the banks before the fields get it as their accbik option.
 */
import { checkAutocomplteItems } from 'corvane/core/forms/validation/choice.validators';
import { AutocompleteInputFormControlViewModel } from 'corvane/form-controls/view-models/autocomplete-input-form-control.view-model';
import { ChangeBikAccountService } from 'corvane/form-controls/view-models/change-bik-account.service';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { BankRuModel } from './bank-ru.model';
import { SelectBankModel } from './select-bank.model';

/** Offers the Russian banks in the field of the BIC, and validates it together with the account's number. */
export function pairAccountWithBank(account: FormControlViewModel, bik: AutocompleteInputFormControlViewModel, banks: BankRuModel[]): void {
  const accbik = new ChangeBikAccountService();
  accbik.setControls(account, bik, banks);
  bik.setItems(banks.map((bank) => SelectBankModel.fromBank(bank)));
  // The same list feeds the suggestions and the validator, so a BIC that is offered is also one
  // that the check knows.
  bik.replaceOptions({ accbik, customValidators: checkAutocomplteItems(banks.map(({ Bik }) => Bik)) }, { emitEvent: false });
  account.replaceOptions({ accbik }, { emitEvent: false });
}
