import { Injectable } from '@angular/core';
import { catchError, defer, map, Observable, of, throwError } from 'rxjs';

import { AnonymusRequestService } from 'corvane/core/http-requests/anonymus-request.service';
import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { OperationFunctionResultModel } from 'corvane/core/http-requests/models/operation-function-result.model';
import { readAnswer } from 'corvane/core/http-requests/read-answer';
import { unwrapResponse } from 'corvane/core/http-requests/unwrap-response';
import { CacheTypes } from 'corvane/core/storage/cache-types';
import { DataService } from 'corvane/core/storage/data.service';
import { DocumentIdentity, DocumentIdentityDto } from 'corvane/document/core/document-identity';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { ProductService } from 'corvane/products/core/product.service';
import { ProductModuleOptions } from 'corvane/products/options/product-module.options';
import { AccountSmsInformCorporateModel, AccountSmsInformDto } from './models/account-sms-inform-corporate.model';
import {
  AccountNsoOperationCorporateModel,
  AccountNsoOperationDto,
  NsoConditionsDto,
  NsoConditionsModel,
  NsoContractDto,
  NsoContractModel,
} from './models/nso.models';
import { ProgAccDto, ProgAccModel } from './models/prog-acc.model';

const notFound = 404;

/** The company's accounts, with their minimum balances and SMS informing. */
@Injectable({ providedIn: 'root' })
export class AccountService {
  static readonly PROG_ACCOUNT_LIST_KEY = 'PROG_ACCOUNT_LIST';
  static readonly NSO_CONTRACTS_LIST_KEY = 'NSO_CONTRACTS_LIST';
  static readonly NSO_OPERATIONS_LIST_KEY = 'NSO_OPERATIONS_LIST_';
  static readonly SMS_INFORM_LIST_KEY = 'SMS_INFORM_LIST';

  constructor(
    private readonly _productService: ProductService,
    private readonly _request: AuthorizedRequestService,
    private readonly _data: DataService,
    private readonly _anonymus: AnonymusRequestService,
  ) {}

  private get _endPoints() {
    return ProductModuleOptions.Instance.ProductEndPoints;
  }

  /** The account with its cards and overdrafts: only the list of all products links them. */
  getAccount(id: string | number): Observable<AccountModel> {
    return this._productService.getList().pipe(
      map(({ Accounts }) => {
        const account = Accounts.find(({ Id }) => Id === String(id));
        if (!account) throw ErrorModel.create('Счёт не найден');
        return account;
      }),
    );
  }

  /** Fails when the accounts can't be read: an empty list means that the company has none. */
  getAccounts(): Observable<AccountModel[]> {
    return this._productService.getAccounts({ catchErrors: false });
  }

  /** Emits when the accounts may have changed, also after a switch of the company. */
  onAccountsChange(): Observable<unknown> {
    return this._productService.onProductChange();
  }

  getProgAcc(): Observable<ProgAccModel[]> {
    return this._data.runCached({ type: CacheTypes.Public, key: AccountService.PROG_ACCOUNT_LIST_KEY }, () =>
      this._request
        .getLocked(this._endPoints.GetProgAcc)
        .pipe(map(({ Data }) => ProgAccModel.prepareData(unwrapResponse<ProgAccDto>(Data)))),
    );
  }

  /** Creates the claim to open an account of this programme. A refusal comes as a failed result. */
  requestOpenAcc(progContrId: string | number): Observable<OperationFunctionResultModel<DocumentIdentity>> {
    return this._request
      .postLocked(this._endPoints.RequestOpenAcc, { progContrId })
      .pipe(
        map((response) =>
          OperationFunctionResultModel.handleResponseWithMap(response, (data: DocumentIdentityDto) => DocumentIdentity.fromDto(data)),
        ),
      );
  }

  /** Adds the bank's limits for a minimum balance in the model's currency. */
  getNsoConditions(model: NsoConditionsModel): Observable<NsoConditionsModel> {
    const { curr_code } = model.toDto();
    return this._anonymus.getLocked(this._endPoints.GetNsoConditions, { params: { curr_code } }).pipe(
      map(({ Data }) => {
        const [conditions] = unwrapResponse<NsoConditionsDto>(Data);
        if (conditions) model.fromDTo(conditions);
        return model;
      }),
    );
  }

  /** Adds the interest rate for the model's amount and term. */
  getNsoRates(model: NsoConditionsModel): Observable<NsoConditionsModel> {
    const { amount, curr_code, days } = model.toDto();
    return this._anonymus.getLocked(this._endPoints.GetNsoRates, { params: { curr_code, amount, days } }).pipe(
      map(({ Data }) => {
        model.InterestRate = unwrapResponse<{ rate?: number }>(Data)[0]?.rate;
        return model;
      }),
    );
  }

  /** The company's minimum balances. Empty when the bank doesn't offer them. */
  getNsoContracts(): Observable<NsoContractModel[]> {
    return this._readCompanyList(AccountService.NSO_CONTRACTS_LIST_KEY, this._endPoints.GetNsoContracts, undefined, (data) =>
      NsoContractModel.prepareData(pickList<NsoContractDto>(data, 'nso')),
    );
  }

  getNsoOperations(accNumber: string): Observable<AccountNsoOperationCorporateModel[]> {
    const key = AccountService.NSO_OPERATIONS_LIST_KEY + accNumber;
    return this._readCompanyList(key, this._endPoints.GetNsoOperations, { accountNumber: accNumber }, (data) =>
      AccountNsoOperationCorporateModel.prepareData(pickList<AccountNsoOperationDto>(data, 'opearations')),
    );
  }

  /** The phones and e-mail addresses that are informed about each account. Without `cached` the bank is asked each time. */
  getSmsInformAccounts(cached = true): Observable<AccountSmsInformCorporateModel[]> {
    const path = this._endPoints.GetSmsInformAccounts;
    if (!path) return of([]);
    const read = () =>
      this._request.getLocked(path).pipe(
        map((response) => readAnswer<{ smsInformAccountResponse?: AccountSmsInformDto[] } | null>(response)),
        map((data) => AccountSmsInformCorporateModel.prepareData(data?.smsInformAccountResponse)),
        catchError((failure: ErrorModel) => (Number(failure?.StatusCode) === notFound ? of([]) : throwError(() => failure))),
      );
    return cached
      ? this._data.runCached({ type: CacheTypes.Personal, key: AccountService.SMS_INFORM_LIST_KEY, tags: DataService.DOCUMENT_TAG }, read)
      : defer(read);
  }

  private _readCompanyList<T>(
    key: string,
    path: string,
    params: Record<string, string> | undefined,
    build: (data: unknown) => T[],
  ): Observable<T[]> {
    if (!path) return of([]);
    return this._data.runCached({ type: CacheTypes.Personal, key }, () =>
      this._request.getLocked(path, params && { params }).pipe(map((response) => build(readAnswer<unknown>(response)))),
    );
  }
}

/** The server sends the list itself or an object that contains it. */
function pickList<T>(data: unknown, member: string): T[] | undefined {
  return Array.isArray(data) ? (data as T[]) : (data as Record<string, T[] | undefined> | null)?.[member];
}
