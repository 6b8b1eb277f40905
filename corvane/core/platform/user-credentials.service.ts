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

/** All that the phone stores of its user, in one record. */
export interface UserCredentials extends UserTokens {
  login?: string;
  password?: string;
  demo?: boolean;
  pin?: string;
  /** Whether the bank knows the phone. After the user has removed it from their list there, the PIN no longer works. */
  isPhoneRegistered?: boolean;
  /** How many wrong PINs may still be entered. */
  pinCodeAttempsRemaining?: number;
}

/** The stored user. The calls run in their order, also without a subscriber. */
@Injectable({ providedIn: 'root' })
export class UserCredentialsService {
  /** The tokens as they were last read or written. */
  readonly token$ = new BehaviorSubject<UserTokens>({});

  /** The last id token, also after its record was deleted: the identity service ends a session only with it. */
  lastIdToken?: string;

  private readonly _errors = new Subject<unknown>();
  private readonly _queue = new WorkQueue();

  constructor(private readonly _storage: ISecurityStorageService) {}

  /** Emits when the store has failed. A phone without a screen lock doesn't count: the callers handle that. */
  get errorEvent(): Observable<unknown> {
    return this._errors.asObservable();
  }

  /** A copy of the record; undefined when no user is stored. */
  get(): Observable<UserCredentials | undefined> {
    return this._run(() => this._read());
  }

  /**
   * Writes the given fields into the record. A different login starts a new record, as the PIN and the tokens belong to the former user. A
   * new session of the same user deletes the tokens of the last one.
   */
  set(fields: UserCredentials, isNewSession = false): Observable<void> {
    return this._run(async () => {
      const stored = await this._readBefore(fields);
      const kept = isNewSession ? { ...stored, accessToken: undefined, refreshToken: undefined, idToken: undefined } : stored;
      await this._write({ ...kept, ...fields });
    });
  }

  /** Replaces the stored record by a changed copy from `get`. */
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
    // A new log-in replaces the record, so it may be unreadable.
    const stored = await this._read().catch(() => undefined);
    return stored?.login === login ? stored : undefined;
  }

  private async _write(record: UserCredentials): Promise<void> {
    await firstValueFrom(this._storage.set(SecureStoreKeys.USER, record));
    this._tell(record);
  }

  private _tell({ accessToken, refreshToken, idToken }: UserTokens): void {
    this.lastIdToken = idToken ?? this.lastIdToken;
    const now = this.token$.value;
    if (now.accessToken === accessToken && now.refreshToken === refreshToken && now.idToken === idToken) return;
    this.token$.next({ accessToken, refreshToken, idToken });
  }
}
