import { Injectable } from '@angular/core';
import { Capacitor, registerPlugin } from '@capacitor/core';
import { Platform } from '@ionic/angular/platform';
import { BehaviorSubject } from 'rxjs';

import { JsTrackerEventsEnum } from 'corvane/core/event-tracker/js-tracker-events.enum';
import { JsTrackerService } from 'corvane/core/event-tracker/js-tracker.service';
import { AppPausesService } from 'corvane/mobile-native/services/app-pauses.service';

/** Whether the app is in the background. Always false on iOS, where a plugin covers the window: the page would be too late for that. */
@Injectable({ providedIn: 'root' })
export class AppVisibilityService {
  readonly isPaused$ = new BehaviorSubject(false);

  constructor(
    platform: Platform,
    private readonly _tracker: JsTrackerService,
    pauses: AppPausesService,
  ) {
    void platform.ready().then(() => {
      if (platform.is('ios')) {
        void coverWindow();
        return;
      }
      pauses.pause.subscribe(() => this._change(true, JsTrackerEventsEnum.AppPaused));
      pauses.resume.subscribe(() => this._change(false, JsTrackerEventsEnum.AppResumed));
    });
  }

  private _change(isPaused: boolean, event: JsTrackerEventsEnum): void {
    this._tracker.trackEvent(event);
    this.isPaused$.next(isPaused);
  }
}

/** Only the native half of `@capacitor/privacy-screen` is needed. From this call on an iPhone hides the app whenever its user leaves it. */
async function coverWindow(): Promise<void> {
  if (!Capacitor.isPluginAvailable('PrivacyScreen')) return;
  await registerPlugin<{ enable(): Promise<unknown> }>('PrivacyScreen').enable();
}
