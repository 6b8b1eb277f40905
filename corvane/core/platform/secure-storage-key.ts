import { InjectionToken } from '@angular/core';

/** The name under which the device's secure store is opened. */
export const SECURE_STORAGE_KEY = new InjectionToken<string>('SECURE_STORAGE_KEY');
