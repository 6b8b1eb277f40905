import { Injectable } from '@angular/core';
import { catchError, forkJoin, map, Observable, of } from 'rxjs';

import type { DocumentId } from 'corvane/document/core/document-identity';
import { DocumentFormConfig } from 'corvane/document/form/document-form-manager-base.service';
import { isAbout } from 'corvane/document/awaited-claims.service';
import { unmaskContractNumber } from '../contract-number';
import { CurrencyClaimFormManagerService } from '../form/currency-claim-form-manager.service';
import { ClaimIsThereError } from '../unfinished-claims';
import { ContractChangeFormViewModel } from './contract-change-form.view-model';
import { ContractApplicationTypes } from './dealpass-change-order.model';

export interface ContractChangeConfig extends DocumentFormConfig {
  /** Only for a new claim; a stored one contains its contract. */
  contractId?: DocumentId;
  isRemove?: boolean;
}

/** Loads and saves the claims to change a registered contract or to deregister it. */
@Injectable()
export class ContractChangeFormManagerService extends CurrencyClaimFormManagerService<ContractChangeFormViewModel> {
  override fillModel<T extends ContractChangeFormViewModel>(model: T, { contractId, isRemove }: ContractChangeConfig): Observable<T> {
    return forkJoin([
      this._control.getDealPassCloseGroundList(),
      contractId ? this._control.getContractById(contractId) : of(undefined),
      this._documentService.getSettings(model.DocType),
      // Only needed to check the date, which the bank checks as well.
      this._control.getContractList(false, false).pipe(catchError(() => of([]))),
      contractId && isRemove ? this._control.getWrittenClaims(model.DocType, { act: ContractApplicationTypes.Remove }) : of([]),
    ]).pipe(
      map(([grounds, contract, settings, contracts, claims]) => {
        // A contract can have several changes, but only one deregistration.
        const removal = claims.find((claim) => isAbout(claim, { of: unmaskContractNumber(contract?.DpNum) }));
        if (removal) throw new ClaimIsThereError(removal);
        model.CloseGrounds = grounds;
        model.Contracts = contracts;
        model.AttachmentLimits = settings.attachmentLimits;
        model.initialize(contract, isRemove);
        return model;
      }),
    );
  }
}
