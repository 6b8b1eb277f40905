/*
 * Shows the certificate list, filled and empty, the certificate chooser and the token PIN form.
 * The two sample certificates are converted to models once, at module load, and shared by the list
 * and the chooser. The constructor prepares the chooser and the login model before the template is
 * first drawn.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';

import { SecurityTypes } from 'corvane/security/core/security-types.enum';
import { CertificateDto, cryptoListResponseToCertificateModel } from 'corvane/security/crypto/certificate.model';
import { CertificatesListComponent } from 'corvane/security/crypto/certificates/certificates-list.component';
import { CryptoLoginMobileComponent } from 'corvane/security/crypto/forms/crypto-login-mobile.component';
import { CryptoLoginViewModel } from 'corvane/security/crypto/forms/crypto-login.view-model';
import { SelectCertificateComponent } from 'corvane/user/components/select-certificate/select-certificate.component';
import { SelectCertificateViewModel } from 'corvane/user/components/select-certificate/select-certificate.view-model';
import { DevStateComponent } from '../dev-state.component';

const owner = { subjectName: 'Кравцова Анна Сергеевна', company: 'ООО «Северный ветер»', inn: '7707083893' };
/**
 * The satisfies check covers the raw objects before conversion. The second one has no validTo, so
 * the list also shows a certificate without an end date. As map passes the index as a second
 * argument, the converter must not take an optional second parameter of its own.
 */
const certificates = (
  [
    { id: '1', cryptoTypeCode: 'AKTIV_RUTOKEN', validTo: '2027-03-31', ...owner },
    { id: '2', cryptoTypeCode: 'PAYCONTROL_5.X', ...owner },
  ] satisfies CertificateDto[]
).map(cryptoListResponseToCertificateModel);

/**
 * The PIN form takes its model through a method call inside an interpolation. Angular repeats that
 * call whenever it checks the view, so initialize must bear being called again with the same
 * login; a result of undefined prints nothing.
 */
@Component({
  selector: 'certificates-showcase',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CertificatesListComponent, CryptoLoginMobileComponent, DevStateComponent, SelectCertificateComponent],
  template: `
    <dev-state name="Сертификаты"><certificates-list [Certificates]="certificates" /></dev-state>
    <dev-state name="Нет сертификатов"><certificates-list /></dev-state>
    <dev-state name="Выбор сертификата"><select-certificate [Model]="choice" /></dev-state>
    <dev-state name="PIN-код токена"><crypto-login #pin />{{ pin.initialize(login) }}</dev-state>
  `,
})
export class CertificatesShowcaseComponent {
  protected readonly certificates = certificates;
  protected readonly choice = new SelectCertificateViewModel();
  protected readonly login = new CryptoLoginViewModel('A', SecurityTypes.AKTIV_RUTOKEN);

  constructor() {
    this.choice.initialize(certificates);
    // Picks the first entry as the current choice, so the list has to be loaded by the line above
    // first.
    this.choice.certificateSelected(this.choice.Certificates[0]);
    this.login.initialize();
  }
}
