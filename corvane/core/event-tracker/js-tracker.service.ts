import { Injectable } from '@angular/core';
import { firstValueFrom } from 'rxjs';

import { loadScript } from 'corvane/core/utils/load-script';
import { JsTrackerOptions } from './js-tracker.options';

/** What the tracker's script offers on the page. It gathers events and sends them by itself. */
interface JsTracker {
  init(settings: { appName: string; uuid?: string; hash: string; bufferSize: number; timeout: number }): void;
  track(event: { name: string; properties: object; label?: string; description?: string; flag?: boolean }): void;
}

declare global {
  interface Window {
    jsTracker?: JsTracker;
  }
}

const localScript = 'assets/js-tracker/js-tracker.js';
const loadLimit = 15_000;

/** Reports what the user does to the event tracker. It works in the background, and its failures stay without effect. */
@Injectable({ providedIn: 'root' })
export class JsTrackerService {
  private _tracker?: Promise<JsTracker | undefined>;

  trackEvent(name: string, properties: object = {}, label?: string, description?: string, flag?: boolean): void {
    const { Enable, Hash } = JsTrackerOptions.Instance;
    // Without a project there is nowhere to report to.
    if (!Enable || !Hash) return;
    this._tracker ??= this._start(Hash);
    this._tracker.then((tracker) => tracker?.track({ name, properties, label, description, flag })).catch(() => undefined);
  }

  private async _start(hash: string): Promise<JsTracker | undefined> {
    const { AppName, Uuid, BufferSize, Timeout, UseLocalTrackerScript } = JsTrackerOptions.Instance;
    if (UseLocalTrackerScript && !window.jsTracker) await firstValueFrom(loadScript(localScript, loadLimit));
    window.jsTracker?.init({ appName: AppName, uuid: Uuid, hash, bufferSize: BufferSize, timeout: Timeout });
    return window.jsTracker;
  }
}
