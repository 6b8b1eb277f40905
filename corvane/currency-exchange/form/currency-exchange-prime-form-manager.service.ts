/*
 * Prepares the exchange form and serves it while it is open. `fillModel` loads everything the form
 * can't do without, initializes the model and connects its request streams; `loadDefaultValue`
 * then works on the initialized model and chooses a pair for a new order. In the streams the model
 * emits a request, `switchMap` drops the answer to an older one, and the result returns through a
 * method of the model. Failures are caught inside `switchMap`, because an error in the outer
 * stream would end it and leave later requests unanswered.
 */
import { Injectable, Optional } from '@angular/core';
import { catchError, EMPTY, forkJoin, map, Observable, of, switchMap, takeUntil, tap, timer } from 'rxjs';

import { BankSearch } from 'corvane/contragent/bank-search';
import { BankService } from 'corvane/contragent/bank.service';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { isRuble } from 'corvane/core/models/money';
import { maskContractNumber } from 'corvane/currency-control/contract-number';
import { CurrencyControlService } from 'corvane/currency-control/currency-control.service';
import { DictionaryService } from 'corvane/dictionary/dictionary.service';
import { DictionaryTypes } from 'corvane/dictionary/enums/dictionary-types.enum';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentService } from 'corvane/document/document.service';
import { DocumentFormConfig } from 'corvane/document/form/document-form-manager-base.service';
import { DocumentFormManagerService } from 'corvane/document/form/document-form-manager.service';
import { DocSettings } from 'corvane/document/models/doc-settings';
import { AutocompleteInputFormControlViewModel } from 'corvane/form-controls/view-models/autocomplete-input-form-control.view-model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { HistoryService } from 'corvane/history/history.service';
import { ProductService } from 'corvane/products/core/product.service';
import { ConfirmationManagerBaseService } from 'corvane/security/confirmation/confirmation-manager-base.service';
import { ButtonViewModel } from 'corvane/shared/components/ui-button/button.view-model';
import { SigningFormManagerBaseService } from 'corvane/signing/form-manager/signing-form-manager-base.service';
import { TemplateService } from 'corvane/template/template.service';
import { SignatureTypeEnum } from 'corvane/user/models/signature-type.enum';
import { UserCorporateBaseService } from 'corvane/user/user-corporate-base.service';
import { CurrencyExchangeService } from '../currency-exchange.service';
import { CurrencyExchangeDocumentBaseModel } from '../orders/currency-exchange-document-base.model';
import { CurrencyExchangePrimeFormViewModel } from './currency-exchange-prime-form.view-model';
import { OtherBankConversion } from './exchange-sides-form.view-model';

/** The values with which a page opens a new order. Currencies are letter codes. */
export interface ExchangeFormConfig extends DocumentFormConfig {
  /**
   * May name a currency that the client has no account for; `loadDefaultValue` then ignores all
   * three values.
   */
  sell?: string;
  buy?: string;
  /** The account to pay from. */
  srcId?: string;
}

type Form = CurrencyExchangePrimeFormViewModel;

/**
 * Milliseconds without a new request before the bank is asked about a wished rate.
 */
const typingTime = 400;

/** Loads the data of the exchange form, and answers the form's questions about rates, dates and policies. */
@Injectable()
export class CurrencyExchangePrimeFormManagerService extends DocumentFormManagerService<Form> {
  private readonly _bankSearch: BankSearch;

  constructor(
    @Optional() signingFormManager: SigningFormManagerBaseService | null,
    documentService: DocumentService,
    confirmationManager: ConfirmationManagerBaseService,
    historyService: HistoryService,
    private readonly _dictionaries: DictionaryService,
    private readonly _products: ProductService,
    private readonly _exchange: CurrencyExchangeService,
    private readonly _banks: BankService,
    private readonly _user: UserCorporateBaseService,
    private readonly _modals: IModalService,
    private readonly _templates: TemplateService,
    private readonly _currencyControl: CurrencyControlService,
  ) {
    super(signingFormManager, documentService, confirmationManager, historyService);
    this._bankSearch = new BankSearch(_dictionaries, _banks);
  }

  /**
   * Requires `templateId` in the config: the `!` only silences the compiler. The callback fills
   * the form from the template's document, which may be absent.
   */
  override intializeModelWithTemplate<T extends Form>(model: T, config: DocumentFormConfig): Observable<T> {
    return this.prepare(model, config, this._templates.getById(config.templateId!), ({ DocumentDetail }) =>
      model.fromModel(DocumentDetail as CurrencyExchangeDocumentBaseModel | undefined, config.editMode),
    );
  }

  /**
   * `forkJoin` waits for all sources, and a failure of any of them fails the form. The settings
   * are the exception: their failure becomes an empty list.
   */
  override fillModel<T extends Form>(model: T): Observable<T> {
    return forkJoin({
      accounts: this._products.getAccounts(),
      rates: this._exchange.getCurrPairPrime(),
      currencies: this._dictionaries.getDictionary(DictionaryTypes.currency),
      commissionTypes: this._dictionaries.getDictionary(DictionaryTypes.curr_commission_type),
      countries: this._dictionaries.getDictionary(DictionaryTypes.country),
      employee: this._user.getEmployee(),
      // The form only needs the number of days ahead, for which it has a default.
      settings: this._exchange.getSettings().pipe(catchError(() => of([]))),
    }).pipe(
      map(({ employee, rates, settings, ...data }) => {
        // Null isn't a failure for `forkJoin`, so missing rates have to be caught here. The error
        // thrown inside `map` reaches the caller like that of a failed request.
        if (!rates) throw ErrorModel.create('Сейчас банк не меняет валюту. Попробуйте позже');
        model.initialize({ ...data, pairs: rates.ExchangeRateList, mostDays: new DocSettings(settings).DocAfterDays });
        this._answer(model);
        model.ButtonModels = model.NeedButtons = [
          new ButtonViewModel(DocumentActions.save_and_sign, 'Подписать и отправить', 1),
          new ButtonViewModel(DocumentActions.only_save, 'Сохранить', 2),
        ];
        // The second signature seldom comes within the minute for which the bank keeps its rate.
        if (employee.SignatureTypeName !== SignatureTypeEnum.Single) model.expectOthers();
        return model;
      }),
    );
  }

  /**
   * A stored order or a template brings its own values, so the defaults apply only to a new order.
   */
  override loadDefaultValue(model: Form, { buy, docId, sell, srcId, templateId }: ExchangeFormConfig): void {
    if (docId || templateId) return;
    // Selling is possible if no currency is named or one of the debit codes has that name. With
    // `sell` 'EUR' and accounts in USD only, the wish can't be met: the form takes its own default
    // pair, and `buy` and `srcId` are dropped too, as they belong to the refused pair.
    const canSell = !sell || model.corrDebitCodes.some(({ Name }) => Name === sell);
    if (canSell) model.choosePair(sell, buy, srcId);
    else model.choosePair();
    // Comes after both branches, since the deal starts from the pair that has just been chosen.
    model.beginDeal();
    // The message appears for a currency that can't be sold, and also if all checking accounts are
    // in rubles. `every` is true for an empty list, so a client without checking accounts sees it
    // as well.
    if (!canSell || model.checkingAccounts.every(({ Currency }) => isRuble(Currency))) this.showMessage().subscribe();
  }

  /** Emits once the user has closed the message. */
  showMessage(): Observable<void> {
    const text = 'Счет в валюте отсутствует. Вы можете открыть расчетный счет в валюте в офисе';
    return this._modals.ask({ title: 'Обратите внимание', text, yes: 'Понятно', no: null }).pipe(map(() => undefined));
  }

  /**
   * Must be called once per model, as each call adds another set of subscriptions. The model's
   * `takeUntil$` ends them.
   */
  private _answer(model: Form): void {
    const { takeUntil$: end } = model;
    model.Quote.connect(this._exchange, (rate) => model.setRate(rate), end);
    // The timer sits inside `switchMap`, so each new request restarts the wait: requests at 0, 150
    // and 300 ms lead to a single call at 700 ms. An empty request cancels both the wait and a
    // call under way. `checkPreferredRate` turns its failures into null, so nothing has to be
    // caught here.
    model.CheckPreferredRate$.pipe(
      switchMap((request) => (request ? timer(typingTime).pipe(switchMap(() => this._exchange.checkPreferredRate(request))) : EMPTY)),
      takeUntil(end),
    ).subscribe((isValid) => model.setPreferredRate(isValid));
    // An empty request withdraws the one still unanswered, so a date for old data can't arrive
    // late. Null reaches `setDealDate` after a failure.
    model.GetRateDate$.pipe(
      switchMap((request) => (request ? this._exchange.getDealDate(request) : EMPTY)),
      takeUntil(end),
    ).subscribe((answer) => model.setDealDate(answer));
    // Only undefined withdraws the question; an empty string would still be sent. After a failure
    // the user sees the error and the model receives undefined, while null means that the address
    // for policies is switched off.
    model.GetPolicy$.pipe(
      switchMap((number) =>
        number === undefined ? EMPTY : this._exchange.getRateFromPolicy(number).pipe(catchError((failure) => this._tell(failure))),
      ),
      takeUntil(end),
    ).subscribe((policy) => model.setPolicyData(policy));
    // Undefined marks a failed load and sets `hasNoLists`. The stream survives it, so the model
    // can ask for the banks again.
    model.NeedBankBiks$.pipe(
      switchMap(() => this._banks.getBanksRu().pipe(catchError(() => of(undefined)))),
      takeUntil(end),
    ).subscribe((banks) => (banks ? model.setBankItems(banks) : (model.hasNoLists = true)));
    // Fails only if the operation codes can't be loaded, as `_getConversion` replaces missing
    // contracts with an empty list.
    model.NeedOtherBankConv$.pipe(
      switchMap(() => this._getConversion().pipe(catchError(() => of(undefined)))),
      takeUntil(end),
    ).subscribe((conversion) => (conversion ? model.initOtherBankConv(conversion) : (model.hasNoLists = true)));
    // The controls are looked up once, right here, so they must already be in `ControlsMap`. The
    // cast would hide a missing one from the compiler.
    for (const name of ['CreditBankSwift', 'IntermediaryBankSwift'] as const)
      this._bankSearch.searchInAutocomplete(model.ControlsMap[name] as AutocompleteInputFormControlViewModel, end);
  }

  /** Without the contracts the user can still choose an operation code. */
  private _getConversion(): Observable<OtherBankConversion> {
    // Contracts without a `DpNum` are left out, since that number identifies the item. It is
    // passed on unmasked, with the masked form beside it. `trim` removes the trailing space if
    // `CorrName` is an empty string.
    return forkJoin({
      operCodes: this._dictionaries.getDictionary(DictionaryTypes.curr_oper_code),
      contracts: this._currencyControl.getContractList(false, false).pipe(catchError(() => of([]))),
    }).pipe(
      map(({ contracts, operCodes }) => ({
        operCodes,
        contracts: contracts
          .filter(({ DpNum }) => DpNum)
          .map(({ ContrNum, CorrName, DpNum }) => new SelectItemModel(DpNum, maskContractNumber(DpNum), `${ContrNum} ${CorrName}`.trim())),
      })),
    );
  }

  /**
   * Replaces a failure with one undefined value, so the stream that asked goes on. The error is
   * shown upon subscription, just before that value is delivered.
   */
  private _tell(failure: unknown): Observable<undefined> {
    return of(undefined).pipe(tap(() => this._modals.showError(ErrorModel.safeCast(failure))));
  }
}
