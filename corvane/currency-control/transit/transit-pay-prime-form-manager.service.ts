/*
 * Loads everything the transit order form needs in parallel, checks that an order may be made or
 * shown, and only then initializes the view model. The stored order or, for a new one, the notice
 * decides which credit and which transit account the form works with. After that the model's quote
 * and its requests for banks are connected to the services, with the model's `takeUntil$` as their
 * end. A failed read or check reaches the caller as an error of the returned observable, and the
 * model then stays uninitialized.
 */
import { Injectable, Optional } from '@angular/core';
import { catchError, forkJoin, map, Observable, of, switchMap, takeUntil } from 'rxjs';

import { BankService } from 'corvane/contragent/bank.service';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { CurrencyExchangeService } from 'corvane/currency-exchange/currency-exchange.service';
import { DictionaryService } from 'corvane/dictionary/dictionary.service';
import { DictionaryTypes } from 'corvane/dictionary/enums/dictionary-types.enum';
import { DocumentService } from 'corvane/document/document.service';
import { DocumentFormConfig } from 'corvane/document/form/document-form-manager-base.service';
import { DocumentFormManagerService } from 'corvane/document/form/document-form-manager.service';
import { DocumentDetailsRequestModel } from 'corvane/document/models/document-details-request.model';
import { HistoryService } from 'corvane/history/history.service';
import { AccountTypes } from 'corvane/products/core/models/account-types.enum';
import { ProductStatusType } from 'corvane/products/core/models/product-status-type';
import { ProductService } from 'corvane/products/core/product.service';
import { ConfirmationManagerBaseService } from 'corvane/security/confirmation/confirmation-manager-base.service';
import { SigningFormManagerBaseService } from 'corvane/signing/form-manager/signing-form-manager-base.service';
import { UserCorporateService } from 'corvane/user/user-corporate.service';
import { CurrencyControlService } from '../currency-control.service';
import { ClaimIsThereError } from '../unfinished-claims';
import { TransitPayDocModel } from './transit-pay-doc.model';
import { TransitFormOptions, TransitPayPrimeFormViewModel } from './transit-pay-prime-form.view-model';

/** Loads and saves the order for a credit to a transit account. */
@Injectable()
export class TransitPayPrimeFormManagerService extends DocumentFormManagerService<TransitPayPrimeFormViewModel> {
  constructor(
    @Optional() signingFormManager: SigningFormManagerBaseService | null,
    documentService: DocumentService,
    confirmationManager: ConfirmationManagerBaseService,
    historyService: HistoryService,
    private readonly _dictionaries: DictionaryService,
    private readonly _products: ProductService,
    private readonly _control: CurrencyControlService,
    private readonly _banks: BankService,
    private readonly _exchange: CurrencyExchangeService,
    private readonly _user: UserCorporateService,
  ) {
    super(signingFormManager, documentService, confirmationManager, historyService);
  }

  override fillModel<T extends TransitPayPrimeFormViewModel>(model: T, { docId }: DocumentFormConfig): Observable<T> {
    const request = new DocumentDetailsRequestModel({ docModule: model.DocModule, docType: model.DocType, ids: docId });
    return forkJoin({
      order: docId
        ? this._documentService.getDocumentByIds(request, false).pipe(map(([found]) => found as TransitPayDocModel))
        : of(undefined),
      others: docId ? of([]) : this._control.getWrittenClaims(model.DocType, { of: model.transitId ?? '' }),
      notices: this._control.getTransferToTransit(),
      accounts: this._products.getAccounts({ catchErrors: false }),
      contracts: this._control.getContractListWithoutCache(),
      operCodes: this._dictionaries.getDictionary(DictionaryTypes.curr_oper_code),
      urgentTypes: this._dictionaries.getDictionary(DictionaryTypes.curr_urgent_type),
      settings: this._control.getTransitSettings(),
      employee: this._user.getEmployee(),
    }).pipe(
      map(({ accounts, employee, notices, order, others, ...options }) => {
        // A credit can only have one order.
        if (others.length) throw new ClaimIsThereError(others[0]);
        // The parent stored in the order wins over `transitId`, which a new order relies on alone.
        const noticeId = order?.ParentId ?? model.transitId;
        // Identifiers are compared as strings, so 15 and "15" are the same notice.
        const notice = notices.find(({ Id }) => String(Id) === String(noticeId));
        // A stored order contains the amount, even if its notice no longer exists.
        const transit: TransitFormOptions['transit'] | undefined =
          notice ?? (order && { Id: order.ParentId, Amount: order.TransAmountTotal ?? 0 });
        // The search covers the full account list, not `inUse`, so a transit account is found
        // whatever its type or status. With a notice the account number decides, without one the
        // identifier kept in the order.
        const transitAcc = accounts.find(({ Id, Number }) => (notice ? Number === notice.AccNumber : Id === String(order?.TransAccId)));
        // A closed notice only stops a new order; an order that is already stored still opens.
        if (!order && notice && !notice.IsOpen) throw ErrorModel.create('По этому поступлению распоряжение уже исполнено');
        // `initialize` reads the credit and the account without null checks, so neither may be
        // missing beyond this point.
        if (!transit || !transitAcc) throw ErrorModel.create('Поступление не найдено');
        const inUse = accounts.filter(
          ({ Status, Type }) => Status === ProductStatusType.NEW && String(Type) === String(AccountTypes.PAYMENT),
        );
        model.initialize({ ...options, transit, transitAcc, accounts: inUse, employee: employee.FullName });
        // `NeedBankBiks` is a plain `Subject` and keeps nothing for late subscribers. `initialize`
        // can come first because a form starts with a transfer in currency, which needs no banks.
        this._answer(model);
        return model;
      }),
    );
  }

  private _answer(model: TransitPayPrimeFormViewModel): void {
    const { takeUntil$: end } = model;
    model.Quote.connect(this._exchange, (rate) => model.setRate(rate), end);
    // The error is caught inside `switchMap`, so a failed read becomes `undefined` and sets
    // `hasNoBanks` while the outer stream goes on and a later `askBanks` works. Caught outside,
    // the first failure would end the subscription.
    model.NeedBankBiks.pipe(
      switchMap(() => this._banks.getBanksRu().pipe(catchError(() => of(undefined)))),
      takeUntil(end),
    ).subscribe((banks) => (banks ? model.setBankItems(banks) : (model.hasNoBanks = true)));
  }
}
