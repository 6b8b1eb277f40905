/*
 * Puts the PIN forms and the application update screens on one page, each inside its own named
 * dev-state frame. Plain objects take the place of the package download, the update check and the
 * platform check, so children that inject those tokens get fixed answers. A download started here
 * reports progress once and then stays pending, so it neither finishes nor fails.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';

import { IPlatformMobileService } from 'corvane/core/platform/platform-mobile.service';
import { CheckUpdateService } from 'corvane/mobile-native/update/check-update.service';
import { PackageFileService, PackageTransfer } from 'corvane/mobile-native/update/package-file.service';
import { PinCodeLoginComponent } from 'corvane/security/pin/pin-code-login.component';
import { SetPinCodeFormComponent } from 'corvane/security/pin/set-pin-code-form.component';
import { UpdateAppWarningComponent } from 'src/app.mobile/pages/update/update-app-warning.component';
import { UpdateAvailableModalComponent } from 'src/app.mobile/pages/update/update-available-modal.component';
import { UpdatePage } from 'src/app.mobile/pages/update/update.page';
import { DevStateComponent } from '../dev-state.component';

/** A download that stops half-way. */
const halfWay: Pick<PackageFileService, 'download'> = {
  download: (_url, _name, onProgress): PackageTransfer => {
    // Without a delay argument the callback still waits until the current code has finished, so
    // the caller already holds the returned transfer when progress arrives. 34,000,000 of
    // 80,000,000 bytes is 42.5%.
    setTimeout(() => onProgress({ lengthComputable: true, loaded: 34_000_000, total: 80_000_000 }));
    // The executor calls neither resolve nor reject, so code waiting on `done` does not go on.
    // Aborting leaves the promise pending too.
    return { done: new Promise(() => {}), abort: () => {} };
  },
};

@Component({
  selector: 'pin-and-update-showcase',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    DevStateComponent,
    PinCodeLoginComponent,
    SetPinCodeFormComponent,
    UpdateAppWarningComponent,
    UpdateAvailableModalComponent,
    UpdatePage,
  ],
  providers: [
    { provide: PackageFileService, useValue: halfWay },
    { provide: CheckUpdateService, useValue: { appVersion: '1', source: 'https://bank.example/app.apk' } },
    { provide: IPlatformMobileService, useValue: { isMobile: () => true } },
  ],
  template: `
    <dev-state name="pin-code-login"><pin-code-login /></dev-state>
    <dev-state name="kw-set-pin-code-form"><kw-set-pin-code-form /></dev-state>
    <dev-state name="update-available-modal"><update-available-modal /></dev-state>
    <dev-state name="update-page"
      ><div class="screen"><update-page /></div
    ></dev-state>
    <dev-state name="update-app-warning"
      ><div class="screen"><update-app-warning /></div
    ></dev-state>
  `,
  styles: `
    .screen {
      height: 480px;

      > * {
        display: block;
        height: 100%;
      }
    }
  `,
})
export class PinAndUpdateShowcaseComponent {}
