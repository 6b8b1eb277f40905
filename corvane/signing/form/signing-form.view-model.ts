import type { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import type { CertificateModel } from 'corvane/security/crypto/certificate.model';
import type { CryptoLibModel } from 'corvane/security/crypto/crypto-lib.model';
import { SecurityViewModel } from 'corvane/security/forms/security.view-model';
import { SelectSecurityTypeFormViewModel } from 'corvane/security/forms/select-security-type-form.view-model';
import type { SignInfo } from 'corvane/signing/sign-info.component';
import type { SignDocumentModel } from 'corvane/signing/sign-document.model';

/** The signing screen: first the choice of a means, then the form of the chosen one. */
export class SigningFormViewModel {
  readonly LocalizedTitle: string;
  readonly SelectSecurityTypeForm = new SelectSecurityTypeFormViewModel();
  SecurityForm?: SecurityViewModel;
  /** What is being signed; empty until the bank has told. */
  Documents: DocumentBaseModel[] = [];
  /** Nothing can be chosen: the means are being read, or the chosen one is at work. */
  Loading = false;

  constructor(
    readonly SignDocument: SignDocumentModel,
    /** The user takes their signature back. */
    readonly IsDelete = false,
    /** What the form that is being signed shows of itself. */
    readonly SignInfo?: SignInfo | null,
  ) {
    this.LocalizedTitle = IsDelete ? 'signing.SigningCancelTitle' : 'signing.SigningAcceptTitle';
  }

  initialize(certificates: CertificateModel[], libraries: CryptoLibModel[]): void {
    this.SelectSecurityTypeForm.initialize(certificates, libraries);
  }

  setSecurityForm(form: SecurityViewModel): void {
    this.SecurityForm?.unsubscribeFromChanges();
    this.SecurityForm = form;
    this.Loading = false;
  }
}
