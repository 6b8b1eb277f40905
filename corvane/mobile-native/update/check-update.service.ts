import { Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { Capacitor } from '@capacitor/core';
import { Platform } from '@ionic/angular/platform';
import { BehaviorSubject, catchError, EMPTY, exhaustMap, map, merge, Observable, of, throttleTime } from 'rxjs';

import { BuildRecord } from 'corvane/app/build-record';
import { CheckUpdateOptions } from 'corvane/app/check-update.options';
import { GlobalEventService } from 'corvane/core/application/global-events.service';
import { AnonymusRequestService } from 'corvane/core/http-requests/anonymus-request.service';
import { readAnswer } from 'corvane/core/http-requests/read-answer';
import { IPlatformMobileService } from 'corvane/core/platform/platform-mobile.service';
import { AppPausesService } from 'corvane/mobile-native/services/app-pauses.service';
import { AppVersionEndPoints, AppVersionsDto } from './app-version.end-points';
import { UpdateOptions } from './update.options';

/** The plugin that tells whether a downloaded package is the bank's. */
export const signaturePlugin = 'ApkSignature';

/** An update is available if this phone also has an address to get it from. */
export type UpdateState = 'current' | 'available' | 'outdated';

/** Compares the installed version with the bank's versions, when the app starts and some time after the user has come back. */
@Injectable({ providedIn: 'root' })
export class CheckUpdateService {
  readonly appVersion: string = BuildRecord.VERSION;
  readonly state$ = new BehaviorSubject<UpdateState>('current');

  constructor(
    private readonly _platform: Platform,
    platformService: IPlatformMobileService,
    globalEvents: GlobalEventService,
    private readonly _request: AnonymusRequestService,
    private readonly _router: Router,
    pauses: AppPausesService,
  ) {
    const { Enabled, ThrottleTimeForCheckUpdate } = CheckUpdateOptions.Instance;
    if (!Enabled || !platformService.isMobile()) return;
    const wait = throttleTime(ThrottleTimeForCheckUpdate * 60_000, undefined, { leading: false, trailing: true });
    merge(of(undefined), merge(pauses.resume, globalEvents.onAuthorize()).pipe(wait))
      .pipe(exhaustMap(() => this.check()))
      .subscribe((state) => {
        this.state$.next(state);
        if (state === 'outdated') void this._router.navigateByUrl('/account/outdated', { replaceUrl: true });
      });
  }

  /** The address from which this phone gets the new version. */
  get source(): string {
    if (this._platform.is('android')) return UpdateOptions.Instance.AndroidPackageUrl;
    return this._platform.is('ios') ? UpdateOptions.Instance.IosStoreUrl : '';
  }

  /** On Android the app downloads the package itself if it can check it. Other phones open the store, or their browser. */
  start(): void {
    if (Capacitor.isPluginAvailable(signaturePlugin)) void this._router.navigateByUrl('/cabinet/update');
    else if (this.source) window.open(this.source, '_system');
  }

  /** When the bank doesn't answer, the user can go on working. */
  check(): Observable<UpdateState> {
    return this._request.getLocked(AppVersionEndPoints.Versions).pipe(
      map((response) => {
        const { latest, oldestSupported } = readAnswer<AppVersionsDto>(response);
        if (isOlder(this.appVersion, oldestSupported)) return 'outdated';
        return isOlder(this.appVersion, latest) && this.source ? 'available' : 'current';
      }),
      catchError(() => EMPTY),
    );
  }
}

/** Versions are numbers separated by dots. */
function isOlder(version: string, other = ''): boolean {
  return version.localeCompare(other, 'en', { numeric: true }) < 0 && other !== '';
}
