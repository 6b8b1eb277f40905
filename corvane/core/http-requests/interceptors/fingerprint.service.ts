import { Injectable } from '@angular/core';

/** Provides the visitor id, which is computed from the device and its web view. */
@Injectable({ providedIn: 'root' })
export class FingerprintService {
  private _fingerprint?: string;
  private _loading?: Promise<void>;

  /** Unset until `init` has ended, empty when there is none. */
  get Fingerprint(): string | undefined {
    return this._fingerprint;
  }

  init(): Promise<void> {
    this._loading ??= this._load();
    return this._loading;
  }

  private async _load(): Promise<void> {
    try {
      const { default: library } = await import('@fingerprintjs/fingerprintjs');
      // Without `monitoring` the library reports nothing to its makers.
      const agent = await library.load({ monitoring: false });
      this._fingerprint = (await agent.get()).visitorId;
    } catch {
      this._fingerprint = '';
    }
  }
}
