import { Observable } from 'rxjs';

/** A store for secrets that survives the end of the app. Each call starts at once; subscribe only to learn the result. */
export abstract class ISecurityStorageService {
  abstract get<T>(key: string): Observable<T | undefined>;
  abstract set(key: string, value: unknown): Observable<void>;
  abstract remove(key: string): Observable<void>;
  abstract clear(): Observable<void>;
  abstract has(key: string): Observable<boolean>;
  abstract keys(): Observable<string[]>;
  abstract isSecurityStorage(): Observable<boolean>;
}
