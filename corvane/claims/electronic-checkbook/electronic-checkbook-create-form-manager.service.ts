import { Injectable } from '@angular/core';
import { filter, map, Observable } from 'rxjs';

import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentFormConfig } from 'corvane/document/form/document-form-manager-base.service';
import { DocumentFormManagerService } from 'corvane/document/form/document-form-manager.service';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { ElectronicCheckbookCreateViewModel } from './electronic-checkbook-create.view-model';

/** Drives the claims that connect and disconnect the electronic checkbook. Provided by the cabinet, as it needs the signing. */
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

  /** `accId` is the account's id. */
  override loadDefaultValue(model: ElectronicCheckbookCreateViewModel, { accId }: DocumentFormConfig): void {
    if (!accId) return;
    model.setFormValue('AccId', accId, true, false);
    if (!model.getFormValue('AccId')) throw ErrorModel.create('Услуга «Электронный чек» недоступна для этого счёта');
  }

  /** Always passes `isCancelEvent`, so that a cancelled claim is deleted, but yields "cancel" only if the caller has asked for it. */
  override applyAction(model: ElectronicCheckbookCreateViewModel, action: string, isCancelEvent = false): Observable<string> {
    return super.applyAction(model, action, true).pipe(filter((result) => isCancelEvent || result !== DocumentActions.cancel));
  }
}
