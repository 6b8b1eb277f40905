import { HttpHeaders } from '@angular/common/http';
import { Injectable, Optional } from '@angular/core';
import { catchError, forkJoin, map, Observable, of, switchMap, tap, throwError } from 'rxjs';

import { GlobalEventService } from 'corvane/core/application/global-events.service';
import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { readAnswer } from 'corvane/core/http-requests/read-answer';
import { findList } from 'corvane/core/http-requests/unwrap-response';
import { CacheTypes } from 'corvane/core/storage/cache-types';
import { DataService } from 'corvane/core/storage/data.service';
import { assertArray } from 'corvane/core/utils/array.utils';
import { formatDateTostring } from 'corvane/core/utils/date-format.utils';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import type { DocumentId } from 'corvane/document/core/document-identity';
import { HistoryBaseService } from 'corvane/history/history-base.service';
import { CertificateModel } from 'corvane/security/crypto/certificate.model';
import { CryptoLibService } from 'corvane/security/crypto/crypto-lib.service';
import { CryptoBaseService } from 'corvane/security/crypto/request/crypto-base.service';
import { DocumentForSign, getOffActions, HistoryItemForSign, isPartlySigned } from './partial-signs';
import { readCodeAnswer, readCodeChallenge, SignAnswerDto, SignChallengeDto } from './sign-answer';
import { SignDocumentModel } from './sign-document.model';
import { signHeaders } from './sign-headers';
import { readError, signDocumentCrypto } from './sign-document-crypto';
import { SigningDocData } from './signing-doc-data';
import { SigningEndPoints } from './signing.end-points';

export interface SignatureDto {
  id: string;
  libId?: string;
  subjectName?: string;
  certHexSerial?: string;
  certSerial?: string;
  createStamp?: string;
  signValid?: boolean | string;
}

interface AllowedCertificateIds {
  certIds?: string | number | (string | number)[];
}

interface AllowedCertificatesDto {
  docs?: AllowedCertificateIds | AllowedCertificateIds[];
}

/** Makes and removes signatures, and tells who has signed a document and who may sign it. */
@Injectable()
export class SigningService {
  constructor(
    private readonly _request: AuthorizedRequestService,
    @Optional() private readonly _crypto: CryptoBaseService | null,
    @Optional() private readonly _history: HistoryBaseService | null,
    private readonly _cryptoLib: CryptoLibService,
    private readonly _data: DataService,
    protected readonly _globalEvents: GlobalEventService,
  ) {}

  /** Asks the bank to send a code, to name the key that the user has to enter, or to send a request to the confirmation application. */
  requestChallenge(model: SignDocumentModel, isDelete = false): Observable<SignDocumentModel> {
    return this._postCode(model, isDelete).pipe(
      map((data) => {
        readCodeChallenge(model.SecurityModel, data as SignChallengeDto);
        return model;
      }),
    );
  }

  /** Signs with the user's answer, or removes their signature. A wrong code is no error: it is reported in the security model. */
  signDocument(model: SignDocumentModel, isDelete = false): Observable<SignDocumentModel> {
    const signed = model.IsOnDevice
      ? signDocumentCrypto(model, isDelete, this._request, this._crypto)
      : this._postCode(model, isDelete).pipe(
          map((data) => {
            readCodeAnswer(model.SecurityModel, data as SignAnswerDto | string);
            return model;
          }),
        );
    return signed.pipe(tap(() => this._announce(model)));
  }

  /** Whether the user has signed every one of the documents, or with `isOn` false none of them. */
  isSignedByUser(ids: DocumentId[], isOn = true, clientId?: string): Observable<boolean> {
    return forkJoin(ids.map((Id) => this._isSignedByUser({ Id, clientId }))).pipe(
      map((signed) => signed.every((isSigned) => isSigned === isOn)),
    );
  }

  /** The signatures of a document; `clientId` is needed if it belongs to another company than the active one. */
  getSigns(id: DocumentId, clientId?: string): Observable<CertificateModel[]> {
    const headers = clientId ? { headers: new HttpHeaders({ clientId }) } : {};
    return this._request
      .get(SigningEndPoints.GetSignature, { params: { doc_id: id }, ...headers })
      .pipe(map((response) => findList<SignatureDto>(readAnswer(response)).map(toSignature)));
  }

  /** The ids of the certificates that may sign the documents; null without a restriction, or if it can't be read. */
  getSigningListForDocument(data: SigningDocData): Observable<string[] | null> {
    return this._readAllowedIds(data).pipe(catchError(() => of(null)));
  }

  /** The right to sign is the same for all documents of a type: one list per company and type. */
  getAvailableCertificates(data: SigningDocData): Observable<CertificateModel[]> {
    const key = { type: CacheTypes.Personal, key: `SIGNING_CERTIFICATES_${data.DocType}` };
    return this._data
      .runCached(key, () => this._readAvailable(data))
      .pipe(
        // All certificates while the restriction can't be read; this answer isn't cached.
        catchError((failure) => (failure instanceof UnknownRestriction ? of(failure.certificates) : throwError(() => failure))),
      );
  }

  /** "PUSH_SENT", "SUCCEEDED" or "DECLINED"; null when the state can't be read. */
  getPaycontrolTransactionStatus(transactionId: string): Observable<string | null> {
    return this._request
      .getLocked(SigningEndPoints.GetPaycontrolTransactionStatus, {
        params: { id: transactionId },
      })
      .pipe(
        map((response) => readAnswer<{ status?: string } | null>(response)?.status ?? null),
        catchError(() => of(null)),
      );
  }

  /** On a partly signed document, removes the actions that the user can't use while others still have to sign. */
  checkPartialSigns<T extends HistoryItemForSign | DocumentForSign>(model: T): Observable<T> {
    const check: Observable<unknown> =
      typeof (model as DocumentForSign).Status === 'object'
        ? this.checkClaimsModelSigns(model as DocumentForSign)
        : this.checkHistoryModelSigns(model as HistoryItemForSign);
    return check.pipe(map(() => model));
  }

  checkClaimsModelSigns<T extends DocumentForSign>(model: T): Observable<T> {
    if (!isPartlySigned(model.Status?.SignStatus)) return of(model);
    return this._isSignedByUser(model).pipe(
      map((isSigned) => {
        const off = [...getOffActions(isSigned), DocumentActions.delete];
        model.Actions = model.Actions?.filter((action) => !off.includes(action));
        return model;
      }),
    );
  }

  checkHistoryModelSigns<T extends HistoryItemForSign>(model: T): Observable<T> {
    if (!isPartlySigned(model.SignStatus)) return of(model);
    return this._isSignedByUser(model).pipe(
      map((isSigned) => {
        const off = getOffActions(isSigned);
        model.Actions = model.Actions?.filter(({ Action }) => !off.includes(Action));
        return model;
      }),
    );
  }

  isError(text: string): ErrorModel | false {
    return readError(text);
  }

  private _postCode(model: SignDocumentModel, isDelete: boolean): Observable<unknown> {
    const type = model.SecurityModel?.Type ?? '';
    const url = isDelete
      ? SigningEndPoints.getDeleteSignRest(type)
      : SigningEndPoints.getSignRestForType(type, model.NeedToSend, model.UseCustomRest);
    // Without a `token`: only requests with the same documents and the same code are shared.
    return this._request
      .postLocked(url, model.toDto(), { headers: signHeaders(model.Document, 'application/json, text/plain, */*') })
      .pipe(map(({ Data }) => Data));
  }

  private _announce({ SecurityModel: security, Document, sendAfterSign }: SignDocumentModel): void {
    if (security?.Success && !sendAfterSign) this._history?.updateDocument({ id: Document.Ids, docType: Document.DocType });
  }

  private _readAvailable(data: SigningDocData): Observable<CertificateModel[]> {
    return this._cryptoLib.getCryptoServicesList().pipe(
      switchMap((certificates) => {
        if (!certificates?.length) return of([]);
        return this._readAllowedIds(data).pipe(
          map((ids) => certificates.filter(({ Id }) => !ids || ids.includes(String(Id)))),
          catchError(() => throwError(() => new UnknownRestriction(certificates))),
        );
      }),
    );
  }

  private _readAllowedIds(data: SigningDocData): Observable<string[] | null> {
    const { Ids, DocModule, DocType } = data;
    const url = SigningEndPoints.GetCryptoLibIdsForDocumentIdentity;
    if (!url) return of(null);
    const { DocModule: docModule, DocType: docType } = new SigningDocData(null, DocModule, DocType).describe();
    return this._request
      .getLocked(url, {
        params: { docModule, docType, ids: Ids ?? undefined },
        headers: signHeaders(data, 'application/json, text/plain, */*'),
      })
      .pipe(
        map((response) => assertArray<AllowedCertificateIds>(readAnswer<AllowedCertificatesDto | null>(response)?.docs)),
        map(([document]) => assertArray<string | number>(document?.certIds).map(String)),
      );
  }

  /** Reads the certificates for the document's company, as they may differ. */
  private _isSignedByUser({ clientId, Id = '' }: Pick<DocumentForSign, 'clientId' | 'Id'>): Observable<boolean> {
    return forkJoin([this.getSigns(Id, clientId), this._cryptoLib.getCryptoServicesList(undefined, false, clientId)]).pipe(
      map(([signatures, certificates]) => signatures.some((one) => certificates?.some(({ HexSerial }) => HexSerial === one.HexSerial))),
    );
  }
}

/** The request for the allowed certificates has failed: all are offered, and the server decides when it gets the signature. */
class UnknownRestriction {
  constructor(readonly certificates: CertificateModel[]) {}
}

function toSignature(dto: SignatureDto): CertificateModel {
  return Object.assign(new CertificateModel(), {
    SignId: dto.id,
    LibId: dto.libId,
    SubjectName: dto.subjectName,
    HexSerial: dto.certHexSerial,
    Serial: dto.certSerial,
    CreateStamp: formatDateTostring(dto.createStamp),
    SignValid: dto.signValid,
  });
}
