/*
 * Gives each company a field in which several accounts can be chosen, while the base class fills
 * the fields and keeps the choice within one company.
 */
import { MultiselectProductFormControlViewModel } from 'corvane/form-controls/view-models/multiselect-product-form-control.view-model';
import { CompanyAccountsFormViewModel } from './company-accounts-form.view-model';

/** The first digits of nominal accounts. */
const nominalAccounts = '40823';

/** The accounts of a one-time statement: any number, but of one company. */
export class HistoryAccountNumbersProductsFormViewModel extends CompanyAccountsFormViewModel {
  protected override createControl(name: string): MultiselectProductFormControlViewModel {
    // Taken from all companies together, so their fields get the same settings.
    const numbers = this._groups.flat().map(({ Number }) => Number);
    const isNominal = (number: string) => number.startsWith(nominalAccounts);
    // Numbers starting with 40823 and 40702 together turn on both the search and the nominal
    // choice; 40823 alone turns on just the search.
    const showSearch = numbers.some(isNominal);
    return new MultiselectProductFormControlViewModel(name, null, [], {
      required: false,
      multi: true,
      placeholder: 'Выбраны все счета',
      textChooseAllOptions: 'Все счета',
      textCountChooseValues: 'Выбрано счетов',
      textNothingValueChoose: 'Выберите счет',
      allowToSelectAllNominalAccounts: showSearch && !numbers.every(isNominal),
      showCountForAllItemSelected: true,
      showSearch,
    });
  }
}
