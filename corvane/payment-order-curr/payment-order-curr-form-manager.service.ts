/*
 * Gathers what the form of a currency payment needs, fills the form once everything has arrived,
 * and then keeps parts of it in step with the user's choices. In fillModel the requests run side
 * by side, and their results go to the model's initialize; after that a statement's line may be
 * paid back, and last the subscriptions start, as they read the state reached by then. Defaults
 * from the configuration are looked up in the loaded lists, so loadDefaultValue needs a filled
 * model. The subscriptions end with the model's takeUntil$.
 */
import { Injectable, Optional } from '@angular/core';
import { catchError, EMPTY, forkJoin, map, Observable, of, startWith, switchMap, takeUntil } from 'rxjs';

import { BankSearch, offerBanks } from 'corvane/contragent/bank-search';
import { BankService } from 'corvane/contragent/bank.service';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { parseDateHuman } from 'corvane/core/utils/date-parse.utils';
import { DealPassModel } from 'corvane/currency-control/contracts/deal-pass.model';
import { CurrencyControlService } from 'corvane/currency-control/currency-control.service';
import { CurrencyExchangeService } from 'corvane/currency-exchange/currency-exchange.service';
import { DictionaryService } from 'corvane/dictionary/dictionary.service';
import { DictionaryTypes } from 'corvane/dictionary/enums/dictionary-types.enum';
import type { DocumentId } from 'corvane/document/core/document-identity';
import { DocumentService } from 'corvane/document/document.service';
import { HistoryCorporateService } from 'corvane/history/history-corporate.service';
import { TransferFormConfig, TransferFormManagerService } from 'corvane/payment-order/transfer-form-manager.service';
import { ProductService } from 'corvane/products/core/product.service';
import { ConfirmationManagerBaseService } from 'corvane/security/confirmation/confirmation-manager-base.service';
import { SigningFormManagerBaseService } from 'corvane/signing/form-manager/signing-form-manager-base.service';
import { TemplateService } from 'corvane/template/template.service';
import { UserCorporateBaseService } from 'corvane/user/user-corporate-base.service';
import { PaymentOrderCurrViewModel } from './form/payment-order-curr.view-model';
import { PayableContract } from './form/unique-contract-form.view-model';
import { PayerInfoDto } from './payment-order-curr.dto';
import { PaymentOrderCurrOptions } from './payment-order-curr.options';

/** What a payment in a foreign currency can start from, besides a stored payment. */
export interface PaymentOrderCurrConfig extends TransferFormConfig {
  /** The company's deposit to top up. */
  depositId?: DocumentId;
  /** The contract to pay under. */
  contractId?: DocumentId;
  /** A payee from the directory. */
  benId?: DocumentId;
  /** The statement's line whose other side is to be paid. */
  transactionId?: DocumentId;
}

/** Loads and saves the form of a payment in a foreign currency. */
@Injectable()
export class PaymentOrderCurrFormManagerService extends TransferFormManagerService<PaymentOrderCurrViewModel> {
  /**
   * Shared by both bank fields and by the lookup of the own bank.
   */
  private readonly _bankSearch: BankSearch;

  constructor(
    @Optional() signingFormManager: SigningFormManagerBaseService | null,
    documentService: DocumentService,
    confirmationManager: ConfirmationManagerBaseService,
    @Optional() templateService: TemplateService | null,
    private readonly _statements: HistoryCorporateService,
    private readonly _user: UserCorporateBaseService,
    private readonly _dictionaries: DictionaryService,
    private readonly _currencyControl: CurrencyControlService,
    private readonly _products: ProductService,
    banks: BankService,
    private readonly _exchange: CurrencyExchangeService,
  ) {
    super(signingFormManager, documentService, confirmationManager, templateService, _statements);
    this._bankSearch = new BankSearch(_dictionaries, banks);
  }

  override fillModel<T extends PaymentOrderCurrViewModel>(model: T, { depositId, transactionId }: PaymentOrderCurrConfig): Observable<T> {
    // Gives one result when all sources have completed. An error that a source passes on fails the
    // whole load, which is why the data that the form can do without catches its errors here.
    return forkJoin({
      products: this._documentService.getAffordableProducts(model.DocType),
      docSettings: this._documentService.getSettings(model.DocType),
      // Without this data the user fills in the payer.
      payerInfo: this._documentService.getPayerInfo().pipe(catchError(() => of(null))),
      operCodeItem: this._dictionaries.getDictionary(DictionaryTypes.curr_oper_code),
      commissionTypes: this._dictionaries.getDictionary(DictionaryTypes.curr_commission_type),
      countries: this._dictionaries.getDictionary(DictionaryTypes.country),
      beneficiaries: model.readList(
        () => this._dictionaries.getBeneficiaries(),
        (beneficiaries) => model.offerBeneficiaries(beneficiaries),
      ),
      descriptions: this._dictionaries.getDescriptions(),
      contracts: this._currencyControl.getContractListWithoutCache(),
      organizationInfo: this._user.getOrganization(),
      // Without rates the payment can only be made in the account's own currency.
      rates: this._exchange.getCurrPairPrime().pipe(catchError(() => of(null))),
      line: transactionId ? this._statements.getStatementLineById(transactionId) : of(undefined),
      deposits: depositId ? this._products.getDeposits() : of([]),
    }).pipe(
      map(({ contracts, deposits, line, payerInfo, products, rates, ...data }) => {
        // Ids are compared as text, since they may come as numbers or strings. Without a depositId
        // the list is empty, so nothing is found and nothing is missing.
        const deposit = deposits.find(({ Id }) => Id === String(depositId));
        // Thrown inside map, this reaches the subscriber as an error of the load, before the form
        // has been initialized. A top-up never turns silently into an ordinary payment.
        if (depositId && !deposit) throw ErrorModel.create('Депозит не найден');
        const { AllProducts } = products.AccIdProducts;
        // Everything below works on an initialized model, so this call has to come first.
        model.initialize(AllProducts, {
          ...data,
          deposit,
          pairs: rates?.ExchangeRateList ?? [],
          chargeProducts: AllProducts,
          payerInfo: payerInfo as PayerInfoDto | null,
          dealPass: contracts.filter(({ IsOpened }) => IsOpened).map(toPayableContract),
        });
        if (line) model.payBack(line);
        // Follows payBack, because the streams take their starting values from the model at the
        // moment of this call.
        this.setSubscriptions(model);
        return model;
      }),
    );
  }

  /** Empty, as the base asks for the commission after each change: here the bank only calculates it when the payment is sent. */
  override afterInitialize(): void {}

  override loadDefaultValue(model: PaymentOrderCurrViewModel, config: PaymentOrderCurrConfig): void {
    // The configured account is set before the payee and the contract.
    if (config.srcId) model.setAccId(config.srcId, true);
    const { benId, contractId } = config;
    // Comparing as text lets a numeric id 7 match "7" from an address. An id that isn't in the
    // list passes undefined on.
    if (benId) model.setBeneficiary(model.beneficiaries.find(({ Id }) => String(Id) === String(benId)));
    // The contract goes into the first contract block, which has to exist by now.
    if (contractId) model.ContractNumberFormList[0].chooseContract(({ ContractId }) => String(ContractId) === String(contractId));
  }

  /** Keeps the hint about the time up to date, and searches for the banks that the user types. */
  setSubscriptions(model: PaymentOrderCurrViewModel): void {
    const { takeUntil$: end } = model;
    // Starts with the currency of the account chosen already, then follows each change. A new
    // currency drops the running request, so the hint can't belong to the former one. The error is
    // caught inside switchMap: caught outside, the first failure would end the updates for good.
    // No currency, no answer or an empty list clears the hint.
    model.OnProduct.pipe(
      startWith(model.SrcProduct?.ProductModel?.CurrencyCode),
      switchMap((code) => (code ? this._dictionaries.getCurrTimePay(code).pipe(catchError(() => of([]))) : of([]))),
      takeUntil(end),
    ).subscribe(([first]) => (model.AdviceTime = first?.SendTime ?? ''));

    const { OwnBankIntName, OwnBankSwiftPrefix } = PaymentOrderCurrOptions.Instance;
    // The settings are functions, so each call reads the current kind of search and the current
    // state of the switch instead of those at subscription.
    this._bankSearch.searchInAutocomplete(model.CorrBankSwiftControl, end, {
      mode: () => model.SearchSwiftType,
      alwaysAsk: () => (model.IsOurBank ? [OwnBankSwiftPrefix, OwnBankIntName] : []),
      withPlace: () => model.IsOurBank,
    });
    this._bankSearch.searchInAutocomplete(model.IntermediaryBankSwiftControl, end);
    // A switch that is off at the start becomes undefined and gives no items, so the bank of a
    // loaded payment stays. One that is on starts the search for the own bank at once. Switched
    // off later, it gives an empty list, which empties the field. Changing the switch again drops
    // a search that is still running.
    model
      .valueChanges('IsOurBank')
      .pipe(
        startWith(model.IsOurBank || undefined),
        switchMap((isOurs) => (isOurs === undefined ? EMPTY : isOurs ? this._findOwnBank(model) : of([]))),
        takeUntil(end),
      )
      .subscribe((items) => {
        // The banks are offered before the value is set, so the field already knows the bank that
        // its new value belongs to.
        offerBanks(model.CorrBankSwiftControl, items);
        // Takes the first bank found. An empty list, be it from the switch or a failed search,
        // empties the field.
        model.CorrBankSwiftControl.setValue(items[0]?.Value ?? '', true, false);
        model.CorrBankSwiftControl.checkDescription();
      });
  }

  private _findOwnBank(model: PaymentOrderCurrViewModel) {
    const { OwnBankIntName, OwnBankSwiftPrefix } = PaymentOrderCurrOptions.Instance;
    // Read once, so the text searched for and the kind of search agree even if the user changes
    // the kind meanwhile.
    const mode = model.SearchSwiftType;
    return this._bankSearch
      .searchSwift(mode === 'swift' ? OwnBankSwiftPrefix : OwnBankIntName, { mode: () => mode, withPlace: () => true })
      .pipe(catchError(() => of([])));
  }
}

function toPayableContract({ CloseDateString, ContrNum, CorrName, DpNum, Id }: DealPassModel): PayableContract {
  // Brings the contract into the shape that the contract block expects. An empty DpNum becomes
  // undefined, and then the list shows the name instead. A closing date that can't be read becomes
  // undefined, too, which keeps the contract out of the list. The name joins the parts that exist,
  // as in "№ 7, LAMPS", so a missing one leaves no stray comma.
  return {
    ContractId: Id!,
    DpNum: DpNum || undefined,
    ContractCloseDate: parseDateHuman(CloseDateString) ?? undefined,
    CorrName,
    Name: [ContrNum && `№ ${ContrNum}`, CorrName].filter(Boolean).join(', '),
  };
}
