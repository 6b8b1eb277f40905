/*
 * Prepares the form for changing faster payments and says where its claim is sent. `fillModel`
 * reads the connection through the base class, derives the trade points and the kinds of change
 * that suit them, and initializes the given model before handing it back. `getSaveRequest` then
 * supplies the address and the body for saving.
 */
import { Injectable } from '@angular/core';
import { map, Observable } from 'rxjs';

import { SaveRequest } from 'corvane/document/form/document-saving';
import { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { SbpConnectionFormManagerService } from 'corvane/sbp-b2b/connect/sbp-connection-form-manager.service';
import { getMerchants } from 'corvane/sbp-b2b/data/connected-accounts';
import { SbpB2bModuleOptions } from 'corvane/sbp-b2b/options/sbp-b2b-module.options';
import { changeTitles, IChangeType } from './change-type.enum';
import { ChangeKind, SbpConnectClaimForChangeViewModel } from './sbp-connect-claim-for-change.view-model';

const { CHANGE_ACTIVITY, CHANGE_TSP_ADDRESS, CHANGE_TSP_NAME, DELETE_TSP } = IChangeType;
/** Changes that need a trade point. */
const ofMerchants = [CHANGE_TSP_NAME, CHANGE_TSP_ADDRESS, CHANGE_ACTIVITY, DELETE_TSP];

/** Loads and saves the claim to change a company's faster payments. */
@Injectable()
export class SbpB2bClaimForChangeFormManagerService extends SbpConnectionFormManagerService<SbpConnectClaimForChangeViewModel> {
  override fillModel<T extends SbpConnectClaimForChangeViewModel>(model: T): Observable<T> {
    return this.readConnection().pipe(
      map(({ activityData, connected: connectedAccs, free: newAccs, organization, services }) => {
        const merchants = getMerchants(services);
        model.initialize({ connectedAccs, newAccs }, merchants, getKinds(merchants.length > 0), organization, activityData);
        return model;
      }),
    );
  }

  protected override getSaveRequest(_model: SbpConnectClaimForChangeViewModel, claim: DocumentBaseModel): SaveRequest {
    // The endpoint is the one that claims to connect use too; `changeTypeCode` in the body marks
    // this claim as a change.
    return { url: SbpB2bModuleOptions.Instance.EndPoints.Connect, body: claim.toDto() };
  }
}

function getKinds(hasMerchants: boolean): ChangeKind[] {
  // The kinds keep the order of the enum. Without trade points four of the eight drop out, which
  // leaves '1', '2', '6' and '8'.
  const kinds = Object.values(IChangeType).filter((type) => hasMerchants || !ofMerchants.includes(type));
  return kinds.map((Code) => ({ Code, Name: changeTitles[Code] }));
}
