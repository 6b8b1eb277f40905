/*
 * Prepares the request form for one contract. The contract, the employee, the accounts and the
 * earlier claims are requested together, and the view model is initialized only when all four have
 * arrived. A failed load or an earlier claim about the same contract ends the stream with an error
 * and leaves the model uninitialized.
 */
import { Injectable } from '@angular/core';
import { forkJoin, map, Observable } from 'rxjs';

import type { DocumentId } from 'corvane/document/core/document-identity';
import { DocumentFormConfig } from 'corvane/document/form/document-form-manager-base.service';
import { isAbout } from 'corvane/document/awaited-claims.service';
import { unmaskContractNumber } from '../contract-number';
import { CurrencyClaimFormManagerService, onlyRuble } from '../form/currency-claim-form-manager.service';
import { ClaimIsThereError } from '../unfinished-claims';
import { SpdRequestFormViewModel } from './spd-request-form.view-model';

export interface SpdRequestConfig extends DocumentFormConfig {
  dealpassId: DocumentId;
}

/** Loads and saves the request that the bank fills in the certificates of supporting documents. */
@Injectable()
export class SpdRequestFormManagerService extends CurrencyClaimFormManagerService<SpdRequestFormViewModel> {
  override fillModel<T extends SpdRequestFormViewModel>(model: T, config: DocumentFormConfig): Observable<T> {
    // The cast isn't checked at run time, so callers must put dealpassId into the config.
    const { dealpassId } = config as SpdRequestConfig;
    return forkJoin([
      this._control.getContractById(dealpassId),
      this._user.getEmployee(),
      this._getAccounts(),
      this._control.getWrittenClaims(model.DocType),
    ]).pipe(
      map(([contract, employee, accounts, requests]) => {
        // A second request for the same contract would cost another fee.
        const known = requests.find((claim) => isAbout(claim, { of: unmaskContractNumber(contract.DpNum) }));
        // Thrown inside map, this reaches the subscriber as an error of the Observable and carries
        // the claim that was found.
        if (known) throw new ClaimIsThereError(known);
        model.initialize(contract, employee, onlyRuble(accounts));
        return model;
      }),
    );
  }
}
