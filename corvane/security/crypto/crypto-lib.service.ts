import { HttpHeaders } from '@angular/common/http';
import { Injectable } from '@angular/core';
import dayjs from 'dayjs';
import { EMPTY, map, Observable, of, switchMap, tap } from 'rxjs';

import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { readAnswer } from 'corvane/core/http-requests/read-answer';
import { unwrapResponse } from 'corvane/core/http-requests/unwrap-response';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { CacheTypes } from 'corvane/core/storage/cache-types';
import { DataService } from 'corvane/core/storage/data.service';
import { toSecurityType } from 'corvane/security/core/security-type-groups';
import { SecurityTypes } from 'corvane/security/core/security-types.enum';
import { SecurityModuleOptions } from 'corvane/security/options/security-module.options';
import { CertificateDto, CertificateModel, cryptoListResponseToCertificateModel } from './certificate.model';
import { CryptoLibDto, CryptoLibModel } from './crypto-lib.model';

/** A certificate with the number of days until its end. */
export interface CertificateStay {
  certificate: CertificateModel;
  stayDay: number;
}

/** The first part of the keys under which the signing caches the allowed certificates for each type of document. */
const signingLists = 'SIGNING_CERTIFICATES_';

/** The user's certificates, and the kinds of crypto tokens that the bank supports. */
@Injectable({ providedIn: 'root' })
export class CryptoLibService {
  /** The server's id of the library for each type of token. */
  private readonly _libIds: ReadonlyMap<SecurityTypes, string>;
  /** The ids of the certificates in the last answer from each address. */
  private readonly _known = new Map<string, string>();

  constructor(
    protected readonly _modals: IModalService,
    protected readonly _request: AuthorizedRequestService,
    protected readonly _data: DataService,
  ) {
    const { JacartaId, RutokenId } = SecurityModuleOptions.Instance.CryptoLib;
    this._libIds = new Map([
      [SecurityTypes.JACARTA_GOST, JacartaId ?? ''],
      [SecurityTypes.AKTIV_RUTOKEN, RutokenId ?? ''],
    ]);
  }

  getList(): CryptoLibModel[] {
    return [
      new CryptoLibModel('eToken GOST', SecurityTypes.JACARTA_GOST, this._libIds.get(SecurityTypes.JACARTA_GOST) ?? ''),
      new CryptoLibModel('Актив Рутокен', SecurityTypes.AKTIV_RUTOKEN, this._libIds.get(SecurityTypes.AKTIV_RUTOKEN) ?? ''),
    ];
  }

  /** With `withDeviceNotSupporting` it includes tokens that can't be used on a phone. */
  getCryptoLinkList(remote: boolean, options?: { withDeviceNotSupporting?: boolean }): Observable<CryptoLibModel[]> {
    if (!remote) return of(this.getList());
    return this._request.getLocked(SecurityModuleOptions.Instance.EndPoints.GetCryptoLibsLinks).pipe(
      map(({ Data }) =>
        unwrapResponse<CryptoLibDto>(Data).flatMap(({ id, title, type }) => {
          const known = toSecurityType(type) ?? this._getType(id);
          return known && (options?.withDeviceNotSupporting || this._libIds.has(known)) ? new CryptoLibModel(title, known, id) : [];
        }),
      ),
    );
  }

  getCryptoLibId(type: SecurityTypes, remote = true): Observable<string> {
    return this.getCryptoLinkList(remote).pipe(
      map((libraries) => {
        const library = libraries.find(({ Type }) => Type === type);
        if (!library) throw ErrorModel.create('Выбранный тип криптобиблиотеки не доступен');
        return library.LibId;
      }),
    );
  }

  /**
   * Never cached. With `withNew` the list includes new certificates that can't sign yet, for pages that wait for them. Use `clientId` for
   * documents of another company, as the user may have other certificates there.
   */
  getCryptoServicesList(filter?: { all?: boolean }, withNew = false, clientId?: string): Observable<CertificateModel[]> {
    const other = clientId && clientId !== this._data.getPersonalKey() ? clientId : undefined;
    const { GetCryptoServicesList, GetVelmoraCryptoServicesList } = SecurityModuleOptions.Instance.EndPoints;
    const url = withNew ? GetVelmoraCryptoServicesList : GetCryptoServicesList;
    return this._request.getLocked(url, { params: filter, ...(other && { headers: new HttpHeaders({ clientId: other }) }) }).pipe(
      map(({ Data }) => unwrapResponse<CertificateDto>(Data).map(cryptoListResponseToCertificateModel)),
      tap((certificates) => other || this._noticeChange(url, certificates)),
    );
  }

  /** The certificates of these types that have an end date. */
  getCryptoCertsByType(types: SecurityTypes[]): Observable<CertificateStay[]> {
    return this.getCryptoServicesList().pipe(
      map((certificates) =>
        certificates.flatMap((certificate) =>
          certificate.ValidTo && types.includes(certificate.CryptoTypeCode)
            ? { certificate, stayDay: dayjs(certificate.ValidTo).startOf('day').diff(dayjs().startOf('day'), 'day') }
            : [],
        ),
      ),
    );
  }

  /** Sorts by end date, the earliest first. */
  sortCertsByValidDay(certificates: CertificateStay[]): CertificateStay[] {
    return [...certificates].sort((first, second) => first.stayDay - second.stayDay);
  }

  /** The number of days until the first certificate of these types ends. Completes without a value when there are none. */
  getCertStayDayByTypes(types: SecurityTypes[]): Observable<number> {
    return this.getCryptoCertsByType(types).pipe(
      switchMap((certificates) => (certificates.length ? of(this.sortCertsByValidDay(certificates)[0].stayDay) : EMPTY)),
    );
  }

  /** Cancels the request for a document in the confirmation application. */
  payControlDeclineTransaction(certId: string, docId: string, declineReason = 'canceled'): Observable<unknown> {
    if (!docId) return EMPTY;
    return this._request
      .postLocked(SecurityModuleOptions.Instance.EndPoints.PaycontrolDeclineTransaction, { certId, docId, declineReason })
      .pipe(map(readAnswer<unknown>));
  }

  private _getType(libId: string): SecurityTypes | undefined {
    return [...this._libIds].find(([, id]) => id && id === libId)?.[0];
  }

  /** When the user's certificates have changed, the cached lists of those allowed to sign are out of date. */
  private _noticeChange(url: string, certificates: CertificateModel[]): void {
    const ids = certificates.map(({ Id }) => Id).join();
    const former = this._known.get(url);
    this._known.set(url, ids);
    if (former === undefined || former === ids) return;
    const lists = this._data.getKeyForType(CacheTypes.Personal).filter(({ Key }) => Key.startsWith(signingLists));
    this._data.dataChange(
      lists.map(({ Key }) => Key),
      false,
    );
  }
}
