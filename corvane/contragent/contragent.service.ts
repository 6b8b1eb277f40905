/*
 * Reads the company's directory of counterparties, changes it and compares payees with it. The
 * lists are kept in `DataService` under a common tag, and each successful change empties them, so
 * the next reader asks the bank again. The changes go through `write`, which recognises a repeated
 * request. A payment's payee passes through `createContragentIfNotExist`, which searches the
 * stored list and creates an entry only when none matches. The reliability check is separate: it
 * gathers valid form values, asks for a verdict and changes nothing.
 */
import { HttpHeaders } from '@angular/common/http';
import { Injectable } from '@angular/core';
import { catchError, EMPTY, map, Observable, of, switchMap, take, tap } from 'rxjs';

import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { OperationFunctionResultModel } from 'corvane/core/http-requests/models/operation-function-result.model';
import { ResponseModel } from 'corvane/core/http-requests/models/response.model';
import { nameCompany } from 'corvane/core/http-requests/name-company';
import { NamedWrites } from 'corvane/core/http-requests/named-writes';
import { readAnswer, readFields } from 'corvane/core/http-requests/read-answer';
import { findList } from 'corvane/core/http-requests/unwrap-response';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { CacheTypes } from 'corvane/core/storage/cache-types';
import { DataService } from 'corvane/core/storage/data.service';
import { isAccNumberOfFL } from 'corvane/core/utils/account-number.utils';
import { assertArray } from 'corvane/core/utils/array.utils';
import { filterCondition } from 'corvane/core/utils/filter-expression';
import { isSet } from 'corvane/core/utils/flag.utils';
import { normalizeQuery } from 'corvane/core/utils/string.utils';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { OrganizationInfoModel } from 'corvane/user/models/organization-info.model';
import { UserCorporateBaseService } from 'corvane/user/user-corporate-base.service';
import { ContragentAvailableActionsService } from './contragent-available-actions.service';
import { ContragentPage, ContragentPageDto, ContragentPageOptions, ContragentSuggestionDto } from './contragent-page.dto';
import { ContragentRequisitesModel } from './contragent-requisites.model';
import { ContragentTypes } from './contragent-types.enum';
import { ContragentDto } from './contragent.dto';
import { ContragentModel } from './contragent.model';
import { CorrDirectionModel } from './corr-direction.model';
import { ContragentModuleOptions } from './options/contragent-module.options';
import { RequestSourceComponent } from './request-source-component.enum';

/**
 * The payee, account and KBK stay together, as all three are needed to work out the type of the
 * counterparty.
 */
export interface NewContragentData {
  contragent: ContragentRequisitesModel;
  account: CorrDirectionModel;
  kbk?: string;
}

type Control = FormControlViewModel | null | undefined;

/** The requisites for the reliability check; all three are null when the screen doesn't have enough of them. */
interface CheckedRequisites {
  /**
   * Once the check has enough data, "0" stands for a KPP or account that is absent.
   */
  inn: string | null;
  kpp: string | null;
  accNumber: string | null;
}

/** Lists with this tag are emptied together. */
const contragentTag = 'CONTRAGENT';

/** The company's counterparties. */
@Injectable({ providedIn: 'root' })
export class ContragentService {
  static readonly CONTRAGENT_LIST_KEY = 'CONTRAGENT_LIST';
  static readonly TOP_CONTRAGENT_LIST_KEY = 'TOP_CONTRAGENT_LIST';

  /**
   * The key of the page read last, set even when that page comes from the store.
   */
  lastPageOptionsCache = '';

  private readonly _writes = new NamedWrites();
  /**
   * An arrow function, so it keeps `this` when it is handed on as the default `tell` and called on
   * its own. A text is a success, an `ErrorModel` a failure.
   */
  private readonly _tell = (news: string | ErrorModel): void =>
    typeof news === 'string' ? void this._modal.showSuccess(news) : this._modal.showError(news);
  /**
   * Counts answered writes, and so tells a repetition after a lost answer from the same record
   * sent again later.
   */
  private _changes = 0;

  constructor(
    private readonly _request: AuthorizedRequestService,
    private readonly _data: DataService,
    private readonly _availableActions: ContragentAvailableActionsService,
    private readonly _modal: IModalService,
    private readonly _user: UserCorporateBaseService,
  ) {}

  private get _endPoints() {
    return ContragentModuleOptions.Instance.EndPoints;
  }

  static getContragentPageableListKey(
    additional = '',
    page?: ContragentPageOptions['page'],
    sorting?: ContragentPageOptions['sorting'],
  ): string {
    // Page 0 of size 5 gives "number_0_size_5"; without a page the part is empty but its separator
    // stays.
    const pagePart = page ? `number_${page.number}_size_${page.size}` : '';
    // The order of the sorting items counts, so the same items in another order give another key.
    const sortingPart = (sorting ?? []).map((item) => JSON.stringify(item)).join('');
    return ['CONTRAGET_PAGEABLE_LIST_KEY', DocumentTypes.client_corr, additional, pagePart, sortingPart].join('_');
  }

  getCorrespondentList(): Observable<ContragentModel[]> {
    // The form suggestions and the search for a known payee can share this one stored list.
    return this._data.runCached(personal(ContragentService.CONTRAGENT_LIST_KEY), () => this.getList(this._endPoints.GetContragent));
  }

  /** The counterparties that the company pays most often. */
  getTopContragentList(): Observable<ContragentModel[]> {
    // Tagged with the documents too, as each payment may change the list.
    const key = personal(ContragentService.TOP_CONTRAGENT_LIST_KEY, DataService.DOCUMENT_TAG);
    return this._data.runCached(key, () => this.getList(this._endPoints.GetTopContragent));
  }

  /** Companies from the whole country whose name or INN begins with the query. */
  getCorrespondentListFromDaData(query: string, count: number): Observable<ContragentModel[]> {
    // Without the common tag, `setContragentListChange` leaves these suggestions alone; they don't
    // come from the company's directory.
    const key = { type: CacheTypes.Personal, key: this.getContragentDaDataKey(query) };
    return this._data.runCached(key, () =>
      this._request.post(this._endPoints.GetContragentFromDaData, { query, count }).pipe(
        map((response) => readAnswer<{ suggestions?: ContragentSuggestionDto[] } | null>(response)),
        map((answer) => assertArray<ContragentSuggestionDto>(answer?.suggestions).map(fromSuggestion)),
      ),
    );
  }

  getContragentDaDataKey(query: string): string {
    return `CONTRAGENT_DADATA_${query}`;
  }

  getContragentsPageableWithStatements(options: ContragentPageOptions, isClearCache = false): Observable<ContragentPage> {
    const { filter, page, sorting } = options;
    const key = ContragentService.getContragentPageableListKey(filter?.additional, page, sorting);
    this.lastPageOptionsCache = key;
    // Has to come before `runCached`, which would otherwise answer with the stored page.
    if (isClearCache) this._data.removeByKey(key);
    // The documents' tag is added, so the page is also emptied when documents change. Deleted
    // entries are dropped after the bank has cut the page, so a page of five may show four.
    // `documents` is undefined when the bank sent no entries, but an empty array when all of them
    // were deleted.
    return this._data.runCached(personal(key, DataService.DOCUMENT_TAG), () =>
      this.getContragentsListPageableWithAction(options).pipe(
        map(({ documents, page: answered }) => ({ documents: documents?.filter(isKept), page: answered })),
      ),
    );
  }

  /**
   * Neither stores the answer nor drops deleted entries; `getById` depends on both.
   */
  getContragentsListPageableWithAction(options: ContragentPageOptions): Observable<ContragentPage> {
    return this._request.post(this._endPoints.GetPageableContragent, { ...options }).pipe(
      map((response) => readAnswer<ContragentPageDto | null>(response)),
      map((answer) => {
        const list = assertArray<ContragentDto>(answer?.list);
        // An empty answer gives an object without `documents`, so callers can test for its
        // presence instead of its length.
        return list.length ? { documents: list.map((dto) => this.toModel(dto)), page: answer?.page } : {};
      }),
    );
  }

  /**
   * Asks the bank each time and also finds deleted counterparties, which the lists leave out.
   */
  getById(id: string): Observable<ContragentModel> {
    const options: ContragentPageOptions = {
      docModule: DocumentModules.ibankfl,
      docType: DocumentTypes.client_corr,
      filter: { dateFrom: '01011970', additional: filterCondition`id in ${id}` },
    };
    return this.getContragentsListPageableWithAction(options).pipe(
      map(({ documents }) => {
        // The list isn't filtered on this path, so when `documents` is present it has at least one
        // entry.
        if (!documents) throw ErrorModel.create('Контрагент не найден');
        return documents[0];
      }),
    );
  }

  /** Creates a counterparty from a record without an `id`. The result is the counterparty's id. */
  edit(record: ContragentDto, company = this._data.getPersonalKey()): Observable<OperationFunctionResultModel<string>> {
    // The company is fixed when the method is called. The lists are emptied for that same company,
    // even if the user has changed to another one before the answer arrives. An unsuccessful
    // answer leaves the lists as they are.
    return this.write(record, company).pipe(
      map((response) =>
        OperationFunctionResultModel.handleResponseWithMap(response, (data: { id?: string | number }) => String(data?.id ?? '')),
      ),
      tap(({ IsSuccess }) => IsSuccess && this._data.actFor(company, () => this.setContragentListChange())),
    );
  }

  /** Adds accounts, and deletes those marked as `Deleted`. */
  editAccounts(id: string, accounts: CorrDirectionModel[]): Observable<void> {
    // Only the id and the accounts concerned are sent; accounts that aren't named stay in the
    // directory.
    const body = { id, accList: accounts.map((account) => account.toDto()), isAddAccount: true };
    // The answer is read before the lists are emptied, so an error thrown while reading it reaches
    // the caller and leaves them untouched.
    return this.write(body).pipe(
      map((response) => void readAnswer(response)),
      tap(() => this.setContragentListChange()),
    );
  }

  /** Completes without a value when the request fails, after `tell` has reported the failure. */
  createContragentFromData(
    { contragent, account, kbk }: NewContragentData,
    isOwnCorr = false,
    company = this._data.getPersonalKey(),
    tell = this._tell,
  ): Observable<ContragentModel> {
    // The type isn't asked of the user but worked out here, by the same rule that `isSamePayee`
    // uses, so a payee created now is recognised next time.
    const kind = this.getContragentTypeByInnAndAccNumber(contragent.Inn, account.CorrAccNumber, kbk);
    const model = new ContragentModel();
    model.fromRequisites(contragent, account, kind);
    model.OwnCorr = isOwnCorr;
    // `catchError` stands before the `map`, so it handles only what fails in `edit`. An answer
    // without success is thrown further down and reaches the subscriber as an error, without a
    // call of `tell`.
    return this.edit(model.toDto(), company).pipe(
      catchError((error) => {
        tell(ErrorModel.safeCast(error));
        return EMPTY;
      }),
      map(({ IsSuccess, ErrorModel: error, Result }) => {
        if (!IsSuccess) throw error;
        tell('Контрагент добавлен.');
        // The model was built before the bank gave out an id. With it the caller can use the model
        // at once, without reading the directory again.
        model.Id = Result ?? '';
        return model;
      }),
    );
  }

  /**
   * Copies only the number, BIC and bank name, so an id of the given account isn't carried over
   * and the account is sent as a new one.
   */
  prepareDataForNewCorr(requisites: ContragentRequisitesModel, corrDirection: Partial<CorrDirectionModel>): NewContragentData {
    const account = new CorrDirectionModel();
    account.CorrAccNumber = corrDirection.CorrAccNumber;
    account.CorrBankBik = corrDirection.CorrBankBik;
    account.CorrBankName = corrDirection.CorrBankName;
    return { contragent: requisites, account, kbk: requisites.Kbk };
  }

  /** Adds the payee of a payment to the paying company's directory, unless the directory has it already. */
  createContragentIfNotExist(
    requisites: ContragentRequisitesModel,
    corrDirection: Partial<CorrDirectionModel>,
    tell = this._tell,
  ): Observable<ContragentModel | undefined> {
    // Only an explicit false switches this off; an undefined option leaves it on.
    if (ContragentModuleOptions.Instance.Enabled === false) return of(undefined);
    const data = this.prepareDataForNewCorr(requisites, corrDirection);
    // Read before the list is requested, so a change of company while waiting can't send the payee
    // to the other company's directory.
    const company = this._data.getPersonalKey();
    return this.getCorrespondentList().pipe(
      switchMap((list) => {
        // Deleted counterparties aren't in this list, so paying one of them creates a new entry.
        const known = list.find((contragent) => this.isSamePayee(data, contragent));
        return known ? of(known) : this.createContragentFromData(data, false, company, tell);
      }),
    );
  }

  /** Whether a counterparty has these requisites. Always false without an INN. */
  getCondition(inn: string | undefined, kpp: string | undefined, contragent: ContragentModel, kind: ContragentTypes): boolean {
    // "0" means that a person has no INN, which would otherwise match all such persons. Further
    // on, an empty KPP and "0" count as equal.
    if (!inn || (inn === '0' && kind === ContragentTypes.FL) || inn !== contragent.Inn) return false;
    // Organisations have an INN of ten digits, foreign ones a code of five.
    if (inn.length === 10 || inn.length === 5) return (kpp || '0') === (contragent.Kpp || '0');
    // A sole proprietor has the same INN as a private person, so the accounts tell which of the two is meant.
    const numbers = contragent.Accounts.map(({ CorrAccNumber }) => CorrAccNumber ?? '');
    // A counterparty without accounts matches either kind, as `every` is true for an empty list.
    // With accounts, all of them must fit: a payee of kind `IP` doesn't match an entry that has an
    // account beginning with "40817".
    return numbers.every((number) => (kind === ContragentTypes.FL ? isAccNumberOfFL(number) : number.startsWith('40802')));
  }

  /**
   * Takes only the number and BIC, so the account is added and not changed. A failure is shown to
   * the user and doesn't reach the subscriber.
   */
  saveAccount(contragent: ContragentModel | null | undefined, corrDirection: Partial<CorrDirectionModel>): Observable<void> {
    const account = new CorrDirectionModel();
    account.CorrAccNumber = corrDirection.CorrAccNumber;
    account.CorrBankBik = corrDirection.CorrBankBik;
    return this.changeAccounts(contragent, [account]);
  }

  changeCorrBankBik(
    existedContragent: ContragentModel | null | undefined,
    existedAccount: CorrDirectionModel,
    newCorrBankBik: string,
  ): Observable<void> {
    const { Id, CorrAccNumber, CorrBankBik } = existedAccount;
    // Has no id, so the bank adds it. The number stays the same and has to fit the new bank as
    // well.
    const changed = new CorrDirectionModel({ accNumber: CorrAccNumber, bankBik: newCorrBankBik });
    // Keeps the id, by which the bank can tell which entry to delete.
    const former = new CorrDirectionModel({ id: Id, accNumber: CorrAccNumber, bankBik: CorrBankBik, deleted: true });
    // Both go in one record, so the change is one request with one message to the user.
    return this.changeAccounts(existedContragent, [changed, former]);
  }

  getPersonalInformation(): Observable<OrganizationInfoModel | undefined> {
    // The result completes after the first value, even if the source goes on emitting.
    return this._user.getOrganization().pipe(take(1));
  }

  /** Empties all lists of counterparties and notifies their listeners. */
  setContragentListChange(): void {
    this._data.dataChangeTag(contragentTag);
  }

  /** Emits after a change of the directory, and after the user has changed to another company. */
  onContragentListChange(): Observable<unknown> {
    // `onDataChange` only works for a key that has been used before.
    this._data.getCacheKey(personal(ContragentService.CONTRAGENT_LIST_KEY));
    return this._data.onDataChange(ContragentService.CONTRAGENT_LIST_KEY);
  }

  /**
   * The call inside refers to the imported function and not to this method, so it doesn't call
   * itself.
   */
  isAccNumberOfFL(accountNumber?: string | null): boolean {
    return isAccNumberOfFL(accountNumber);
  }

  getContragentTypeByInnAndAccNumber(inn?: string, accountNumber?: string, kbk?: string): ContragentTypes {
    // The order matters. A private person's account decides first, even with an INN of twelve
    // digits or a KBK. Next, an INN longer than ten digits means a sole proprietor. Only then does
    // the KBK count: "182…" gives `NALOG`, "153…" gives `TAMOZH`, and none gives `UL`.
    if (isAccNumberOfFL(accountNumber)) return ContragentTypes.FL;
    if (inn && inn.length > 10) return ContragentTypes.IP;
    if (!kbk) return ContragentTypes.UL;
    return kbk.startsWith('153') ? ContragentTypes.TAMOZH : ContragentTypes.NALOG;
  }

  /** The bank's verdict is the answer's `Data`; false when there was nothing to check or the check failed. */
  checkContragentRatingInZSK(
    source: RequestSourceComponent,
    innControl: Control,
    kppControl: Control,
    accNumberControl: Control,
  ): Observable<ResponseModel | false> {
    const requisites = this.preparedValue(source, innControl, kppControl, accNumberControl);
    // The three requisites are null together, so testing the INN is enough to skip the request.
    if (!requisites.inn) return of(false);
    // The response is read only to have its errors thrown into `catchError`; it is passed on
    // whole, as the caller needs `Data`.
    return this._request.post(this._endPoints.GetContragentRating, requisites).pipe(
      tap((response) => readAnswer(response)),
      catchError(() => {
        this._modal.showError('При попытке проверить контрагента в сервисе ЗСК произошла ошибка');
        return of(false as const);
      }),
    );
  }

  preparedValue(source: RequestSourceComponent, innControl: Control, kppControl: Control, accNumberControl: Control): CheckedRequisites {
    const inn = getValid(innControl);
    // An absent field gives "0", which passes the later check. A field that is present but invalid
    // gives undefined, which fails it wherever the account is needed.
    const accNumber = accNumberControl ? getValid(accNumberControl) : '0';
    // An empty KPP is replaced by "0" except on the invoice form, where it has to be present and
    // valid. A KPP that was typed is always tested.
    const wantsKpp = kppControl?.getValue() || source === RequestSourceComponent.InvoiceForm;
    const kpp = wantsKpp ? getValid(kppControl) : '0';
    // The account comes before the KPP here, unlike in the method's own parameters. All are
    // strings, so the compiler wouldn't notice a swap.
    const isEnough = this.checkValueAndValidity(source, inn, accNumber, kpp);
    // The INN is certain to be present, as no source passes the check without it. The "0" covers a
    // value that the source doesn't need, such as an invalid account on an invoice.
    return isEnough ? { inn: inn!, kpp: kpp ?? '0', accNumber: accNumber ?? '0' } : { inn: null, kpp: null, accNumber: null };
  }

  checkValueAndValidity(source: RequestSourceComponent, inn?: string, accNumber?: string, kpp?: string): boolean {
    const { Lumerant, TransferPaymentForm, ContragentEdit, InvoiceForm } = RequestSourceComponent;
    // "0" is a non-empty string and so counts as given. These screens need all three values, an
    // invoice can do without the account, and the remaining sources can do without the KPP.
    if ([Lumerant, TransferPaymentForm, ContragentEdit].includes(source)) return !!inn && !!accNumber && !!kpp;
    return source === InvoiceForm ? !!inn && !!kpp : !!inn && !!accNumber;
  }

  /** Whether the BIC belongs to one of the bank's own branches; undefined without a BIC. */
  checkContragentBIKInFilials(bik?: string | null): Observable<{ isBranch: boolean } | undefined> {
    if (!bik) return of(undefined);
    // A failed request counts as "not a branch", so undefined is left for a missing BIC alone.
    return this._request.get(`${this._endPoints.GetContragentIsBranchBIK}/${encodeURIComponent(bik)}`).pipe(
      map((response) => ({ isBranch: isSet(readFields<{ isBranch: boolean | string }>(response).isBranch) })),
      catchError(() => of({ isBranch: false })),
    );
  }

  /**
   * Sends a record once, even if the answer was lost and the user tries again: otherwise new accounts would be added twice, and a
   * second deletion would fail. After another change the same record is sent anew, as it restores the earlier data.
   */
  private write(record: { id?: unknown }, company = this._data.getPersonalKey()): Observable<ResponseModel> {
    // A lost answer doesn't raise the count, so the repetition has the same wish, for example [3,
    // record] twice. After another answered write it is [4, record] and thus new. A record without
    // an id is its own wish, so a repeated creation stays the same wish whatever else was saved in
    // between.
    const wish = record.id ? [this._changes, record] : record;
    const send = (headers: HttpHeaders) =>
      this._request.post(this._endPoints.EditContragent, record, { headers: nameCompany(headers, company) });
    // Counts only when an answer arrives; raising the count on sending would make each repetition
    // look new.
    return this._writes.run(wish, send).pipe(tap(() => this._changes++));
  }

  private getList(endPoint: string): Observable<ContragentModel[]> {
    // Entries become models before the filter, which looks at the model's `Status`.
    return this._request.getLocked(endPoint).pipe(
      map((response) => findList<ContragentDto>(readAnswer(response)).map((dto) => this.toModel(dto))),
      map((contragents) => contragents.filter(isKept)),
    );
  }

  private toModel(dto: ContragentDto): ContragentModel {
    // The actions worked out in the app come after the spread, so they replace any that the record
    // brings.
    return new ContragentModel({ ...dto, actions: this._availableActions.getAvailableActions(dto) });
  }

  /**
   * With an INN, the INN decides together with the KPP or the accounts. Without one, or with "0",
   * both the account and the name have to match, so a namesake with another account is a different
   * payee.
   */
  private isSamePayee({ contragent: payee, account, kbk }: NewContragentData, contragent: ContragentModel): boolean {
    const kind = this.getContragentTypeByInnAndAccNumber(payee.Inn, account.CorrAccNumber, kbk);
    if (payee.Inn && payee.Inn !== '0') return this.getCondition(payee.Inn, payee.Kpp, contragent, kind);
    const hasAccount = contragent.Accounts.some(({ CorrAccNumber }) => CorrAccNumber === account.CorrAccNumber);
    return hasAccount && normalizeQuery(contragent.Fullname) === normalizeQuery(payee.Fullname);
  }

  /** Tells the user the result. Never fails. */
  private changeAccounts(contragent: ContragentModel | null | undefined, accounts: CorrDirectionModel[]): Observable<void> {
    // Without a counterparty nothing is sent and no message appears, yet the result still emits
    // once.
    if (!contragent) return of(undefined);
    // The success message comes only after the answer has been read and the lists emptied. A
    // failure is turned into a value, so subscribers need no error handler.
    return this.editAccounts(contragent.Id, accounts).pipe(
      tap(() => this._modal.showSuccess('Реквизиты контрагента обновлены')),
      catchError(() => of(this._modal.showError('Не удалось сохранить счет'))),
    );
  }
}

/** The bank may go on listing deleted counterparties. */
function isKept({ Status }: ContragentModel): boolean {
  return Status !== 'delete';
}

function personal(key: string, ...tags: string[]) {
  // The common tag is always added, so a list stored through this helper can't be missed by
  // `setContragentListChange`.
  return { type: CacheTypes.Personal, key, tags: [contragentTag, ...tags] };
}

function getValid(control: Control): string | undefined {
  // Undefined means absent or invalid. A valid but empty field gives an empty string, which
  // `checkValueAndValidity` rejects as well.
  return control?.Control.valid ? String(control.getValue() ?? '') : undefined;
}

/** An entry without a legal form is a person, whose name the user has to type. */
function fromSuggestion({ data }: ContragentSuggestionDto): ContragentModel {
  const { hid, inn, kpp, opf, name } = data;
  // The short name with the legal form is preferred to the full one. Without a legal form the name
  // stays empty, even if the entry has one.
  const fullname = opf ? name.short_with_opf || name.full_with_opf || '' : '';
  return new ContragentModel({ id: hid, inn, kpp: kpp ?? '', fullname });
}
