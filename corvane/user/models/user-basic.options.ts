import { flagOr } from 'corvane/core/options/option-kinds';

export interface IUserBasicOptions {
  syncLogout?: boolean;
  encodePasswordToWin1251?: boolean;
}

export class UserBasicOptions {
  private _syncLogout = true;
  private _encodePasswordToWin1251 = false;

  /** A log-out in one window ends the session in all. */
  get SyncLogout(): boolean {
    return this._syncLogout;
  }

  /** The server hashes Cyrillic passwords in windows-1251. */
  get EncodePasswordToWin1251(): boolean {
    return this._encodePasswordToWin1251;
  }

  setOptions(options?: IUserBasicOptions): void {
    if (!options) return;
    this._syncLogout = flagOr(this._syncLogout, options.syncLogout);
    this._encodePasswordToWin1251 = flagOr(this._encodePasswordToWin1251, options.encodePasswordToWin1251);
  }
}
