import { Observable, throwError } from 'rxjs';

import type { DeviceModel } from './request/device.model';
import type { X509SubjectModel } from './request/x509-subject.model';

export interface CryptoLibrarySettings {
  /** The oldest plugin that the application works with; any when it is unset. */
  MinVersion?: string;
}

export interface CryptoLibraryVersion {
  checkMinVersion(minVersion: string): boolean;
}

/**
 * One kind of crypto token, as the device's plugin reaches it. Tokens are named by their serial. An operation that wants
 * the PIN first fails with the code `CryptoProviderNotLoggedIn`.
 */
export abstract class CryptoLibraryConnectorService {
  Settings?: CryptoLibrarySettings;
  Version?: CryptoLibraryVersion;

  /** The connected tokens. */
  abstract getDevices(): Observable<DeviceModel[]>;
  abstract login(deviceId: string, pin: string): Observable<unknown>;
  abstract logout(deviceId: string): Observable<unknown>;
  abstract changePin(deviceId: string, oldPin: string, newPin: string): Observable<unknown>;
  /** Makes a key and a PKCS#10 request for it: DER in Base64. */
  abstract createRequest(deviceId: string, subject: X509SubjectModel, oldCertHexSerial?: string): Observable<string>;
  /** Signs Base64 data with the key of a certificate; the signature is Base64 too. */
  abstract sign(deviceId: string, certificateSerial: string, data: string): Observable<string>;

  checkVersion(): boolean {
    const minVersion = this.Settings?.MinVersion;
    return !this.Version || !minVersion || this.Version.checkMinVersion(minVersion);
  }

  /** Only libraries that keep their keys in files can add a key container. */
  addDevice(_model: DeviceModel, _exist: boolean): Observable<DeviceModel> {
    return throwError(() => 'addPse not implemented');
  }
}
