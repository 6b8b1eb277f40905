/*
 * Builds a renewal request from one chosen certificate: the list is filtered and labelled, its
 * first entry is chosen shortly after the start, and updateModel copies that certificate's
 * identifiers into the request as those of the old one. The subject's data and the token don't
 * come from this choice. The caller hands them over through fromX509Subject and setDevice, before
 * the request is read.
 */
import { signal } from '@angular/core';
import { takeUntil, timer } from 'rxjs';

import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { SelectFormControlViewModel } from 'corvane/form-controls/view-models/select-form-control.view-model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import type { CertificateModel } from 'corvane/security/crypto/certificate.model';
import type { DeviceModel } from 'corvane/security/crypto/request/device.model';
import { SendCertRequestModel } from 'corvane/security/crypto/request/send-cert-request.model';
import type { X509SubjectModel } from 'corvane/security/crypto/request/x509-subject.model';

/** Waits until the page has subscribed to the form. */
const firstChoicePause = 100;

/** The form to renew a certificate: the user chooses one, and all data is taken from it. */
export class CryptoProviderRegenerateCSRViewModel extends FormBaseViewModel<SendCertRequestModel> {
  readonly csrData = signal<X509SubjectModel | undefined>(undefined);
  readonly errorToken = signal('');
  readonly warningToken = signal('');
  Certificates: SelectItemModel[] = [];
  Device?: DeviceModel;
  IsReject?: boolean;

  constructor() {
    super(() => new SendCertRequestModel());
  }

  override initialize(certificates: CertificateModel[] = [], isReject = false): void {
    // Filled before the base class initializes, because getControls reads it. A missing name
    // counts as empty text, so a label can be the subject's name with a trailing space.
    this.Certificates = certificates
      .filter(({ RegenerateDisabled }) => !RegenerateDisabled)
      .map((certificate) => new SelectItemModel(certificate, `${certificate.SubjectName ?? ''} ${certificate.IssuerName ?? ''}`));
    super.initialize();
    this.IsReject = isReject;
    const [first] = this.Certificates;
    // With nothing to renew no timer starts, and the control stays empty.
    if (first)
      timer(firstChoicePause)
        .pipe(takeUntil(this.takeUntil$))
        .subscribe(() => this.setFormValue('Certificate', first));
  }

  override getControls(): FormControlViewModel[] {
    return [new SelectFormControlViewModel('Certificate', null, this.Certificates, { label: 'Сертификаты', required: true })];
  }

  override updateModel(model: SendCertRequestModel): void {
    const certificate: CertificateModel | null = this.getFormValue('Certificate');
    model.CSRData = this.csrData();
    // Without a chosen certificate the request carries the subject's data but no reference to an
    // old certificate.
    if (!certificate) return;
    model.OldCryptoUuid = certificate.Serial;
    model.OldCertHexSerial = certificate.HexSerial;
    model.CryptoId = certificate.LibId;
    model.Device = this.Device;
    model.Type = certificate.CryptoTypeCode;
  }

  fromX509Subject(subject?: X509SubjectModel): void {
    this.csrData.set(subject);
  }

  setDevice(device?: DeviceModel): void {
    this.Device = device;
  }
}
