import { Injectable, NgZone } from '@angular/core';
import { Router } from '@angular/router';
import { Capacitor } from '@capacitor/core';

import { getFasterPaymentId } from 'corvane/payment-order/qr/qr-text';

const storageKey = 'wantedPage';

/** Opens pages by links from other apps and from the bank's messages. */
@Injectable({ providedIn: 'root' })
export class DeeplinkService {
  constructor(
    private readonly _router: Router,
    private readonly _zone: NgZone,
  ) {}

  /** The page to open after the PIN or the log-in; the identity service's log-in loads the app anew. */
  get wantedPage(): string | undefined {
    return sessionStorage.getItem(storageKey) ?? undefined;
  }
  set wantedPage(page: string | undefined) {
    if (page) sessionStorage.setItem(storageKey, page);
    else sessionStorage.removeItem(storageKey);
  }

  start(): void {
    if (!Capacitor.isNativePlatform()) return;
    void import('@capacitor/app').then(({ App }) => App.addListener('appUrlOpen', ({ url }) => this._zone.run(() => this.open(url))));
  }

  /** Other apps can open only pages of the cabinet and payments by link, so that they can't influence the log-in. */
  open(url: string): void {
    const paymentId = getFasterPaymentId(url);
    const path = paymentId ? `/cabinet/sbp/payment/${paymentId}` : /^[a-z][a-z0-9+.-]*:\/\/[^/]*(\/cabinet\/[^#]*)/i.exec(url)?.[1];
    if (!path) return;
    // Known at once: whoever enters the PIN or the password while the page is still being loaded would end up at the main page.
    this.wantedPage = path;
    void this._router.navigateByUrl(path).then(() => {
      const isInCabinet = this._router.url.startsWith('/cabinet/');
      if (isInCabinet && this.wantedPage === path) this.wantedPage = undefined;
    });
  }

  /** Returns the page only once; later log-ins lead to the main page again. */
  takeWantedPage(): string {
    const page = this.wantedPage ?? '/cabinet';
    this.wantedPage = undefined;
    return page;
  }
}
