import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { Observable, Subject } from 'rxjs';

import { ModalBaseComponent } from 'corvane/core/modals/modal-base.component';
import { SelectCustomItemModel } from 'corvane/form-controls/view-models/select-custom-item.model';
import { CustomIconComponent } from 'corvane/mobile/custom-icon/custom-icon.component';
import { PayControlFormComponent } from 'corvane/pay-control/pay-control-form.component';
import type { CertificateModel } from 'corvane/security/crypto/certificate.model';
import { getMeansName } from 'corvane/security/core/get-means-name';
import { isCryptoType, isPayControlType } from 'corvane/security/core/security-type-groups';
import { SecurityTypes } from 'corvane/security/core/security-types.enum';
import { KskFormMobileComponent } from 'corvane/security/forms/ksk-form-mobile.component';
import { SmsFormMobileComponent } from 'corvane/security/forms/sms-form-mobile.component';
import { ContainerWithArrowComponent } from 'corvane/shared/components/container-with-arrow/container-with-arrow.component';
import { LoaderComponent } from 'corvane/shared/components/web/loader/loader.component';
import { KwUiButtonComponent } from 'corvane/shared/components/ui-button/kw-ui-button.component';
import { LocalizationPipe } from 'corvane/shared/pipes/localization.pipe';
import type { WayOut } from 'corvane/signing/door/signed-paper';
import { SignedDocumentsComponent } from './signed-documents.component';
import { SigningNoticesComponent } from './signing-notices.component';
import { SigningFormViewModel } from './signing-form.view-model';

const icons: Partial<Record<SecurityTypes, string>> = {
  [SecurityTypes.INPUT_CODE]: 'chat',
  [SecurityTypes.KSK]: 'cards',
  [SecurityTypes.NOTIFY]: 'notification',
};

/** The signing screen: the user chooses a certificate and then fills in its form. What happens next is up to the caller. */
@Component({
  selector: 'signing-corporate',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    ContainerWithArrowComponent,
    CustomIconComponent,
    KskFormMobileComponent,
    LoaderComponent,
    LocalizationPipe,
    PayControlFormComponent,
    SignedDocumentsComponent,
    SigningNoticesComponent,
    SmsFormMobileComponent,
    TranslatePipe,
    KwUiButtonComponent,
  ],
  templateUrl: './signing-corporate-mobile.component.html',
  styleUrl: './signing-corporate-mobile.component.scss',
})
export class SigningCorporateMobileComponent extends ModalBaseComponent {
  @Input() Model?: SigningFormViewModel;
  /** Only certificates of the confirmation application are offered. */
  @Input() offPaycontrol = false;
  @Input() cancelModal?: Observable<unknown>;

  /** The user asks for a new code, or for a new request in the application. */
  readonly refresh = new Subject<void>();

  protected readonly getMeansName = getMeansName;
  protected readonly renewal: WayOut = {
    title: 'Перевыпустить сертификат',
    go: () => void this._router.navigateByUrl('/cabinet/settings/certificates/renewal'),
  };

  constructor(private readonly _router: Router) {
    super();
  }

  protected get certificates(): SelectCustomItemModel[] {
    const all = this.Model?.SelectSecurityTypeForm.Certificates ?? [];
    return this.offPaycontrol ? all.filter(({ Value }) => isPayControlType(Value?.CryptoTypeCode)) : all;
  }

  /** The company to which all these certificates belong: it is said once above them. */
  protected get owner(): CertificateModel | undefined {
    const [first, ...others] = this.certificates;
    const { Company, Inn }: Partial<CertificateModel> = first?.Value ?? {};
    // A certificate on a token is named after its holder.
    const isOfCompany = ({ Name, Value }: SelectCustomItemModel) =>
      Name.startsWith(Company!) && Value.Company === Company && Value.Inn === Inn;
    return Company && [first, ...others].every(isOfCompany) ? first.Value : undefined;
  }

  /** None once the document is signed: "sign again" must not stand beside a payment on its way. */
  protected get warnings(): string[] {
    return this.Model?.IsSending ? [] : (this.Model?.Warnings ?? []);
  }

  protected choose(item: SelectCustomItemModel): void {
    this.Model?.SelectSecurityTypeForm.certificateSelected(item);
  }

  /** After a renewal the user has two certificates of the same name, which differ only by their end dates. */
  protected isAlike({ Name, Value }: SelectCustomItemModel): boolean {
    const isSame = (other: SelectCustomItemModel) => other.Name === Name && other.Value.CryptoTypeCode === Value.CryptoTypeCode;
    return Boolean(Value.ValidToString) && this.certificates.filter(isSame).length > 1;
  }

  /** Follows a way out on another page, after the signing has been cancelled. */
  protected leave({ go }: WayOut): void {
    this.cancel.next(undefined);
    go();
  }

  protected getIcon({ Value }: SelectCustomItemModel): string {
    const type = Value?.CryptoTypeCode;
    if (isPayControlType(type)) return 'qr';
    if (isCryptoType(type)) return 'lock';
    return icons[type as SecurityTypes] ?? 'lock';
  }
}
