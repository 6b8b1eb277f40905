import { Injectable } from '@angular/core';
import { Capacitor, registerPlugin } from '@capacitor/core';
import { EMPTY, Observable } from 'rxjs';

/** Android's SMS User Consent service: the user allows one message, and the plugin takes the code out of it. */
interface SmsUserConsentPlugin {
  startWatch(): Promise<{ code?: string }>;
  stopWatch(): Promise<void>;
}

const pluginName = 'SmsUserConsent';
const plugin = registerPlugin<SmsUserConsentPlugin>(pluginName);

/** Reads a one-time code from the next SMS. */
@Injectable({ providedIn: 'root' })
export class SmsCodeReaderService {
  /** Yields once; leaving the stream ends the watch. Without the plugin (a browser, an iPhone) it ends at once. */
  watch(): Observable<string> {
    if (!Capacitor.isPluginAvailable(pluginName)) return EMPTY;
    return new Observable((listener) => {
      plugin.startWatch().then(
        ({ code }) => {
          if (code) listener.next(code);
          listener.complete();
        },
        (failure: unknown) => listener.error(failure),
      );
      return () => void plugin.stopWatch().catch(() => undefined);
    });
  }
}
