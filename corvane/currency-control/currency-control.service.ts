import { Injectable } from '@angular/core';
import { catchError, debounceTime, forkJoin, map, Observable, of, switchMap, tap } from 'rxjs';

import { BeneficiaryService } from 'corvane/beneficiary/beneficiary.service';
import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { OperationFunctionResultModel } from 'corvane/core/http-requests/models/operation-function-result.model';
import { ResponseModel } from 'corvane/core/http-requests/models/response.model';
import { NamedWrites } from 'corvane/core/http-requests/named-writes';
import { readAnswer } from 'corvane/core/http-requests/read-answer';
import { CacheTypes } from 'corvane/core/storage/cache-types';
import { DataService } from 'corvane/core/storage/data.service';
import { assertArray } from 'corvane/core/utils/array.utils';
import { isSet } from 'corvane/core/utils/flag.utils';
import { removeEmptyValues } from 'corvane/core/utils/object.utils';
import { BeneficiaryDto } from 'corvane/dictionary/beneficiary.model';
import { DictionaryService } from 'corvane/dictionary/dictionary.service';
import { DictionaryTypes } from 'corvane/dictionary/enums/dictionary-types.enum';
import { PaymentPurposeDto, PaymentPurposeModel } from 'corvane/dictionary/payment-purpose/payment-purpose.model';
import { isAbout } from 'corvane/document/awaited-claims.service';
import type { DocumentId } from 'corvane/document/core/document-identity';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentStatuses, isAtWork, isWithAuthor } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import type { Subject } from 'corvane/document/kinds/signing-terms';
import { DocSettingDto, DocSettings } from 'corvane/document/models/doc-settings';
import type { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { HistoryService } from 'corvane/history/history.service';
import {
  EntitledPersonDto as ContactPersonDto,
  EntitledPersonModel as ContactPersonModel,
} from 'corvane/user/entitled-persons/entitled-person.model';
import { EntitledPersonsService } from 'corvane/user/entitled-persons/entitled-persons.service';
import { InqConfEntriesDto, InqConfEntriesModel } from './certificate/inq-conf-entries.model';
import { indexByContract, isSameContract } from './contract-number';
import { DealPassDto, DealPassModel } from './contracts/deal-pass.model';
import { ConfDocDto, ConfDocModel } from './declarations/conf-doc.model';
import { EntitledPersonDto, EntitledPersonModel } from './entitled-person.model';
import type { DocumentInqCurrModel } from './operations/document-inq-curr.model';
import { CurrencyControlEndPoints } from './options/currency-control.end-points';
import { CurrencyControlModuleOptions } from './options/currency-control-module.options';
import type { CurrencyNoticeModel, NoticeType } from './receipts/currency-notice.model';
import { onlyUnfinished } from './unfinished-claims';

interface DocSettingsDto {
  docSettings?: DocSettingDto[];
}

/** A ground for the deregistration of a contract. */
export interface CloseGroundDto {
  code: string;
  name: string;
}

export interface NonresidentAggregatorDto {
  id?: DocumentId;
  name?: string;
  countryCode?: string;
}

export interface CalendarQuery {
  /** "DD/MM/YYYY" */
  dateFrom: string;
  dateTo: string;
  dpNum?: string;
  filter?: unknown;
}

/** The switches of the bank's currency services; null when the bank has none, false when they couldn't be read. */
export type CurrencySettings = Partial<Record<string, unknown>> | null | undefined | false;

/** Whether the bank provides statements of bank control. */
export function hasStatements(settings: CurrencySettings): boolean {
  return !!settings && isSet(settings['VBK_REQUEST']);
}

/** Some of the documents may be missing, as the bank has refused their list. */
export type FoundDocuments = DocumentBaseModel[] & { isPartial?: boolean };

/** The id of a saved record. */
export interface SavedRecord {
  id: DocumentId;
}

/** The claims that change the list of contracts; those below change the list of declarations. */
const contractClaims = [
  DocumentTypes.dealpass_contr_181,
  DocumentTypes.dealpass_cred_181,
  DocumentTypes.dealpass_change_181,
  DocumentTypes.inq_curr_181,
];
const paperClaims = [DocumentTypes.inq_conf_181];

/** The data of the bank's currency control: contracts, their documents, contact persons and notices. */
@Injectable({ providedIn: 'root' })
export class CurrencyControlService {
  /** The cache keys of the company's lists. */
  static readonly DEAL_PASS_LIST_KEY = 'DEAL_PASS_LIST';
  static readonly DEAL_PASS_LIST_KEY_WITHOUT_PAYMENT_DEAL = 'DEAL_PASS_LIST_WITHOUT_PAYMENTS';
  static readonly CUR_RCO_GTD_CONF_DOC = 'CUR_RCO_GTD_CONF_DOC';
  static readonly GTD_CONF_DOC_LIST = 'GTD_CONF_DOC_LIST';
  static readonly SUPPORT_DOCUMENTS = 'SUPPORT_DOCUMENTS';
  static readonly CUR_RKO_ENTITLED_PERSON = 'CUR_RKO_ENTITLED_PERSON';
  static readonly INQ_CONF_ENTRIES = 'INQ_CONF_ENTRIES';
  static readonly DEAL_PASS_CLOSE_GROUND_LIST = 'DEAL_PASS_CLOSE_GROUND_LIST';
  static readonly CONTRACT_RENEW_ENTRIES = 'CONTRACT_RENEW_ENTRIES';
  static readonly BENEFICIARY = DictionaryService.BENEFICIARY;
  static readonly DESCRIPTION = DictionaryService.DESCRIPTION;
  static readonly DESCRIPTION_FC = DictionaryService.DESCRIPTION_FC;

  private readonly _writes = new NamedWrites();

  constructor(
    private readonly _request: AuthorizedRequestService,
    private readonly _data: DataService,
    private readonly _history: HistoryService,
    private readonly _dictionaries: DictionaryService,
    private readonly _persons: EntitledPersonsService,
    private readonly _beneficiaries: BeneficiaryService,
  ) {
    // Contact persons can also be changed in the settings.
    _persons.onEntitledPersonsListChange$.subscribe(() => this._forget(CurrencyControlService.CUR_RKO_ENTITLED_PERSON));
  }

  private get _endPoints(): CurrencyControlEndPoints {
    return CurrencyControlModuleOptions.Instance.EndPoints;
  }

  /** Notices about rubles received from abroad. */
  getReceiptNonResidents(date_from = '', date_to = ''): Observable<CurrencyNoticeModel[]> {
    return this._getNotices(DocumentTypes.receipt_non_residents, date_from, date_to);
  }

  /** Notices about credits to the company's transit accounts. */
  getTransferToTransit(date_from = '', date_to = ''): Observable<CurrencyNoticeModel[]> {
    return this._getNotices(DocumentTypes.transfer_to_transit, date_from, date_to).pipe(
      switchMap((notices) => (notices.length ? this._nameCurrencies(notices) : of(notices))),
    );
  }

  getContractForBalance(id: DocumentId, sync = true): Observable<DealPassModel | undefined> {
    return this.getContractListWithoutCache(sync).pipe(map((contracts) => contracts.find(({ Id }) => Id === id)));
  }

  /** With `sync` the bank first updates the list from its core system. */
  getContractListWithoutCache(sync = false): Observable<DealPassModel[]> {
    return this._read<{ dealPass?: DealPassDto[] }>(this._endPoints.GetDealPassList, { sync }).pipe(
      map((answer) => DealPassModel.prepareData(answer?.dealPass)),
    );
  }

  getContractList(sync = false, isLoadPaymentDealPass = true): Observable<DealPassModel[]> {
    const { DEAL_PASS_LIST_KEY, DEAL_PASS_LIST_KEY_WITHOUT_PAYMENT_DEAL } = CurrencyControlService;
    const key = isLoadPaymentDealPass ? DEAL_PASS_LIST_KEY : DEAL_PASS_LIST_KEY_WITHOUT_PAYMENT_DEAL;
    return this._keep(key, () => this.getContractListWithoutCache(sync), contractClaims);
  }

  /** The contracts with the documents of the company and of the bank. */
  getContractListWithDocumets(sync = false, cache = true): Observable<DealPassModel[]> {
    return forkJoin({
      contracts: cache ? this.getContractList(sync) : this.getContractListWithoutCache(sync),
      papers: this.getSupportDocList(sync),
      // The contracts can be shown without the documents.
      certificates: this._readDocuments(DocumentTypes.inq_conf_181).pipe(catchError(() => of([]))),
      information: this._readDocuments(DocumentTypes.inq_curr_181).pipe(catchError(() => of([]))),
      claims: this._readDocuments(DocumentTypes.dealpass_change_181).pipe(catchError(() => of([]))),
    }).pipe(
      map(({ contracts, papers, certificates, information, claims }) => {
        const papersOf = indexByContract(papers, ({ Unk }) => [Unk]);
        const documentsOf = indexByContract([certificates, information, claims].flat(), getContractNumbers);
        for (const contract of contracts) {
          contract.setDocuments(papersOf(contract.DpNum));
          contract.setAllDocuments(documentsOf(contract.DpNum).flatMap(({ Id }) => Id ?? []));
        }
        return contracts;
      }),
    );
  }

  /**
   * The company's documents of these types, the newest first; with a number, only those about this contract. When the bank refuses some
   * of the lists, the others are shown.
   */
  getDocumentsAbout(dpNum: string | undefined, types: DocumentTypes[]): Observable<FoundDocuments> {
    const failures: unknown[] = [];
    const lists = types.map((type) =>
      this._readDocuments(type).pipe(
        catchError((failure: unknown) => {
          failures.push(failure);
          return of([]);
        }),
      ),
    );
    return forkJoin(lists).pipe(
      map((found) => {
        const documents = found
          .flat()
          .filter((document) => dpNum === undefined || getContractNumbers(document).some((number) => isSameContract(dpNum, number)))
          .sort((one, other) => Number(other.Id) - Number(one.Id));
        if (failures.length && !documents.length) throw failures[0];
        return Object.assign(documents, { isPartial: failures.length > 0 });
      }),
    );
  }

  /**
   * Claims that the company has written and the bank hasn't completed yet, signed or not, so that the user doesn't write a second
   * one. The claim's kind tells what it is about (`isAbout`).
   */
  getWrittenClaims<T extends DocumentBaseModel>(type: DocumentTypes, about: Partial<Subject> = {}): Observable<T[]> {
    return this._readDocuments<T>(type).pipe(map((claims) => onlyUnfinished(claims).filter((claim) => isAbout(claim, about))));
  }

  /** The company's information on currency operations, except what the bank has refused or what was cancelled. */
  getInformation(): Observable<DocumentInqCurrModel[]> {
    const stands = ({ Status: { Status } }: DocumentBaseModel) =>
      isWithAuthor(Status) || isAtWork(Status) || Status === DocumentStatuses.end;
    return this._readDocuments<DocumentInqCurrModel>(DocumentTypes.inq_curr_181).pipe(map((documents) => documents.filter(stands)));
  }

  /** Reads the contracts anew, as the user may have just changed this one. */
  getContractById(id: DocumentId): Observable<DealPassModel> {
    return this.getContractListWithDocumets(false, false).pipe(
      map((contracts) => {
        // The id from the route is a text, the bank's may be a number.
        const contract = contracts.find(({ Id }) => String(Id) === String(id));
        if (!contract) throw ErrorModel.create('Контракт не найден');
        return contract;
      }),
    );
  }

  /** The company's declarations, each with the partner and the number of its contract. */
  getConfDocListWithContract(sync = false): Observable<ConfDocModel[]> {
    return forkJoin([this.getContractList(sync), this.getConfDocList(sync)]).pipe(
      map(([contracts, papers]) => {
        const find = indexByContract(contracts, ({ DpNum }) => [DpNum]);
        for (const paper of papers) {
          const [contract] = find(paper.DpNum);
          if (contract) Object.assign(paper, { CorrName: contract.CorrName, ContrNum: contract.ContrNum });
        }
        return papers;
      }),
    );
  }

  getConfDocList(sync = false): Observable<ConfDocModel[]> {
    const read = () =>
      this._read<{ gtdConfDoc?: ConfDocDto[] }>(this._endPoints.GetGtdConfDocList, { sync }).pipe(
        map((answer) => ConfDocModel.prepareData(answer?.gtdConfDoc)),
      );
    return this._keep(CurrencyControlService.CUR_RCO_GTD_CONF_DOC, read, paperClaims);
  }

  getSupportDocList(sync = false): Observable<ConfDocModel[]> {
    const read = () =>
      this._read<{ supportDocDicElement?: ConfDocDto[] }>(this._endPoints.GetSupportDocuments, { sync }).pipe(
        map((answer) => ConfDocModel.prepareData(answer?.supportDocDicElement)),
      );
    return this._keep(CurrencyControlService.GTD_CONF_DOC_LIST, read, paperClaims);
  }

  getSupportDocuments(): Observable<unknown> {
    const read = () => this._read<unknown>(this._endPoints.GetSupportDocuments);
    return this._keep(CurrencyControlService.SUPPORT_DOCUMENTS, read, paperClaims);
  }

  /** The result of a search by name isn't cached. */
  getEntitledPerson(fio?: string): Observable<EntitledPersonModel[]> {
    const read = () =>
      this._read<{ entitledPersonElement?: EntitledPersonDto[] }>(this._endPoints.GetEntitledPerson, fio ? { fio } : undefined).pipe(
        map((answer) => EntitledPersonModel.prepareData(answer?.entitledPersonElement)),
      );
    return fio ? read() : this._keep(CurrencyControlService.CUR_RKO_ENTITLED_PERSON, read);
  }

  getInqConfEntries(): Observable<InqConfEntriesModel> {
    return this._keep(CurrencyControlService.INQ_CONF_ENTRIES, () =>
      this._read<InqConfEntriesDto>(this._endPoints.GetInqConfEntries).pipe(map((answer) => new InqConfEntriesModel(answer))),
    );
  }

  getDealPassCloseGroundList(): Observable<CloseGroundDto[]> {
    return this._keep(CurrencyControlService.DEAL_PASS_CLOSE_GROUND_LIST, () =>
      this._read<{ dealPassCloseGroundList?: CloseGroundDto[] }>(this._endPoints.DealPassCloseGrounds).pipe(
        map((answer) => answer?.dealPassCloseGroundList ?? []),
      ),
    );
  }

  getContractRenewEntries(): Observable<unknown> {
    return this._keep(CurrencyControlService.CONTRACT_RENEW_ENTRIES, () => this._read<unknown>(this._endPoints.ContractRenewEntries));
  }

  getNonresidentAggreg(): Observable<NonresidentAggregatorDto[]> {
    return this._read<{ nonresidentAggregatorDicElement?: NonresidentAggregatorDto | NonresidentAggregatorDto[] }>(
      this._endPoints.GetNonresidentAggregators,
    ).pipe(map((answer) => assertArray<NonresidentAggregatorDto>(answer?.nonresidentAggregatorDicElement)));
  }

  /** The bank's settings for the registration of contracts or of credit agreements. */
  getContractSettings(isCredit = false): Observable<DocSettings> {
    const { GetContractOptions, GetCreditOptions } = this._endPoints;
    return this._getSettings(isCredit ? GetCreditOptions : GetContractOptions);
  }

  getInqConfSettings(): Observable<DocSettings> {
    return this._read<{ inqConfSettings: DocSettingsDto; confDocSettings: DocSettingsDto }>(this._endPoints.GetInqConfOptions).pipe(
      map((answer) => {
        if (!answer) throw new ErrorModel();
        const { confDocSettings, inqConfSettings } = answer;
        return new DocSettings([...assertArray(inqConfSettings.docSettings), ...assertArray(confDocSettings.docSettings)]);
      }),
    );
  }

  /** The settings for credits to a transit account: the share that must be sold, and the time to answer. */
  getTransitSettings(): Observable<DocSettings> {
    return this._getSettings(this._endPoints.GetCurrTransitOptions);
  }

  getCurrencySettings(): Observable<CurrencySettings> {
    const url = this._endPoints.getCurrencySettings;
    if (!url) return of(null);
    return this._request.get(url).pipe(
      map((response) => readAnswer<Partial<Record<string, unknown>> | undefined>(response) || undefined),
      catchError(() => of<false>(false)),
    );
  }

  getVedSolutionSettings(): Observable<DocSettings | false> {
    return this._getSettings(this._endPoints.GetVedSolutionOptions).pipe(catchError(() => of<false>(false)));
  }

  /** The calendar of foreign trade as a spreadsheet. */
  getCalendarEvents({ dateFrom, dateTo, dpNum, filter }: CalendarQuery): Observable<ResponseModel> {
    const toWireDay = (day: string) => day.split('/').reverse().join('-');
    const params = { dateFrom: toWireDay(dateFrom), dateTo: toWireDay(dateTo), dpNum, filter: filter ? String(filter) : undefined };
    return this._request.get(this._endPoints.GetCalendarVedExcel, { params: removeEmptyValues(params), responseType: 'blob' });
  }

  saveBeneficiary(beneficiary: BeneficiaryDto): Observable<SavedRecord> {
    return this._beneficiaries.create(beneficiary).pipe(map(toSavedRecord));
  }

  saveDescription(description: PaymentPurposeDto, isRuble: boolean): Observable<SavedRecord> {
    const purpose = new PaymentPurposeModel(description, isRuble ? 'purpose' : 'purpose_fc');
    return this._dictionaries.editPurpose(purpose).pipe(map(toSavedRecord));
  }

  saveEntitledPerson(entitledPerson: ContactPersonDto): Observable<SavedRecord> {
    return this._persons.saveEntitledPerson(new ContactPersonModel(entitledPerson)).pipe(map((id) => ({ id })));
  }

  /** Requests the statement of bank control for a contract. */
  sendBankControlStatement(id: DocumentId, flagVbk = false, isNeedSumRest = false): Observable<ResponseModel> {
    const body = { dealpassId: id, isNeedXml: flagVbk, isNeedSumRest };
    return this._writes
      .run(body, (headers) => this._request.post(this._endPoints.BankControlStatement, body, { headers }))
      .pipe(
        tap((answer) => readAnswer(answer)),
        debounceTime(1000),
      );
  }

  private _getNotices(type: NoticeType, date_from: string, date_to: string): Observable<CurrencyNoticeModel[]> {
    return this._history.getDocuments<CurrencyNoticeModel>({
      doc_module: DocumentModules.rozuvoz_curr,
      doc_type: type,
      ...removeEmptyValues({ date_from, date_to }),
    });
  }

  private _nameCurrencies(notices: CurrencyNoticeModel[]): Observable<CurrencyNoticeModel[]> {
    return this._dictionaries.getDictionary(DictionaryTypes.currency).pipe(
      map((currencies) => {
        for (const notice of notices) notice.Currency ||= currencies.find(({ Code }) => Code === notice.CurrCode)?.IsoCode ?? '';
        return notices;
      }),
    );
  }

  /** Only the list for the eye contains the operations of the information on currency operations. */
  private _readDocuments<T extends DocumentBaseModel>(type: DocumentTypes): Observable<T[]> {
    const isVisual = type === DocumentTypes.inq_curr_181;
    return this._history.getDocuments<T>({ doc_module: DocumentModules.rozuvoz_curr, doc_type: type }, isVisual);
  }

  private _getSettings(url: string): Observable<DocSettings> {
    return this._read<DocSettingsDto>(url).pipe(
      map((answer) => {
        if (!answer) throw new ErrorModel();
        return new DocSettings(answer.docSettings);
      }),
    );
  }

  private _read<T>(url: string, params?: Record<string, string | boolean>): Observable<T | null | undefined> {
    return this._request.getLocked(url, { params }).pipe(map((response) => readAnswer<T | null | undefined>(response)));
  }

  /** Caches the result until one of the claims in `changedBy` is sent, or documents are read anew. */
  private _keep<T>(key: string, read: () => Observable<T>, changedBy: DocumentTypes[] = []): Observable<T> {
    // The bank may complete such a claim later.
    const tags = changedBy.length ? [DataService.DOCUMENT_TAG, ...changedBy] : [];
    return this._data.runCached({ type: CacheTypes.Personal, key, tags }, read);
  }

  private _forget(key: string): void {
    this._data.resetCache({ type: CacheTypes.Personal, key });
  }
}

function toSavedRecord({ ErrorModel: error, Result: id }: OperationFunctionResultModel<DocumentId>): SavedRecord {
  if (error || !id) throw error ?? new ErrorModel();
  return { id };
}

/** The unique numbers of the contracts in a document. */
function getContractNumbers(document: DocumentBaseModel): (string | undefined)[] {
  const {
    DealOperations = [],
    DpNum,
    PsNumber,
  } = document as DocumentBaseModel & {
    DealOperations?: { PsNumber?: string }[];
    DpNum?: string;
    PsNumber?: string;
  };
  return [PsNumber, DpNum, ...DealOperations.map((operation) => operation.PsNumber)];
}
