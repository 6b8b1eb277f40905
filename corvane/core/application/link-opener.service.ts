import { Injectable, NgZone, Optional } from '@angular/core';
import { InAppBrowser } from '@capacitor/inappbrowser';
import { TranslateService } from '@ngx-translate/core';
import { NEVER } from 'rxjs';

import { IPlatformMobileService } from 'corvane/core/platform/platform-mobile.service';
import { InAppBrowserObject, InAppBrowserOptions, openNativeBrowser, openTab } from './in-app-browser';

/** Opens web pages. A link of any other kind opens nothing: it could start another app or run as a script. */
@Injectable({ providedIn: 'root' })
export class LinkOpenerService {
  constructor(
    private readonly _platform: IPlatformMobileService,
    private readonly _zone: NgZone,
    @Optional() private readonly _translate?: TranslateService | null,
  ) {}

  /** Opens the page over the application. The caller listens to the browser and closes it. */
  openInApp(link: string, options: InAppBrowserOptions = {}): InAppBrowserObject {
    if (!isWebAddress(link)) return { on: () => NEVER, close: () => undefined };
    if (!this._platform.isMobile()) return openTab(link);
    const closeText: string = this._translate?.instant('Закрыть') ?? 'Закрыть';
    return openNativeBrowser(link, options, this._zone, closeText);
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
