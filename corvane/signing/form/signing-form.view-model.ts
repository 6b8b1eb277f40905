import { Subject } from 'rxjs';

import type { DocumentId } from 'corvane/document/core/document-identity';
import type { CertificateModel } from 'corvane/security/crypto/certificate.model';
import type { CryptoLibModel } from 'corvane/security/crypto/crypto-lib.model';
import type { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { SecurityViewModel } from 'corvane/security/forms/security.view-model';
import { SelectSecurityTypeFormViewModel } from 'corvane/security/forms/select-security-type-form.view-model';
import { Examination, oldTerms, RefusedPaper, SignedPaper } from 'corvane/signing/door/signed-paper';
import type { SignDocumentModel } from 'corvane/signing/sign-document.model';

/** The signing screen: first the choice of a certificate, then the form for it. */
export class SigningFormViewModel {
  readonly LocalizedTitle: string;
  readonly SelectSecurityTypeForm = new SelectSecurityTypeFormViewModel();
  SecurityForm?: SecurityViewModel;
  /** The documents that are signed, as the user sees them; empty until they have been read. */
  Papers: SignedPaper[] = [];
  /** The documents that can't be signed, with the reasons. */
  Refused: RefusedPaper[] = [];
  Warnings: string[] = [];
  /** Everything is signed and is being sent to the bank. */
  IsSending = false;
  /** The signing has failed, and the bank is being asked whether it has the signature all the same. */
  IsChecking = false;
  /** A certificate of the user has run out. */
  hasExpired = false;
  /** The documents come from a form that is still open, to which the user returns when they cancel. */
  isOpenInForm = false;
  /** Emits when the user has to start again with the choice of a certificate. */
  readonly Restarted = new Subject<void>();
  /** Blocks the choice while the certificates are being read or the chosen one is in use. */
  Loading = false;

  constructor(
    readonly SignDocument: SignDocumentModel,
    /** The user removes their signature. */
    readonly IsDelete = false,
  ) {
    this.LocalizedTitle = IsDelete ? 'signing.SigningCancelTitle' : 'signing.SigningAcceptTitle';
  }

  initialize(certificates: CertificateModel[], libraries: CryptoLibModel[]): void {
    this.SelectSecurityTypeForm.initialize(certificates, libraries);
  }

  /** None of the documents can be signed. */
  get IsRefused(): boolean {
    return this.Refused.length > 0 && !this.Papers.length;
  }

  /** Also takes the refused documents out of the signing. */
  setExamination({ papers, refused, warnings }: Examination): void {
    const { Document } = this.SignDocument;
    const isRefused = (id: DocumentId) => refused.some(({ document }) => String(document.Id) === String(id));
    this.Papers = papers;
    this.Refused = [...this.Refused, ...refused];
    this.Warnings = [...new Set(warnings)];
    if (papers.length) Document.Ids = Document.Ids?.filter((id) => !isRefused(id));
  }

  /**
   * Stops the signing of a document whose rate has expired; the others can still be signed. A signature that is being sent
   * isn't stopped.
   */
  refuseOverdue(document: DocumentBaseModel): void {
    const overdue = this.Papers.find((paper) => paper.document === document);
    if (!overdue || this.IsDelete || this.IsSending || this.IsChecking || this.Loading || this.SecurityForm?.Loading) return;
    this.beginAgain();
    this.setExamination({
      papers: this.isOpenInForm ? [] : this.Papers.filter((paper) => paper !== overdue),
      refused: [{ document, reason: oldTerms, wayOut: overdue.renewal }],
      warnings: this.Warnings,
    });
  }

  /** Returns to the choice of a certificate, for example when the documents have changed and the user must check them again. */
  beginAgain(): void {
    this.Restarted.next();
    this.SecurityForm?.unsubscribeFromChanges();
    this.SecurityForm = undefined;
    this.SignDocument.SecurityModel = undefined;
    this.Loading = false;
  }

  setSecurityForm(form: SecurityViewModel): void {
    this.SecurityForm?.unsubscribeFromChanges();
    this.SecurityForm = form;
    this.Loading = false;
  }
}
