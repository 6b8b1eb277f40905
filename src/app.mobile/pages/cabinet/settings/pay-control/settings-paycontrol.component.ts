/*
 * Shows the certificate and lets the user connect, renew or disconnect it. Entering the page
 * resumes `reading`, which looks for a certificate and, if there is none, may ask the earlier
 * claims whether connecting can be offered. An action creates a claim, passes it on for signing
 * and, unless the user cancels, starts a poll that refreshes the same `reading`. `_connecting`
 * links the two paths: it keeps a reading from consulting the earlier claims after the user has
 * asked to connect.
 */
import { ChangeDetectionStrategy, Component, OnDestroy, OnInit } from '@angular/core';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { finalize, map, Observable, of, Subject, Subscription, switchMap, take, takeUntil, tap, timer } from 'rxjs';

import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { Reading } from 'corvane/core/http-requests/reading';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { forThisPage } from 'corvane/document/core/for-this-page';
import { DocumentIdentity } from 'corvane/document/core/document-identity';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentStatuses, hasFailed } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { HistoryService } from 'corvane/history/history.service';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { CustomIconComponent } from 'corvane/mobile/custom-icon/custom-icon.component';
import { PaycontrolCertInfoModel } from 'corvane/pay-control/paycontrol-cert-info.model';
import { SecurityTypes } from 'corvane/security/core/security-types.enum';
import { CryptoLibService } from 'corvane/security/crypto/crypto-lib.service';
import { LoadStateComponent } from 'corvane/shared/components/load-state/load-state.component';
import { UserCorporateService } from 'corvane/user/user-corporate.service';
import { DocumentEndingService } from 'src/app.mobile/custom.module/document/document-ending.service';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';
import { PayControlService } from './pay-control.service';
import { PaycontrolAction, paycontrolActions } from './paycontrol-actions';
import { PaycontrolCertificateComponent } from './paycontrol-certificate.component';

/**
 * The second name contains a dot, so it can be reached only in brackets.
 */
const types = [SecurityTypes.PAYCONTROL, SecurityTypes['PAYCONTROL_5.X']];
/** The bank has carried out the claim, or never received it. */
const { draft, end } = DocumentStatuses;
/**
 * `new` is a reserved word and can't be a variable name, so this status is read from the enum
 * directly.
 */
const settled = [draft, end, DocumentStatuses.new];
/**
 * One more than the number of repeated readings: the poll takes 9 ticks, at 8, 16 and so on up to
 * 72 seconds.
 */
const pollLimit = 10;
const pollInterval = 8000;

/** The user's certificate of the confirmation application PayControl, and the claims to connect, renew or disconnect it. */
@Component({
  selector: 'settings-paycontrol',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    CustomButtonComponent,
    CustomIconComponent,
    PageComponent,
    LoadStateComponent,
    PaycontrolCertificateComponent,
    RouterLink,
    TranslatePipe,
  ],
  templateUrl: './settings-paycontrol.component.html',
  styleUrl: './settings-paycontrol.component.scss',
})
export class SettingsPaycontrolComponent implements OnInit, OnDestroy {
  /** Wrapped in an object, as a missing certificate is also an answer. */
  readonly reading = new Reading(() => this._findCertificate().pipe(map((certificate) => ({ certificate }))));
  /** The action for which the bank is creating a claim. */
  requested?: PaycontrolAction;
  /** Undefined until the earlier claims are known. */
  showPayControlOn?: boolean;
  PhoneMasked = '';
  title = 'Сертификат PayControl';
  description =
    'Сертификат электронной подписи PayControl обеспечит высокий уровень безопасности Ваших операций. Работа PayControl основана на применении криптографических методов шифрования.';

  /** The user has asked to connect, so the button stays hidden while the bank works on it. */
  private _connecting = false;
  /**
   * Kept so that a later claim can replace the running poll and the destroyed page can stop it.
   */
  private _poll?: Subscription;
  private readonly _destroyed = new Subject<void>();

  constructor(
    private readonly _cryptoLib: CryptoLibService,
    private readonly _payControl: PayControlService,
    private readonly _history: HistoryService,
    private readonly _ending: DocumentEndingService,
    private readonly _userService: UserCorporateService,
    private readonly _modalService: IModalService,
  ) {}

  get PayControl(): PaycontrolCertInfoModel | undefined {
    // Undefined both before the first answer and when the answer is that there is no certificate;
    // `reading.value` tells these apart.
    return this.reading.value?.certificate;
  }

  get Loading(): boolean {
    return this.reading.isWaiting;
  }

  ngOnInit(): void {
    // A failure here is ignored on purpose of the flow: the phone number stays empty and the
    // certificate can still be shown.
    this._userService
      .getEmployee()
      .pipe(takeUntil(this._destroyed))
      .subscribe({ next: ({ PhoneMasked }) => (this.PhoneMasked = PhoneMasked ?? ''), error: () => undefined });
  }

  /**
   * Ionic can keep a page alive while another one covers it, and then `ngOnInit` doesn't run on
   * return. This hook runs at each entry, so the reading is resumed here.
   */
  ionViewWillEnter(): void {
    this.reading.resume();
  }

  ionViewWillLeave(): void {
    this.reading.end();
  }

  ngOnDestroy(): void {
    // `takeUntil` reacts to a value and not to completion, so `next` has to come first.
    this._destroyed.next();
    this._destroyed.complete();
    // The poll isn't bound to `_destroyed`, so it is stopped separately.
    this._poll?.unsubscribe();
  }

  /** With `loading` false the shown data stay until the new answer comes. */
  init(loading = true): void {
    if (loading) this.reading.read();
    else this.reading.refresh();
  }

  /** Offers to connect unless the bank is still working on an earlier claim. */
  initHistory(): Observable<DocumentBaseModel[]> {
    // Only claims to connect matter here; those to renew or disconnect don't affect the offer.
    const params = { doc_module: DocumentModules.rozuvoz, doc_type: DocumentTypes.request_paycontrol_on };
    return this._history.getDocuments(params).pipe(
      tap((claims) => {
        // One claim still in progress is enough to withhold the offer: 'end' with 'rejected' gives
        // true, 'end' with 'in_progress' gives false. With no claims `every` returns true, so a
        // new user can connect.
        this.showPayControlOn = claims.every(
          ({ Status }) => settled.includes(Status?.Status as DocumentStatuses) || hasFailed(Status?.Status),
        );
      }),
    );
  }

  requestPayControl(action: PaycontrolAction): void {
    // Connecting sets the flag and disconnecting clears it, so that the claims are consulted again
    // once the certificate is gone. Renewing leaves it as it was.
    if (action !== 'renew') this._connecting = action === 'on';
    const { docType, kind } = paycontrolActions[action];
    this.requested = action;
    const making = this._payControl.requestPayControl(kind).pipe(map((id) => new DocumentIdentity(DocumentModules.rozuvoz, docType, id)));
    // The order of the operators matters. `finalize` and `tap` stand before `switchMap`, so they
    // concern the creation of the claim alone: `requested` is cleared when the creation ends, not
    // when the signing does, and the error shown here is one of creation.
    forThisPage(making)
      .pipe(
        finalize(() => (this.requested = undefined)),
        tap({ error: (error: ErrorModel) => this._modalService.showError(error) }),
        switchMap((claim) =>
          this._ending.signAndShow(claim, true, (outcome) => {
            // Withdraws the offer at once, without waiting for the list of claims to include the
            // new one.
            if (outcome === 'sent') this.showPayControlOn = false;
            // The certificate changes only after the bank has carried out the claim.
            if (outcome !== 'cancelled') this._startPoll();
          }),
        ),
        takeUntil(this._destroyed),
      )
      // A failure has already been shown.
      .subscribe({ error: () => undefined });
  }

  offPaycontrolConfirmation(): void {
    const lines = [
      'После отключения вы сможете использовать для подписи одноразовые СМС-коды.',
      'Коды будут приходить на номер телефона, указанный в разделе «Настройки — Изменить номер телефона». Измените номер, если он неактуален. После — отключите сертификат PayControl.',
    ];
    // Any answer but a yes ends here without a request.
    this._modalService
      .ask({ title: 'Отключение PayControl', text: lines.join('<br>'), yes: 'Отключить' })
      .subscribe((agrees) => agrees && this.requestPayControl('off'));
  }

  private _findCertificate(): Observable<PaycontrolCertInfoModel | undefined> {
    return this._cryptoLib.getCryptoServicesList({ all: false }, true).pipe(
      switchMap((certificates) => {
        // The first match in the order of the list wins, whichever of the two types it has.
        const certificate = certificates.find(({ CryptoTypeCode }) => types.includes(CryptoTypeCode));
        if (certificate) return this._payControl.getPayControlCertInfo(certificate.Id);
        // After a request to connect the claims aren't read, since their answer would overwrite
        // `showPayControlOn` and could bring the button back. Otherwise the result waits for the
        // claims, so the offer is already decided when the reading ends.
        return this._connecting ? of(undefined) : this.initHistory().pipe(map(() => undefined));
      }),
    );
  }

  /** Reads the certificate again for a while, until the bank must have changed it. */
  private _startPoll(): void {
    // A new claim gets a full series of its own, and two series never run side by side.
    this._poll?.unsubscribe();
    // The first tick comes after 8 seconds, not at once. Each one refreshes without the loading
    // state, so the shown certificate stays in place.
    this._poll = timer(pollInterval, pollInterval)
      .pipe(take(pollLimit - 1))
      .subscribe(() => this.init(false));
  }
}
