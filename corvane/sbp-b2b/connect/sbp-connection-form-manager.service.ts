/*
 * Gathers what a form needs to connect or change faster payments. `readConnection` starts four
 * reads together and, when they have all answered, sorts the company's accounts into connected and
 * free ones. The method keeps nothing in the service and is protected, so a subclass passes the
 * result on to its form.
 */
import { Injectable, Optional } from '@angular/core';
import { forkJoin, map, Observable } from 'rxjs';

import { DocumentService } from 'corvane/document/document.service';
import { DocumentCreateFormViewModel } from 'corvane/document/form/document-create-form.view-model';
import { DocumentFormManagerService } from 'corvane/document/form/document-form-manager.service';
import { HistoryService } from 'corvane/history/history.service';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { ProductService } from 'corvane/products/core/product.service';
import { canBeConnected } from 'corvane/sbp-b2b/data/can-be-connected';
import { getConnectedAccounts } from 'corvane/sbp-b2b/data/connected-accounts';
import type { MccDictionaryDto, SbpServiceDto } from 'corvane/sbp-b2b/data/sbp-service.dto';
import { SbpB2bService } from 'corvane/sbp-b2b/sbp-b2b.service';
import { ConfirmationManagerBaseService } from 'corvane/security/confirmation/confirmation-manager-base.service';
import { SigningFormManagerBaseService } from 'corvane/signing/form-manager/signing-form-manager-base.service';
import type { OrganizationInfoModel } from 'corvane/user/models/organization-info.model';
import { UserCorporateBaseService } from 'corvane/user/user-corporate-base.service';

/**
 * An account may be in neither list: one that isn't connected and that `canBeConnected` refuses,
 * for example because it isn't in rubles, is left out.
 */
export interface SbpConnection {
  services: SbpServiceDto[];
  connected: AccountModel[];
  /** The accounts that can still be connected. */
  free: AccountModel[];
  activityData: MccDictionaryDto;
  organization: OrganizationInfoModel;
}

/** Base for the claims that connect or change faster payments. */
@Injectable()
export abstract class SbpConnectionFormManagerService<TForm extends DocumentCreateFormViewModel> extends DocumentFormManagerService<TForm> {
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

  /** The connected accounts, those that can be connected, and the company's data for the claim. */
  protected readConnection(reset?: boolean): Observable<SbpConnection> {
    // `forkJoin` emits once, when the last source completes, and fails as soon as one source
    // fails, so a form can't start with half of the data. `reset` concerns the connected services
    // alone.
    return forkJoin({
      products: this._products.getList(),
      services: this._sbp.getAccountsList(reset),
      activityData: this._sbp.getMccDictionary(),
      organization: this._user.getOrganization(),
    }).pipe(
      map(({ products, services, ...company }) => {
        const connected = getConnectedAccounts(services, products.Accounts);
        // `includes` compares references, which works because `connected` is filtered from this
        // same array. With accounts A, B and C, where A is connected and C isn't in rubles,
        // `connected` is [A] and `free` is [B].
        const free = products.Accounts.filter((account) => canBeConnected(account) && !connected.includes(account));
        // `company` is what the destructuring left over: `activityData` and `organization`.
        return { ...company, services, connected, free };
      }),
    );
  }
}
