import { Injectable } from '@angular/core';
import { catchError, forkJoin, map, Observable, of, shareReplay, switchMap, throwError } from 'rxjs';

import { FeatureToggleService } from 'corvane/core/application/feature-toggle.service';
import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { OperationActionResultModel } from 'corvane/core/http-requests/models/operation-action-result.model';
import { OperationFunctionResultModel } from 'corvane/core/http-requests/models/operation-function-result.model';
import { readAnswer } from 'corvane/core/http-requests/read-answer';
import { Money } from 'corvane/core/models/money';
import { CacheTypes } from 'corvane/core/storage/cache-types';
import { DataService } from 'corvane/core/storage/data.service';
import { DocumentId } from 'corvane/document/core/document-identity';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocSettingDto } from 'corvane/document/models/doc-settings';
import { DocumentModuleOptions } from 'corvane/document/models/document-module.options';
import { AccountService } from 'corvane/products/accounts/account.service';
import { CreditModel } from 'corvane/products/core/models/credit.model';
import { ProductService } from 'corvane/products/core/product.service';
import { CreditEndPoints } from './credit.end-points';
import { CreditDateGroup, CreditOperation, groupOperationsByDate, markNextPaymentGroups } from './data/group-operations';
import { PaymentScheduleDto, PaymentScheduleModel } from './data/models/payment-schedule.model';
import { ExpressCreditClaimDto } from './express/express-credit-claim.dto';
import { CreditPaymentCorporateViewModel } from './view-models/credit-payment-corporate.view-model';

/** The claims whose settings the bank keeps at their own address. */
export type CreditClaimWithSettings = DocumentTypes.credit_req_express_nkk | DocumentTypes.credit_tranche;

const attachmentSettings = [
  'ATTACH/MAX_TOTAL_SIZE',
  'ATTACH/FILESIZE_UNIT',
  'ATTACH/FILE_EXTENSIONS',
  'ATTACH/FILE_REGEX',
  'ATTACHMENT_MAX_FILENAME_LENGTH',
  'ATTACH/MAX_FILESIZE',
  'ATTACH/ENABLED',
];
/** Among the departments of the new way it stands for all of them. */
const allDepartments = '1';

/** What the bank tells about the credits of a company. The application binds this to its variant. */
@Injectable()
export abstract class CreditService {
  static readonly CREDIT_EXPRESS_NKK_LIST_KEY = 'CREDIT_EXPRESS_NKK_LIST';
  static readonly CREDIT_PAYMENT_SCHEDULE = 'CREDIT_PAYMENT_SCHEDULE';
  /** The bank's setting with the departments that take claims on the new way. */
  static readonly EXPRESS_CREDIT_NKK_DEPS = 'EXPRESS_CREDIT_NKK_DEPS';

  constructor(
    protected readonly _request: AuthorizedRequestService,
    protected readonly _products: ProductService,
    protected readonly _data: DataService,
    protected readonly _accounts: AccountService,
    protected readonly _features: FeatureToggleService,
  ) {}

  /** The payments of a contract, part by part. */
  abstract getCreditPaymentScheduleCorporate(contractId: string): Observable<CreditOperation[]>;

  /** The credits, each with the money on the account from which it is repaid. */
  getCreditList(): Observable<CreditModel[]> {
    return this._products.getList().pipe(
      map(({ Accounts, Credits }) => {
        for (const credit of Credits) {
          const account = Accounts.find(({ Number: number }) => number === credit.CreditInformation?.RepaymentAccount);
          credit.setAvailableMoneys(account ? new Money(account.Balance, account.Currency) : new Money(0, 'RUR'));
        }
        return Credits;
      }),
    );
  }

  getCredit(id: string): Observable<CreditModel | undefined> {
    return this.getCreditList().pipe(map((credits) => credits.find(({ Id }) => Id === id)));
  }

  /** A refusal is a failed result, and asked about again. What was read stays until a document changes: it may repay the credit. */
  getCreditPaymentSchedule(creditId: string): Observable<OperationFunctionResultModel<PaymentScheduleModel>> {
    const key = { type: CacheTypes.Personal, key: `${CreditService.CREDIT_PAYMENT_SCHEDULE}_${creditId}`, tags: DataService.DOCUMENT_TAG };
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
    return this._data
      .runCached(key, read)
      .pipe(catchError((failure) => (failure instanceof OperationFunctionResultModel ? of(failure) : throwError(() => failure))));
  }

  getExpressCreditsNKK(): Observable<ExpressCreditClaimDto[]> {
    const key = { type: CacheTypes.Personal, key: CreditService.CREDIT_EXPRESS_NKK_LIST_KEY, tags: DataService.DOCUMENT_TAG };
    return this._data.runCached(key, () =>
      this._request
        .get(CreditEndPoints.GetExpressCreditsNKK)
        .pipe(map((answer) => readAnswer<ExpressCreditClaimDto[] | null>(answer) ?? [])),
    );
  }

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
    const dateGroup = this.markNextPaymentGroups(operations ?? [], true).find(({ isNext }) => isNext);
    const payment = new CreditPaymentCorporateViewModel({ dateGroup, currency, hasNoPrincipalDebt: !currentDebt }, true);
    if (!operations?.length) payment.IsFormed = true;
    return payment;
  }

  groupOperationsByDate(operations: CreditOperation[], isWeb = false): CreditDateGroup[] {
    return groupOperationsByDate(operations, isWeb);
  }

  markNextPaymentGroups(operations: CreditOperation[], isWeb = false): CreditDateGroup[] {
    return markNextPaymentGroups(operations, isWeb);
  }

  /** Whether the company's claims on express credits go the new way: its department decides. */
  getCreditExpressNKKParams(): Observable<boolean> {
    return forkJoin([this._features.getAvailableServices(), this._accounts.getAccounts().pipe(catchError(() => of([])))]).pipe(
      map(([services, accounts]) => {
        const departments = String(services[CreditService.EXPRESS_CREDIT_NKK_DEPS] ?? '').split(';');
        return (
          departments.includes(allDepartments) || accounts.some(({ OperDepCode = '' }) => OperDepCode && departments.includes(OperDepCode))
        );
      }),
      shareReplay(1),
    );
  }

  /** What may be attached to such a claim. */
  getAttachmentOptions(docType: CreditClaimWithSettings): Observable<DocSettingDto[]> {
    return this.getProductOptions(docType).pipe(map((settings) => settings.filter(({ name }) => attachmentSettings.includes(name))));
  }

  getProductOptions(docType: CreditClaimWithSettings): Observable<DocSettingDto[]> {
    const isTranche = docType === DocumentTypes.credit_tranche;
    const base = isTranche ? DocumentModuleOptions.Instance.EndPoints.CreateCreditTranche : CreditEndPoints.CreateCreditExpressNKK;
    return this._request
      .getLocked(`${base}/info/setup`)
      .pipe(map((answer) => readAnswer<{ docSettings: DocSettingDto[] }>(answer).docSettings));
  }
}
