import { Observable } from 'rxjs';

export interface DeviceInfo {
  /** Doesn't change while the app is installed. */
  deviceId: string;
  deviceBrand: string;
  /** The phone's model. */
  deviceName: string;
  platform: string;
}

/** What the app asks of the phone it runs on. */
export abstract class IPlatformMobileService {
  /** True for an app with its native plugins, false in a plain browser. */
  abstract isMobile(): boolean;
  abstract getDeviceInfo(): Observable<DeviceInfo>;
}
