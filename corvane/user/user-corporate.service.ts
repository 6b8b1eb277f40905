import { HttpHeaders } from '@angular/common/http';
import { Inject, Injectable, Optional } from '@angular/core';
import { BehaviorSubject, catchError, defer, forkJoin, map, Observable, of, shareReplay, switchMap, tap, throwError } from 'rxjs';

import { GlobalEventService } from 'corvane/core/application/global-events.service';
import { loadPart } from 'corvane/core/application/load-part';
import { AnonymusRequestService } from 'corvane/core/http-requests/anonymus-request.service';
import { appendQueryParams } from 'corvane/core/http-requests/append-query-params';
import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { OperationFunctionResultModel } from 'corvane/core/http-requests/models/operation-function-result.model';
import { RequestOptionsArgs } from 'corvane/core/http-requests/models/request-options-args';
import { ResponseModel } from 'corvane/core/http-requests/models/response.model';
import { NamedWrites } from 'corvane/core/http-requests/named-writes';
import { readAnswer } from 'corvane/core/http-requests/read-answer';
import { unwrapResponse } from 'corvane/core/http-requests/unwrap-response';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { IPlatformMobileService } from 'corvane/core/platform/platform-mobile.service';
import { ISecurityStorageService } from 'corvane/core/platform/security-storage.service';
import { UserCredentialsService } from 'corvane/core/platform/user-credentials.service';
import { CacheTypes } from 'corvane/core/storage/cache-types';
import { DataService } from 'corvane/core/storage/data.service';
import { DocumentModuleOptions } from 'corvane/document/models/document-module.options';
import { OAuthBaseService } from 'corvane/security/oauth/oauth-base.service';
import { RestoreEmployeeCaptchaModel } from 'corvane/security/restore/restore-employee-captcha.model';
import { UserBaseService } from 'corvane/security/session/user-base.service';
import { IUserModuleBindings, USER_MODULE_OPTIONS } from 'corvane/security/session/user-module-options.token';
import { CompanyDto, CompanyModel } from './models/company.model';
import { DocSettingsDto } from './models/doc-settings-services-ul';
import type { EmployeeFullInfoForVirtualCard, SigningEmployeeFullDto } from './models/employee-full-info-for-virtual-card';
import type { CashRecipientDto, EmployeeInfoForElectronicCheckbookModel } from './models/employee-info-for-electronic-checkbook.model';
import { EmployeeInfoForVirtualCard, SigningEmployeeDto } from './models/employee-info-for-virtual-card';
import { EmployeeDto, EmployeeInfoModel } from './models/employee-info.model';
import { OrganizationInfoModel } from './models/organization-info.model';
import { UserModuleOptions } from './models/user-module.options';
import { UserEndPoints } from './models/user.end-points';
import { UserCorporateBaseService } from './user-corporate-base.service';

/** How the server declines a change of the user's data. Ordinary error bodies occur as well. */
interface DeclineDto {
  declineInfo?: string;
  declineInfoText?: string;
  attemptCount?: number | string;
  attemptCountTemp?: number | string;
  timer?: unknown;
  errorText?: string;
}

interface CompanyListDto {
  company?: CompanyDto | CompanyDto[];
  companyVelmora?: CompanyDto | CompanyDto[];
}

/** A confirmation of a restored login or password. */
export interface RestoreConfirmDto {
  id?: string;
  uuid?: string;
  clientUuid?: string;
  authCode?: string;
}

const visiredCompaniesKey = 'VISIRED_COMPANIES_LIST';
const docSettingsKey = 'DOC_SETTNGS';

/**
 * The user, the company for which they work, and their rights; the base class adds their session.
 *
 * A switch changes the company key at once, but leaves `Organization` and `Employee` as they were: callers of `changeCompany`
 * must read both anew.
 */
@Injectable()
export class UserCorporateService extends UserBaseService implements UserCorporateBaseService {
  Organization?: OrganizationInfoModel;
  Employee?: EmployeeInfoModel;
  /** The companies for which the user works. */
  Companies: CompanyModel[] = [];
  /** The companies whose documents the user only approves. */
  VisiredCompanies: CompanyModel[] = [];
  readonly userOrganization$ = new BehaviorSubject<OrganizationInfoModel | null>(null);

  private readonly _writes = new NamedWrites();
  private _sharedCompanies?: Observable<CompanyModel[]>;
  /** The request that `askForCompanies` has sent, until an answer is needed. */
  private _companiesAhead?: Observable<ResponseModel>;
  /** The company in which the server's session works, as far as the app knows. */
  private _serverCompany = '';
  /** Counts switches and log-outs: answers to requests from before the last one are not kept. */
  private _turn = 0;

  constructor(
    anonymusRequest: AnonymusRequestService,
    authorizedRequest: AuthorizedRequestService,
    userCredentials: UserCredentialsService,
    globalEvents: GlobalEventService,
    @Optional() private readonly _platform: IPlatformMobileService | null,
    modalService: IModalService,
    securityStorage: ISecurityStorageService,
    oAuthService: OAuthBaseService,
    @Inject(USER_MODULE_OPTIONS) bindings: IUserModuleBindings,
    private readonly _dataService: DataService,
  ) {
    super(anonymusRequest, authorizedRequest, userCredentials, globalEvents, modalService, securityStorage, oAuthService, bindings);
    globalEvents.onUnauthorize().subscribe(() => this._forgetCompanies());
  }

  private get _endPoints(): UserEndPoints {
    return UserModuleOptions.Instance.EndPoints;
  }

  private get _isDesktopRequest(): boolean {
    return !this._platform?.isMobile();
  }

  getOrganization(reset = false): Observable<OrganizationInfoModel> {
    return defer(() => {
      if (this.Organization && !reset) return of(this.Organization).pipe(tap((kept) => this.userOrganization$.next(kept)));
      const isCurrent = this._startRead();
      return this._authorizedRequest.getLocked(this._endPoints.GetOrganization).pipe(
        map((response) => OrganizationInfoModel.checkBlocked(response)),
        tap((organization) => {
          if (!isCurrent()) return;
          this.Organization = organization;
          this.userOrganization$.next(organization);
        }),
      );
    });
  }

  /** The companies with the active one marked. With `getDesign` the last result is used again. */
  getCompanies(reset = false, getDesign = false): Observable<CompanyModel[]> {
    if (getDesign && this._sharedCompanies) return this._sharedCompanies;
    const getActive = () => (UserModuleOptions.Instance.Basic.SpecifyGetActiveCompany ? this.getActiveCompany() : of(undefined));
    this._sharedCompanies = forkJoin([this.getAllCompanies(reset), defer(getActive)]).pipe(
      map(([companies, activeCompany]) => {
        if (activeCompany) companies.forEach((company) => (company.Active = company.Id === activeCompany.Id));
        return companies;
      }),
      shareReplay(1),
    );
    return this._sharedCompanies;
  }

  /** Sends the request ahead, while the caller still waits for another answer: the next `getAllCompanies(true)` uses it. */
  askForCompanies(): void {
    this._companiesAhead = this._authorizedRequest.getLocked(this._endPoints.GetCompany);
  }

  /** Also sets the company for which the app acts. */
  getAllCompanies(reset = false): Observable<CompanyModel[]> {
    return defer(() => {
      const kept = [...this.Companies, ...this.VisiredCompanies];
      if (kept.length && !reset) return of(kept);
      const isCurrent = this._startRead();
      const answer = this._companiesAhead ?? this._authorizedRequest.getLocked(this._endPoints.GetCompany);
      this._companiesAhead = undefined;
      return answer.pipe(
        map((response) => readCompanies(readAnswer<CompanyListDto | undefined>(response))),
        tap((companies) => isCurrent() && this._keepCompanies(companies)),
      );
    });
  }

  /** The app acts for the company from the call on; the server is told when somebody subscribes. */
  changeCompany(id: string): Observable<unknown> {
    const isCurrent = this._setCompanyKey(id);
    return defer(() => this._authorizedRequest.put(this._endPoints.ChangeCompany + id, {})).pipe(
      map((response) => {
        const answer = readAnswer(response);
        this._serverCompany = id;
        // The lists that have been read keep the mark, as not every bank is asked for the active company again.
        for (const company of [...this.Companies, ...this.VisiredCompanies]) company.Active = company.Id === id;
        this._globalEvents.setCompany(id);
        sessionStorage.removeItem('showConfirm');
        document.cookie = 'PinCode=; path=/; Max-Age=0';
        return answer;
      }),
      catchError((error: ErrorModel) => {
        // The screens still show the former company, so requests must go out for that one.
        if (isCurrent()) this._setCompanyKey(this._serverCompany);
        return throwError(() => error);
      }),
    );
  }

  /** The bank may have begun the session with a company whose documents the user only approves. Then they go on with one of their own. */
  enterOwnCompany(all: CompanyModel[]): Observable<unknown> {
    const own = all.filter(({ needsApproval }) => !needsApproval);
    const isElsewhere = all.some(({ Active }) => Active) && !own.some(({ Active }) => Active);
    return own.length && isElsewhere ? this.changeCompany(own[0].Id) : of(own[0]);
  }

  /** Yields the kept employee unless `doNotCache` is set; then the new answer is only kept with `updateCache`. */
  getEmployee(doNotCache = false, updateCache = false): Observable<EmployeeInfoModel> {
    return defer(() => {
      if (this.Employee && !doNotCache) return of(this.Employee);
      const isCurrent = this._startRead();
      return this._authorizedRequest.getLocked(this._endPoints.GetEmployee).pipe(
        map((response) => new EmployeeInfoModel(readAnswer<EmployeeDto>(response))),
        tap((employee) => {
          if ((!doNotCache || updateCache) && isCurrent()) this.Employee = employee;
        }),
      );
    });
  }

  /** Keeps a company at the head of the user's lists, or removes it from there. */
  pinCompany(id: string, pinned: boolean): Observable<unknown> {
    return defer(() => this._authorizedRequest.put(this._endPoints.PinCompany + id, { pinned })).pipe(map(readAnswer<unknown>));
  }

  postChangeContactRko(body: object): Observable<OperationFunctionResultModel<{ id: string | number }>> {
    return defer(() => this._authorizedRequest.postLocked(this._endPoints.PostChangeContactRko, body)).pipe(
      map((response) => toResult(response, ({ declineInfo, declineInfoText }) => declineInfo && ErrorModel.create(declineInfoText ?? ''))),
    );
  }

  putConfirmChangeContactRko(id: number, authCode?: string, restart?: boolean): Observable<OperationFunctionResultModel> {
    const params = { id, authCode: authCode || undefined, restart: restart || undefined };
    return this._confirmOnce(this._endPoints.PutConfirmChangeContactRko, params).pipe(
      map((response) =>
        toResult(response, ({ declineInfoText, attemptCount }) => {
          if (!declineInfoText) return undefined;
          return Object.assign(ErrorModel.create(declineInfoText), { LeftAttempts: String(Number(attemptCount)) });
        }),
      ),
    );
  }

  changeEmail(viewModel: { toModel(): { email: string } }): Observable<ResponseModel> {
    const params = { newEmail: viewModel.toModel().email, isDesktopRequest: this._isDesktopRequest };
    return defer(() => this._authorizedRequest.postLocked(this._endPoints.ChangeEmailInput, undefined, { params }));
  }

  changeNumber(viewModel: { toModel(): { toDto(): object } }): Observable<OperationFunctionResultModel<{ id: string; status: string }>> {
    const params = { isDesktopRequest: this._isDesktopRequest };
    return defer(() => this._authorizedRequest.postLocked(this._endPoints.ChangeNumberInput, viewModel.toModel().toDto(), { params })).pipe(
      map((response) =>
        toResult(response, ({ declineInfo, timer, errorText }) => {
          if (declineInfo) return ErrorModel.create(declineInfo);
          return timer && Object.assign(ErrorModel.create(errorText ?? ''), { ErrorMessage: timer });
        }),
      ),
    );
  }

  confirmNumber(viewModel: {
    Id?: string;
    SecurityForm?: { toModel(): { Input?: string } };
  }): Observable<OperationFunctionResultModel<ConfirmedNumberDto>> {
    const params = { authCode: viewModel.SecurityForm?.toModel().Input, id: viewModel.Id };
    return this._confirmOnce(this._endPoints.ChangeNumberConfirm, params).pipe(
      map((response) =>
        toResult(response, ({ declineInfo, attemptCount, attemptCountTemp }) => {
          if (!declineInfo) return undefined;
          return Object.assign(ErrorModel.create(declineInfo), { LeftAttempts: attemptCount, LeftAttemptsTemp: attemptCountTemp });
        }),
      ),
    );
  }

  postSecretWord(viewModel: { toModel(): object }): Observable<OperationFunctionResultModel> {
    const send = (headers: HttpHeaders) =>
      this._authorizedRequest.postLocked(this._endPoints.ChangeSecretWord, viewModel.toModel(), { headers });
    return defer(() => this._writes.run(viewModel.toModel(), send)).pipe(
      map((response) => toResult(response, ({ declineInfo }) => declineInfo && ErrorModel.create(declineInfo))),
    );
  }

  /** The company's system settings, or those of one resource. */
  getDocSettings(resource?: string): Observable<DocSettingsDto> {
    const key = resource ? `${docSettingsKey}_${resource}` : docSettingsKey;
    const path = appendQueryParams(this._endPoints.GetDocSetting, { resource: resource || undefined });
    return defer(() =>
      this._dataService.runCached({ type: CacheTypes.Personal, key, isFixed: true }, () =>
        this._authorizedRequest.getLocked(path).pipe(map(readAnswer<DocSettingsDto>)),
      ),
    );
  }

  /** `null` for a bank without this request. */
  getEmployeeInfoForVirtualCard(employee: EmployeeInfoForVirtualCard): Observable<EmployeeFullInfoForVirtualCard | null> {
    const path = DocumentModuleOptions.Instance.EndPoints.ClaimEmployeeInfoForVirtualCard;
    if (!path) return of(null);
    const params = { id: employee.EmployeeId, fio: employee.Fio, abs: employee.Abs || undefined };
    // The model is loaded together with the request, as this service is part of the sign-in page, which has to stay small.
    return defer(() => this._authorizedRequest.getLocked(path, { params })).pipe(
      switchMap(async (response) => {
        const { EmployeeFullInfoForVirtualCard } = await loadPart(() => import('./models/employee-full-info-for-virtual-card'));
        return new EmployeeFullInfoForVirtualCard(readAnswer<SigningEmployeeFullDto>(response));
      }),
    );
  }

  getEmployeesNameWithSignCode(): Observable<EmployeeInfoForVirtualCard[]> {
    const path = DocumentModuleOptions.Instance.EndPoints.ClaimEmployeeInfoForVirtualCard;
    if (!path) return of([]);
    return defer(() => this._authorizedRequest.getLocked(path)).pipe(
      map((response) => EmployeeInfoForVirtualCard.prepareData(readAnswer<SigningEmployeeDto[]>(response)) ?? []),
    );
  }

  getEmployeesForElectronicCheckbook(): Observable<EmployeeInfoForElectronicCheckbookModel[]> {
    return defer(() => this._authorizedRequest.getLocked(DocumentModuleOptions.Instance.EndPoints.ClaimElectronicCheckbookEmployees)).pipe(
      switchMap(async ({ Data }) => {
        const { EmployeeInfoForElectronicCheckbookModel } = await loadPart(
          () => import('./models/employee-info-for-electronic-checkbook.model'),
        );
        return EmployeeInfoForElectronicCheckbookModel.prepareData(unwrapResponse<CashRecipientDto>(Data)) ?? [];
      }),
    );
  }

  restoreEmployee<T = unknown>(data: object): Observable<OperationFunctionResultModel<T>> {
    return this._restore(this._endPoints.RestoreEmployee, data);
  }

  restoreEmployeeConfirm<T = unknown>({ uuid, id, clientUuid, authCode }: RestoreConfirmDto): Observable<OperationFunctionResultModel<T>> {
    const { RestoreEmployeeConfirm, RestoreInQueryParams } = this._endPoints;
    return RestoreInQueryParams
      ? this._restore(appendQueryParams(RestoreEmployeeConfirm, { id, clientUuid, authCode }), {})
      : this._restore(RestoreEmployeeConfirm, { uuid, id, authCode });
  }

  restoreEmployeeSendAgain<T = unknown>({ uuid, id }: RestoreConfirmDto): Observable<OperationFunctionResultModel<T>> {
    return this._restore(this._endPoints.RestoreEmployeeSendAgain, { uuid, id });
  }

  getCaptcha(): Observable<RestoreEmployeeCaptchaModel> {
    const path = this._endPoints.GetRestoreCaptcha;
    return defer(() => this._anonymusRequest.getLocked(path)).pipe(
      map((response) => {
        const captcha = new RestoreEmployeeCaptchaModel();
        captcha.fromDto(OperationFunctionResultModel.handleResponse<never>(response).Result);
        return captcha;
      }),
    );
  }

  getRestoreEmployeeSettings<T = unknown>(): Observable<T> {
    const path = this._endPoints.RestoreEmployeeSettings;
    return defer(() => this._anonymusRequest.getLocked(path)).pipe(map((response) => readAnswer<{ docSettings: T }>(response).docSettings));
  }

  /** A code can be used only once: when the request is repeated after a lost answer, the bank repeats its first answer. */
  private _confirmOnce(path: string, params: RequestOptionsArgs['params']): Observable<ResponseModel> {
    const send = (headers: HttpHeaders) => this._authorizedRequest.putLocked(path, undefined, { params, headers });
    return this._writes.run([path, params], send);
  }

  private _restore<T>(path: string, body: object): Observable<OperationFunctionResultModel<T>> {
    return defer(() => this._anonymusRequest.post(path, body)).pipe(
      map((response) => OperationFunctionResultModel.handleResponse<T>(response)),
    );
  }

  private _keepCompanies(companies: CompanyModel[]): void {
    this.Companies = companies.filter(({ needsApproval }) => !needsApproval);
    this.VisiredCompanies = companies.filter(({ needsApproval }) => needsApproval);
    this._serverCompany = this.Companies.find(({ Active }) => Active)?.Id ?? '';
    this._dataService.changePersonalKey(this._serverCompany);
    if (this.VisiredCompanies.length)
      this._securityStorage
        .set(
          visiredCompaniesKey,
          this.VisiredCompanies.map(({ Id }) => Id),
        )
        .subscribe({ error: () => undefined });
  }

  /** The function that it returns tells whether this is still the last switch. */
  private _setCompanyKey(id: string): () => boolean {
    this._turn++;
    this._dataService.changePersonalKey(id);
    return this._startRead();
  }

  private _startRead(): () => boolean {
    const turn = this._turn;
    return () => turn === this._turn;
  }

  private _forgetCompanies(): void {
    this._turn++;
    this._serverCompany = '';
    this.Organization = undefined;
    this.Employee = undefined;
    this.Companies = [];
    this.VisiredCompanies = [];
    this._sharedCompanies = this._companiesAhead = undefined;
    this.userOrganization$.next(null);
    this._securityStorage.remove(visiredCompaniesKey).subscribe({ error: () => undefined });
  }
}

/** After a new phone number was confirmed: a claim that has to be signed, or a second code sent to the present phone. */
export interface ConfirmedNumberDto {
  status: 'new' | 'authorization_code';
  id?: string;
  docModule?: string;
  docType?: string;
}

/** A single company comes as an object instead of a list. No answer means no companies; an answer without a list is a failure. */
function readCompanies(data?: CompanyListDto): CompanyModel[] {
  if (!data) return [];
  const companies = CompanyModel.prepareData(data.company ?? data.companyVelmora);
  if (!companies) throw ErrorModel.create('');
  return companies;
}

function toResult<T>(response: ResponseModel, getDecline: (data: DeclineDto) => unknown): OperationFunctionResultModel<T> {
  const decline = getDecline((response.Data ?? {}) as DeclineDto);
  return decline instanceof ErrorModel
    ? new OperationFunctionResultModel<T>().error(decline)
    : OperationFunctionResultModel.handleResponse<T>(response);
}
