/*
 * Runs the operations on crypto tokens and exchanges certificate data with the bank. Token work
 * goes through _use, which fetches the connector, hands the work to the session's inTurn and turns
 * a not-logged-in failure into one that names the token. A certificate request is first created by
 * the token, then wrapped in CMC and posted. Until the bank has answered, the created request is
 * remembered, so that a retry sends the same bytes.
 */
import { HttpHeaders } from '@angular/common/http';
import { Injectable } from '@angular/core';
import { catchError, defer, map, Observable, of, switchMap, tap, throwError } from 'rxjs';

import { loadPart } from 'corvane/core/application/load-part';
import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { ApplicationErrors } from 'corvane/core/http-requests/models/application-errors';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { OperationFunctionResultModel } from 'corvane/core/http-requests/models/operation-function-result.model';
import { NamedWrites } from 'corvane/core/http-requests/named-writes';
import { readAnswer } from 'corvane/core/http-requests/read-answer';
import { hexToString } from 'corvane/core/utils/base64.utils';
import type { CryptoSecurityModel } from 'corvane/security/core/crypto-security.model';
import type { SecurityTypes } from 'corvane/security/core/security-types.enum';
import type { CryptoLibraryConnectorService } from 'corvane/security/crypto/crypto-library-connector.service';
import { CryptoBaseService } from './crypto-base.service';
import type { CryptoChangePinModel } from './crypto-change-pin.model';
import { CryptoLoginErrorModel } from './crypto-login-error.model';
import type { CryptoProviderLoginModel } from './crypto-provider-login.model';
import { CryptoProviderService } from './crypto-provider.service';
import { CryptoEndPoints } from './crypto.end-points';
import { DeviceModel } from './device.model';
import type { PseModel } from './pse.model';
import { RutokenCreateError } from './rutoken-create-error';
import type { SendCertRequestModel } from './send-cert-request.model';
import { TokenSessionService } from './token-session.service';
import type { X509SubjectModel } from './x509-subject.model';
import { x509DataFromDto, X509Dto, X509Model } from './x509.model';

/** Works with the user's crypto tokens: PINs, signatures and requests for certificates. */
@Injectable()
export class CryptoService extends CryptoBaseService {
  /**
   * Runs each post under the name of its wish and supplies the headers for it, so a retry has to
   * use the same name.
   */
  private readonly _writes = new NamedWrites();
  /** Certificate requests without an answer yet, by the data of the request. */
  private readonly _unanswered = new Map<string, string>();

  constructor(
    private readonly _request: AuthorizedRequestService,
    private readonly _providers: CryptoProviderService,
    private readonly _session: TokenSessionService,
  ) {
    super();
  }

  /** In PEM. */
  getCertificateData(certId: string): Observable<string> {
    // Data arrives hex-encoded even though the response is requested as text, so it is decoded
    // here.
    return this._request
      .getLocked(`${CryptoEndPoints.CryptoGetCertificateData(certId)}?format=pem`, {
        headers: new HttpHeaders({ Accept: 'text/plain' }),
        responseType: 'text',
      })
      .pipe(map(({ Data }) => hexToString(String(Data))));
  }

  getCertificateX509Data(certId: string): Observable<X509Model> {
    return this._request
      .getLocked(CryptoEndPoints.CryptoGetCertificateX509(certId))
      .pipe(map((response) => x509DataFromDto(readAnswer<X509Dto | null>(response) ?? {})));
  }

  /** Lets the token create a request for a certificate, and sends it. Yields the request's id in the bank. */
  sendCSR(model: SendCertRequestModel): Observable<OperationFunctionResultModel<string>> {
    const { Type, Device, CSRData, OldCertHexSerial, OldCryptoUuid } = model;
    // Nothing has been sent or remembered at this point, so the caller can complete the model and
    // call again.
    if (!Type || !Device || !CSRData) return throwError(() => ErrorModel.create('Устройство не найдено'));
    const url = OldCryptoUuid ? CryptoEndPoints.CryptoReCreateCSRRequest : CryptoEndPoints.CryptoCreateCSRRequest;
    // Identifies what the user wants by its content. A retry with the same token and subject gives
    // the same string and finds the earlier request, while a changed city, for example, gives
    // another string and so a new request from the token.
    const wish = JSON.stringify([url, Type, Device.Serial, CSRData, OldCryptoUuid]);
    const known = this._unanswered.get(wish);
    // A remembered request skips the token altogether. Asking the token again could give a
    // different request under the same wish.
    return (known ? of(known) : this.generateCSR(Type, Device, CSRData, OldCertHexSerial)).pipe(
      tap((request) => {
        model.CSRDataBase64HEX = request;
        // If it has to be sent again, the same key is used, so that the bank doesn't issue a second certificate.
        this._unanswered.set(wish, request);
      }),
      switchMap(() => this._writes.run(wish, (headers) => this._request.postLocked(url, model.toDto(), { headers }))),
      tap(() => this._unanswered.delete(wish)),
      map((response) => OperationFunctionResultModel.handleResponseWithMap(response, ({ id }: { id: string }) => id)),
    );
  }

  /** The token's PKCS#10 request, wrapped in the CMC structure that the bank needs. */
  generateCSR(type: SecurityTypes, device: DeviceModel, subject: X509SubjectModel, oldCertHexSerial?: string): Observable<string> {
    // The token answers with the PKCS#10 request in Base64, which getCmcPkiData decodes, tags and
    // encodes again. The CMC code is loaded only when a request is made.
    return this._use(type, device.Serial, (token) => token.createRequest(device.Serial, subject, oldCertHexSerial)).pipe(
      switchMap(async (request) => (await loadPart(() => import('./cmc'))).getCmcPkiData(request)),
    );
  }

  getDeviceList(type: SecurityTypes): Observable<DeviceModel[]> {
    // Doesn't go through _use, so listing neither waits for a turn nor has its failures turned
    // into a CryptoLoginErrorModel.
    return this._providers.getProvider(type).pipe(switchMap((token) => token.getDevices()));
  }

  loginCryptoProvider({ DeviceId, Pin, Type }: CryptoProviderLoginModel): Observable<unknown> {
    return this._use(Type!, DeviceId, (token) => {
      // Registers how to lock this token before the login starts. Because of defer, logout isn't
      // called here but when the session subscribes to the entry. A second login to the same token
      // replaces its entry.
      this._session.locks.set(
        DeviceId,
        defer(() => leave(token, DeviceId)),
      );
      return token.login(DeviceId, Pin);
    }).pipe(
      catchError((failure) => {
        // Done for every failure, not just a wrong PIN. The failure itself still reaches the
        // caller, which can ask for the PIN again.
        this._session.forgetPin();
        return throwError(() => failure);
      }),
    );
  }

  changePin({ DeviceId, NewPin, OldPin, Type }: CryptoChangePinModel): Observable<unknown> {
    // The PIN is forgotten only after a successful change, when the old one no longer fits. After
    // a failure the old one is still the token's PIN.
    return this._use(Type!, DeviceId, (token) => token.changePin(DeviceId, OldPin, NewPin)).pipe(tap(() => this._session.forgetPin()));
  }

  addPse(type: SecurityTypes, { PsePath, PseExists }: PseModel): Observable<DeviceModel> {
    // The path serves as id, name and serial alike, so later calls that address a device by its
    // Serial reach the container by its path.
    const device = new DeviceModel(PsePath, PsePath, PsePath);
    return this._use(type, PsePath, (token) => token.addDevice(device, PseExists));
  }

  signData(securityModel: CryptoSecurityModel, data: string, logout = false): Observable<string> {
    const { CertificateSerial, DeviceId, Type } = securityModel;
    if (!Type || !CertificateSerial) return throwError(() => ErrorModel.create('Выберите сертификат для подписи'));
    // Without a DeviceId, the first connected token of this type signs.
    const device = DeviceId ? of(DeviceId) : this._findDevice(Type);
    return device.pipe(
      switchMap((serial) =>
        this._use(Type, serial, (token) => {
          const signature = token.sign(serial, CertificateSerial, data);
          // The signature is held back until the logout has finished. leave calls the connector
          // directly, so signing and locking stay within one turn and no other work comes between
          // them.
          return logout ? signature.pipe(switchMap((text) => leave(token, serial).pipe(map(() => text)))) : signature;
        }),
      ),
    );
  }

  /** Keeps the PIN, so that the user isn't asked for it the next time. */
  savePin(pin: string, deviceId?: string): void {
    this._session.savePin(pin, deviceId);
  }

  loadPinCode(deviceId?: string): string | undefined {
    return this._session.loadPin(deviceId);
  }

  private _findDevice(type: SecurityTypes): Observable<string> {
    return this.getDeviceList(type).pipe(
      map(([device]) => {
        // The list may be empty, which leaves device undefined. The error code lets callers tell a
        // missing token from other failures.
        if (!device) throw ErrorModel.create(RutokenCreateError.not_found, ApplicationErrors.CryptoTokenNotFound);
        return device.Serial;
      }),
    );
  }

  /**
   * The common path for work on one token. defer delays the call of work until inTurn subscribes,
   * so building the observable doesn't touch the token. A locked phone token, for example, fails
   * with NOT_LOGGED_IN in the plugin, the connector turns that into CryptoProviderNotLoggedIn, and
   * here it becomes a CryptoLoginErrorModel with deviceId and type. Other failures pass unchanged.
   */
  private _use<T>(type: SecurityTypes, deviceId: string, work: (token: CryptoLibraryConnectorService) => Observable<T>): Observable<T> {
    return this._providers.getProvider(type).pipe(
      switchMap((token) => this._session.inTurn(defer(() => work(token)))),
      catchError((failure: ErrorModel) =>
        throwError(() =>
          failure?.ErrorCode === ApplicationErrors.CryptoProviderNotLoggedIn ? new CryptoLoginErrorModel(deviceId, type) : failure,
        ),
      ),
    );
  }
}

/** A failure is ignored, as the signature has already been made. */
function leave(token: CryptoLibraryConnectorService, deviceId: string): Observable<unknown> {
  // The replacement has to emit a value: signData maps that emission to the signature, and with an
  // empty observable the signature would be lost.
  return token.logout(deviceId).pipe(catchError(() => of(undefined)));
}
