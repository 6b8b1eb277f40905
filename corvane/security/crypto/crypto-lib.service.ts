import { Injectable } from '@angular/core';
import { EMPTY, map, Observable, of } from 'rxjs';

import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { unwrapResponse } from 'corvane/core/http-requests/unwrap-response';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { DataService } from 'corvane/core/storage/data.service';
import { toSecurityType } from 'corvane/security/core/security-type-groups';
import { SecurityTypes } from 'corvane/security/core/security-types.enum';
import { SecurityModuleOptions } from 'corvane/security/options/security-module.options';
import { CertificateDto, CertificateModel, cryptoListResponseToCertificateModel } from './certificate.model';
import { CryptoLibDto, CryptoLibModel } from './crypto-lib.model';

/** The user's signature means and the crypto tokens that the bank works with. */
@Injectable({ providedIn: 'root' })
export class CryptoLibService {
  constructor(
    protected readonly _modals: IModalService,
    protected readonly _request: AuthorizedRequestService,
    protected readonly _data: DataService,
  ) {}

  getList(): CryptoLibModel[] {
    const { JacartaId, RutokenId } = SecurityModuleOptions.Instance.CryptoLib;
    return [
      new CryptoLibModel('eToken GOST', SecurityTypes.JACARTA_GOST, JacartaId ?? ''),
      new CryptoLibModel('Актив Рутокен', SecurityTypes.AKTIV_RUTOKEN, RutokenId ?? ''),
    ];
  }

  getCryptoLinkList(remote: boolean, _options?: { withDeviceNotSupporting?: boolean }): Observable<CryptoLibModel[]> {
    if (!remote) return of(this.getList());
    return this._request.getLocked(SecurityModuleOptions.Instance.EndPoints.GetCryptoLibsLinks).pipe(
      map(({ Data }) =>
        unwrapResponse<CryptoLibDto>(Data).flatMap(({ id, title, type }) => {
          const known = toSecurityType(type);
          return known ? new CryptoLibModel(title, known, id) : [];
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

  /** Always the server's current list: pages wait here for a new certificate. */
  getCryptoServicesList(filter?: { all?: boolean }, _fresh?: boolean): Observable<CertificateModel[]> {
    return this._request
      .getLocked(SecurityModuleOptions.Instance.EndPoints.GetCryptoServicesList, { params: filter })
      .pipe(map(({ Data }) => unwrapResponse<CertificateDto>(Data).map(cryptoListResponseToCertificateModel)));
  }

  /** Takes back what the confirmation application asks the user for a document. */
  payControlDeclineTransaction(certId: string, docId: string, declineReason = 'canceled'): Observable<unknown> {
    if (!docId) return EMPTY;
    return this._request
      .postLocked(
        SecurityModuleOptions.Instance.EndPoints.PaycontrolDeclineTransaction,
        { certId, docId, declineReason },
        { token: `decline_${docId}` },
      )
      .pipe(map(({ Data }) => Data));
  }
}
