import { Injectable } from '@angular/core';
import { forkJoin, map, Observable } from 'rxjs';

import type { DocumentId } from 'corvane/document/core/document-identity';
import { DocumentFormConfig } from 'corvane/document/form/document-form-manager-base.service';
import { CurrencyClaimFormManagerService, onlyRuble } from '../form/currency-claim-form-manager.service';
import { SpdRequestFormViewModel } from './spd-request-form.view-model';

export interface SpdRequestConfig extends DocumentFormConfig {
  dealpassId: DocumentId;
}

/** Drives the request to fill in the certificates of supporting documents. */
@Injectable()
export class SpdRequestFormManagerService extends CurrencyClaimFormManagerService<SpdRequestFormViewModel> {
  override fillModel<T extends SpdRequestFormViewModel>(model: T, config: DocumentFormConfig): Observable<T> {
    const { dealpassId } = config as SpdRequestConfig;
    return forkJoin([this._control.getContractById(dealpassId), this._user.getEmployee(), this._getAccounts()]).pipe(
      map(([contract, employee, accounts]) => {
        model.initialize(contract, employee, onlyRuble(accounts));
        return model;
      }),
    );
  }
}
