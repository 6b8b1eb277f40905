/*
 * Sends the requests for the registered phones and for the PIN of this one. A registration takes
 * three calls with one CreatePinModel: getPinParams creates it, registerPin sends the PIN and
 * confirmPin sends the user's code. Each answer is read into that model, so a later call can use
 * what an earlier one brought.
 */
import { Injectable } from '@angular/core';
import { map, Observable, switchMap, take } from 'rxjs';

import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { readAnswer, readFields } from 'corvane/core/http-requests/read-answer';
import { IPlatformMobileService } from 'corvane/core/platform/platform-mobile.service';
import { assertArray } from 'corvane/core/utils/array.utils';
import { DeviceListDto } from 'corvane/user/models/registered-device';
import { UserModuleOptions } from 'corvane/user/models/user-module.options';
import { ConfirmPinDto, CreatePinModel, PinParamsDto, RegisterPinDto } from './create-pin.model';

/** The phones registered for the log-in by PIN: reads the list, and registers another one. */
@Injectable({ providedIn: 'root' })
export class UserCreatePinService {
  constructor(
    private readonly _request: AuthorizedRequestService,
    private readonly _platform: IPlatformMobileService,
  ) {}

  /**
   * Passes on only the device list and drops the other fields of the response.
   */
  getDeviceList(): Observable<DeviceListDto> {
    return this._request
      .getLocked(UserModuleOptions.Instance.EndPoints.GetDeviceList)
      .pipe(map((response) => ({ deviceList: assertArray(readFields<DeviceListDto>(response).deviceList) })));
  }

  /**
   * The array itself is the body of the request.
   */
  deleteUserDevices(devices: { id: string }[]): Observable<unknown> {
    return this._request.post(UserModuleOptions.Instance.EndPoints.DeleteUserDevices, devices).pipe(map(readAnswer<unknown>));
  }

  /** Starts the registration of this phone; the answer contains the bank's requirements for the PIN. */
  getPinParams(): Observable<CreatePinModel> {
    // One value of the device info is enough; take(1) keeps a later one from starting a second
    // registration.
    return this._platform.getDeviceInfo().pipe(
      take(1),
      switchMap((device) => {
        // Created inside switchMap, so every subscription gets a model of its own.
        const model = new CreatePinModel(device);
        return this._request
          .post(UserModuleOptions.Instance.EndPoints.GetPinCodeParams, model.toGetPramsDto())
          .pipe(map((response) => model.fromGetParamsDto(readAnswer<PinParamsDto>(response))));
      }),
    );
  }

  /** If called again with the same model, the bank sends another confirmation code. */
  registerPin(model: CreatePinModel): Observable<CreatePinModel> {
    // The body is built when the method is called, not on subscription, so the PIN has to be in
    // the model beforehand.
    return this._request
      .post(UserModuleOptions.Instance.EndPoints.RegisterPinCode, model.toRegisterDto())
      .pipe(map((response) => model.fromRegisterDto(readAnswer<RegisterPinDto>(response))));
  }

  /**
   * Needs a model that registerPin has filled, with the user's input in ConfirmData. The success
   * and the attempts left are written there too, so callers should look at them and not just wait
   * for a value.
   */
  confirmPin(model: CreatePinModel): Observable<CreatePinModel> {
    return this._request
      .post(UserModuleOptions.Instance.EndPoints.ConfirmPinCode, model.toConfirmDto())
      .pipe(map((response) => model.fromConfirmDto(readAnswer<ConfirmPinDto>(response))));
  }
}
