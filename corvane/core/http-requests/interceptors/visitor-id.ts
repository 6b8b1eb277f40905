import { inject, InjectionToken } from '@angular/core';

import { FingerprintService } from './fingerprint.service';

/** What tells this device from others. Read once, so `FingerprintService.init()` ends before the first request. */
export const VISITOR_ID = new InjectionToken<string>('VISITOR_ID', {
  providedIn: 'root',
  factory: () => inject(FingerprintService).Fingerprint ?? '',
});
