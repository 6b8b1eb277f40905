import { Injectable, NgZone } from '@angular/core';
import { InAppBrowser } from '@capacitor/inappbrowser';
import { NEVER } from 'rxjs';

import { IPlatformMobileService } from 'corvane/core/platform/platform-mobile.service';
import { InAppBrowserObject, InAppBrowserOptions, openNativeBrowser, openTab } from './in-app-browser';

/** Opens web pages. A link of any other kind opens nothing: it could start another app or run as a script. */
@Injectable({ providedIn: 'root' })
export class LinkOpenerService {
  constructor(
    private readonly _platform: IPlatformMobileService,
    private readonly _zone: NgZone,
  ) {}

  /** Opens the page over the application. The caller listens to the browser and closes it. */
  openInApp(link: string, options: InAppBrowserOptions = {}): InAppBrowserObject {
    if (!isWebAddress(link)) return { on: () => NEVER, close: () => undefined };
    return this._platform.isMobile() ? openNativeBrowser(link, options, this._zone) : openTab(link);
  }

  /** Opens the page in the phone's own browser. */
  openInBrowser(link: string): void {
    if (!isWebAddress(link)) return;
    if (this._platform.isMobile()) void InAppBrowser.openInExternalBrowser({ url: link });
    else window.open(link, '_blank', 'noopener');
  }
}

function isWebAddress(link: string): boolean {
  return URL.canParse(link) && ['http:', 'https:'].includes(new URL(link).protocol);
}
