/*
 * Keeps the timing of the session check behind getters, so that setOptions is the one way to
 * change it. Every new value goes through flagOr or numberOr with the current value as the
 * fallback, so a call may name just the settings it wants to change.
 */
import { flagOr, numberOr } from 'corvane/core/options/option-kinds';

export interface IUserSessionOptions {
  onSessionCheckTimeLife?: boolean;
  sessionMaxInactiveInterval?: number;
  sessionExpireShowTime?: number;
  throttleTimeForCheckSession?: number;
}

/** When an idle session ends, and when the user is warned of it. */
export class UserSessionOptions {
  private _onSessionCheckTimeLife = true;
  /**
   * With the defaults a session ends after 600 idle seconds, and the warning is due 60 seconds
   * earlier, after 540.
   */
  private _sessionMaxInactiveInterval = 600;
  private _sessionExpireShowTime = 60;
  /**
   * The one value in milliseconds: 30 seconds. The two intervals above are in seconds.
   */
  private _throttleTimeForCheckSession = 30_000;

  get OnSessionCheckTimeLife(): boolean {
    return this._onSessionCheckTimeLife;
  }

  /** Seconds. */
  get SessionMaxInactiveInterval(): number {
    return this._sessionMaxInactiveInterval;
  }

  /** Seconds before the end. */
  get SessionExpireShowTime(): number {
    return this._sessionExpireShowTime;
  }

  /** Milliseconds between two pings of a busy user. */
  get ThrottleTimeForCheckSession(): number {
    return this._throttleTimeForCheckSession;
  }

  setOptions(options?: IUserSessionOptions): void {
    if (!options) return;
    this._onSessionCheckTimeLife = flagOr(this._onSessionCheckTimeLife, options.onSessionCheckTimeLife);
    this._sessionMaxInactiveInterval = numberOr(this._sessionMaxInactiveInterval, options.sessionMaxInactiveInterval);
    this._sessionExpireShowTime = numberOr(this._sessionExpireShowTime, options.sessionExpireShowTime);
    this._throttleTimeForCheckSession = numberOr(this._throttleTimeForCheckSession, options.throttleTimeForCheckSession);
  }
}
