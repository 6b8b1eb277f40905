import { Injectable } from '@angular/core';

/** What the whole mobile app knows about itself while it runs. */
@Injectable({ providedIn: 'root' })
export class AppContainerService {
  /** Re-entry by fingerprint or face is switched on. */
  TouchIdEnabled = false;
}
