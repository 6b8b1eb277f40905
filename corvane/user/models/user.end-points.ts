/*
 * Builds the paths of requests about the user, their companies, credentials, devices and push
 * notices. Paths for a signed-in user go through _client and those for restoring access through
 * _public, while appendQueryParams adds the parameters where there are any. The base paths are
 * read from EndPoints at each call and not stored here. The only state is the switch for the
 * restore confirmation, which setOptions changes.
 */
import { EndPoints } from 'corvane/app/app.end-points';
import { appendQueryParams } from 'corvane/core/http-requests/append-query-params';
import { flagOr } from 'corvane/core/options/option-kinds';

export interface IUserEndPoints {
  restoreInQueryParams?: boolean;
}

/** Paths for the user's own data, their companies and their devices. */
export class UserEndPoints {
  private _restoreInQueryParams = false;

  get GetOrganization(): string {
    return this._client('organization');
  }

  get GetCompany(): string {
    return this._client('companies');
  }

  /** The company's id is appended. */
  get ChangeCompany(): string {
    // The slash at the end is needed because the caller adds the id directly: company 1001 gives
    // "user/company/1001".
    return this._client('company/');
  }

  /** Keeps a company at the head of the lists; its id is appended. */
  get PinCompany(): string {
    return this._client('company/pinned/');
  }

  get GetEmployee(): string {
    return this._client('employee');
  }

  /** The menu items that the bank hides from the company. */
  get GetMenu(): string {
    return this._client('menu');
  }

  get GetDocSetting(): string {
    return this._client('settings');
  }

  /**
   * The verbs in this name and the next are no more than a hint: the getter gives a path, and the
   * caller picks the HTTP method.
   */
  get PostChangeContactRko(): string {
    return this._client('contact_rko');
  }

  get PutConfirmChangeContactRko(): string {
    return this._client('contact_rko/confirm');
  }

  get ChangeEmailInput(): string {
    return this._client('email');
  }

  get ChangeEmailConfirm(): string {
    return this._client('email/confirm');
  }

  get ChangeNumberInput(): string {
    return this._client('phone');
  }

  get ChangeNumberConfirm(): string {
    return this._client('phone/confirm');
  }

  get ChangeSecretWord(): string {
    return this._client('secret_word');
  }

  get ChangePasswordWithoutConfirm(): string {
    return this._client('password');
  }

  /**
   * A path of its own beside "password", so the caller decides which of the two it uses.
   */
  get ChangePasswordV2(): string {
    return this._client('password/v2');
  }

  get ChangeLoginWithoutConfirm(): string {
    return this._client('login');
  }

  get ChangeLoginRequest(): string {
    return this._client('login/request');
  }

  get ChangeLoginConfirm(): string {
    return this._client('login/confirm');
  }

  get GetSessionTimeLife(): string {
    return this._client('session/life_time');
  }

  get GetDeviceList(): string {
    return this._client('devices');
  }

  get DeleteUserDevices(): string {
    return this._client('devices/delete');
  }

  get GetPinCodeParams(): string {
    return this._client('devices/pin/params');
  }

  get RegisterPinCode(): string {
    return this._client('devices/pin');
  }

  get ConfirmPinCode(): string {
    return this._client('devices/pin/confirm');
  }

  get RestoreEmployee(): string {
    // The empty suffix gives "restore_employee" itself, without a slash at the end.
    return this._public('');
  }

  get RestoreEmployeeConfirm(): string {
    return this._public('/confirm');
  }

  get RestoreEmployeeSendAgain(): string {
    return this._public('/resend');
  }

  get GetRestoreCaptcha(): string {
    return this._public('/captcha');
  }

  get RestoreEmployeeSettings(): string {
    return this._public('/settings');
  }

  /** The confirmation of a restored login or password goes in the query instead of the body. */
  get RestoreInQueryParams(): boolean {
    return this._restoreInQueryParams;
  }

  /**
   * Checking, registering and unsubscribing share the path "push/device". In the path itself only
   * the query differs, so the parameter names must stay as they are.
   */
  CheckDeviceNotify(deviceId: string, token: string): string {
    return appendQueryParams(this._client('push/device'), { deviceId, token });
  }

  RegistrationDeviceNotify(deviceId: string, model: string, token: string, platform: string): string {
    return appendQueryParams(this._client('push/device'), { deviceId, model, token, platform });
  }

  /**
   * Takes a parameter called id, not deviceId as in the two methods above.
   */
  UnsubscribeDeviceNotify(id: string): string {
    return appendQueryParams(this._client('push/device'), { id });
  }

  updatePushToken(deviceId: string, token: string): string {
    return appendQueryParams(this._client('push/token'), { deviceId, token });
  }

  /**
   * Has no query, since the claim that connects or disconnects a device travels in the body.
   */
  pushService(): string {
    return this._client('push/service');
  }

  pushStatus(): string {
    return this._client('push/status');
  }

  /**
   * Either id may be missing, and it is then handed to appendQueryParams as undefined.
   */
  notificationsList(subjectId?: string, companyId?: string): string {
    return appendQueryParams(this._client('push/notifications'), { subjectId, companyId });
  }

  unreadNotificationsCount(): string {
    return this._client('push/notifications/unread');
  }

  /**
   * The path leads to the picture's bytes: NotificationService requests it as a blob and makes an
   * object URL of it.
   */
  notificationImage(id?: string): string {
    return appendQueryParams(this._client('push/notifications/image'), { id });
  }

  /**
   * Needs no early return: without options the flag reads as undefined, and flagOr falls back to
   * the current value.
   */
  setOptions(options?: IUserEndPoints): void {
    this._restoreInQueryParams = flagOr(this._restoreInQueryParams, options?.restoreInQueryParams);
  }

  /**
   * The path must come without a leading slash, because "user/" already ends in one:
   * "email/confirm" becomes "user/email/confirm".
   */
  private _client(path: string): string {
    return `${EndPoints.ClientRestPath}user/${path}`;
  }

  /** For people who can't sign in. */
  private _public(path: string): string {
    // Here the suffix brings its own leading slash, unlike in _client: "/captcha" becomes
    // "restore_employee/captcha".
    return `${EndPoints.PublicPath}restore_employee${path}`;
  }
}
