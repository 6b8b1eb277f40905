import { Injectable } from '@angular/core';
import { map, Observable } from 'rxjs';

import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { NamedWrites } from 'corvane/core/http-requests/named-writes';
import { PaycontrolCertInfoDto, PaycontrolCertInfoModel } from 'corvane/pay-control/paycontrol-cert-info.model';
import { PayControlEndPoints } from './pay-control.end-points';

/** The requests that the user can make about the confirmation application. */
export enum PaycontrolRequestTypes {
  paycontrol_on = 'paycontrol_on',
  paycontrol_off = 'paycontrol_off',
  paycontrol_renew = 'paycontrol_renew',
}

/** The user's certificate of the confirmation application, and the claims about it. */
@Injectable({ providedIn: 'root' })
export class PayControlService {
  private readonly _writes = new NamedWrites();

  constructor(private readonly _request: AuthorizedRequestService) {}

  /** `_loading` isn't used: the page shows by itself that it is loading. */
  getPayControlCertInfo(certId: string, _loading = false): Observable<PaycontrolCertInfoModel> {
    return this._request
      .getLocked(PayControlEndPoints.CertInfo, { params: { certId } })
      .pipe(map(({ Data }) => new PaycontrolCertInfoModel(read<PaycontrolCertInfoDto>(Data))));
  }

  /** Yields the id of the new claim. */
  requestPayControl(kind: PaycontrolRequestTypes): Observable<string> {
    return this._writes
      .run(kind, (headers) => this._request.postLocked(PayControlEndPoints.Request, undefined, { params: { type: kind }, headers }))
      .pipe(map(({ Data }) => read<{ id: string }>(Data).id));
  }
}

function read<T>(data: unknown): T {
  if (!data || typeof data !== 'object' || 'errorCode' in data) throw new ErrorModel(data);
  return data as T;
}
