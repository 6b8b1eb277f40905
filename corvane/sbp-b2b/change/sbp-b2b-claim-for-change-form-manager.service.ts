import { Injectable, Optional } from '@angular/core';
import { forkJoin, map, Observable } from 'rxjs';

import { DocumentService } from 'corvane/document/document.service';
import { DocumentFormManagerService, SaveRequest } from 'corvane/document/form/document-form-manager.service';
import { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { HistoryService } from 'corvane/history/history.service';
import { ProductService } from 'corvane/products/core/product.service';
import { canBeConnected } from 'corvane/sbp-b2b/data/can-be-connected';
import { getConnectedAccounts, getMerchants } from 'corvane/sbp-b2b/data/connected-accounts';
import { SbpB2bModuleOptions } from 'corvane/sbp-b2b/options/sbp-b2b-module.options';
import { SbpB2bService } from 'corvane/sbp-b2b/sbp-b2b.service';
import { ConfirmationManagerBaseService } from 'corvane/security/confirmation/confirmation-manager-base.service';
import { SigningFormManagerBaseService } from 'corvane/signing/form-manager/signing-form-manager-base.service';
import { UserCorporateBaseService } from 'corvane/user/user-corporate-base.service';
import { changeTitles, IChangeType } from './change-type.enum';
import { ChangeKind, SbpConnectClaimForChangeViewModel } from './sbp-connect-claim-for-change.view-model';

const { CHANGE_ACTIVITY, CHANGE_TSP_ADDRESS, CHANGE_TSP_NAME, DELETE_TSP } = IChangeType;
/** There is nothing of this to change in a company without trade points. */
const ofMerchants = [CHANGE_TSP_NAME, CHANGE_TSP_ADDRESS, CHANGE_ACTIVITY, DELETE_TSP];

/** Drives the claim to change a company's faster payments. */
@Injectable()
export class SbpB2bClaimForChangeFormManagerService extends DocumentFormManagerService<SbpConnectClaimForChangeViewModel> {
  /** Nobody wants the draft of a claim that they decided not to make. */
  override UseDeleteOnCancel = true;

  constructor(
    @Optional() signingFormManager: SigningFormManagerBaseService | null,
    documentService: DocumentService,
    confirmationManager: ConfirmationManagerBaseService,
    historyService: HistoryService,
    private readonly _sbp: SbpB2bService,
    private readonly _products: ProductService,
    private readonly _user: UserCorporateBaseService,
  ) {
    super(signingFormManager, documentService, confirmationManager, historyService);
  }

  override fillModel<T extends SbpConnectClaimForChangeViewModel>(model: T): Observable<T> {
    return forkJoin({
      products: this._products.getList(),
      services: this._sbp.getAccountsList(),
      activityData: this._sbp.getMccDictionary(),
      organization: this._user.getOrganization(),
    }).pipe(
      map(({ activityData, organization, products, services }) => {
        const connectedAccs = getConnectedAccounts(services, products.Accounts);
        const newAccs = products.Accounts.filter((account) => canBeConnected(account) && !connectedAccs.includes(account));
        const merchants = getMerchants(services);
        model.initialize({ connectedAccs, newAccs }, merchants, getKinds(merchants.length > 0), organization, activityData);
        return model;
      }),
    );
  }

  protected override getSaveRequest(_model: SbpConnectClaimForChangeViewModel, claim: DocumentBaseModel): SaveRequest {
    return { url: SbpB2bModuleOptions.Instance.EndPoints.Connect, body: claim.toDto() };
  }
}

function getKinds(hasMerchants: boolean): ChangeKind[] {
  const kinds = Object.values(IChangeType).filter((type) => hasMerchants || !ofMerchants.includes(type));
  return kinds.map((Code) => ({ Code, Name: changeTitles[Code] }));
}
