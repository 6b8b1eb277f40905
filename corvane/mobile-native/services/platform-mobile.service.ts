/*
 * Tells whether the app runs in Capacitor's native shell, and reads the device's id and details
 * once for its subscribers. The first subscription starts both plugin calls, and later ones get
 * the kept result.
 */
import { Injectable } from '@angular/core';
import { Capacitor } from '@capacitor/core';
import { Device } from '@capacitor/device';
import { defer, from, map, Observable, shareReplay } from 'rxjs';

import { DeviceInfo, IPlatformMobileService } from 'corvane/core/platform/platform-mobile.service';

@Injectable()
export class PlatformMobileService extends IPlatformMobileService {
  /**
   * A failure isn't kept: shareReplay resets on an error, and defer then starts new plugin calls
   * for the next subscriber.
   */
  private readonly _device = defer(() => from(Promise.all([Device.getId(), Device.getInfo()]))).pipe(
    map(([{ identifier }, { manufacturer, model, platform }]) => ({
      deviceId: identifier,
      deviceBrand: manufacturer,
      deviceName: model,
      platform,
    })),
    shareReplay(1),
  );

  isMobile(): boolean {
    return Capacitor.isNativePlatform();
  }

  getDeviceInfo(): Observable<DeviceInfo> {
    return this._device;
  }
}
