/*
 * Prepares the claim that ends a contract, from no more than the id of that contract. The form
 * manager passes contractId from its configuration to initialize, the view model keeps it, and
 * updateModel writes it into the claim. The contract itself is set from outside and is copied only
 * if it is there.
 */
import { Injectable } from '@angular/core';
import { Observable, of } from 'rxjs';

import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentCreateFormViewModel } from 'corvane/document/form/document-create-form.view-model';
import { DocumentFormConfig } from 'corvane/document/form/document-form-manager-base.service';
import { DocumentFormManagerService } from 'corvane/document/form/document-form-manager.service';
import { ButtonViewModel } from 'corvane/shared/components/ui-button/button.view-model';
import { DocumentRegularPaymentCloseContractModel, DocumentRegularPaymentModel } from './document-regular-payment.model';

/** The claim that ends a contract. The user has nothing to fill in. */
export class RegularPaymentCloseContractViewModel extends DocumentCreateFormViewModel<DocumentRegularPaymentCloseContractModel> {
  /** Shown to the user before they sign. */
  contract?: DocumentRegularPaymentModel;

  /**
   * Kept between initialize and updateModel, as there is no form field that could hold it.
   */
  private _contractId?: number | string;

  constructor() {
    super(DocumentTypes.regular_payment_off, DocumentModules.rozuvoz, () => new DocumentRegularPaymentCloseContractModel());
    this.NeedButtons = [
      new ButtonViewModel(DocumentActions.save_and_sign, 'Подписать и отправить', 1),
      new ButtonViewModel(DocumentActions.only_save, 'Сохранить', 2),
    ];
    // Two buttons are needed, but at first only the one that signs is passed on.
    this.setButtonModel([DocumentActions.save_and_sign]);
  }

  override initialize(contractId?: number | string): void {
    super.initialize();
    this._contractId = contractId;
  }

  /**
   * The id of the contract travels in contragentId, which is also what signing takes as the
   * subject of this claim.
   */
  override updateModel(model: DocumentRegularPaymentCloseContractModel): void {
    model.contragentId = this._contractId;
    if (this.contract) model.contract = this.contract;
  }
}

@Injectable()
export class RegularPaymentsCloseContractFormManagerService extends DocumentFormManagerService<RegularPaymentCloseContractViewModel> {
  /**
   * Nothing has to be loaded, so the model is ready at once and is emitted synchronously.
   */
  override intializeModel<T extends RegularPaymentCloseContractViewModel>(model: T, { contractId }: DocumentFormConfig): Observable<T> {
    model.initialize(contractId as number | string);
    return of(model);
  }
}
