import { Injectable } from '@angular/core';
import { BehaviorSubject, map, Observable, of, tap } from 'rxjs';

import { AnonymusRequestService } from 'corvane/core/http-requests/anonymus-request.service';
import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { OperationFunctionResultModel } from 'corvane/core/http-requests/models/operation-function-result.model';
import { NamedWrites } from 'corvane/core/http-requests/named-writes';
import { readAnswer } from 'corvane/core/http-requests/read-answer';
import { unwrapResponse } from 'corvane/core/http-requests/unwrap-response';
import { CacheTypes } from 'corvane/core/storage/cache-types';
import { DataService } from 'corvane/core/storage/data.service';
import { assertArray } from 'corvane/core/utils/array.utils';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { BeneficiaryDto, BeneficiaryModel } from './beneficiary.model';
import { CurrTimePayDto, CurrTimePayModel } from './curr-time-pay.model';
import { DictionaryBaseModel, DictionaryItemDto } from './dictionary-base.model';
import { DictionaryCardCategoryModel } from './dictionary-card-category.model';
import { DictionaryEnquiryTypeModel } from './dictionary-enquiry-type.model';
import { DictionaryModuleOptions } from './dictionary-module.options';
import { DictionaryNdsTypeModel } from './dictionary-nds-type.model';
import { DictionaryPaymentSystemModel } from './dictionary-payment-system.model';
import { DictionaryEndPoints } from './dictionary.end-points';
import { DictionaryTypes } from './enums/dictionary-types.enum';
import { NominalDictionaryModel } from './nominal-dictionary.model';
import { PaymentPurposeDto, PaymentPurposeModel } from './payment-purpose/payment-purpose.model';
import { RecipientDto, RecipientModel } from './recipient.model';

/** Dictionaries whose items have more than the common fields. */
const itemModels = {
  [DictionaryTypes.card_payment_sys]: DictionaryPaymentSystemModel,
  [DictionaryTypes.card_category]: DictionaryCardCategoryModel,
  [DictionaryTypes.ru_rko_nds_type]: DictionaryNdsTypeModel,
  [DictionaryTypes.request_type]: DictionaryEnquiryTypeModel,
  [DictionaryTypes.cash_denomination]: NominalDictionaryModel,
};

export type DictionaryItem<T extends DictionaryTypes> = T extends keyof typeof itemModels
  ? InstanceType<(typeof itemModels)[T]>
  : DictionaryBaseModel;

/** A choice field whose items are filtered or filled. */
export interface ItemsControl {
  items: SelectItemModel[];
}

/** The bank's public dictionaries, and the lists that a company has saved for its forms. */
@Injectable({ providedIn: 'root' })
export class DictionaryService {
  /** The cache keys of the company's lists. */
  static readonly DESCRIPTION = 'DESCRIPTION';
  static readonly DESCRIPTION_FC = 'DESCRIPTION_FC';
  static readonly RECIPIENT_INFO = 'RECIPIENT_INFO';
  static readonly NOTARY_OLD = 'NOTARY_OLD';
  static readonly BENEFICIARY = 'BENEFICIARY';

  /** The list into which `editPurpose` writes a text without a `Kind`. */
  readonly paymentPurpose = new BehaviorSubject('purpose');
  /** Tells open fields that one of the company's lists has changed. */
  readonly _isDictionaryListChange$ = new BehaviorSubject(false);

  private readonly _writes = new NamedWrites();

  constructor(
    private readonly _anonymus: AnonymusRequestService,
    private readonly _authorized: AuthorizedRequestService,
    private readonly _data: DataService,
  ) {}

  private get endPoints(): DictionaryEndPoints {
    return DictionaryModuleOptions.Instance.EndPoints;
  }

  /** A public dictionary. It is read only once for the whole app, so copy the list before you change it. */
  getDictionary<T extends DictionaryTypes>(type: T): Observable<DictionaryItem<T>[]> {
    const model = type in itemModels ? itemModels[type as keyof typeof itemModels] : DictionaryBaseModel;
    return this._data.runCached({ type: CacheTypes.Public, key: `dictionary_${type}` }, () =>
      this._anonymus
        .getLocked(this.endPoints.getDictionary(type))
        .pipe(map(({ Data }) => model.prepareData(unwrapResponse<DictionaryItemDto>(Data)) as DictionaryItem<T>[])),
    );
  }

  getCurrTimePay(currencyCode?: string): Observable<CurrTimePayModel[]> {
    const path = this.endPoints.CurrTimePay;
    if (!path) return of([]);
    return this._anonymus
      .get(currencyCode ? `${path}&code=${encodeURIComponent(currencyCode)}` : path)
      .pipe(map(({ Data }) => CurrTimePayModel.prepareData(unwrapResponse<CurrTimePayDto>(Data))));
  }

  /** Foreign banks by SWIFT code or by a part of the name. */
  getBanksInt(swift = '', name = ''): Observable<DictionaryBaseModel[]> {
    return this._anonymus
      .getLocked(this.endPoints.DictionaryBasePath, { params: { service: DictionaryTypes.banks_int, swift, name } })
      .pipe(map(({ Data }) => DictionaryBaseModel.prepareData(unwrapResponse<DictionaryItemDto>(Data))));
  }

  /** A country's two-letter code, or an empty text. */
  getCountryMnemo2(code?: string): Observable<string> {
    if (!code) return of('');
    return this._anonymus
      .getLocked(this.endPoints.DictionaryBasePath, { params: { service: DictionaryTypes.country, code } })
      .pipe(map(({ Data }) => unwrapResponse<DictionaryItemDto | undefined>(Data)[0]?.mnemo2 || ''));
  }

  /** The company's purposes for ruble payments, the newest first. */
  getPaymentPurpose(purpose?: string): Observable<PaymentPurposeModel[]> {
    return this.readCompanyList(
      DictionaryService.DESCRIPTION,
      this.endPoints.PaymentPurpose,
      (data: PaymentPurposeDto[]) => PaymentPurposeModel.prepareData(data, 'purpose') ?? [],
      { purpose },
    );
  }

  /** The company's purposes for currency payments, the newest first. */
  getDescriptions(purpose?: string): Observable<PaymentPurposeModel[]> {
    return this.readCompanyList(
      DictionaryService.DESCRIPTION_FC,
      this.endPoints.PaymentPurposeCurrency,
      (data: { paymentPurposeFCResponse?: PaymentPurposeDto[] } | null) =>
        PaymentPurposeModel.prepareData(data?.paymentPurposeFCResponse, 'purpose_fc') ?? [],
      { purpose },
    );
  }

  /** Saves the text in the list from which it was read. A text without an id is new. */
  editPurpose(model: PaymentPurposeModel): Observable<OperationFunctionResultModel<number | string>> {
    if (model.Kind) this.paymentPurpose.next(model.Kind);
    // Currency control sets an empty text for the list of currency payments.
    const kind = this.paymentPurpose.value || 'purpose_fc';
    return this.edit(this.endPoints.getPurposeEdit(kind), { purpose: model.Purpose, id: model.Id });
  }

  deletePurpose({ Id, Kind = 'purpose' }: PaymentPurposeModel): Observable<OperationFunctionResultModel> {
    return this._authorized.delete(`${this.endPoints.getPurposeEdit(Kind)}/${Id}`).pipe(
      map((response) => OperationFunctionResultModel.handleResponse(response)),
      tap(({ IsSuccess }) => IsSuccess && this.setDictionaryListChange()),
    );
  }

  getRecipientInfoList(): Observable<RecipientModel[]> {
    return this.readCompanyList(
      DictionaryService.RECIPIENT_INFO,
      this.endPoints.RecipientInfo,
      (data: { recipientInfoDocument?: RecipientDto[] } | null) => RecipientModel.prepareData(assertArray(data?.recipientInfoDocument)),
    );
  }

  editRecipientInfo(data: object): Observable<OperationFunctionResultModel<number | string>> {
    return this.edit(this.endPoints.RecipientInfo, data, DictionaryService.RECIPIENT_INFO);
  }

  deleteRecipientInfo({ Id = '' }: RecipientModel): Observable<OperationFunctionResultModel> {
    return this._authorized.delete(`${this.endPoints.RecipientInfo}/${encodeURIComponent(Id)}`).pipe(
      map((response) => OperationFunctionResultModel.handleResponse(response)),
      tap(({ IsSuccess }) => IsSuccess && this.setDictionaryListChange(DictionaryService.RECIPIENT_INFO)),
    );
  }

  getOldNotaryInnList(): Observable<unknown[]> {
    const path = this.endPoints.getDictionary(DictionaryTypes.notary_old);
    return this.readCompanyList(DictionaryService.NOTARY_OLD, path, (data: unknown) => assertArray(data));
  }

  /** The company's foreign payees. */
  getBeneficiaries(fullname?: string): Observable<BeneficiaryModel[]> {
    return this.readCompanyList(
      DictionaryService.BENEFICIARY,
      this.endPoints.Beneficiary,
      (data: { beneficiaryDicElement?: BeneficiaryDto[] } | null) => BeneficiaryModel.prepareData(assertArray(data?.beneficiaryDicElement)),
      { fullname },
    );
  }

  /** Removes a company's list from the cache, or both lists of payment purposes, and tells open fields to read them again. */
  setDictionaryListChange(key?: string): void {
    for (const changed of key ? [key] : [DictionaryService.DESCRIPTION, DictionaryService.DESCRIPTION_FC]) {
      this._data.resetCache({ type: CacheTypes.Personal, key: changed });
    }
    this._isDictionaryListChange$.next(true);
  }

  /** Shows only the items that begin with the text. Returns true when there are none, so that the server has to be searched. */
  autocompleteFilter({ value, control }: { value?: string | null; control: ItemsControl }): true | undefined {
    const query = value?.toLowerCase();
    const fits = (item: SelectItemModel) => !!query && !!item.Name?.toLowerCase().startsWith(query);
    if (query && query.length > 2 && !control.items.some(fits)) return true;

    for (const item of control.items) item.Visible = fits(item);
    return undefined;
  }

  convertItems<C>({ control, items }: { control: C; items: DictionaryBaseModel | DictionaryBaseModel[] }): {
    control: C;
    items: SelectItemModel[];
  } {
    return { control, items: assertArray(items).map((item) => this.toSelectItemModel(item)) };
  }

  toSelectItemModel(item: DictionaryBaseModel): SelectItemModel {
    return new SelectItemModel(item.Value ?? item.Swift, item.Name ?? '', item.Description);
  }

  /**
   * The whole list is cached for the company. Until then a filtered request goes to the server, and its answer isn't cached, as it is only
   * a part of the list.
   */
  private readCompanyList<D, T>(
    key: string,
    path: string,
    toModels: (data: D) => T[],
    filter: Record<string, string | undefined> = {},
  ): Observable<T[]> {
    // Not a locked request, as the cache already shares equal reads. A locked one could join a request from before the user's last change.
    const read = (url: string) => this._authorized.get(url).pipe(map((response) => toModels(readAnswer<D>(response))));

    const [name, text] = Object.entries(filter)[0] ?? [];
    if (!text || this._data.getCached(CacheTypes.Personal, key)) {
      return this._data.runCached({ type: CacheTypes.Personal, key }, () => read(path));
    }
    return read(`${path}?${name}=${encodeURIComponent(text)}`);
  }

  private edit(path: string, body: object, key?: string): Observable<OperationFunctionResultModel<number | string>> {
    return this._writes
      .save(body, (headers) => this._authorized.post(path, body, { headers }))
      .pipe(
        map((response) => OperationFunctionResultModel.handleResponseWithMap(response, (data: { id: number | string }) => data?.id)),
        tap(({ IsSuccess }) => IsSuccess && this.setDictionaryListChange(key)),
      );
  }
}
