/*
 * Connects the payment form to the bank. `fillModel` waits for four reads, hands their results to
 * the view model and then initialises it. From there on `AmountChanged$` triggers `_price`, which
 * writes the commission or an error text back into the same view model. When the payment is saved,
 * `getSaveRequest` takes the body from the document and not from the form.
 */
import { Injectable, Optional } from '@angular/core';
import { catchError, EMPTY, forkJoin, map, merge, Observable, switchMap, takeUntil, tap } from 'rxjs';

import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { DictionaryService } from 'corvane/dictionary/dictionary.service';
import { DictionaryTypes } from 'corvane/dictionary/enums/dictionary-types.enum';
import { DocumentService } from 'corvane/document/document.service';
import { DocumentFormManagerService } from 'corvane/document/form/document-form-manager.service';
import { SaveRequest } from 'corvane/document/form/document-saving';
import { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { SelectProductFormControlItemViewModel } from 'corvane/form-controls/view-models/select-product-form-control-item.view-model';
import { HistoryService } from 'corvane/history/history.service';
import { ProductService } from 'corvane/products/core/product.service';
import { canBeConnected } from 'corvane/sbp-b2b/data/can-be-connected';
import { getConnectedAccounts } from 'corvane/sbp-b2b/data/connected-accounts';
import { SbpB2bModuleOptions } from 'corvane/sbp-b2b/options/sbp-b2b-module.options';
import { SbpB2bService } from 'corvane/sbp-b2b/sbp-b2b.service';
import { ConfirmationManagerBaseService } from 'corvane/security/confirmation/confirmation-manager-base.service';
import { SigningFormManagerBaseService } from 'corvane/signing/form-manager/signing-form-manager-base.service';
import { SbpOutgoingPaymentModel } from './sbp-outgoing-payment.model';
import { SbpOutgoingPaymentViewModel } from './sbp-outgoing-payment.view-model';

/** Drives the payment by a QR code or a link: reads its details, keeps the commission up to date and sends the payment. */
@Injectable()
export class SbpB2bOutgoingFormManagerService extends DocumentFormManagerService<SbpOutgoingPaymentViewModel> {
  constructor(
    @Optional() signingFormManager: SigningFormManagerBaseService | null,
    documentService: DocumentService,
    confirmationManager: ConfirmationManagerBaseService,
    historyService: HistoryService,
    private readonly _sbp: SbpB2bService,
    private readonly _products: ProductService,
    private readonly _dictionaries: DictionaryService,
  ) {
    super(signingFormManager, documentService, confirmationManager, historyService);
  }

  /**
   * `qrcId` has to be set on the model beforehand, as the details are read by it. If one of the
   * reads fails, the error goes to the subscriber and the model stays uninitialised.
   */
  override fillModel<T extends SbpOutgoingPaymentViewModel>(model: T): Observable<T> {
    return forkJoin({
      info: this._sbp.getPaymentInfo(model.qrcId),
      products: this._products.getList(),
      services: this._sbp.getAccountsList(),
      ndsTypes: this._dictionaries.getDictionary(DictionaryTypes.ru_rko_nds_type),
    }).pipe(
      map(({ info, ndsTypes, products, services }) => {
        // Being connected isn't enough to pay from an account: it must also still pass the check
        // of currency, status and type.
        const accounts = getConnectedAccounts(services, products.Accounts).filter(canBeConnected);
        // Thrown inside `map`, this arrives as an error of the stream, before anything has been
        // written to the model.
        if (!accounts.length) throw ErrorModel.create('Нет открытого счёта, который подключён к СБП');
        model.accounts = SelectProductFormControlItemViewModel.prepareBaseData(accounts);
        model.info = info;
        model.ndsTypes = ndsTypes;
        // Kept on the model because `_price` sends it with the account and the amount.
        model.internalTxRef = info.internalTxRef ?? '';
        // Subscribed before `initialize`, as the form may ask for the commission at once.
        model.AmountChanged$.pipe(
          switchMap(() => this._price(model).pipe(catchError(() => EMPTY))),
          takeUntil(model.takeUntil$),
        ).subscribe();
        model.initialize();
        return model;
      }),
    );
  }

  protected override getSaveRequest(_model: SbpOutgoingPaymentViewModel, document: DocumentBaseModel): SaveRequest {
    // The cast isn't checked at run time, so the document has to be the payment model, whose
    // `Payment` forms the body.
    const { Id, Payment } = document as SbpOutgoingPaymentModel;
    // A document with the id 5 sends `id: 5` along with the payment; for one without an id the key
    // is left out altogether.
    return { url: SbpB2bModuleOptions.Instance.EndPoints.OutgoingPayment, body: { ...(Id ? { id: Id } : {}), ...Payment } };
  }

  /** Shows the commission, or why it is unknown. An answer for a former amount or account is dropped. */
  private _price(model: SbpOutgoingPaymentViewModel): Observable<unknown> {
    const accId = model.getFormValue('Account')?.Id;
    const amount = model.getFormValue('Amount');
    // Without an account, or with an empty or zero amount, there is nothing to price. No request
    // is made and the commission on display isn't touched here.
    if (!accId || !amount) return EMPTY;
    model.isLoadingCommission = true;
    // `switchMap` in `fillModel` ends an old request when `AmountChanged$` emits, while
    // `takeUntil` ends it as soon as either field changes. If 100 turns into 200 before the
    // answer, the commission for 100 isn't shown.
    return this._sbp.getCommission({ accId, amount, internalTxRef: model.internalTxRef }).pipe(
      takeUntil(merge(model.valueChanges('Amount'), model.valueChanges('Account'))),
      tap({
        next: (commission) => model.updateCommission(commission),
        // `tap` records the error but lets it pass on. The `catchError` in `fillModel` stops it
        // inside `switchMap`, so the outer stream lives on and the next change asks again. An
        // empty error text gives way to the general message.
        error: (failure) => {
          model.isLoadingCommission = false;
          model.commissionError = ErrorModel.safeCast(failure).ErrorText || 'Не удалось рассчитать комиссию';
        },
      }),
    );
  }
}
