import { Injectable } from '@angular/core';

import { encrypt } from 'corvane/core/utils/encrypt';

const storageKey = 'onboarding-login';
/** The bank records the first log-on during that same log-in. */
const firstLoginSeconds = 90;

type Moments = Record<string, string>;

/** The record outlives the log-out, and a login is nobody else's business. */
function toKey(id: string | number | null): string {
  return encrypt(String(id), 'sha256');
}

/** Knows a user's very first log-in: it began on this device just when the bank recorded the user's first log-on. */
@Injectable({ providedIn: 'root' })
export class OnboardingV2CheckService {
  /** The key of the current log-in. */
  currentCompanyId: string | number | null = null;

  beforeAdditionalAuth(id: string | number): void {
    this.currentCompanyId = id;
    const moments = this._read() ?? {};
    const key = toKey(id);
    if (!Object.hasOwn(moments, key)) this._write({ ...moments, [key]: new Date().toISOString() });
  }

  /** Nothing when no log-in has been noted. */
  isNeedNavigationalOnboarding(firstLogonDate: Date | string): boolean | undefined {
    const key = toKey(this.currentCompanyId);
    const moments = this._read();
    if (!moments || !Object.hasOwn(moments, key)) return undefined;

    const seconds = (Date.parse(moments[key]) - new Date(firstLogonDate).getTime()) / 1000;
    const isFirstLogin = Math.trunc(seconds) < firstLoginSeconds;
    if (isFirstLogin) {
      const { [key]: _, ...others } = moments;
      this._write(others);
    }
    return isFirstLogin;
  }

  private _read(): Moments | undefined {
    const stored = localStorage.getItem(storageKey);
    if (!stored) return undefined;
    try {
      return JSON.parse(stored) as Moments;
    } catch {
      return undefined;
    }
  }

  private _write(moments: Moments): void {
    localStorage.setItem(storageKey, JSON.stringify(moments));
  }
}
