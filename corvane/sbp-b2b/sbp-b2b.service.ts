import { Injectable } from '@angular/core';
import { defer, map, Observable, of, Subject, tap } from 'rxjs';

import { isSwitchedOn } from 'corvane/core/application/feature-toggle.end-points';
import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { readAnswer, readFields } from 'corvane/core/http-requests/read-answer';
import { keepForCompany } from 'corvane/core/storage/company-holder';
import { DataService } from 'corvane/core/storage/data.service';
import { LocalStorage } from 'corvane/core/storage/local-storage';
import { assertArray } from 'corvane/core/utils/array.utils';
import { formatDateOnlyString } from 'corvane/core/utils/date-format.utils';
import { isSet } from 'corvane/core/utils/flag.utils';
import { DocumentId } from 'corvane/document/core/document-identity';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentStatuses, isWithAuthor } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { findEnumValue } from 'corvane/document/core/find-enum-value';
import { PageDto, PageResultDto } from 'corvane/history/data/history-list-pageable-request.model';
import type { SbpClaimDto } from './connect/sbp-claim.dto';
import { describeRequests, describeTransfers, SbpRequestFilter, SbpTransferFilter } from './data/sbp-filters';
import { fasterPaymentsProperty, MccDictionaryDto, ServicePropertiesDto, SbpServiceDto } from './data/sbp-service.dto';
import { SbpB2bModuleOptions } from './options/sbp-b2b-module.options';
import { SbpB2bOptions } from './options/sbp-b2b.options';
import type { SbpPaymentInfoDto } from './outgoing/sbp-payment-info.dto';

/** One page of a list; `total` is the number of pages. */
export interface SbpPageDto<T = Record<string, unknown>> {
  list: T[];
  page?: PageResultDto;
}

/** Data of the current company, emptied when the user changes to another one. */
interface CompanyState {
  isOffered?: boolean;
  accountList?: SbpServiceDto[];
  transferIn?: boolean;
  transferOut?: boolean;
  isFiltersOpen?: boolean;
}

/** The bank's last answer for each company of this device. */
const offeredKey = 'faster_payments_offered';

/** Faster payments between companies: the connected accounts, the transfers and the QR codes. */
@Injectable({ providedIn: 'root' })
export class SbpB2bService {
  /** Emits the company's connected services after each reading. */
  readonly _accountList$ = new Subject<SbpServiceDto[]>();

  private readonly _company = keepForCompany((): CompanyState => ({}));
  private readonly _storage = new LocalStorage();

  constructor(
    private readonly _request: AuthorizedRequestService,
    private readonly _data: DataService,
  ) {}

  /** What `isOffered` yielded last time on this device, for those who can't wait. Undefined if the company is new here. */
  get wasOffered(): boolean | undefined {
    return this._offers[this._data.getPersonalKey()];
  }

  /** Whether the company may receive payments from other companies, and send them. */
  get b2bTransferIn(): boolean | undefined {
    return this._company.value.transferIn;
  }
  get b2bTransferOut(): boolean | undefined {
    return this._company.value.transferOut;
  }

  /** Whether the filter above the current list is open. */
  get isFiltersOpen(): boolean {
    return Boolean(this._company.value.isFiltersOpen);
  }
  set isFiltersOpen(isOpen: boolean) {
    this._company.value.isFiltersOpen = isOpen;
  }

  private get _offers(): Record<string, boolean | undefined> {
    return this._storage.getValue(offeredKey) ?? {};
  }

  private get _endPoints() {
    return SbpB2bModuleOptions.Instance.EndPoints;
  }

  /** Whether the bank offers faster payments to the company. */
  isOffered(): Observable<boolean> {
    if (!SbpB2bOptions.Instance.Enabled) return of(false);
    return defer(() => {
      const company = this._company.value;
      if (company.isOffered !== undefined) return of(company.isOffered);
      const id = this._data.getPersonalKey();
      return this._request.getLocked(this._endPoints.SbpShowSettings).pipe(
        map((response) => assertArray(readFields<ServicePropertiesDto>(response).property)),
        map((properties) => properties.some(({ code, value }) => code === fasterPaymentsProperty && isSwitchedOn(value))),
        tap((isOffered) => {
          company.isOffered = isOffered;
          this._storage.setValue(offeredKey, { ...this._offers, [id]: isOffered });
        }),
      );
    });
  }

  getAccountsList(reset = false): Observable<SbpServiceDto[]> {
    return defer(() => {
      const company = this._company.value;
      const { accountList } = company;
      const list = accountList && !reset ? of(accountList) : this._readAccounts(company);
      // The user may have changed to another company before the answer came.
      return list.pipe(tap((services) => company === this._company.value && this._accountList$.next(services)));
    });
  }

  getB2bSbpIncomingPaymentList<T>(
    filter: SbpTransferFilter,
    page: PageDto,
    docType = DocumentTypes.incoming_sbp_transfers_b2b,
  ): Observable<SbpPageDto<T>> {
    return this._getTransfers(filter, page, DocumentTypes.incoming_sbp_transfers_b2b, docType);
  }

  getOutgoingPaymentPageList<T>(
    filter: SbpTransferFilter,
    page: PageDto,
    docType = DocumentTypes.outgoing_sbp_transfers_b2b,
  ): Observable<SbpPageDto<T>> {
    return this._getTransfers(filter, page, DocumentTypes.outgoing_sbp_transfers_b2b, docType);
  }

  /** QR codes with their links, or claims. */
  getSbpRequestPageList<T>(filter: SbpRequestFilter, isQrCode: boolean): Observable<SbpPageDto<T>> {
    const toDay = (date?: Date | null) => (date ? formatDateOnlyString(date, false) : null);
    return this._getPage(isQrCode ? DocumentTypes.payment_link_request : DocumentTypes.service_sbp_b2b_request, filter.page, {
      additional: this.getAdditionalFilterForRequestPageList(filter, isQrCode),
      dateFrom: toDay(filter.dateFrom),
      dateTo: toDay(filter.dateTo),
    });
  }

  /** Whether the company's claim for faster payments still waits for signatures or for the bank. */
  isConnectionPending(): Observable<boolean> {
    const { accept, in_progress, send } = DocumentStatuses;
    const isPending = ({ changeTypeCode, status }: SbpClaimDto) => {
      const known = findEnumValue(DocumentStatuses, status);
      return !changeTypeCode && known !== undefined && (isWithAuthor(known) || [accept, in_progress, send].includes(known));
    };
    return this.getSbpRequestPageList<SbpClaimDto>({ page: { number: 0, size: 20 } }, false).pipe(map(({ list }) => list.some(isPending)));
  }

  getAdditionalFilterForOutgoingtPageList(filter: SbpTransferFilter, docType: DocumentTypes): string {
    return describeTransfers(filter, docType);
  }

  getAdditionalFilterForRequestPageList(filter: Partial<SbpRequestFilter>, isQrCode: boolean): string {
    return describeRequests(filter, isQrCode);
  }

  /** Has the bank ask the payment system for the links' statuses, which the list shows afterwards. */
  updateLinkStatuses(): Observable<void> {
    return this._request.post(this._endPoints.SbpPaymentLinkStatusRequest, {}).pipe(
      map((response) => readAnswer(response)),
      map(() => undefined),
    );
  }

  /** The details of a code. Each answer has the id of a new payment, so it can only be used once. */
  getPaymentInfo(qrcId: string): Observable<SbpPaymentInfoDto> {
    return this._request.get(this._endPoints.OutgoingPaymentInfo, { params: { qrcId } }).pipe(map(readAnswer<SbpPaymentInfoDto>));
  }

  getCommission(payment: { accId: DocumentId; amount: number; internalTxRef?: string }): Observable<number> {
    return this._request
      .post(this._endPoints.OutgoingPaymentCommision, payment)
      .pipe(map((response) => Number(readAnswer<{ commissionAmount: number | string }>(response).commissionAmount)));
  }

  getMccDictionary(): Observable<MccDictionaryDto> {
    return this._request.getLocked(this._endPoints.Mcc).pipe(map(readAnswer<MccDictionaryDto>));
  }

  private _readAccounts(company: CompanyState): Observable<SbpServiceDto[]> {
    return this._request.getLocked(this._endPoints.AccountList).pipe(
      map((response) => assertArray(readAnswer<SbpServiceDto[]>(response))),
      tap((services) => {
        company.accountList = services;
        const [first] = services;
        if (!first) return;
        company.transferIn = isSet(first.b2bTransferIn);
        company.transferOut = isSet(first.b2bTransferOut);
      }),
    );
  }

  private _getTransfers<T>(
    filter: SbpTransferFilter,
    page: PageDto,
    type: DocumentTypes,
    docType: DocumentTypes,
  ): Observable<SbpPageDto<T>> {
    const { dateFrom, dateTo } = filter;
    return this._getPage(type, page, { additional: this.getAdditionalFilterForOutgoingtPageList(filter, docType), dateFrom, dateTo });
  }

  private _getPage<T>(docType: DocumentTypes, page: PageDto, filter: object): Observable<SbpPageDto<T>> {
    return this._request.post(this._endPoints.GetPage, { docModule: DocumentModules.rozuvoz, docType, page, filter }).pipe(
      map((response) => readFields<{ list: T | T[]; page: PageResultDto }>(response)),
      map(({ list, page: info }) => ({ list: assertArray(list), page: info })),
    );
  }
}
