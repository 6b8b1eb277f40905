import { Injectable } from '@angular/core';
import { filter, map, Observable } from 'rxjs';

import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { DocumentFormConfig } from 'corvane/document/form/document-form-manager-base.service';
import { DocumentFormManagerService } from 'corvane/document/form/document-form-manager.service';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { ElectronicCheckbookCreateViewModel } from './electronic-checkbook-create.view-model';

/** Drives the claims that connect and disconnect the electronic checkbook. The cabinet provides it: there is the signing. */
@Injectable()
export class ElectronicCheckbookCreateFormManagerService extends DocumentFormManagerService<ElectronicCheckbookCreateViewModel> {
  override fillModel<T extends ElectronicCheckbookCreateViewModel>(model: T): Observable<T> {
    return this._documentService.getAffordableProducts(model.DocType).pipe(
      map(({ AccIdProducts }) => {
        model.initialize(AccIdProducts.Accounts as AccountModel[]);
        return model;
      }),
    );
  }

  /** `accId` names the account. */
  override loadDefaultValue(model: ElectronicCheckbookCreateViewModel, { accId }: DocumentFormConfig): void {
    if (!accId) return;
    model.setFormValue('AccId', accId, true, false);
    if (!model.getFormValue('AccId')) throw ErrorModel.create('Услуга «Электронный чек» недоступна для этого счёта');
  }

  /** Always cancels with the signature, so that no draft is left behind; only callers that ask for it hear "cancel". */
  override applyAction(model: ElectronicCheckbookCreateViewModel, action: string, isCancelEvent = false): Observable<string> {
    return super.applyAction(model, action, true).pipe(filter((result) => isCancelEvent || result !== 'cancel'));
  }
}
