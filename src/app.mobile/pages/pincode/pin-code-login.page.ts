/*
 * Wraps the PIN log-in form and, once the form emits `login`, opens the page that the deep-link
 * service names.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { Router } from '@angular/router';

import { DeeplinkService } from 'corvane/mobile-native/services/deeplink.service';
import { PinCodeLoginComponent } from 'corvane/security/pin/pin-code-login.component';

/** The first page of the app for a user whom the phone already knows. */
@Component({
  selector: 'pin-code-login-page',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [PinCodeLoginComponent],
  template: `<pin-code-login (login)="enter()" />`,
  styles: `
    :host {
      overflow: hidden auto;
      background: var(--surface);
    }
  `,
})
export class PinCodeLoginPage {
  constructor(
    private readonly _router: Router,
    private readonly _deeplinks: DeeplinkService,
  ) {}

  /**
   * The address is asked for only after the log-in, not when the page opens. It replaces this page
   * in the history, so going back doesn't lead to the PIN again.
   */
  enter(): void {
    void this._router.navigateByUrl(this._deeplinks.takeWantedPage(), { replaceUrl: true });
  }
}
