import { Injectable, NgZone } from '@angular/core';
import { Router } from '@angular/router';
import { Capacitor } from '@capacitor/core';

import { getFasterPaymentId } from 'corvane/payment-order/qr/qr-text';

const byLink = 'by link';

/** Addresses with which other apps and the bank's messages open this one. */
@Injectable({ providedIn: 'root' })
export class DeeplinkService {
  /** The page that waits behind the PIN or the log-in. */
  wantedPage?: string;

  constructor(
    private readonly _router: Router,
    private readonly _zone: NgZone,
  ) {}

  start(): void {
    if (!Capacitor.isNativePlatform()) return;
    void import('@capacitor/app').then(({ App }) => App.addListener('appUrlOpen', ({ url }) => this._zone.run(() => this.open(url))));
  }

  /** Only pages of the cabinet can be opened from outside, and payments by link; a stranger never steers the log-in. */
  open(url: string): void {
    const paymentId = getFasterPaymentId(url);
    const path = paymentId ? `/cabinet/sbp/payment/${paymentId}` : /^[a-z][a-z0-9+.-]*:\/\/[^/]*(\/cabinet\/[^#]*)/i.exec(url)?.[1];
    if (path) void this._router.navigateByUrl(path, { info: byLink });
  }

  /** The router is on its way to a page that a link has asked for. */
  get isOpening(): boolean {
    return this._router.currentNavigation()?.extras.info === byLink;
  }

  /** Once: the next entry begins at the main page again. */
  takeWantedPage(): string {
    const page = this.wantedPage ?? '/cabinet';
    this.wantedPage = undefined;
    return page;
  }
}
