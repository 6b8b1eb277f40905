import { Injectable } from '@angular/core';
import { Capacitor, registerPlugin } from '@capacitor/core';

import { FingerprintError } from './fingerprint-error';

/** What the phone's sensor reads. */
export type BiometricKind = 'finger' | 'face';

/** The native side: the phone's own prompt. Every failure carries a `code` of `FingerprintError`. */
interface BiometricPlugin {
  isAvailable(): Promise<{ type: BiometricKind }>;
  authenticate(texts: { title: string; cancel: string }): Promise<void>;
}

const pluginName = 'CorvaneBiometric';
const plugin = registerPlugin<BiometricPlugin>(pluginName);

/** The phone's fingerprint or face sensor; a plain browser has none. */
@Injectable({ providedIn: 'root' })
export class BiometricService {
  async getKind(): Promise<BiometricKind> {
    this._assertThere();
    return (await plugin.isAvailable()).type;
  }

  /** Ends when the phone has recognised its owner. */
  async confirm(title: string, cancel: string): Promise<void> {
    this._assertThere();
    await plugin.authenticate({ title, cancel });
  }

  private _assertThere(): void {
    if (!Capacitor.isPluginAvailable(pluginName))
      throw Object.assign(new Error('No biometrics'), { code: FingerprintError.BIOMETRIC_UNAVAILABLE });
  }
}
