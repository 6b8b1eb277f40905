/*
 * Gathers what the contract form needs in parallel and hands it to the form in one call. The same
 * model instance is returned once it is initialised.
 */
import { Injectable } from '@angular/core';
import { forkJoin, map, Observable } from 'rxjs';

import { DictionaryTypes } from 'corvane/dictionary/enums/dictionary-types.enum';
import { CurrencyClaimFormManagerService, onlyRuble } from '../form/currency-claim-form-manager.service';
import { ContractCreateFormViewModel } from './contract-create-form.view-model';

/** Loads and saves the claim to register a contract. */
@Injectable()
export class ContractCreateFormManagerService extends CurrencyClaimFormManagerService<ContractCreateFormViewModel> {
  override fillModel<T extends ContractCreateFormViewModel>(model: T): Observable<T> {
    // Emits only after all the sources have completed. If one of them fails, the whole load fails
    // and the form isn't initialised.
    return forkJoin({
      accounts: this._getAccounts(),
      persons: this._control.getEntitledPerson(),
      countries: this._dictionaries.getDictionary(DictionaryTypes.country),
      currencies: this._dictionaries.getDictionary(DictionaryTypes.currency),
      beneficiaries: this._dictionaries.getBeneficiaries(),
      settings: this._control.getContractSettings(model.IsCredit),
      organization: this._user.getOrganization(),
    }).pipe(
      map(({ accounts, beneficiaries, countries, currencies, organization, persons, settings }) => {
        // The arguments go by position and have to follow the order in the form's initialize.
        model.initialize(onlyRuble(accounts), persons, countries, currencies, beneficiaries, settings, organization);
        return model;
      }),
    );
  }
}
