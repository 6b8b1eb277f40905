/*
 * Lists the devices registered for the user, without the one in use, and deletes one after a
 * confirmation. A reading combines this device's data with the registered list and fills the
 * fields that the page shows. It is resumed when the page is entered and ended when it is left,
 * while a running deletion lasts until the component is destroyed. A successful deletion starts
 * the reading again instead of editing the list in place.
 */
import { AsyncPipe, DatePipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject, OnDestroy } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { BehaviorSubject, finalize, forkJoin, Subscription, take } from 'rxjs';

import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { Reading } from 'corvane/core/http-requests/reading';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { IPlatformMobileService } from 'corvane/core/platform/platform-mobile.service';
import { parseDate } from 'corvane/core/utils/date-parse.utils';
import { escapeHtml } from 'corvane/core/utils/html.utils';
import { CustomAlertComponent } from 'corvane/mobile/custom-alert/custom-alert.component';
import { UserCreatePinService } from 'corvane/security/pin/user-create-pin.service';
import { LoaderComponent } from 'corvane/shared/components/web/loader/loader.component';
import { UserProfileIconComponent } from 'corvane/user/components/user-profile-icon.component';
import { RegisteredDevice } from 'corvane/user/models/registered-device';
import { IconButtonComponent } from 'src/app.mobile/shared/icon-button/icon-button.component';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';

/** The user's other devices. A lost one can be removed here. */
@Component({
  selector: 'user-devices',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    AsyncPipe,
    CustomAlertComponent,
    DatePipe,
    IconButtonComponent,
    PageComponent,
    LoaderComponent,
    TranslatePipe,
    UserProfileIconComponent,
  ],
  templateUrl: './user-devices.component.html',
  styleUrl: './user-devices.component.scss',
})
export class UserDevicesComponent implements OnDestroy {
  /** The devices except this one; empty until they are known. */
  readonly devices$ = new BehaviorSubject<RegisteredDevice[]>([]);
  /**
   * forkJoin emits only after both sources complete, and take(1) completes each at its first
   * value. Without it, a source that stays open would hold the result back forever.
   */
  readonly reading = new Reading(
    () => forkJoin([this._device.getDeviceInfo().pipe(take(1)), this._pinService.getDeviceList().pipe(take(1))]),
    {
      show: ([{ deviceId, deviceName }, { deviceList }]) => {
        this.currentDevice = { uuid: deviceId, model: deviceName };
        // filter() returns a new array, so sort() leaves the received list as it was. The latest
        // sign-in comes first: for times 100 and 300 the comparison gives 200, which puts 300
        // ahead.
        this.devices$.next(deviceList.filter((device) => device.deviceId !== deviceId).sort((a, b) => getTime(b) - getTime(a)));
      },
    },
  );
  currentDevice?: { uuid: string; model: string };
  selectedDevice?: RegisteredDevice;
  showDeleteAlert = false;
  isDeleting = false;

  /**
   * A template can reach only members of its class, so these imported functions are exposed as
   * fields.
   */
  readonly parseDate = parseDate;
  readonly escapeHtml = escapeHtml;

  private readonly _modalService = inject(IModalService);
  private _deletion?: Subscription;

  constructor(
    private readonly _pinService: UserCreatePinService,
    private readonly _device: IPlatformMobileService,
  ) {}

  ionViewWillEnter(): void {
    this.reading.resume();
  }

  ionViewWillLeave(): void {
    this.reading.end();
  }

  ngOnDestroy(): void {
    this._deletion?.unsubscribe();
  }

  /** For a browser there is no model, so its name and version are shown. */
  get currentName(): string {
    return this._device.isMobile() ? (this.currentDevice?.model ?? '') : describeBrowser();
  }

  getDevices(): void {
    this.reading.read();
  }

  /**
   * Only marks the device and opens the alert; nothing is deleted until deleteDevice() is called.
   */
  selectDevice(device: RegisteredDevice): void {
    this.selectedDevice = device;
    this.showDeleteAlert = true;
  }

  deleteDevice(): void {
    this.showDeleteAlert = false;
    // The alert is closed by now in either case. A second call during a running deletion ends
    // here, so no second request starts and _deletion keeps pointing to the first.
    if (!this.selectedDevice || this.isDeleting) return;
    this.isDeleting = true;
    // finalize() clears the flag after success, failure or unsubscription, so a failed deletion
    // can be tried again.
    this._deletion = this._pinService
      .deleteUserDevices([{ id: this.selectedDevice.id }])
      .pipe(
        take(1),
        finalize(() => (this.isDeleting = false)),
      )
      .subscribe({
        next: () => this.getDevices(),
        error: (error: ErrorModel) => this._modalService.showError(error),
      });
  }

  toggleDeleteAlert(): void {
    this.showDeleteAlert = !this.showDeleteAlert;
  }
}

/** Devices whose last sign-in has no readable time come last. */
function getTime({ lastLoginTime }: RegisteredDevice): number {
  return parseDate(lastLoginTime)?.getTime() ?? 0;
}

function describeBrowser(): string {
  const { platform, userAgent } = navigator;
  const [, name = 'Mozilla', version = ''] =
    /(Edg|OPR|YaBrowser|Firefox)\/(\d+)/.exec(userAgent) ?? /(Chrome|Safari)\/(\d+)/.exec(userAgent) ?? [];
  return `${name} ${version}, ${platform}`;
}
