import { flagOr, textOr } from 'corvane/core/options/option-kinds';

export interface IUserBasicOptions {
  syncLogout?: boolean;
  encodePasswordToWin1251?: boolean;
  specifyGetActiveCompany?: boolean;
  onRestoreEmployee?: boolean;
  customAuthErrMessage?: string;
}

export class UserBasicOptions {
  private _syncLogout = true;
  private _encodePasswordToWin1251 = false;
  private _specifyGetActiveCompany = true;
  private _onRestoreEmployee = true;
  private _customAuthErrMessage = 'Неверный логин или пароль';

  /** A log-out in one window ends the session in all. */
  get SyncLogout(): boolean {
    return this._syncLogout;
  }

  /** The server hashes Cyrillic passwords in windows-1251. */
  get EncodePasswordToWin1251(): boolean {
    return this._encodePasswordToWin1251;
  }

  /** The active company is asked for with a request of its own: a company list that was read before a switch marks the former one. */
  get SpecifyGetActiveCompany(): boolean {
    return this._specifyGetActiveCompany;
  }

  /** The login page offers to restore a forgotten login or password. */
  get OnRestoreEmployee(): boolean {
    return this._onRestoreEmployee;
  }

  /** Shown when the server refuses a log-in without a reason. */
  get CustomAuthErrMessage(): string {
    return this._customAuthErrMessage;
  }

  setOptions(options?: IUserBasicOptions): void {
    if (!options) return;
    this._syncLogout = flagOr(this._syncLogout, options.syncLogout);
    this._encodePasswordToWin1251 = flagOr(this._encodePasswordToWin1251, options.encodePasswordToWin1251);
    this._specifyGetActiveCompany = flagOr(this._specifyGetActiveCompany, options.specifyGetActiveCompany);
    this._onRestoreEmployee = flagOr(this._onRestoreEmployee, options.onRestoreEmployee);
    this._customAuthErrMessage = textOr(this._customAuthErrMessage, options.customAuthErrMessage);
  }
}
