import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, OnDestroy, ViewChild } from '@angular/core';
import { Observable, Subscription } from 'rxjs';

import { ServiceStatus } from 'corvane/user/models/service-status.enum';
import { DevicePushStatus } from 'corvane/user/push/push.dto';
import { PushService } from 'corvane/user/push/push.service';
import { PushSettingsComponent } from 'src/app.mobile/custom.module/notifications/push-settings.component';
import { PushOffersService } from './push-offers.service';

/** Offers push notices to a phone that the bank doesn't know yet, while its user is on the main page. */
@Component({
  selector: 'push-offer',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [AsyncPipe, PushSettingsComponent],
  template: `
    @if (pushToken$ | async) {
      <app-push-settings #settings (deviceStatus)="checkDeviceStatus($event, settings)" />
    }
  `,
})
export class PushOfferComponent implements OnDestroy {
  /** The bank is asked about push notices only once the phone has a token. */
  readonly pushToken$: Observable<string>;

  @ViewChild('settings') private readonly _settings?: PushSettingsComponent;
  private _isShown = true;
  /** The offer that came while the user was on another page. */
  private _missed?: DevicePushStatus;
  private _offering?: Subscription;

  constructor(
    push: PushService,
    private readonly _offers: PushOffersService,
  ) {
    this.pushToken$ = push.token$;
  }

  ngOnDestroy(): void {
    this._offering?.unsubscribe();
  }

  /** The user has come to the page. */
  enter(): void {
    this._isShown = true;
    const { _settings: settings } = this;
    if (settings && this._missed) this.checkDeviceStatus(this._missed, settings);
    else settings?.checkPushSettings();
  }

  leave(): void {
    this._isShown = false;
    this._offering?.unsubscribe();
  }

  checkDeviceStatus(
    device: DevicePushStatus | null | undefined,
    settings: { showDeviceAlert(code?: DevicePushStatus['code']): void },
  ): void {
    this._missed = undefined;
    if (!device || device.status === ServiceStatus.IN_PROGRESS || device.enterAfter !== 'false') return;
    if (!this._isShown) {
      this._missed = device;
      return;
    }
    this._offering?.unsubscribe();
    this._offering = this._offers.take().subscribe(() => settings.showDeviceAlert(device.code));
  }
}
