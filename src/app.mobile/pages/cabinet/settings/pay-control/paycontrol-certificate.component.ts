/*
 * Draws one certificate from its model and requests nothing itself. The alert about the remaining
 * time appears only when the model has a text for it, and the QR code only until its picture fails
 * to load. `getEnd` splits that text into a translation key and a number, and the template passes
 * the same object to the translate pipe as its parameters.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { PaycontrolCertInfoModel } from 'corvane/pay-control/paycontrol-cert-info.model';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { KeyValueComponent } from 'corvane/shared/components/key-value/key-value.component';
import { AlertComponent } from 'corvane/shared/components/universal/alert/alert.component';
import { SanitizeUrlPipe } from 'corvane/shared/pipes/sanitize-url.pipe';

/** A certificate of the confirmation application: its owner, its validity and the QR code that the application scans. */
@Component({
  selector: 'paycontrol-certificate',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [AlertComponent, ContainerWithShadowComponent, KeyValueComponent, SanitizeUrlPipe, TranslatePipe],
  template: `
    @if (certificate.DayStay) {
      @let end = getEnd();
      <kw-alert withIcon [type]="certificate.isValid ? 'attention' : 'error'">
        @if (certificate.isValid) {
          {{ 'Срок действия сертификата' | translate }}
        }
        {{ end.text | translate: end }}
      </kw-alert>
    }
    <app-container-with-shadow>
      <app-key-value key="Владелец" [value]="certificate.SubjectName" />
      <app-key-value key="Срок действия" [value]="certificate.FormatedValidFromDate + ' — ' + certificate.FormatedExpirationDate" />
      @if (certificate.DeviceType) {
        <app-key-value key="Устройство" [value]="certificate.DeviceType" />
      }
      <app-key-value key="Серийный номер" [value]="certificate.HexSerial" />
    </app-container-with-shadow>
    @if (certificate.QrCode && !noPicture) {
      <app-container-with-shadow>
        <p>{{ 'Отсканируйте код в приложении PayControl, чтобы добавить в него ключ' | translate }}</p>
        <img [src]="certificate.QrCode | sanitizeUrl" [alt]="'QR-код ключа' | translate" (error)="noPicture = true" />
      </app-container-with-shadow>
    }
  `,
  styles: `
    kw-alert {
      display: block;
      margin-bottom: var(--space-3);
    }

    p {
      color: var(--text-muted);
    }

    img {
      display: block;
      width: 200px;
      height: 200px;
      margin: var(--space-4) auto 0;
      image-rendering: pixelated;
    }
  `,
})
export class PaycontrolCertificateComponent {
  /**
   * The template reads its properties straight away, so a parent must create this component only
   * when it has a certificate.
   */
  @Input({ required: true }) certificate!: PaycontrolCertInfoModel;

  /** The bank has sent no QR code that can be shown. */
  noPicture = false;

  /** The number of days is returned separately, so that it can stand at another place in a translated sentence. */
  getEnd(): { text: string; days: string } {
    // Takes the first run of digits. For 'Осталось 12 дней' this is '12'; a text without digits
    // gives no match, and the two defaults turn that into an empty string.
    const [days = ''] = /\d+/.exec(this.certificate.DayStay) ?? [];
    // With '12' the text becomes 'Осталось {{days}} дней', so one translation serves every number.
    // The `days &&` matters when there are no digits: replacing an empty string with the
    // placeholder would put it at the start of the sentence, while replacing it with an empty
    // string changes nothing.
    return { text: this.certificate.DayStay.replace(days, days && '{{days}}'), days };
  }
}
