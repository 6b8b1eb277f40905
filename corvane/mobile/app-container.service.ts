import { Injectable } from '@angular/core';

import { GlobalEventService } from 'corvane/core/application/global-events.service';

const touchIdKey = 'touchIdEnabled';

/** What the whole mobile app knows about itself. */
@Injectable({ providedIn: 'root' })
export class AppContainerService {
  constructor(globalEvents: GlobalEventService) {
    // The next user decides anew.
    globalEvents.onUnauthorize().subscribe(() => (this.TouchIdEnabled = false));
  }

  /** Entry by fingerprint or face is switched on. The choice outlives the app's process, as the PIN does. */
  get TouchIdEnabled(): boolean {
    return localStorage.getItem(touchIdKey) === 'true';
  }

  set TouchIdEnabled(enabled: boolean) {
    if (enabled) localStorage.setItem(touchIdKey, 'true');
    else localStorage.removeItem(touchIdKey);
  }
}
