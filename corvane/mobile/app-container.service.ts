import { Injectable } from '@angular/core';
import { merge } from 'rxjs';

import { GlobalEventService } from 'corvane/core/application/global-events.service';

const touchIdKey = 'touchIdEnabled';

/** Settings of the app that all its parts can read. */
@Injectable({ providedIn: 'root' })
export class AppContainerService {
  constructor(globalEvents: GlobalEventService) {
    // The next user has to switch it on again. A new password ends the former entry without a log-out.
    merge(globalEvents.onAuthorize(), globalEvents.onUnauthorize()).subscribe(() => (this.TouchIdEnabled = false));
  }

  /** Whether the user may enter by fingerprint or face. The setting is stored on the device, as the PIN is. */
  get TouchIdEnabled(): boolean {
    return localStorage.getItem(touchIdKey) === 'true';
  }

  set TouchIdEnabled(enabled: boolean) {
    if (enabled) localStorage.setItem(touchIdKey, 'true');
    else localStorage.removeItem(touchIdKey);
  }
}
