import { Observable, throwError } from 'rxjs';

import type { DeviceModel } from './request/device.model';
import type { X509SubjectModel } from './request/x509-subject.model';

export interface CryptoLibrarySettings {
  /** The oldest version of the plugin that the application supports; any if missing. */
  MinVersion?: string;
}

export interface CryptoLibraryVersion {
  checkMinVersion(minVersion: string): boolean;
}

/**
 * Access to one kind of crypto token through the device's plugin. Tokens are identified by their serial. Operations that need the PIN
 * first fail with the code `CryptoProviderNotLoggedIn`.
 */
export abstract class CryptoLibraryConnectorService {
  Settings?: CryptoLibrarySettings;
  Version?: CryptoLibraryVersion;

  /** The connected tokens. */
  abstract getDevices(): Observable<DeviceModel[]>;
  abstract login(deviceId: string, pin: string): Observable<unknown>;
  abstract logout(deviceId: string): Observable<unknown>;
  abstract changePin(deviceId: string, oldPin: string, newPin: string): Observable<unknown>;
  /** Creates a key, and a PKCS#10 request for its certificate: DER in Base64. */
  abstract createRequest(deviceId: string, subject: X509SubjectModel, oldCertHexSerial?: string): Observable<string>;
  /** Signs Base64 data with the key of a certificate; the signature is Base64 too. */
  abstract sign(deviceId: string, certificateSerial: string, data: string): Observable<string>;

  checkVersion(): boolean {
    const minVersion = this.Settings?.MinVersion;
    return !this.Version || !minVersion || this.Version.checkMinVersion(minVersion);
  }

  /** Only for libraries that keep their keys in files. */
  addDevice(_model: DeviceModel, _exist: boolean): Observable<DeviceModel> {
    return throwError(() => 'addPse not implemented');
  }
}
