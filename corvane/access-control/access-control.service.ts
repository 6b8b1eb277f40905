import { Injectable } from '@angular/core';
import { map, Observable } from 'rxjs';

import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { ContentType } from 'corvane/core/http-requests/models/content-type';
import { OperationFunctionResultModel } from 'corvane/core/http-requests/models/operation-function-result.model';
import { RequestOptionsArgs } from 'corvane/core/http-requests/models/request-options-args';
import { ResponseModel } from 'corvane/core/http-requests/models/response.model';
import { readAnswer } from 'corvane/core/http-requests/read-answer';
import { AccessControlEndPoints } from './access-control.end-points';

/**
 * The applications by which a company connects and disconnects its employees and extends their powers. The server's data is
 * passed on as it comes. Asks the server as soon as it is created: only signed-in parts of the app may inject it.
 */
@Injectable({ providedIn: 'root' })
export class AccessControlService {
  /** All kinds of signature, by which lists name the signature of an employee. */
  allSignTypes?: unknown;

  constructor(private readonly _request: AuthorizedRequestService) {
    // When the kinds can't be read, lists show an employee without the name of the signature.
    this.getActiveUserTypesSign({ all: true }).subscribe({ next: (kinds) => (this.allSignTypes = kinds), error: () => undefined });
  }

  getConnectionApplicationsCorporate(options?: object, _refresh?: boolean): Observable<unknown> {
    return this._read(AccessControlEndPoints.Applications, { params: options });
  }

  getConnectionApplicationCorporate(options?: object, _refresh?: boolean): Observable<unknown> {
    return this._read(AccessControlEndPoints.Applications, { params: options });
  }

  getAccessManagementEmployeesCorporate(_refresh?: boolean): Observable<unknown> {
    return this._read(AccessControlEndPoints.Employees);
  }

  getConnectionApplicationSetupParamsCorporate(_refresh?: boolean): Observable<ResponseModel> {
    return this._request.getLocked(AccessControlEndPoints.ConnectionSetup);
  }

  getDocumentTypesImgs(options: { typeDoc: string; [key: string]: unknown }, _refresh?: boolean): Observable<unknown> {
    return this._read(AccessControlEndPoints.DocumentTypesImages, { params: options });
  }

  /** The kinds that the active user may grant, or with `all` every kind. */
  getActiveUserTypesSign(params?: { all?: boolean; [key: string]: unknown }): Observable<unknown> {
    return this._read(AccessControlEndPoints.SignTypes, { params });
  }

  putSecretWord(data: object): Observable<OperationFunctionResultModel> {
    return this._send(AccessControlEndPoints.SecretWord, data);
  }

  createConnectionApplication(data: object): Observable<OperationFunctionResultModel> {
    return this._send(AccessControlEndPoints.Connection, data);
  }

  addAttachmentConnectionApplication(data: object): Observable<OperationFunctionResultModel> {
    return this._send(AccessControlEndPoints.ConnectionAttachment, data, { contentType: ContentType.MultipartFormData });
  }

  createDisconnectionApplication(data: object): Observable<OperationFunctionResultModel> {
    return this._send(AccessControlEndPoints.Disconnection, data);
  }

  createConnectionApplicationExtension(data: object): Observable<OperationFunctionResultModel> {
    return this._send(AccessControlEndPoints.Extension, data);
  }

  private _read(path: string, options?: RequestOptionsArgs): Observable<unknown> {
    return this._request.getLocked(path, options).pipe(map(readAnswer<unknown>));
  }

  private _send(path: string, data: object, options?: RequestOptionsArgs): Observable<OperationFunctionResultModel> {
    return this._request.post(path, data, options).pipe(map((response) => OperationFunctionResultModel.handleResponse(response)));
  }
}
