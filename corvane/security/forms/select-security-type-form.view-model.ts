/*
 * Holds the list of certificates and the one the user picks from it. `initialize` names the
 * certificates and turns them into items for the select control, and `certificateSelected` stores
 * the choice that `toModel` returns later. Whoever needs just the first choice can wait for
 * `OnSelectSingle`.
 */
import { AsyncSubject } from 'rxjs';

import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { SelectCustomFormControlViewModel } from 'corvane/form-controls/view-models/select-custom-form-control.view-model';
import { SelectCustomItemModel } from 'corvane/form-controls/view-models/select-custom-item.model';
import type { CertificateModel } from 'corvane/security/crypto/certificate.model';
import type { CryptoLibModel } from 'corvane/security/crypto/crypto-lib.model';
import { getCertificateName } from './certificate-name';

/** The choice of the certificate with which the user signs. */
export class SelectSecurityTypeFormViewModel extends FormBaseViewModel<CertificateModel | undefined> {
  Certificates: SelectCustomItemModel[] = [];
  /** The name of the certificate chosen last. */
  Title = '';
  /** Yields once, after the first choice. */
  readonly OnSelectSingle = new AsyncSubject<boolean>();

  constructor() {
    super(() => undefined);
  }

  override initialize(certificates: CertificateModel[] = [], libraries?: CryptoLibModel[] | null): void {
    // `getControls` hands this list to the select control, so it has to be filled before the base
    // class is initialized.
    this.Certificates = certificates.map((certificate) => new SelectCustomItemModel(certificate, this.getCertName(certificate, libraries)));
    super.initialize();
  }

  getControls(): FormControlViewModel[] {
    return [
      new SelectCustomFormControlViewModel('Certificate', null, this.Certificates, {
        label: 'Подпись',
        required: true,
        hint: 'Выберите подпись',
      }),
    ];
  }

  certificateSelected(item: SelectCustomItemModel): void {
    this.setFormValue('Certificate', item.Value);
    this.Title = item.Name;
    this.OnSelectSingle.next(true);
    // An `AsyncSubject` gives out its value when it completes, so without this call subscribers
    // would wait forever. A second choice still changes the field and `Title`, but emits nothing
    // more.
    this.OnSelectSingle.complete();
  }

  override toModel(): CertificateModel | undefined {
    // An empty control holds null, which becomes undefined here to fit the declared type.
    return this.getFormValue('Certificate') ?? undefined;
  }

  getCertName(certificate?: CertificateModel | null, libraries?: CryptoLibModel[] | null): string {
    return getCertificateName(certificate, libraries);
  }
}
