/*
 * Chooses the form component and the form manager for a stored ruble payment by its CorrType. Own
 * transfers have a component and a manager of their own, while budget payments and all others
 * differ in the component but share one manager. Both methods use the same test for own transfers,
 * so a form is matched with the manager it is built for.
 */
import { Injectable, Type } from '@angular/core';

import { ContragentTypes, isBudgetType } from 'corvane/contragent/contragent-types.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentFormFactoryService } from 'corvane/document/document-form-factory.service';
import { DocumentFormManagerService } from 'corvane/document/form/document-form-manager.service';
import { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { isOwnTransfer } from 'corvane/payment-order/payment-forms';
import { TransferSelfCorporateFormManagerService } from 'corvane/payment-order/own-accounts/transfer-self-corporate-form-manager.service';
import { TransferPaymentOrderFormManagerService } from 'corvane/payment-order/transfer-payment-order-form-manager.service';
import { OwnTransferComponent } from './my-accounts/own-transfer.component';
import { PaymentOrderBudgetComponent } from './payment-order-budget.component';
import { PaymentOrderRurComponent } from './payment-order-rur.component';

type Payment = DocumentBaseModel & { CorrType?: ContragentTypes };

/** Finds the form for a ruble payment by its payee. */
@Injectable()
export class PaymentOrderFormFactoryService extends DocumentFormFactoryService {
  readonly Types = [DocumentTypes.doc_platpor];

  constructor(
    private readonly _payments: TransferPaymentOrderFormManagerService,
    private readonly _ownTransfers: TransferSelfCorporateFormManagerService,
  ) {
    super();
  }

  getFormForDocument(payment: Payment): Type<unknown> {
    if (isOwnTransfer(payment.CorrType)) return OwnTransferComponent;
    // Reached only when the payment isn't an own transfer. Whatever isn't a budget type gets the
    // general ruble form.
    return isBudgetType(payment.CorrType) ? PaymentOrderBudgetComponent : PaymentOrderRurComponent;
  }

  getFormManager(payment: Payment): DocumentFormManagerService {
    // The cast through unknown switches off the compiler's check, so a change to either manager's
    // methods won't show up as an error here.
    return (isOwnTransfer(payment.CorrType) ? this._ownTransfers : this._payments) as unknown as DocumentFormManagerService;
  }
}
