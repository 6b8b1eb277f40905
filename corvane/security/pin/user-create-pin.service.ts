import { Injectable } from '@angular/core';
import { map, Observable } from 'rxjs';

import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { DeviceListDto } from 'corvane/user/models/registered-device';
import { UserModuleOptions } from 'corvane/user/models/user-module.options';

/** The phones that the bank lets in by PIN. */
@Injectable({ providedIn: 'root' })
export class UserCreatePinService {
  constructor(private readonly _request: AuthorizedRequestService) {}

  getDeviceList(): Observable<DeviceListDto> {
    return this._request.getLocked(UserModuleOptions.Instance.EndPoints.GetDeviceList).pipe(map(({ Data }) => Data as DeviceListDto));
  }

  deleteUserDevices(devices: { id: string }[]): Observable<unknown> {
    return this._request.post(UserModuleOptions.Instance.EndPoints.DeleteUserDevices, devices).pipe(map(({ Data }) => Data));
  }
}
