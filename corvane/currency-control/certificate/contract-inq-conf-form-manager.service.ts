/*
 * Loads what the certificate form needs in one parallel step and then initializes the view model.
 * When the form is opened for a declaration, it also finds that declaration and stops with an
 * error if a claim about it already exists. Otherwise those two requests are skipped.
 */
import { Injectable } from '@angular/core';
import { forkJoin, map, Observable, of } from 'rxjs';

import { DictionaryTypes } from 'corvane/dictionary/enums/dictionary-types.enum';
import { isAbout } from 'corvane/document/awaited-claims.service';
import { nameDeclaration } from '../claim-subjects';
import { CurrencyClaimFormManagerService, onlyRuble } from '../form/currency-claim-form-manager.service';
import { ClaimIsThereError } from '../unfinished-claims';
import { ContractInqConfFormViewModel } from './contract-inq-conf-form.view-model';

/** Loads and saves the form of a certificate of supporting documents. */
@Injectable()
export class ContractInqConfFormManagerService extends CurrencyClaimFormManagerService<ContractInqConfFormViewModel> {
  override fillModel<T extends ContractInqConfFormViewModel>(model: T): Observable<T> {
    // The stand-by of([]) emits once and completes, which forkJoin needs from its sources; with
    // EMPTY it would complete without a result.
    const declarations = model.GtdConfDocId ? this._control.getConfDocList() : of([]);
    return forkJoin({
      accounts: this._getAccounts(),
      // Read anew, as a contract may have been registered just now.
      contracts: this._control.getContractListWithoutCache(),
      countries: this._dictionaries.getDictionary(DictionaryTypes.country),
      currencies: this._dictionaries.getDictionary(DictionaryTypes.currency),
      certificates: model.GtdConfDocId ? this._control.getWrittenClaims(model.DocType) : of([]),
      declarations,
      employees: this._control.getEntitledPerson(),
      entries: this._control.getInqConfEntries(),
      settings: this._control.getInqConfSettings(),
    }).pipe(
      map(({ accounts, certificates, declarations, settings, ...options }) => {
        // Both ids are compared as strings, so 17 matches '17'. If nothing matches, the duplicate
        // check is skipped and the form opens without a declaration.
        const gtdConfDoc = declarations.find(({ Id }) => String(Id) === String(model.GtdConfDocId));
        const known = gtdConfDoc && certificates.find((claim) => isAbout(claim, { of: nameDeclaration(gtdConfDoc) }));
        if (known) throw new ClaimIsThereError(known);
        // The rest object passes contracts, countries, currencies, employees and entries under
        // their own names, so the forkJoin keys must match InqConfFormOptions.
        model.initialize({ ...options, gtdConfDoc, products: onlyRuble(accounts), limits: settings.attachmentLimits });
        return model;
      }),
    );
  }
}
