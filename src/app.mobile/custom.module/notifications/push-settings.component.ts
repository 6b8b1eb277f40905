/*
 * Asks which device holds the pushes, reports that to the host through two outputs, and carries
 * out the claims that turn pushes on or off. A check fills in the fields of the old device, and a
 * later claim reads them, so the check has to come first. A claim stops a running check, has its
 * document signed and sent, and then starts a new check so that the host learns the new state.
 * `_isClaiming` keeps checks and further claims out meanwhile.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, OnDestroy, OnInit, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { catchError, defaultIfEmpty, delay, EMPTY, filter, finalize, forkJoin, Observable, of, Subscription, switchMap, tap } from 'rxjs';

import { DeviceInfo, IPlatformMobileService } from 'corvane/core/platform/platform-mobile.service';
import { DocumentIdentity } from 'corvane/document/core/document-identity';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentRoad } from 'corvane/document/document-road';
import { DocumentService } from 'corvane/document/document.service';
import { describeSending } from 'corvane/document/form/document-outcome';
import { HistoryService } from 'corvane/history/history.service';
import { CustomAlertComponent } from 'corvane/mobile/custom-alert/custom-alert.component';
import { SigningFormManagerBaseService } from 'corvane/signing/form-manager/signing-form-manager-base.service';
import { ServiceStatus } from 'corvane/user/models/service-status.enum';
import { DevicePushStatus } from 'corvane/user/push/push.dto';
import { PushStatus, SetService } from 'corvane/user/push/push.enums';
import { PushService } from 'corvane/user/push/push.service';
import { CompanyNoticesService, CompanyWork } from 'corvane/user/company-notices.service';

/** The state that a switch of the push service should show. */
export interface PushToggle {
  enabled: boolean;
  toggled: boolean;
}

/** Checks the state of push notices on this phone and offers to turn them on when its host asks for that. Shows only its alerts. */
@Component({
  selector: 'app-push-settings',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CustomAlertComponent, TranslatePipe],
  templateUrl: './push-settings.component.html',
})
export class PushSettingsComponent implements OnInit, OnDestroy {
  @Output() readonly deviceStatus = new EventEmitter<DevicePushStatus>();
  @Output() readonly pushToggle = new EventEmitter<PushToggle>();

  showSwitchDeviceAlert = false;
  showConfirmDeviceAlert = false;
  showWrongCodeAlert = false;
  showSignCancelAlert = false;
  showDisconnectAlert = false;
  /** The device that gets the pushes now. */
  oldDeviceId = '';
  oldDeviceName = '';
  newDeviceName = '';

  /**
   * The code last given to `showDeviceAlert`. It decides in `activatePushNotifications` whether
   * there is a former device to remove.
   */
  private _pushResponseCode = '';
  private _isClaiming = false;
  /**
   * A claim can outlive the component. This flag keeps it from starting another check afterwards.
   */
  private _isOver = false;
  private _checking?: Subscription;
  /** The company for which the check is running. */
  private _checked?: string;
  private readonly _road: DocumentRoad;

  constructor(
    private readonly _push: PushService,
    private readonly _documents: DocumentService,
    private readonly _platform: IPlatformMobileService,
    private readonly _history: HistoryService,
    signing: SigningFormManagerBaseService,
    private readonly _notices: CompanyNoticesService,
  ) {
    this._road = new DocumentRoad(_documents, signing);
  }

  ngOnInit(): void {
    this.checkPushSettings();
  }

  /**
   * Ends only the check. The subscription of a claim isn't kept, so it runs on.
   */
  ngOnDestroy(): void {
    this._isOver = true;
    this._checking?.unsubscribe();
  }

  /**
   * May be called again when the host is shown again. Only the first answer in a session leads to an offer, so a running check isn't
   * repeated.
   */
  checkPushSettings(): void {
    const { companyId } = this._documents;
    // A running check counts only if it was started for the present company. After a switch of
    // company it is dropped below and a new one begins.
    const isChecking = this._checking?.closed === false && this._checked === companyId;
    if (!this._platform.isMobile() || this._isClaiming || isChecking) return;
    this._checking?.unsubscribe();
    this._checked = companyId;
    // An undefined status goes no further, so the host hears nothing. `forkJoin` pairs the status
    // with the data of this phone, as `_handle` needs both to compare the device ids.
    this._checking = this._push
      .checkDevice()
      .pipe(
        delay(1000),
        filter((status) => status !== undefined),
        switchMap((status) => forkJoin([of(status), this._platform.getDeviceInfo()])),
      )
      .subscribe(([status, device]) => this._handle(status, device));
  }

  /**
   * Opens at most one alert. Other codes, the empty default included, are only stored.
   */
  showDeviceAlert(code = ''): void {
    this._pushResponseCode = code;
    if (code === PushStatus.ANOTHER_DEVICE_FOUND) this.showSwitchDeviceAlert = true;
    if (code === PushStatus.AVAILABLE) this.showConfirmDeviceAlert = true;
  }

  closeAlert(): void {
    this.showSwitchDeviceAlert = this.showConfirmDeviceAlert = this.showWrongCodeAlert = false;
    this.showSignCancelAlert = this.showDisconnectAlert = false;
  }

  /**
   * Tells the host the same state as for a phone that could get pushes but doesn't: enabled and
   * not toggled.
   */
  decline(): void {
    this.closeAlert();
    this.pushToggle.emit({ enabled: true, toggled: false });
  }

  /** The device is changed by a claim that the user signs. */
  activatePushNotifications(): void {
    // Only when another phone holds the pushes is there a former device to delete after the claim
    // is sent.
    const formerId = this._pushResponseCode === PushStatus.ANOTHER_DEVICE_FOUND ? this.oldDeviceId : '';
    this._claim(SetService.ON, formerId);
  }

  askToDisconnect(): void {
    this.showDisconnectAlert = true;
  }

  deactivatePushNotifications(): void {
    this._claim(SetService.OFF, this.oldDeviceId);
  }

  /** The phone may have got a new token since the bank was last told. */
  checkPushForUpdate({ changePush, deviceId, status }: DevicePushStatus, thisDevice: string): void {
    // `changePush` is compared with the text 'false', so a missing value also leads to an update.
    // The flag is true only if the service is on and this very phone holds it.
    const isHolder = status === ServiceStatus.ON && deviceId === thisDevice;
    if (changePush !== 'false') this._push.updatePushToken(isHolder).subscribe();
  }

  setPushToggle(status: DevicePushStatus, thisDevice: string): void {
    this.pushToggle.emit(this._getToggle(status, thisDevice));
  }

  /** The claim is sent to the bank even when the user leaves the page or switches the company meanwhile. */
  private _claim(action: SetService, formerId: string): void {
    // Alerts close even if a claim is already running and the call ends on the next line.
    this.closeAlert();
    if (this._isClaiming) return;
    this._isClaiming = true;
    // A late answer from this check would report the state from before the claim.
    this._checking?.unsubscribe();
    // Company and page are read now, because both may have changed by the time the user has
    // signed.
    const { companyId } = this._documents;
    const page = location.pathname;
    const work = this._notices.follow();
    // An answer without an id gives nothing to sign: the stream ends without a new check, and
    // `finalize` frees the flag.
    this._push
      .setPushService(action, this.oldDeviceId, this.oldDeviceName)
      .pipe(
        filter(({ id }) => Boolean(id)),
        switchMap(({ id }) => {
          const claim = new DocumentIdentity(DocumentModules.rozuvoz, DocumentTypes.doc_push_notify, id);
          Object.assign(claim, { clientId: companyId, page });
          return this._signAndSend(claim, action, formerId, work);
        }),
        finalize(() => (this._isClaiming = false)),
      )
      .subscribe({
        next: () => {
          // `finalize` runs only after this callback, and `checkPushSettings` returns at once
          // while the flag is set, so it has to be cleared here first.
          this._isClaiming = false;
          if (!this._isOver) this.checkPushSettings();
        },
        error: (failure) => work.fail(failure),
      });
  }

  /** The former device gets the pushes until the bank has the claim. */
  private _signAndSend(claim: DocumentIdentity, action: SetService, formerId: string, work: CompanyWork): Observable<unknown> {
    // Signs, registers this phone if pushes are being turned on, sends the claim and only then
    // deletes the former device. Deletion needs the outcome 'sent'; with another outcome `EMPTY`
    // falls back to `true`, so the caller still gets a value and checks the state again.
    return this._road.sign(claim, true).pipe(
      switchMap(({ length }) => {
        // No signatures means that the user didn't sign. `_giveUp` never emits, so the steps below
        // and the new check are skipped.
        if (!length) return this._giveUp(claim, action);
        // `defaultIfEmpty` lets the claim be sent even if the registration completes without a
        // value.
        const registered = action === SetService.ON ? this._push.registerDevice().pipe(defaultIfEmpty(undefined)) : of(undefined);
        return registered.pipe(switchMap(() => this._road.send(claim)));
      }),
      tap(({ outcome }) => {
        // Done for every outcome, not only for a claim that was sent.
        this._history.updateDocument({ id: claim.Id, docType: claim.DocType });
        work.tell(describeSending(outcome, true));
      }),
      switchMap(({ outcome }) => (outcome === 'sent' ? this._push.deleteDevice(formerId) : EMPTY).pipe(defaultIfEmpty(true))),
    );
  }

  private _giveUp({ clientId, Id }: DocumentIdentity, action: SetService): Observable<never> {
    // The alert says how to turn pushes on.
    this.showSignCancelAlert = action === SetService.ON;
    // Removes the unsigned claim under the company it was made for. A failed deletion is swallowed
    // and doesn't reach `work.fail`.
    return this._documents.deleteDocumentById(Id!, clientId).pipe(
      switchMap(() => EMPTY),
      catchError(() => EMPTY),
    );
  }

  /**
   * The old device fields are filled before the outputs emit, as `_getToggle` compares
   * `oldDeviceId` with this phone. Moving `setPushToggle` up would make it use the id from the
   * previous check.
   */
  private _handle(status: DevicePushStatus, { deviceBrand, deviceId, deviceName }: DeviceInfo): void {
    this.checkPushForUpdate(status, deviceId);
    this.oldDeviceId = status.deviceId ?? '';
    this.oldDeviceName = status.deviceName ?? '';
    this.newDeviceName = `${deviceBrand} ${deviceName}`;
    this.deviceStatus.emit(status);
    this.setPushToggle(status, deviceId);
  }

  /**
   * A status that is neither ON nor OFF gives toggled but not enabled. Any code except
   * `NOT_AVAILABLE` gives enabled but not toggled. In the remaining case both values are equal: if
   * the service is on for device A, phone A gets true twice and phone B false twice.
   */
  private _getToggle({ code, status }: DevicePushStatus, thisDevice: string): PushToggle {
    if (status !== ServiceStatus.ON && status !== ServiceStatus.OFF) return { enabled: false, toggled: true };
    if (code !== PushStatus.NOT_AVAILABLE) return { enabled: true, toggled: false };
    const isHere = status === ServiceStatus.ON && this.oldDeviceId === thisDevice;
    return { enabled: isHere, toggled: isHere };
  }
}
