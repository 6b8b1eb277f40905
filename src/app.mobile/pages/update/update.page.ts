/*
 * Runs an app update from the download to the installer. Opening the page starts the chain at
 * once: the package is downloaded while its progress is shown, its signature is checked, and only
 * then does the installer open. Failures of these steps end in one place, which deletes the file
 * and, unless the user has cancelled, shows an error and returns to the cabinet. Once the
 * installer has opened, the next return to the app leads to the PIN log-in.
 */
import { ChangeDetectionStrategy, Component, isDevMode, NgZone, OnDestroy, OnInit } from '@angular/core';
import { Router } from '@angular/router';
import { Directory } from '@capacitor/filesystem';
import { TranslatePipe } from '@ngx-translate/core';
import { Subscription } from 'rxjs';

import { JsTrackerEventsEnum } from 'corvane/core/event-tracker/js-tracker-events.enum';
import { JsTrackerService } from 'corvane/core/event-tracker/js-tracker.service';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { IPlatformMobileService } from 'corvane/core/platform/platform-mobile.service';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { AppPausesService } from 'corvane/mobile-native/services/app-pauses.service';
import { CheckUpdateService } from 'corvane/mobile-native/update/check-update.service';
import {
  DownloadProgress,
  PackageFileService,
  PackageTransfer,
  TransferAbortedError,
} from 'corvane/mobile-native/update/package-file.service';
import { getSoftHeightAnimation } from 'corvane/shared/animations/animations';

/**
 * Decimal megabytes: 80,000,000 bytes are shown as 80.
 */
const megabyte = 1_000_000;

/** Downloads the new version on Android, checks its signature and opens the installer. */
@Component({
  selector: 'update-page',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CustomButtonComponent, TranslatePipe],
  animations: [getSoftHeightAnimation()],
  templateUrl: './update.page.html',
  styleUrl: './update.page.scss',
})
export class UpdatePage implements OnInit, OnDestroy {
  /**
   * This and the two sizes stay undefined until a progress event with a known total arrives.
   */
  percentage?: number;
  appSizeMb?: number;
  loadedSizeMb?: number;

  /** A file for each download: one that the user has cancelled goes on in the background, and removes its file at the end. */
  private readonly _apkName = `velmora-business-${Date.now()}.apk`;
  private _fileTransferObject?: PackageTransfer;
  /** The installer has received the package. */
  private _complete = false;
  /**
   * Kept apart from the transfer's own error, as a cancel may come when there is no running
   * transfer left to abort.
   */
  private _isCancelled = false;
  private _resumeSub?: Subscription;

  constructor(
    private readonly _checkUpdate: CheckUpdateService,
    private readonly _platformService: IPlatformMobileService,
    private readonly _pauses: AppPausesService,
    private readonly _router: Router,
    private readonly _zone: NgZone,
    private readonly _file: PackageFileService,
    private readonly _modalService: IModalService,
    private readonly _tracker: JsTrackerService,
  ) {}

  ngOnInit(): void {
    this._tracker.trackEvent(JsTrackerEventsEnum.UpdatePageOpened, { currentVersion: this._checkUpdate.appVersion });
    // While `_complete` is false a resume does nothing, so a user who switches to another app
    // during the download comes back to this page.
    this._resumeSub = this._pauses.resume.subscribe(() => {
      if (this._complete) this._zone.run(() => void this._router.navigateByUrl('/pincode/login'));
    });
    void this._update();
  }

  /**
   * Without this, a resume after the user has left the page could still navigate to the PIN
   * log-in.
   */
  ngOnDestroy(): void {
    this._resumeSub?.unsubscribe();
  }

  onProgress({ lengthComputable, loaded, total }: DownloadProgress): void {
    // An unknown or zero total keeps the last values and avoids a division by zero.
    if (!lengthComputable || !total) return;
    this._zone.run(() => {
      this.appSizeMb = Math.round(total / megabyte);
      this.loadedSizeMb = Math.round(loaded / megabyte);
      // 12 of 80 MB gives 15. The limits keep the value between 0 and 100 even if more bytes
      // arrive than were announced.
      this.percentage = Math.min(100, Math.max(0, Math.round((loaded / total) * 100)));
    });
  }

  cancel(): void {
    // Set before the abort, so that `_update` already finds the flag when the download rejects.
    // The navigation doesn't wait for the file to be removed.
    this._isCancelled = true;
    this._fileTransferObject?.abort();
    void this._router.navigateByUrl('/cabinet');
  }

  /**
   * Handles a failed removal itself by tracking it, which is why `_update` can call it without
   * waiting for the result.
   */
  async deleteApkFile(path: Directory, name: string): Promise<void> {
    const report = (event: JsTrackerEventsEnum, properties: object) => {
      this._tracker.trackEvent(event, properties);
      if (isDevMode()) console.log(event, properties);
    };
    try {
      await this._file.remove(path, name);
      report(JsTrackerEventsEnum.DeleteApkResult, { success: 'true' });
    } catch (failure) {
      // A failure without a code is tracked as the text "undefined".
      const { code, message } = failure as { code?: string | number; message?: string };
      report(JsTrackerEventsEnum.DeleteApkError, { error: String(code), message });
    }
  }

  private async _update(): Promise<void> {
    try {
      await this._download();
      await this._install();
    } catch (failure) {
      // Comes before the check for a cancel, so the file of a cancelled download is removed too.
      void this.deleteApkFile(Directory.Cache, this._apkName);
      // A download that the user has cancelled needs no message.
      if (this._isCancelled || failure instanceof TransferAbortedError) return;
      this._zone.run(() => {
        this._modalService.showError('Не удалось обновить приложение. Попробуйте позже');
        void this._router.navigateByUrl('/cabinet');
      });
    }
  }

  private async _download(): Promise<void> {
    const { source } = this._checkUpdate;
    // Thrown inside the chain, so the user gets the same message and way back as after a failed
    // download.
    if (!this._platformService.isMobile() || !source) throw new Error('No package for this device');
    // Stored before the wait below, so that `cancel` can reach the running transfer.
    this._fileTransferObject = this._file.download(source, this._apkName, (progress) => this.onProgress(progress));
    await this._fileTransferObject.done;
    this._tracker.trackEvent(JsTrackerEventsEnum.ApkDownloaded);
  }

  private async _install(): Promise<void> {
    const isSigned = await this._file.isSigned(this._apkName);
    this._tracker.trackEvent(JsTrackerEventsEnum.VerifySignatureResult, { success: String(isSigned) });
    // The check must stay ahead of `install`: throwing here is what keeps an unsigned package from
    // being opened.
    if (!isSigned) throw new Error('The package is not signed by the bank');
    // The user may have cancelled during the signature check, when the download was already over.
    // This error stops the chain before the installer opens, and `_update` shows no message for
    // it.
    if (this._isCancelled) throw new TransferAbortedError();
    const report = (isOpen: boolean) => this._tracker.trackEvent(JsTrackerEventsEnum.OpenApkResult, { success: String(isOpen) });
    try {
      await this._file.install(this._apkName);
    } catch (failure) {
      report(false);
      // Passed on after tracking, so that `_update` still deletes the file and tells the user.
      throw failure;
    }
    report(true);
    // Set only once the installer call has succeeded; from here on a resume leads to the PIN
    // log-in.
    this._complete = true;
  }
}
