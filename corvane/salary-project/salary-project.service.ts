import { Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { catchError, EMPTY, forkJoin, map, mergeMap, Observable, of, Subject, tap, throwError } from 'rxjs';

import { EndPoints } from 'corvane/app/app.end-points';
import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { ContentType } from 'corvane/core/http-requests/models/content-type';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { OperationFunctionResultModel } from 'corvane/core/http-requests/models/operation-function-result.model';
import { ResponseModel } from 'corvane/core/http-requests/models/response.model';
import { nameFile, NamedWrites } from 'corvane/core/http-requests/named-writes';
import { readAnswer } from 'corvane/core/http-requests/read-answer';
import { refuseError } from 'corvane/core/http-requests/refuse-error';
import { unwrapResponse } from 'corvane/core/http-requests/unwrap-response';
import { CacheTypes } from 'corvane/core/storage/cache-types';
import { DataService } from 'corvane/core/storage/data.service';
import { assertArray } from 'corvane/core/utils/array.utils';
import { DocumentId } from 'corvane/document/core/document-identity';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import type { DocumentCountDto } from 'corvane/history/data/document-pages';
import { StatementHistoryEndPoints } from 'corvane/history/statement-history.end-points';
import { AccountSubTypes } from 'corvane/products/accounts/enums/account-sub-types.enum';
import { AccountService } from 'corvane/products/accounts/account.service';
import type { AccountModel } from 'corvane/products/core/models/account.model';
import { ConnectionPageDto } from './data/connection-page.model';
import { RegisterState, registerTypes } from './data/register-kinds';
import { SalaryContractDto, SalaryProjectContractModel } from './data/salary-project-contract.model';
import { SalaryEmployeeDto, SalaryProjectEmployeeModel } from './data/salary-project-employee.model';
import type { SalarySettingDto } from './data/salary-project-register-info-1c.model';
import type { SalaryRegisterLineDto } from './data/salary-project-register-line.model';
import type { SalaryRegisterDto } from './data/salary-project-register.model';
import { SalaryProjectModuleOptions } from './options/salary-project-module.options';

/** The request for a page of employees or of registers, depending on `docType`. */
export interface SalaryPageRequest {
  docType: 'employees' | 'registers';
  filter?: { additional?: string; dateFrom?: string; dateTo?: string; search?: string };
  page: { number: number; size: number };
  sorting?: { field: string; order: string }[];
}

export interface SalaryPage<T> {
  documents?: T[];
  /** `total` is the number of entries on all pages. */
  page?: { number: number; size: number; total: number };
}

export interface SalaryImageDto {
  projectCode: string;
  id?: string;
  attaches?: { attach?: string }[];
}

export interface SalaryPaymentCodeDto {
  code: string;
  name: string;
}

/** Employees scan the code to join the salary project themselves. */
export interface SalaryQrCodeDto {
  link: string;
  /** A picture as Base64. */
  image: string;
}

interface SalaryPageDto<T> {
  list?: T | T[];
  page?: SalaryPage<T>['page'];
}

const form = { contentType: ContentType.MultipartFormData };
const file = { responseType: 'blob' } as const;

/** All requests of the salary project. */
@Injectable({ providedIn: 'root' })
export class SalaryProjectService {
  static readonly SALARY_PROJECT_CONTRACTS_LIST_KEY = 'SALARY_PROJECT_CONTRACTS_LIST';
  static readonly SALARY_PROJECT_EMPLOYEES_KEY = 'SALARY_PROJECT_EMPLOYEES';
  static readonly SALARY_PROJECT_IMAGE = 'SALARY_PROJECT_IMAGE';

  /** For front ends with a list of payrolls; this app has none. */
  readonly NeedToRefreshPayrolls = new Subject<void>();

  private readonly _writes = new NamedWrites();

  constructor(
    private readonly _request: AuthorizedRequestService,
    private readonly _data: DataService,
    private readonly _accounts: AccountService,
    private readonly _router: Router,
  ) {}

  private get _endPoints() {
    return SalaryProjectModuleOptions.Instance.EndPoints;
  }

  /** Registers for cards can't be downloaded as a spreadsheet. */
  get xlsxFromState(): Partial<Record<RegisterState, string>> {
    return {
      dismissal: this._endPoints.GetRegisterDismissalXlsx,
      salary: this._endPoints.GetRegisterTransMoneyXlsx,
      'salary-order': this._endPoints.GetRegisterTransMoneyOrderXlsx,
    };
  }

  getContracts(): Observable<SalaryProjectContractModel[] | null> {
    const { GetContracts } = this._endPoints;
    if (!GetContracts) return of(null);
    const key = SalaryProjectService.SALARY_PROJECT_CONTRACTS_LIST_KEY;
    return this._readOnce(key, () =>
      this._request
        .getLocked(GetContracts)
        .pipe(this._unlessOff([], (data) => SalaryProjectContractModel.prepareData(unwrapResponse<SalaryContractDto>(data)))),
    ).pipe(
      // The bank may connect the company at any moment, so it is asked again as long as there is no contract.
      tap(({ length }) => length || this._data.removeByKey(key)),
    );
  }

  /** True for a company without a contract: the bank then accepts no letters about payrolls. */
  isPayrollRestricted(): Observable<boolean> {
    return this.getContracts().pipe(map((contracts) => contracts?.length === 0));
  }

  getImageContract(params: { projectCodes: string }, useCache = false): Observable<SalaryImageDto[]> {
    const key = SalaryProjectService.SALARY_PROJECT_IMAGE;
    if (!useCache) this._data.removeByKey(key);
    return this._readOnce(key, () =>
      this._request
        .getLocked(this._endPoints.GetImageContract, { params })
        .pipe(map((response) => assertArray(readAnswer<SalaryImageDto | SalaryImageDto[] | null>(response)))),
    );
  }

  getConnectionPage(): Observable<ConnectionPageDto> {
    return this._request.getLocked(this._endPoints.GetConnectionPage).pipe(map((answer) => readAnswer<ConnectionPageDto>(answer)));
  }

  /** The template of the file with which a company adds employees. */
  getEmployeeFile(): Observable<Blob> {
    return this._download(this._endPoints.GetEmployeeFile).pipe(map(({ Data }) => Data as Blob));
  }

  getQrCode(projectCode: string): Observable<ResponseModel> {
    return this._request
      .getLocked(`${this._endPoints.GetQrCode}?project_code=${encodeURIComponent(projectCode)}`)
      .pipe(catchError(() => EMPTY));
  }

  loadImage(data: object): Observable<unknown> {
    return this._request.postLocked(this._endPoints.LoadImage, data, form).pipe(map(({ Data }) => Data));
  }

  /** The numbers of registers, in the order of `params`; undefined where the bank has no number. */
  getRegisterNumber(params: DocumentCountDto[]): Observable<(number | undefined)[]> {
    const { GetDocumentCount } = StatementHistoryEndPoints.Instance;
    if (!params.length) return of([]);
    return forkJoin(
      params.map((body) =>
        this._request.post(GetDocumentCount, body).pipe(
          map(({ Data }) => {
            const answer = Data as { count?: number; StatusCode?: number } | null;
            return !answer || answer.StatusCode ? undefined : answer.count;
          }),
        ),
      ),
    );
  }

  getEmployees(): Observable<SalaryProjectEmployeeModel[]> {
    return this._readOnce(SalaryProjectService.SALARY_PROJECT_EMPLOYEES_KEY, () =>
      this._request
        .getLocked(this._endPoints.GetEmployees)
        .pipe(this._unlessOff([], (data) => SalaryProjectEmployeeModel.prepareData(unwrapResponse<SalaryEmployeeDto>(data)))),
    );
  }

  getEmployeesPageable(params: SalaryPageRequest): Observable<SalaryPage<SalaryProjectEmployeeModel>> {
    return this._getPage<SalaryEmployeeDto, SalaryProjectEmployeeModel>(params, ({ list, page }) => {
      const documents = SalaryProjectEmployeeModel.prepareData(assertArray<SalaryEmployeeDto>(list));
      return documents.length ? { documents, page } : {};
    });
  }

  getRegisterPageable(params: SalaryPageRequest): Observable<SalaryPage<SalaryRegisterDto>> {
    return this._getPage<SalaryRegisterDto, SalaryRegisterDto>(params, ({ list, page }) => ({
      documents: assertArray<SalaryRegisterDto>(list),
      page,
    }));
  }

  /** The status of each employee on a register. */
  getRegisterEmpStatuses(registerId: DocumentId, endpoint: string): Observable<SalaryRegisterLineDto[]> {
    return this._request
      .getLocked(`${endpoint}?id=${registerId}`)
      .pipe(this._unlessOff([], (data) => unwrapResponse<SalaryRegisterLineDto>(data)));
  }

  /** Not cached, as payrolls need the current list. */
  getEmployeesList(): Observable<SalaryProjectEmployeeModel[]> {
    return this._request.getLocked(this._endPoints.GetEmployees).pipe(
      this._unlessOff([], (data) => {
        const list = Array.isArray(data) ? data : (data as { salaryEmployeesItem?: SalaryEmployeeDto[] } | null)?.salaryEmployeesItem;
        return SalaryProjectEmployeeModel.prepareData(list);
      }),
    );
  }

  /** Empty after a failure, as a register can be created without the codes. */
  getPaymentCodes(params?: Record<string, string>): Observable<SalaryPaymentCodeDto[]> {
    return this._request.getLocked(this._endPoints.GetPossiblePaymentCodes, { params }).pipe(
      map(({ Data }) => unwrapResponse<SalaryPaymentCodeDto>(Data)),
      catchError(() => of([])),
    );
  }

  getRegisterInfo1c(isAccept: boolean): Observable<SalarySettingDto[]> {
    return this._getSettings(isAccept ? this._endPoints.GetRegisterInfoOrder1c : this._endPoints.GetRegisterInfo1c);
  }

  getRegisterInfoEmployees(): Observable<SalarySettingDto[]> {
    return this._getSettings(this._endPoints.GetRegisterInfoEmployee);
  }

  getRegisterInfoEmployeesDismiss(): Observable<SalarySettingDto[]> {
    return this._getSettings(this._endPoints.GetRegisterInfoEmployeeDismiss);
  }

  loadRegisterFile1c(register: File, isAccept: boolean, projectCode: string): Observable<unknown> {
    return this._upload(isAccept ? this._endPoints.LoadRegisterFileOrder1c : this._endPoints.LoadRegisterFile1c, register, projectCode);
  }

  loadRegisterFileEmployees(register: File, projectCode: string): Observable<unknown> {
    return this._upload(this._endPoints.LoadRegisterFileEmployee, register, projectCode);
  }

  loadRegisterFileEmployeesDismiss(register: File, projectCode: string): Observable<unknown> {
    return this._upload(this._endPoints.LoadRegisterFileEmployeeDismiss, register, projectCode);
  }

  getRegisterXlsx(registerId: DocumentId, registerType: RegisterState): Observable<Blob> {
    const path = this.xlsxFromState[registerType];
    if (!path) return EMPTY;
    return this._download(path, { id: registerId }).pipe(map(({ Data }) => Data as Blob));
  }

  /** The bank's answer to a register. `type` is the file's format, for example "pdf". */
  getReportRegister(registerId: DocumentId, registerType: RegisterState, type: string): Observable<ResponseModel> {
    return this._print(registerId, registerType, type, 'response');
  }

  /** The printed form of a register. */
  getPrintRegister(registerId: DocumentId, registerType: RegisterState, type: string): Observable<Blob> {
    return this._print(registerId, registerType, type, 'info').pipe(map(({ Data }) => Data as Blob));
  }

  /** The answer for accounting software; `withErrors` adds the lines that the bank has refused. */
  getRegisterResponse(registerId: DocumentId, isAccept: boolean, withErrors = false): Observable<ResponseModel | null> {
    const { DownLoadRegisterFileResponse1c, DownLoadRegisterFileResponseOrder1c } = this._endPoints;
    return this._getResponse(isAccept ? DownLoadRegisterFileResponseOrder1c : DownLoadRegisterFileResponse1c, registerId, withErrors);
  }

  getRegisterEmployeeResponse(registerId: DocumentId, dismiss: boolean, withErrors = false): Observable<ResponseModel | null> {
    const { DownLoadRegisterFileDismissEmployee, DownLoadRegisterFileResponseEmployee } = this._endPoints;
    return this._getResponse(dismiss ? DownLoadRegisterFileDismissEmployee : DownLoadRegisterFileResponseEmployee, registerId, withErrors);
  }

  /** Emits the id of the payroll that the bank has created from the file. */
  importPayrolls(data: { file: File }, docType: string): Observable<DocumentId> {
    return this._import(docType === '1c' ? this._endPoints.ImportPayroll1c : this._endPoints.ImportPayrollTxt, data.file);
  }

  importSalaryList(data: { file: File }): Observable<DocumentId> {
    return this._import(this._endPoints.ImportSalaryList, data.file);
  }

  /** Empty for a company without a salary account. */
  getSalaryAcc(): Observable<Partial<AccountModel>> {
    return this._accounts.getAccounts().pipe(map((accounts) => accounts.find(({ SubType }) => SubType === AccountSubTypes.Salary) ?? {}));
  }

  /** Fails with the error's text, not with an `ErrorModel`. */
  saveEmployee(data: object): Observable<void> {
    return this._request.postLocked(this._endPoints.SaveEmployee, data).pipe(
      map((answer) => void readAnswer(answer)),
      catchError((failure) => throwError(() => ErrorModel.safeCast(failure).ErrorText ?? ErrorModel.EmptyErrorText)),
    );
  }

  /** Can be repeated without harm, as an employee can only be deleted once. */
  deleteEmployee(id: string): Observable<void> {
    return this._request.delete(`${this._endPoints.DeleteEmployee}${id}`).pipe(map((answer) => void readAnswer(answer)));
  }

  forgetEmployees(): void {
    this._data.removeByKey(SalaryProjectService.SALARY_PROJECT_EMPLOYEES_KEY);
  }

  /** The company has no salary project any more: leads the user from its pages to the offer. */
  protected handleSalaryProjectOff(_refusal: OperationFunctionResultModel): void {
    if (this._router.url.startsWith('/cabinet/salary-project/')) void this._router.navigateByUrl('/cabinet/salary-project');
  }

  /** An answer with an error code means that the company has no salary project. It is treated as an empty answer, not as a failure. */
  private _unlessOff<T>(nothing: T, read: (data: unknown) => T) {
    return map((response: ResponseModel): T => {
      const result = OperationFunctionResultModel.handleResponse(response);
      if (result.IsSuccess) return read(result.Result);
      this.handleSalaryProjectOff(result);
      return nothing;
    });
  }

  private _getPage<D, T>(params: SalaryPageRequest, read: (answer: SalaryPageDto<D>) => SalaryPage<T>): Observable<SalaryPage<T>> {
    return this._request
      .queryLocked(this._endPoints.GetEmployeesPageable, { ...params })
      .pipe(this._unlessOff({}, (data) => (data ? read(data as SalaryPageDto<D>) : {})));
  }

  /** Contracts and employees don't change by themselves: the pages read them anew after an act of the user. */
  private _readOnce<T>(key: string, read: () => Observable<T>): Observable<T> {
    return this._data.runCached({ key, type: CacheTypes.Personal, isFixed: true }, read);
  }

  private _getSettings(path: string): Observable<SalarySettingDto[]> {
    return this._request
      .getLocked(path)
      .pipe(map((answer) => assertArray(readAnswer<{ docSettings?: SalarySettingDto[] } | null>(answer)?.docSettings)));
  }

  /** The bank creates only one register from a file, even if the answer was lost and the user tries again. */
  private _upload(path: string, register: File, projectCode: string): Observable<unknown> {
    return this._writes.run(`${path} ${projectCode} ${nameFile(register)}`, (headers) =>
      this._request.post(path, { file: register, project_code: projectCode }, { ...form, headers }).pipe(map(({ Data }) => Data)),
    );
  }

  private _import(path: string, list: File): Observable<DocumentId> {
    return this._writes.run(`${path} ${nameFile(list)}`, (headers) =>
      this._request.post(path, { file: list }, { ...form, headers }).pipe(map((answer) => readAnswer<{ id: DocumentId }>(answer).id)),
    );
  }

  private _print(
    registerId: DocumentId,
    registerType: RegisterState,
    format: string,
    kind: 'response' | 'info',
  ): Observable<ResponseModel> {
    const type = registerTypes[registerType];
    return this._download(`${EndPoints.ClientRestPath}velmora/document/${type}/print/${format}`, {
      doc_module: DocumentModules.rozuvoz,
      doc_type: type,
      doc_id: registerId,
      type_print: kind,
    });
  }

  /** Completes without a value after a failure; the caller tells the user. */
  private _download(path: string, params?: Record<string, DocumentId>): Observable<ResponseModel> {
    return this._request.getLocked(path, { ...file, params }).pipe(
      mergeMap(refuseError),
      catchError(() => EMPTY),
    );
  }

  private _getResponse(path: string, registerId: DocumentId, withErrors: boolean): Observable<ResponseModel | null> {
    const params = withErrors ? { with_errors: true } : undefined;
    return this._request.getLocked(`${path}/${registerId}`, { ...file, params }).pipe(
      mergeMap(refuseError),
      catchError(() => of(null)),
    );
  }
}
