import { Injectable } from '@angular/core';
import { Capacitor } from '@capacitor/core';

import { FingerprintError } from './fingerprint-error';

/** What the phone's sensor reads. */
export type BiometricKind = 'finger' | 'face';

/** The phone's error codes that callers need to distinguish. All other errors keep the phone's own code. */
const failures: Record<string, FingerprintError | undefined> = {
  userCancel: FingerprintError.BIOMETRIC_DISMISSED,
  appCancel: FingerprintError.BIOMETRIC_DISMISSED,
  systemCancel: FingerprintError.BIOMETRIC_DISMISSED,
  biometryNotEnrolled: FingerprintError.BIOMETRIC_NOT_ENROLLED,
  biometryNotAvailable: FingerprintError.BIOMETRIC_UNAVAILABLE,
};

/** The phone's fingerprint or face sensor; a plain browser has none. */
@Injectable({ providedIn: 'root' })
export class BiometricService {
  async getKind(): Promise<BiometricKind> {
    const { BiometricAuth, BiometryType } = await this._load();
    const { isAvailable, biometryType, code, reason } = await BiometricAuth.checkBiometry();
    if (!isAvailable) throw failure(code, reason);
    return [BiometryType.touchId, BiometryType.fingerprintAuthentication].includes(biometryType) ? 'finger' : 'face';
  }

  /** Resolves when the phone has recognised its owner. */
  async confirm(title: string, cancel: string): Promise<void> {
    const { BiometricAuth } = await this._load();
    // On Android a reason would appear below the title. On an iPhone the empty title removes a button for the passcode, which wouldn't help
    // here.
    const texts = Capacitor.getPlatform() === 'ios' ? { reason: title, iosFallbackTitle: '' } : { androidTitle: title };
    try {
      await BiometricAuth.authenticate({ ...texts, cancelTitle: cancel });
    } catch (error) {
      const { code, message } = error as { code: string; message: string };
      throw failure(code, message);
    }
  }

  /** Not in a browser, as the plugin would only show a question there that anyone can confirm. */
  private async _load() {
    if (!Capacitor.isNativePlatform()) throw failure('biometryNotAvailable', 'No biometrics');
    return import('@aparajita/capacitor-biometric-auth');
  }
}

function failure(code: string, message: string): Error {
  return Object.assign(new Error(message), { code: failures[code] ?? code });
}
