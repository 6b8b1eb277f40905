import { Injectable } from '@angular/core';

/** Knows the visitor id that the device and its web view give. */
@Injectable({ providedIn: 'root' })
export class FingerprintService {
  private _fingerprint?: string;

  /** Unset until `init` has ended, empty when there is none. */
  get Fingerprint(): string | undefined {
    return this._fingerprint;
  }

  async init(): Promise<void> {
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
