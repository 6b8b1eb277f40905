import { inject, InjectionToken } from '@angular/core';

import { FingerprintService } from './fingerprint.service';

/** The id of this device. It is read only once, so `FingerprintService.init()` has to finish before the first request. */
export const VISITOR_ID = new InjectionToken<string>('VISITOR_ID', {
  providedIn: 'root',
  factory: () => inject(FingerprintService).Fingerprint ?? '',
});
