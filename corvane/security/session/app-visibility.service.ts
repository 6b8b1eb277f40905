import { Injectable } from '@angular/core';
import { Platform } from '@ionic/angular/platform';
import { BehaviorSubject } from 'rxjs';

import { JsTrackerEventsEnum } from 'corvane/core/event-tracker/js-tracker-events.enum';
import { JsTrackerService } from 'corvane/core/event-tracker/js-tracker.service';
import { AppPausesService } from 'corvane/mobile-native/services/app-pauses.service';

/** Whether the app is in the background. Always false on iOS, where the native project covers the screen. */
@Injectable({ providedIn: 'root' })
export class AppVisibilityService {
  readonly isPaused$ = new BehaviorSubject(false);

  constructor(
    platform: Platform,
    private readonly _tracker: JsTrackerService,
    pauses: AppPausesService,
  ) {
    void platform.ready().then(() => {
      if (platform.is('ios')) return;
      pauses.pause.subscribe(() => this._change(true, JsTrackerEventsEnum.AppPaused));
      pauses.resume.subscribe(() => this._change(false, JsTrackerEventsEnum.AppResumed));
    });
  }

  private _change(isPaused: boolean, event: JsTrackerEventsEnum): void {
    this._tracker.trackEvent(event);
    this.isPaused$.next(isPaused);
  }
}
