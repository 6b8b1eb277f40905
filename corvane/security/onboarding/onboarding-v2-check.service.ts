import { Injectable } from '@angular/core';

import { encrypt } from 'corvane/core/utils/encrypt';

const storageKey = 'onboarding-login';
/** The bank records the user's first log-in while it is in progress, so the times may differ by this much. */
const firstLoginSeconds = 90;

type Moments = Record<string, string>;

/** A hash, as the record stays in the browser after the log-out. */
function toKey(id: string | number | null): string {
  return encrypt(String(id), 'sha256');
}

/** Recognises a user's very first log-in: it began on this device at about the time that the bank has recorded for the first one. */
@Injectable({ providedIn: 'root' })
export class OnboardingV2CheckService {
  /** The user's id in the current log-in. */
  currentCompanyId: string | number | null = null;

  beforeAdditionalAuth(id: string | number): void {
    this.currentCompanyId = id;
    const moments = this._read() ?? {};
    const key = toKey(id);
    if (!Object.hasOwn(moments, key)) this._write({ ...moments, [key]: new Date().toISOString() });
  }

  /** `undefined` if no log-in has been recorded. */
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
