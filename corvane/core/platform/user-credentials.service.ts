import { Injectable } from '@angular/core';
import { BehaviorSubject, firstValueFrom, Observable, Subject } from 'rxjs';

import { DeviceNotSecureError } from './device-not-secure-error';
import { SecureStoreKeys } from './secure-store-keys';
import { ISecurityStorageService } from './security-storage.service';
import { WorkQueue } from './work-queue';

/** The tokens of the identity service. */
export interface UserTokens {
  accessToken?: string;
  refreshToken?: string;
  idToken?: string;
}

/** Everything that the phone keeps of its user, in one record. */
export interface UserCredentials extends UserTokens {
  login?: string;
  password?: string;
  demo?: boolean;
  pin?: string;
  /** The bank knows the phone: once it is off the user's list there, the PIN opens nothing. */
  isPhoneRegistered?: boolean;
  /** The wrong PIN entries that are still allowed. */
  pinCodeAttempsRemaining?: number;
}

/** The stored user. Calls take effect in their order, also when nobody waits for them. */
@Injectable({ providedIn: 'root' })
export class UserCredentialsService {
  /** The tokens as they were last read or written. */
  readonly token$ = new BehaviorSubject<UserTokens>({});

  private readonly _errors = new Subject<unknown>();
  private readonly _queue = new WorkQueue();

  constructor(private readonly _storage: ISecurityStorageService) {}

  /** The store has failed. A phone without a screen lock is no failure of the store: its callers lead the user on. */
  get errorEvent(): Observable<unknown> {
    return this._errors.asObservable();
  }

  /** A copy of the record, or nothing when nobody is stored. */
  get(): Observable<UserCredentials | undefined> {
    return this._run(() => this._read());
  }

  /**
   * Writes the given fields into the record. Another login begins a new record: the PIN and the tokens were another
   * user's. A new session of the same user ends the tokens of the last one.
   */
  set(fields: UserCredentials, isNewSession = false): Observable<void> {
    return this._run(async () => {
      const stored = await this._readBefore(fields);
      const kept = isNewSession ? { ...stored, accessToken: undefined, refreshToken: undefined, idToken: undefined } : stored;
      await this._write({ ...kept, ...fields });
    });
  }

  /** Puts the record, read with `get` and changed, in place of the stored one. */
  update(record: UserCredentials): Observable<void> {
    const changed = { ...record };
    return this._run(() => this._write(changed));
  }

  clear(): Observable<void> {
    return this._run(async () => {
      await firstValueFrom(this._storage.remove(SecureStoreKeys.USER));
      this._tell({});
    });
  }

  isSecurityStorage(): Observable<boolean> {
    return this._storage.isSecurityStorage();
  }

  private _run<T>(work: () => Promise<T>): Observable<T> {
    return this._queue.run(() =>
      work().catch((error) => {
        if (!(error instanceof DeviceNotSecureError)) this._errors.next(error);
        throw error;
      }),
    );
  }

  private async _read(): Promise<UserCredentials | undefined> {
    const record = await firstValueFrom(this._storage.get<UserCredentials>(SecureStoreKeys.USER));
    this._tell(record ?? {});
    return record;
  }

  private async _readBefore({ login }: UserCredentials): Promise<UserCredentials | undefined> {
    if (!login) return this._read();
    // A new log-in replaces the record, so one that can't be read any more does no harm.
    const stored = await this._read().catch(() => undefined);
    return stored?.login === login ? stored : undefined;
  }

  private async _write(record: UserCredentials): Promise<void> {
    await firstValueFrom(this._storage.set(SecureStoreKeys.USER, record));
    this._tell(record);
  }

  private _tell({ accessToken, refreshToken, idToken }: UserTokens): void {
    const now = this.token$.value;
    if (now.accessToken === accessToken && now.refreshToken === refreshToken && now.idToken === idToken) return;
    this.token$.next({ accessToken, refreshToken, idToken });
  }
}
