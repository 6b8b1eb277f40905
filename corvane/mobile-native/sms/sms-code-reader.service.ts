import { Injectable } from '@angular/core';
import { Capacitor, registerPlugin } from '@capacitor/core';
import { EMPTY, Observable } from 'rxjs';

/** Android's SMS User Consent service. The user allows reading one message, and the plugin returns the code in it. */
interface SmsUserConsentPlugin {
  startWatch(): Promise<{ code?: string }>;
  stopWatch(): Promise<void>;
}

const pluginName = 'SmsUserConsent';
const plugin = registerPlugin<SmsUserConsentPlugin>(pluginName);

/** Reads a one-time code from the next SMS. */
@Injectable({ providedIn: 'root' })
export class SmsCodeReaderService {
  /** Emits once. Unsubscribing stops the reading. Without the plugin (in a browser or on an iPhone) it completes at once. */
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
