import { HttpHeaders } from '@angular/common/http';
import { Injectable, isDevMode } from '@angular/core';
import {
  catchError,
  defer,
  EMPTY,
  filter,
  first,
  map,
  Observable,
  of,
  repeat,
  ReplaySubject,
  startWith,
  switchMap,
  takeWhile,
  tap,
} from 'rxjs';

import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { ResponseModel } from 'corvane/core/http-requests/models/response.model';
import { NamedWrites } from 'corvane/core/http-requests/named-writes';
import { readAnswer } from 'corvane/core/http-requests/read-answer';
import { DeviceInfo, IPlatformMobileService } from 'corvane/core/platform/platform-mobile.service';
import { DocumentIdentityDto } from 'corvane/document/core/document-identity';
import { PushMessage, receivePushMessages } from 'corvane/mobile-native/push/push-messages';
import { PushPluginService } from 'corvane/mobile-native/push/push-plugin.service';
import { AppPausesService } from 'corvane/mobile-native/services/app-pauses.service';
import { UserModuleOptions } from 'corvane/user/models/user-module.options';
import { UserCorporateBaseService } from 'corvane/user/user-corporate-base.service';
import { BankNotice, DevicePushStatus, PushClaimDto, PushReportDto, UnreadNoticesDto } from './push.dto';
import { SetService } from './push.enums';

/** The bank puts these words into every message with a one-time code. */
const codeMark = 'Никому не сообщайте'; // untranslated
const tokenPause = 2000;

/** Ties this phone to the bank's push notices, and reads what comes with them. */
@Injectable({ providedIn: 'root' })
export class PushService {
  /** The device's push token; late subscribers get it, too. */
  readonly token$ = new ReplaySubject<string>(1);

  private readonly _writes = new NamedWrites();
  private _token = '';
  private _hasPermission = false;
  private _device?: DeviceInfo;

  constructor(
    private readonly _request: AuthorizedRequestService,
    private readonly _user: UserCorporateBaseService,
    private readonly _plugin: PushPluginService,
    platform: IPlatformMobileService,
    pauses: AppPausesService,
  ) {
    platform
      .getDeviceInfo()
      .pipe(
        tap((device) => (this._device = device)),
        switchMap(() => (platform.isMobile() ? this._awaitToken(pauses.resume) : EMPTY)),
      )
      .subscribe();
  }

  private get _endPoints() {
    return UserModuleOptions.Instance.EndPoints;
  }

  /** Yields an empty text when the user doesn't allow notices. */
  getPushToken(): Observable<string> {
    return this.initPermission().pipe(
      switchMap((isAllowed) => (isAllowed ? this._getToken() : of(''))),
      tap((token) => token && this.token$.next(token)),
    );
  }

  initPermission(): Observable<boolean> {
    if (this._hasPermission) return of(true);
    return this._plugin.hasPermission().pipe(
      switchMap((isAllowed) => (isAllowed ? of(true) : this._requestPermission())),
      tap((isAllowed) => (this._hasPermission = isAllowed)),
    );
  }

  /** Yields `undefined` while the device has no token, and when the request fails. */
  checkDevice(): Observable<DevicePushStatus | undefined> {
    return defer(() => {
      if (!this._device || !this._token) return of(undefined);
      return this._request.getLocked(this._endPoints.CheckDeviceNotify(this._device.deviceId, this._token)).pipe(
        map((response) => readAnswer<DevicePushStatus | null>(response)),
        map((status) => (status?.code ? status : undefined)),
        catchError(() => of(undefined)),
      );
    });
  }

  /** Yields a failure as a value: the claim for the service goes on without the registration, and the next check repeats it. */
  registerDevice(): Observable<ResponseModel | ErrorModel> {
    return defer(() => {
      if (!this._device || !this._token) return EMPTY;
      const { deviceId, deviceName, platform } = this._device;
      const path = this._endPoints.RegistrationDeviceNotify(deviceId, deviceName, this._token, platform);
      return this._request.putLocked(path, {}).pipe(catchError((failure: ErrorModel) => of(failure)));
    });
  }

  deleteDevice(id?: string): Observable<true> {
    if (!id) return EMPTY;
    return this._request.deleteLocked(this._endPoints.UnsubscribeDeviceNotify(id)).pipe(
      map(() => true as const),
      catchError(() => of(true as const)),
    );
  }

  /** If the bank can't update the token, the device that gets the pushes is registered again: its registration may have been lost. */
  updatePushToken(isHolder = false): Observable<void> {
    return defer(() => {
      if (!this._device || !this._token) return EMPTY;
      return this._request.putLocked(this._endPoints.updatePushToken(this._device.deviceId, this._token), {}).pipe(
        map((response) => readAnswer(response)),
        catchError(() => (isHolder ? this.registerDevice() : of(undefined))),
        map(() => undefined),
      );
    });
  }

  /** The bank makes a claim that connects or disconnects this device. */
  setPushService(action: SetService, deviceIdOld?: string, deviceNameOld?: string): Observable<DocumentIdentityDto> {
    return defer(() => {
      if (!this._device) return EMPTY;
      const { deviceId, deviceName } = this._device;
      const claim: PushClaimDto = {
        action,
        deviceId,
        deviceName,
        deviceIdOld: deviceIdOld ?? null,
        deviceNameOld: deviceNameOld ?? null,
      };
      const send = (headers: HttpHeaders) => this._request.postLocked(this._endPoints.pushService(), claim, { headers });
      return this._user.getActiveCompany().pipe(
        switchMap(() => this._writes.run(claim, send)),
        map((response) => readAnswer<DocumentIdentityDto>(response)),
      );
    });
  }

  sendPushStatus(id: string | undefined, status: string): Observable<void> {
    if (!id) return EMPTY;
    const report: PushReportDto = { msgId: id, dateTime: new Date().toISOString(), status };
    return this._request.postLocked(this._endPoints.pushStatus(), report).pipe(map(() => undefined));
  }

  /** Fails when the request fails, so that a failure isn't taken for an empty list. */
  getPushNotificationsList(): Observable<BankNotice[]> {
    return this._user.getActiveCompany().pipe(
      switchMap((company) => this._request.getLocked(this._endPoints.notificationsList(company?.SubjectId, company?.Id))),
      map((response) => readAnswer<BankNotice[] | null>(response) ?? []),
    );
  }

  getUnreadNotificationsCount(): Observable<UnreadNoticesDto> {
    return this._request
      .getLocked(this._endPoints.unreadNotificationsCount())
      .pipe(map((response) => readAnswer<UnreadNoticesDto>(response)));
  }

  /** Yields the one-time code of each push, or an empty text, and reports to the bank that the push has arrived. */
  catchCode(): Observable<string> {
    return receivePushMessages().pipe(
      tap((message) =>
        this.sendPushStatus(message['velmora.id'] || message['id'], 'Deliver')
          .pipe(catchError(() => EMPTY))
          .subscribe(),
      ),
      map(findCode),
    );
  }

  private _requestPermission(): Observable<boolean> {
    return this._plugin
      .requestPermission()
      .pipe(tap((isAllowed) => isDevMode() && console.log('Разрешение на показ уведомлений', isAllowed)));
  }

  /** A phone that had no token is asked again only when its user comes back, who may have allowed notices meanwhile. */
  private _awaitToken(resume: Observable<void>): Observable<string> {
    const warn = (failure: unknown) => {
      if (isDevMode()) console.warn('No push token:', failure);
      return EMPTY;
    };
    const later = resume.pipe(
      switchMap(() => this._plugin.hasPermission().pipe(catchError(warn))),
      filter(Boolean),
    );
    return later.pipe(
      startWith(true),
      switchMap(() => this.getPushToken().pipe(catchError(warn))),
      takeWhile((token) => !token),
    );
  }

  /** Repeats the question, as the phone may have no token yet. */
  private _getToken(): Observable<string> {
    if (this._token) return of(this._token);
    return this._plugin.getToken().pipe(
      repeat({ delay: tokenPause }),
      first(Boolean),
      tap((token) => (this._token = token)),
    );
  }
}

function findCode(message: PushMessage): string {
  const text = message['velmora.body'] || message['body'] || '';
  return (text.includes(codeMark) && /[0-9]+/.exec(text)?.[0]) || '';
}
