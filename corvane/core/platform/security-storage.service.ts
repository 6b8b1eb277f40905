import { Observable } from 'rxjs';

/** Where secrets outlive the app's process. The work begins at the call; a caller subscribes only to learn the result. */
export abstract class ISecurityStorageService {
  abstract get<T>(key: string): Observable<T | undefined>;
  abstract set(key: string, value: unknown): Observable<void>;
  abstract remove(key: string): Observable<void>;
  abstract clear(): Observable<void>;
  abstract has(key: string): Observable<boolean>;
  abstract keys(): Observable<string[]>;
  abstract isSecurityStorage(): Observable<boolean>;
}
