/*
 * Reads credits, programmes, schedules and claims from the bank and turns the answers into models
 * for the pages. Product groups, programmes and schedules go through the shared cache, while
 * express claims and pre-approved credits are requested anew. Where a result needs several
 * sources, as the history and the choice of the express process do, the requests run side by side
 * and are joined once they have finished. Some data is completed in place: balances are written
 * into the listed credits, and bank records into the named programmes.
 */
import { Injectable, Optional } from '@angular/core';
import { catchError, EMPTY, filter, forkJoin, map, Observable, of, shareReplay, switchMap, throwError } from 'rxjs';

import type { ApprovedCreditDto } from 'corvane/approved-credit/data/approved-credit.dto';
import { FeatureToggleService } from 'corvane/core/application/feature-toggle.service';
import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { ContentType } from 'corvane/core/http-requests/models/content-type';
import { OperationActionResultModel } from 'corvane/core/http-requests/models/operation-action-result.model';
import { OperationFunctionResultModel } from 'corvane/core/http-requests/models/operation-function-result.model';
import { readAnswer } from 'corvane/core/http-requests/read-answer';
import { unwrapResponse } from 'corvane/core/http-requests/unwrap-response';
import { DateRangeModel } from 'corvane/core/models/date-range.model';
import { Money } from 'corvane/core/models/money';
import { CacheTypes } from 'corvane/core/storage/cache-types';
import { DataService } from 'corvane/core/storage/data.service';
import { DocumentId, DocumentIdentity } from 'corvane/document/core/document-identity';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentStatuses, isWithAuthor } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { getDocumentModuleByType } from 'corvane/document/core/get-document-module-by-type';
import { DocumentRoad } from 'corvane/document/document-road';
import { DocumentService } from 'corvane/document/document.service';
import { loadAttachment, StoredAttachment } from 'corvane/document/load-attachment';
import { DocSettingDto } from 'corvane/document/models/doc-settings';
import { DocumentDetailsRequestModel } from 'corvane/document/models/document-details-request.model';
import { DocumentModuleOptions } from 'corvane/document/models/document-module.options';
import { OperationListModel } from 'corvane/history/data/operation-list.model';
import { TransactionGroupViewModel } from 'corvane/history/groups/transaction-group.view-model';
import { HistoryService } from 'corvane/history/history.service';
import { HistoryItemViewModel } from 'corvane/history/view-models/history-item.view-model';
import { AccountService } from 'corvane/products/accounts/account.service';
import { CreditModel } from 'corvane/products/core/models/credit.model';
import { ProductImagesService } from 'corvane/products/core/product-images.service';
import { ProductService } from 'corvane/products/core/product.service';
import { CreditModuleOptions } from './credit-module.options';
import { CreditEndPoints } from './credit.end-points';
import { CreditDateGroup, CreditOperation, groupOperationsByDate, markNextPaymentGroups } from './data/group-operations';
import { CreditProductDto, CreditProductModel, CreditTypeDto, CreditTypeModel } from './data/models/credit-product.models';
import { PaymentScheduleDto, PaymentScheduleModel } from './data/models/payment-schedule.model';
import { ExpressCreditClaimDto } from './express/express-credit-claim.dto';
import { FakeCreditProgs, NamedCreditProgram, ProgCreditModel2 } from './programs/prog-credit.models';
import { CreditPaymentCorporateViewModel } from './view-models/credit-payment-corporate.view-model';

/** Claims whose settings have their own address. */
export type CreditClaimWithSettings = DocumentTypes.credit_req_express_nkk | DocumentTypes.credit_tranche;

/**
 * The names must match exactly: getAttachmentOptions drops a setting that isn't listed here, so a
 * new one has to be added before that method returns it.
 */
const attachmentSettings = [
  'ATTACH/MAX_TOTAL_SIZE',
  'ATTACH/FILESIZE_UNIT',
  'ATTACH/FILE_EXTENSIONS',
  'ATTACH/FILE_REGEX',
  'ATTACHMENT_MAX_FILENAME_LENGTH',
  'ATTACH/MAX_FILESIZE',
  'ATTACH/ENABLED',
];
/** Claims that the bank can switch on and off, with the name of their setting. */
const switchedClaims: [name: string, type: DocumentTypes][] = [
  ['REQUEST/CREDIT_TRANCHE', DocumentTypes.credit_tranche],
  ['REQUEST/CREDIT_PRIOR_REPAYMENT', DocumentTypes.credit_prior_repayment],
];
/** This value means that all departments use the new process. */
const allDepartments = '1';

/** Requests about a company's credits. The application provides an implementation. */
@Injectable()
export abstract class CreditService {
  static readonly PROG_CREDIT_GROUP_LIST_KEY = 'PROG_CREDIT_GROUP_LIST';
  /**
   * getProgCreditsFake extends this key for its own entry, as both lists come from the same
   * address but hold different models.
   */
  static readonly PROG_CREDIT_LIST_KEY = 'PROG_CREDIT_LIST';
  static readonly CREDIT_PAYMENT_SCHEDULE = 'CREDIT_PAYMENT_SCHEDULE';
  /** The name of the setting with the departments that use the new process (NKK). */
  static readonly EXPRESS_CREDIT_NKK_DEPS = 'EXPRESS_CREDIT_NKK_DEPS';

  /**
   * Subclasses without a constructor inherit this order. The images service may have no provider,
   * and null is then passed on to the programmes.
   */
  constructor(
    protected readonly _request: AuthorizedRequestService,
    protected readonly _products: ProductService,
    @Optional() protected readonly _images: ProductImagesService | null,
    protected readonly _data: DataService,
    protected readonly _history: HistoryService,
    protected readonly _accounts: AccountService,
    protected readonly _features: FeatureToggleService,
    protected readonly _documents: DocumentService,
  ) {}

  /** The parts of all payments of a contract. */
  abstract getCreditPaymentScheduleCorporate(contractId: string): Observable<CreditOperation[]>;

  /** The credits, each with the balance of its repayment account. */
  getCreditList(): Observable<CreditModel[]> {
    return this._products.getList().pipe(
      map(({ Accounts, Credits }) => {
        for (const credit of Credits) {
          const account = Accounts.find(({ Number: number }) => number === credit.CreditInformation?.RepaymentAccount);
          // A credit whose account isn't in the list gets 0 RUR, so a zero here can also mean that
          // no account was found.
          credit.setAvailableMoneys(account ? new Money(account.Balance, account.Currency) : new Money(0, 'RUR'));
        }
        return Credits;
      }),
    );
  }

  /**
   * Goes through the whole list so that the credit has its balance set; undefined if no id
   * matches.
   */
  getCredit(id: string): Observable<CreditModel | undefined> {
    return this.getCreditList().pipe(map((credits) => credits.find(({ Id }) => Id === id)));
  }

  /** The company's claims about credits in a period. Completes without a value when no types of claims are switched on. */
  getCreditHistory({ dateRange }: { dateRange: DateRangeModel }): Observable<HistoryItemViewModel[]> {
    const { OrderTypes = [] } = CreditModuleOptions.Instance;
    // Each switch yields a list with its type or an empty one, so that flat can join them later:
    // tranche on and repayment off give [[credit_tranche], []] and then [credit_tranche]. A switch
    // that can't be read counts as off; without its catchError one failure would make forkJoin
    // fail the whole history.
    const switches = switchedClaims.map(([name, type]) =>
      this._features.isAvailableService(name).pipe(
        map((isOn) => (isOn ? [type] : [])),
        catchError(() => of([])),
      ),
    );
    return forkJoin([this._products.getList({ catchErrors: true, separately: true }), forkJoin(switches)]).pipe(
      switchMap(([{ Accounts, AllProducts }, switched]) => {
        const kinds = [...OrderTypes, ...switched.flat()].map((type) => new DocumentIdentity(getDocumentModuleByType(type), type));
        // Stops before the history is asked. Callers that need a value must supply a default.
        if (!kinds.length) return EMPTY;
        return this._history.getDocumentListForIdenties(kinds, dateRange).pipe(
          map((lists) => {
            const operations = new OperationListModel(dateRange);
            operations.setItems(lists, [], Accounts, AllProducts);
            const group = new TransactionGroupViewModel(operations.DateRange, { hasAliasDate: false });
            // Has to follow setItems, because the group takes its items from the filled model.
            group.fromModel(operations);
            return group.Items;
          }),
        );
      }),
    );
  }

  getCreditTypeGroup(): Observable<CreditTypeModel[]> {
    return this._data.runCached({ type: CacheTypes.Personal, key: CreditService.PROG_CREDIT_GROUP_LIST_KEY }, () =>
      this._request
        .get(CreditEndPoints.GetProgGroupCredit)
        .pipe(map((answer) => readAnswer<CreditTypeDto[]>(answer).map((dto) => new CreditTypeModel(dto)))),
    );
  }

  getCreditProducts(): Observable<CreditProductModel[]> {
    return this._data.runCached({ type: CacheTypes.Personal, key: CreditService.PROG_CREDIT_LIST_KEY }, () =>
      this._readProducts().pipe(map((products) => products.map((dto) => new CreditProductModel(dto)))),
    );
  }

  /** The programmes with fixed names in the app. Each one gets the bank's record with the same index. */
  getProgCreditsFake(): Observable<NamedCreditProgram[]> {
    // Programmes and records are paired by position, so a new order on either side changes which
    // record a name gets. Two records leave at most the first two names, and records beyond the
    // last name are ignored.
    return this._data.runCached({ type: CacheTypes.Personal, key: `${CreditService.PROG_CREDIT_LIST_KEY}_NAMED` }, () =>
      this._readProducts().pipe(
        map((products) =>
          FakeCreditProgs.slice(0, products.length).map((program, index) => {
            // slice copies the array but not its entries: image and record are written into the
            // shared FakeCreditProgs objects, so a later read replaces them for everyone who holds
            // a programme.
            program.setImage(this._images);
            program.RealModel = new ProgCreditModel2(products[index]);
            return program;
          }),
        ),
      ),
    );
  }

  /** A refusal is returned as a failed result and isn't cached. The cache is cleared when a document changes, as it may be a repayment. */
  getCreditPaymentSchedule(creditId: string): Observable<OperationFunctionResultModel<PaymentScheduleModel>> {
    const key = { type: CacheTypes.Personal, key: `${CreditService.CREDIT_PAYMENT_SCHEDULE}_${creditId}`, tags: DataService.DOCUMENT_TAG };
    // A refusal arrives as an ordinary answer. Throwing it turns it into an error, so runCached
    // gets no value to keep.
    const read = () =>
      this._request.getLocked(CreditEndPoints.GetCreditPaymentSchedule, { params: { account_id: creditId } }).pipe(
        map((answer) =>
          OperationFunctionResultModel.handleResponseWithMap(
            answer,
            (dto: PaymentScheduleDto | null) => new PaymentScheduleModel(dto, creditId),
          ),
        ),
        switchMap((result) => (result.IsSuccess ? of(result) : throwError(() => result))),
      );
    // Turns a thrown refusal back into an ordinary result, so callers can check IsSuccess. An
    // error of another kind, such as a lost connection, isn't a result model and is passed on.
    return this._data
      .runCached(key, read)
      .pipe(catchError((failure) => (failure instanceof OperationFunctionResultModel ? of(failure) : throwError(() => failure))));
  }

  /** Not kept, as the pages of a claim follow the bank's work on it. */
  getExpressCreditsNKK(): Observable<ExpressCreditClaimDto[]> {
    return this._request.get(CreditEndPoints.GetExpressCreditsNKK).pipe(map(({ Data }) => unwrapResponse<ExpressCreditClaimDto>(Data)));
  }

  /** The pre-approved credits with the company's claims for them and the bank's offers. */
  getApprovedCredits(): Observable<ApprovedCreditDto[]> {
    return this._request
      .get(CreditEndPoints.GetApprovedCredits)
      .pipe(switchMap(({ Data }) => this._addSignStatuses(unwrapResponse<ApprovedCreditDto>(Data))));
  }

  /** Only for claims without a document form. Forms save their claims like all other documents. */
  createCreditExpress(data: object, isNKK = false): Observable<OperationFunctionResultModel> {
    return this._request
      .post(isNKK ? CreditEndPoints.CreateCreditExpressNKK : CreditEndPoints.CreateCreditExpress, data)
      .pipe(map((answer) => OperationFunctionResultModel.handleResponse(answer)));
  }

  /** With `mobile` the file is sent as text in a JSON record. */
  createCreditExpressAttachment(data: object, isNKK = false, mobile = false): Observable<unknown[]> {
    const url = isNKK ? DocumentModuleOptions.Instance.EndPoints.AttachFile : CreditEndPoints.CreateCreditExpressAttachment;
    return this._request
      .post(url, data, { contentType: mobile ? ContentType.JSON : ContentType.MultipartFormData })
      .pipe(map(({ Data }) => unwrapResponse<unknown>(Data)));
  }

  loadAttachment(attachment: StoredAttachment): Observable<File> {
    return loadAttachment(this._request, attachment);
  }

  /**
   * The parameters stand in the reverse order of the address, where the document comes before the
   * attachment. Both have the same type, so the compiler doesn't notice a swap.
   */
  expressCreditDeleteAttachment(attachmentId: DocumentId, uploadDocId: DocumentId): Observable<OperationActionResultModel> {
    return this._request
      .delete(`${CreditEndPoints.CreateCreditExpressNKK}/${uploadDocId}/attachment/${attachmentId}`)
      .pipe(map((answer) => OperationActionResultModel.handleResponse(answer)));
  }

  getCreditNextPayment(
    currency: string,
    currentDebt?: number | null,
    operations?: CreditOperation[] | null,
  ): CreditPaymentCorporateViewModel {
    // With no operations, or none marked as next, dateGroup stays undefined.
    const dateGroup = this.markNextPaymentGroups(operations ?? [], true).find(({ isNext }) => isNext);
    // 0, null and undefined all count as no principal debt, so a caller that leaves the debt out
    // gets the same result as for a repaid credit.
    const payment = new CreditPaymentCorporateViewModel({ dateGroup, currency, hasNoPrincipalDebt: !currentDebt }, true);
    // Applies to null, undefined and an empty list alike; otherwise the view model keeps its own
    // value.
    if (!operations?.length) payment.IsFormed = true;
    return payment;
  }

  /**
   * Without this, the name refers to the imported function, so the method doesn't call itself.
   */
  groupOperationsByDate(operations: CreditOperation[], isWeb = false): CreditDateGroup[] {
    return groupOperationsByDate(operations, isWeb);
  }

  markNextPaymentGroups(operations: CreditOperation[], isWeb = false): CreditDateGroup[] {
    return markNextPaymentGroups(operations, isWeb);
  }

  /** Whether the company's claims for express credits use the new process (NKK). It depends on the department that serves the company. */
  getCreditExpressNKKParams(): Observable<boolean> {
    // If the accounts can't be read, only a setting for all departments can still give true. A
    // failure of the settings isn't caught and reaches the caller. Each call builds a new
    // observable; shareReplay shares the requests only between subscribers of the same one.
    return forkJoin([this._features.getAvailableServices(), this._accounts.getAccounts().pipe(catchError(() => of([])))]).pipe(
      map(([services, accounts]) => {
        // Codes are compared whole: '012;045' gives ['012', '045'], so an account with 045 matches
        // and one with 45 doesn't. An entry '1' is enough without any account. Accounts without a
        // code are skipped below, as a list such as '012;' has an empty entry that they would
        // otherwise match.
        const departments = String(services[CreditService.EXPRESS_CREDIT_NKK_DEPS] ?? '').split(';');
        return (
          departments.includes(allDepartments) || accounts.some(({ OperDepCode = '' }) => OperDepCode && departments.includes(OperDepCode))
        );
      }),
      shareReplay(1),
    );
  }

  /** The settings for attachments to such a claim. */
  getAttachmentOptions(docType: CreditClaimWithSettings): Observable<DocSettingDto[]> {
    return this.getProductOptions(docType).pipe(map((settings) => settings.filter(({ name }) => attachmentSettings.includes(name))));
  }

  getProductOptions(docType: CreditClaimWithSettings): Observable<DocSettingDto[]> {
    const isTranche = docType === DocumentTypes.credit_tranche;
    // Whatever isn't a tranche uses the address of the new express process, so a third type in
    // CreditClaimWithSettings would need its own branch here.
    const base = isTranche ? DocumentModuleOptions.Instance.EndPoints.CreateCreditTranche : CreditEndPoints.CreateCreditExpressNKK;
    return this._request
      .getLocked(`${base}/info/setup`)
      .pipe(map((answer) => readAnswer<{ docSettings: DocSettingDto[] }>(answer).docSettings));
  }

  /** Emits when the bank has received the claim. Otherwise the user sees the reason. */
  sendDocument(identity: DocumentIdentity): Observable<void> {
    // Other outcomes are filtered out and emit nothing, so a caller must not count on a value to
    // end its waiting state.
    return new DocumentRoad(this._documents).send(identity).pipe(
      filter(({ outcome }) => outcome === 'sent'),
      map(() => undefined),
    );
  }

  /** The bank's list doesn't tell whether somebody has signed a claim that isn't sent yet. If that can't be read, nobody has. */
  private _addSignStatuses(credits: ApprovedCreditDto[]): Observable<ApprovedCreditDto[]> {
    // Only claims that isWithAuthor accepts are looked up. If there are none, the list is returned
    // as it came, without a second request.
    const ids = credits.filter(({ status }) => isWithAuthor(status as DocumentStatuses)).map(({ id }) => id);
    if (!ids.length) return of(credits);
    const request = new DocumentDetailsRequestModel({ docModule: DocumentModules.rozuvoz, docType: DocumentTypes.approved_credit, ids });
    // Ids become strings on both sides because a Map compares keys strictly, and 7 and '7' would
    // not meet. Credits are copied with the status added, which is undefined for those not found.
    // If the request fails, the credits go on unchanged, so the page still gets its list.
    return this._documents.getDtoByIds(request).pipe(
      map((claims) => new Map(claims.map(({ id, signStatus }) => [String(id), signStatus]))),
      map((signStatuses) => credits.map((credit) => ({ ...credit, signStatus: signStatuses.get(String(credit.id)) }))),
      catchError(() => of(credits)),
    );
  }

  private _readProducts(): Observable<CreditProductDto[]> {
    // An answer of null becomes an empty list, so the map and slice calls on the products don't
    // throw.
    return this._request
      .getLocked(CreditEndPoints.GetProgCredit)
      .pipe(map((answer) => readAnswer<CreditProductDto[] | null>(answer) ?? []));
  }
}
