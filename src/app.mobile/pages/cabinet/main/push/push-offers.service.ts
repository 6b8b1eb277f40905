import { Injectable } from '@angular/core';
import { catchError, EMPTY, filter, map, Observable, of, switchMap } from 'rxjs';

import { OpenLayersService } from 'corvane/core/modals/layers/open-layers.service';
import { IPlatformMobileService } from 'corvane/core/platform/platform-mobile.service';
import { watchSession } from 'corvane/core/storage/company-holder';
import { DataService } from 'corvane/core/storage/data.service';
import { AwaitedClaimsService } from 'corvane/document/awaited-claims.service';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';

/** Offers push notices only once per session and company, although the bank asks for the offer again and again. */
@Injectable({ providedIn: 'root' })
export class PushOffersService {
  private _isSameSession = watchSession();
  private _companies = new Set<string>();

  constructor(
    private readonly _data: DataService,
    private readonly _awaited: AwaitedClaimsService,
    private readonly _platform: IPlatformMobileService,
    private readonly _layers: OpenLayersService,
  ) {}

  /** Yields if push notices can be offered, as soon as the user is free to read the offer. Yields nothing while a claim for them waits. */
  take(): Observable<void> {
    if (!this._isSameSession()) {
      this._isSameSession = watchSession();
      this._companies = new Set();
    }
    const company = this._data.getPersonalKey();
    if (this._companies.has(company)) return EMPTY;
    return this._platform.getDeviceInfo().pipe(
      switchMap(({ deviceId }) => this._awaited.findAbout([DocumentTypes.doc_push_notify], { of: deviceId })),
      catchError(() => of([])),
      filter(({ length }) => !length),
      switchMap(() => this._layers.whenFree()),
      map(() => void this._companies.add(company)),
    );
  }
}
