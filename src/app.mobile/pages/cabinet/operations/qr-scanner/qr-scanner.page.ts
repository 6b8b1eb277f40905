/*
 * Turns a QR code, seen by the camera or found in a picture, into a text that processQrCode sorts
 * into a payment by requisites, a faster payment or an alert. Entering the page subscribes to the
 * app's pauses and returns and then asks for the camera; leaving it ends the subscriptions and
 * stops the scanner. The flags _isAuthorized and _isRefused together decide whether a return to
 * the app asks for the camera again, so the order in which they change matters.
 */
import { ChangeDetectionStrategy, Component, ElementRef, OnDestroy, ViewChild } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { delay, filter, Subscription, switchMap } from 'rxjs';

import { AlertController } from 'corvane/core/modals/alert-controller';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { ITemplateRouteResolver } from 'corvane/document/i-template-route.resolver';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { CustomIconComponent } from 'corvane/mobile/custom-icon/custom-icon.component';
import { AppPausesService } from 'corvane/mobile-native/services/app-pauses.service';
import { createDocumentModel, splitTaxPeriod } from 'corvane/payment-order/qr/qr-payment-order';
import { CameraAccessDenied, QrScannerService } from 'corvane/payment-order/qr/qr-scanner.service';
import { getFasterPaymentId, getRequisites, isRequisitesCode, QrRequisites } from 'corvane/payment-order/qr/qr-text';
import { readQrImage } from 'corvane/payment-order/qr/read-qr-code';
import { KwNavigateBarModule } from 'corvane/shared/components/navigate-bar/kw-navigate-bar.module';
import { RoutingState } from 'corvane/core/application/back/routing-state';
import { getPaymentForm } from 'corvane/payment-order/payment-forms';
import { ExistingPagesService } from '../../existing-pages.service';
import { pageAddresses } from '../../page-addresses';
import { PaymentOrderContainerService } from '../payment-order-container.service';

const wrongCode = 'Некорректный QR-код';
const notPayable = 'По этому QR-коду пока нельзя заплатить в приложении';

/** Reads a QR code with the camera or from a picture and opens the payment. */
@Component({
  selector: 'qr-scanner',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CustomButtonComponent, CustomIconComponent, KwNavigateBarModule, TranslatePipe],
  templateUrl: './qr-scanner.page.html',
  styleUrl: './qr-scanner.page.scss',
})
export class QrScannerPage implements OnDestroy {
  /** A picture is being read. */
  loading = false;
  /** The data of the last code that contained a payment. */
  qrPaymentData?: QrRequisites;

  /**
   * True from a successful preparation of the camera until the page is left. While it is false,
   * _scan starts nothing, so repeating after a bad picture doesn't touch a camera that was
   * refused.
   */
  protected isSeeing = false;

  @ViewChild('screen', { static: true }) private readonly _screen!: ElementRef<HTMLVideoElement>;
  /** False while the user may be in the phone's settings, until the next attempt. */
  private _isAuthorized = true;
  /**
   * Set by a denial, cleared by the next attempt or by choosing a picture. The next pause of the
   * app turns it into a lost _isAuthorized.
   */
  private _isRefused = false;
  private _refusal?: HTMLIonAlertElement;
  /**
   * Lets checkPermissions find out, after its wait for the phone's answer, whether the page is
   * still entered.
   */
  private _isOpen = false;
  private _scanning?: Subscription;
  private _returning?: Subscription;

  constructor(
    private readonly _scanner: QrScannerService,
    private readonly _translate: TranslateService,
    private readonly _alerts: AlertController,
    private readonly _container: PaymentOrderContainerService,
    private readonly _documents: ITemplateRouteResolver,
    private readonly _router: Router,
    private readonly _routingState: RoutingState,
    private readonly _pages: ExistingPagesService,
    private readonly _pauses: AppPausesService,
    private readonly _modals: IModalService,
  ) {}

  ionViewWillEnter(): void {
    this._isOpen = true;
    // When the app returns twice before the PIN is entered, switchMap drops the first wait, so one
    // PIN leads to one new attempt.
    this._returning = this._pauses.resume
      .pipe(
        filter(() => !this._isAuthorized),
        // The refusal's alert would lie above the PIN, which opens a moment later.
        delay(0),
        switchMap(() => this._modals.afterPin()),
      )
      .subscribe(() => void this.checkPermissions());
    // The phone's own question pauses the app, too, but comes before the refusal.
    this._returning.add(this._pauses.pause.subscribe(() => (this._isAuthorized &&= !this._isRefused)));
    // Comes after the subscriptions, so that a pause caused by the phone's question is already
    // noticed. Its first steps run at once and reset the flags left from an earlier visit.
    void this.checkPermissions();
  }

  ionViewWillLeave(): void {
    this._isOpen = this.isSeeing = false;
    this._returning?.unsubscribe();
    this._scanning?.unsubscribe();
    this._scanner.stop();
  }

  /**
   * Repeats the cleanup in case the page is destroyed without being left first; ending a
   * subscription twice has no effect.
   */
  ngOnDestroy(): void {
    this.ionViewWillLeave();
  }

  /** Without the camera the user can still choose a picture. */
  async checkPermissions(): Promise<void> {
    this._isAuthorized = true;
    this._isRefused = false;
    // Closes the alert of the previous refusal, so that a second refusal doesn't put another one
    // on top of it.
    void this._refusal?.dismiss();
    try {
      await this._scanner.prepare(this._screen.nativeElement);
      // The user may have left while the phone was asking.
      if (!this._isOpen) return this._scanner.stop();
      // Must precede _scan, which returns at once while this is false.
      this.isSeeing = true;
      this._scan();
    } catch (failure) {
      // The alert is for a denial on a page that is still open. Other failures end here without a
      // message, and isSeeing is not set.
      if (!(failure instanceof CameraAccessDenied) || !this._isOpen) return;
      this._isRefused = true;
      await this.changePermissionAlert('Необходимо разрешение на использование камеры');
    }
  }

  async processQrCode(value: string): Promise<void> {
    if (!value) return;
    const fasterPayment = getFasterPaymentId(value);
    // Requisites are tested first, so a text that would pass both tests opens the payment by
    // requisites.
    if (isRequisitesCode(value)) await this._openPayment(getRequisites(value));
    else if (fasterPayment) await this._openFasterPayment(fasterPayment);
    else await this.showAlert(wrongCode);
  }

  /** Android's picker pauses the app like a visit to the settings, but its user has done without the camera. */
  choosePicture(picker: Pick<HTMLInputElement, 'click'>): void {
    if (this.loading) return;
    // The pause that follows then leaves _isAuthorized true, and the filter in ionViewWillEnter
    // ignores the return from the picker.
    this._isRefused = false;
    picker.click();
  }

  async qrCodeUploadedHandler(files: ArrayLike<File> | null): Promise<void> {
    if (!files?.length) return;
    // Otherwise a code in front of the camera could open a payment while the picture is still
    // being read. The scan starts again when the user chooses to repeat in the alert.
    this._scanning?.unsubscribe();
    this.loading = true;
    // A picture that can't be read gives an empty text and so ends in the same alert as an unknown
    // code.
    const text = await readQrImage(files[0]).catch(() => '');
    this.loading = false;
    if (text) await this.processQrCode(text);
    else await this.showAlert(wrongCode);
  }

  /** The code can't be paid: the user may scan another one or go back. */
  async showAlert(message: string): Promise<void> {
    const alert = await this._createAlert(message, [
      { role: 'confirm', text: 'Повторить', handler: () => this._scan() },
      { role: 'cancel', text: 'Отмена', cssClass: 'no-bg', handler: () => this._routingState.toBack() },
    ]);
    await alert.present();
  }

  async changePermissionAlert(message: string): Promise<void> {
    const openSettings = () => {
      // Set here as well as on the pause, so the return from the settings leads to a new attempt.
      this._isAuthorized = false;
      void this._scanner.openSettings();
    };
    // Where the scanner can't open the settings, the alert has just the cancel button.
    this._refusal = await this._createAlert(message, [
      ...(this._scanner.canOpenSettings ? [{ role: 'confirm', text: 'Перейти в настройки', handler: openSettings }] : []),
      { role: 'cancel', text: 'Отмена', cssClass: 'no-bg' },
    ]);
    await this._refusal.present();
  }

  private _scan(): void {
    // Ending the previous scan first keeps a single subscription feeding processQrCode, even after
    // repeated attempts.
    this._scanning?.unsubscribe();
    if (!this.isSeeing) return;
    this._scanning = this._scanner.scan(this._screen.nativeElement).subscribe((text) => void this.processQrCode(text));
  }

  private async _openPayment(requisites: QrRequisites): Promise<void> {
    this.qrPaymentData = requisites;
    const order = createDocumentModel(requisites);
    splitTaxPeriod(order);
    const form = getPaymentForm(order.CorrType);
    if (!form || !(await this._pages.has(form))) return this.showAlert(notPayable);
    // The order has to be in the container, with its tax period already split, before the form
    // opens.
    this._container.setDocumentModel(order);
    this._documents.createPaymentFromQr(order);
  }

  private async _openFasterPayment(id: string): Promise<void> {
    // The word id stands in for the parameter, since the check concerns the page and not one
    // payment. For the id AD10 the check gets an address ending in /id, while the navigation ends
    // in /AD10.
    if (!(await this._pages.has(`${pageAddresses.fasterPayment}/id`))) return this.showAlert(notPayable);
    await this._router.navigate([pageAddresses.fasterPayment, id]);
  }

  private _createAlert(
    message: string,
    buttons: { text: string; role: string; cssClass?: string; handler?: () => void }[],
  ): Promise<HTMLIonAlertElement> {
    return this._alerts.create({
      cssClass: 'custom-alert',
      message: this._translate.instant(message),
      buttons: buttons.map((button) => ({ ...button, text: this._translate.instant(button.text) })),
    });
  }
}
