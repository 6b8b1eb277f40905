/*
 * Gathers what the form for a regular payment needs before it can be shown. The requests run side
 * by side, and once they have all completed the accounts are filtered and the view model is
 * initialized. If the user came from a payment order, its data is put in after that. The base
 * class gets the services it shares with other document forms.
 */
import { Injectable, Optional } from '@angular/core';
import { catchError, forkJoin, map, Observable, of, switchMap } from 'rxjs';

import { BankService } from 'corvane/contragent/bank.service';
import { ContragentService } from 'corvane/contragent/contragent.service';
import { DictionaryService } from 'corvane/dictionary/dictionary.service';
import { DictionaryTypes } from 'corvane/dictionary/enums/dictionary-types.enum';
import { DocumentId } from 'corvane/document/core/document-identity';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentService } from 'corvane/document/document.service';
import { DocumentFormConfig } from 'corvane/document/form/document-form-manager-base.service';
import { DocumentFormManagerService } from 'corvane/document/form/document-form-manager.service';
import { DocumentDetailsRequestModel } from 'corvane/document/models/document-details-request.model';
import { HistoryService } from 'corvane/history/history.service';
import { DocumentPaymentOrderModel } from 'corvane/payment-order/document-payment-order.model';
import { PaymentOrderFormOptions } from 'corvane/payment-order/form/payment-order-form.options';
import { ConfirmationManagerBaseService } from 'corvane/security/confirmation/confirmation-manager-base.service';
import { SigningFormManagerBaseService } from 'corvane/signing/form-manager/signing-form-manager-base.service';
import { RegularPaymentModuleOptions } from './regular-payment-module.options';
import { RegularPaymentsCreateViewModel } from './regular-payments-create.view-model';

/**
 * Without a paymentId the form opens empty.
 */
export interface RegularPaymentFormConfig extends DocumentFormConfig {
  /** The payment order that the user wants to repeat regularly. */
  paymentId?: DocumentId;
}

/** Loads and saves the claim for a regular payment. */
@Injectable()
export class RegularPaymentsCreateFormManagerService extends DocumentFormManagerService<RegularPaymentsCreateViewModel> {
  constructor(
    @Optional() signingFormManager: SigningFormManagerBaseService | null,
    documentService: DocumentService,
    confirmationManager: ConfirmationManagerBaseService,
    historyService: HistoryService,
    private readonly _contragents: ContragentService,
    private readonly _banks: BankService,
    private readonly _dictionaries: DictionaryService,
  ) {
    super(signingFormManager, documentService, confirmationManager, historyService);
  }

  /**
   * Emits the model once, already filled. Nothing is written into it until the combined result
   * arrives, apart from counterparties that readList may hand to offerContragents.
   */
  override fillModel<T extends RegularPaymentsCreateViewModel>(model: T, { paymentId }: RegularPaymentFormConfig): Observable<T> {
    // forkJoin waits for the last value of each source, and an error in one of them fails the
    // whole. The calendar is the exception: its error becomes undefined, as it is only needed to
    // work out the date of the first payment.
    return forkJoin({
      products: this._documentService.getAffordableProducts(DocumentTypes.doc_platpor),
      contragents: model.readList(
        () => this._contragents.getCorrespondentList(),
        (contragents) => model.offerContragents(contragents),
      ),
      banks: this._banks.getBanksRu(),
      ndsType: this._dictionaries.getDictionary(DictionaryTypes.ru_rko_nds_type),
      calendar: this._banks.getNonWorkingDays().pipe(
        map(([calendar]) => calendar),
        catchError(() => of(undefined)),
      ),
      payment: paymentId ? this._getPayment(paymentId) : of(undefined),
    }).pipe(
      map(({ products, payment, ...data }) => {
        // Read when the data arrives, so options set up to that moment count.
        const { notValidAccounts } = RegularPaymentModuleOptions.instance.regularPaymentOptions;
        // Number is the account number here and hides the global of that name. With the start
        // "40702" the account 40702810500000001234 is dropped; an empty list drops none, and an
        // account without a number is kept.
        const payers = products.AccIdProducts.AllProducts.filter(
          ({ Number }) => !notValidAccounts.some((start) => Number?.startsWith(start)),
        );
        // The rest of the result already has the names of RegularPaymentFormData: banks,
        // contragents, ndsType and calendar.
        model.initialize(payers, { ...data, ownBiks: PaymentOrderFormOptions.Instance.OwnBiks });
        // Has to follow initialize, which creates the controls and the lists in which the order's
        // account and payee are looked up.
        if (payment) model.setPaymentData(payment, true);
        return model;
      }),
    );
  }

  /**
   * Gives undefined if the document found is of another class, and then the form opens as if no
   * payment had been chosen.
   */
  private _getPayment(ids: DocumentId): Observable<DocumentPaymentOrderModel | undefined> {
    const request = new DocumentDetailsRequestModel({ docModule: DocumentModules.rozuvoz, docType: DocumentTypes.doc_platpor, ids });
    return this._documentService
      .getDocumentByIds(request, false)
      .pipe(switchMap(([payment]) => of(payment instanceof DocumentPaymentOrderModel ? payment : undefined)));
  }
}
