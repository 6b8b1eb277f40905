import { HttpInterceptorFn } from '@angular/common/http';
import { inject } from '@angular/core';
import { from, switchMap } from 'rxjs';

import { CoreModuleOptions } from 'corvane/core/options/core-module.options';
import { FingerprintService } from './fingerprint.service';

/** Delays the first request, and not the page itself, until the device is known. */
export const afterFingerprint: HttpInterceptorFn = (request, next) => {
  const fingerprint = inject(FingerprintService);
  if (!CoreModuleOptions.Instance.CoreOptions.SendFingerprint || fingerprint.Fingerprint !== undefined) return next(request);
  return from(fingerprint.init()).pipe(switchMap(() => next(request)));
};
