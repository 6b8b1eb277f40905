import { Injectable, Optional } from '@angular/core';
import { forkJoin, map, Observable } from 'rxjs';

import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { DocumentService } from 'corvane/document/document.service';
import { DocumentFormManagerService, SaveRequest } from 'corvane/document/form/document-form-manager.service';
import { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { HistoryService } from 'corvane/history/history.service';
import { ProductService } from 'corvane/products/core/product.service';
import { canBeConnected } from 'corvane/sbp-b2b/data/can-be-connected';
import { getConnectedAccounts } from 'corvane/sbp-b2b/data/connected-accounts';
import { SbpB2bModuleOptions } from 'corvane/sbp-b2b/options/sbp-b2b-module.options';
import { SbpB2bOptions } from 'corvane/sbp-b2b/options/sbp-b2b.options';
import { SbpB2bService } from 'corvane/sbp-b2b/sbp-b2b.service';
import { ConfirmationManagerBaseService } from 'corvane/security/confirmation/confirmation-manager-base.service';
import { SigningFormManagerBaseService } from 'corvane/signing/form-manager/signing-form-manager-base.service';
import { UserCorporateBaseService } from 'corvane/user/user-corporate-base.service';
import { SbpConnectFormViewModel } from './sbp-connect-form.view-model';
import { SbpConnectModel } from './sbp-connect.model';

/** Drives the claim to connect faster payments. */
@Injectable()
export class SbpB2bConnectFormManagerService extends DocumentFormManagerService<SbpConnectFormViewModel> {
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

  override fillModel<T extends SbpConnectFormViewModel>(model: T): Observable<T> {
    return forkJoin({
      products: this._products.getList(),
      services: this._sbp.getAccountsList(true),
      activityData: this._sbp.getMccDictionary(),
      organization: this._user.getOrganization(),
    }).pipe(
      map(({ activityData, organization, products, services }) => {
        const connected = getConnectedAccounts(services, products.Accounts);
        const accounts = products.Accounts.filter((account) => canBeConnected(account) && !connected.includes(account));
        if (!accounts.length) throw ErrorModel.create('Все счета компании уже подключены к СБП');
        model.initialize({ accounts, activityData, organization, isOnlyIncoming: SbpB2bOptions.Instance.IsOnlyIncomingPayments });
        return model;
      }),
    );
  }

  protected override getSaveRequest(_model: SbpConnectFormViewModel, claim: DocumentBaseModel): SaveRequest {
    return { url: SbpB2bModuleOptions.Instance.EndPoints.Connect, body: (claim as SbpConnectModel).toClaim() };
  }
}
