/*
 * Tells whether the bank has switched a service on. Both checks go through one settings object,
 * requested through the cache under a single personal key, and then look up their own key in it.
 * Nothing here catches a failed request.
 */
import { Injectable } from '@angular/core';
import { map, Observable } from 'rxjs';

import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { readAnswer } from 'corvane/core/http-requests/read-answer';
import { CacheTypes } from 'corvane/core/storage/cache-types';
import { DataService } from 'corvane/core/storage/data.service';
import { FeatureToggleEndPoints, isSwitchedOn, ServiceSettings } from './feature-toggle.end-points';

/** The bank's switches. A caller treats a failure as "not available". */
@Injectable({ providedIn: 'root' })
export class FeatureToggleService {
  constructor(
    private readonly _request: AuthorizedRequestService,
    private readonly _data: DataService,
  ) {}

  isAvailableService(key: string): Observable<boolean> {
    return this.getAvailableServices().pipe(map((services) => isSwitchedOn(services[key])));
  }

  /** The bank keeps the services of the mobile application in the same list. */
  isAvailableMobileService(key: string): Observable<boolean> {
    return this.isAvailableService(key);
  }

  getAvailableServices(): Observable<ServiceSettings> {
    // An answer of null becomes an empty object, as a lookup by key would throw on null. A key
    // that is missing gives undefined, which isSwitchedOn reads as "undefined", neither "true" nor
    // "1", so the service counts as off.
    return this._data.runCached({ type: CacheTypes.Personal, key: 'AVAILABLE_SERVICES', isFixed: true }, () =>
      this._request.getLocked(FeatureToggleEndPoints.Services).pipe(map((response) => readAnswer<ServiceSettings | null>(response) ?? {})),
    );
  }
}
