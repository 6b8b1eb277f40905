import { flagOr, numberOr } from './option-kinds';

export interface ICoreOptions {
  httpRequestTimeout?: number;
  sendClientId?: boolean;
  sendFingerprint?: boolean;
  sendSessionId?: boolean;
}

/** How requests are sent. */
export class CoreOptions {
  private _httpRequestTimeout = 60;
  private _sendClientId = true;
  private _sendFingerprint = false;
  private _sendSessionId = false;

  /** In seconds; 0 sets no limit. */
  get HttpRequestTimeout(): number {
    return this._httpRequestTimeout;
  }

  /** Whether requests name the active company. Without it, a read right after a change of the company may get the former one's data. */
  get SendClientId(): boolean {
    return this._sendClientId;
  }

  get SendFingerprint(): boolean {
    return this._sendFingerprint;
  }

  get SendSessionId(): boolean {
    return this._sendSessionId;
  }

  setOptions(options?: ICoreOptions): void {
    if (!options) return;
    this._httpRequestTimeout = numberOr(this._httpRequestTimeout, options.httpRequestTimeout);
    this._sendClientId = flagOr(this._sendClientId, options.sendClientId);
    this._sendFingerprint = flagOr(this._sendFingerprint, options.sendFingerprint);
    this._sendSessionId = flagOr(this._sendSessionId, options.sendSessionId);
  }
}
