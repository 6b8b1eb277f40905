import { Subject } from 'rxjs';

import type { DocumentId } from 'corvane/document/core/document-identity';
import type { CertificateModel } from 'corvane/security/crypto/certificate.model';
import type { CryptoLibModel } from 'corvane/security/crypto/crypto-lib.model';
import type { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { SecurityViewModel } from 'corvane/security/forms/security.view-model';
import { SelectSecurityTypeFormViewModel } from 'corvane/security/forms/select-security-type-form.view-model';
import { Examination, oldTerms, RefusedPaper, SignedPaper } from 'corvane/signing/door/signed-paper';
import type { SignDocumentModel } from 'corvane/signing/sign-document.model';

/** The signing screen: first the choice of a means, then the form of the chosen one. */
export class SigningFormViewModel {
  readonly LocalizedTitle: string;
  readonly SelectSecurityTypeForm = new SelectSecurityTypeFormViewModel();
  SecurityForm?: SecurityViewModel;
  /** What is being signed, as the user sees it; empty until the bank has told. */
  Papers: SignedPaper[] = [];
  /** What stays unsigned, and why. */
  Refused: RefusedPaper[] = [];
  Warnings: string[] = [];
  /** Everything is signed, and on its way to the bank. */
  IsSending = false;
  /** Whoever gives up finds the documents' form as it was. */
  isOpenInForm = false;
  /** The user begins anew with the choice of a means. */
  readonly Restarted = new Subject<void>();
  /** Nothing can be chosen: the means are being read, or the chosen one is at work. */
  Loading = false;

  constructor(
    readonly SignDocument: SignDocumentModel,
    /** The user takes their signature back. */
    readonly IsDelete = false,
  ) {
    this.LocalizedTitle = IsDelete ? 'signing.SigningCancelTitle' : 'signing.SigningAcceptTitle';
  }

  initialize(certificates: CertificateModel[], libraries: CryptoLibModel[]): void {
    this.SelectSecurityTypeForm.initialize(certificates, libraries);
  }

  /** Nothing is left that could be signed. */
  get IsRefused(): boolean {
    return this.Refused.length > 0 && !this.Papers.length;
  }

  /** From here on only what the user sees is signed. */
  setExamination({ papers, refused, warnings }: Examination): void {
    const { Document } = this.SignDocument;
    const isRefused = (id: DocumentId) => refused.some(({ document }) => String(document.Id) === String(id));
    this.Papers = papers;
    this.Refused = [...this.Refused, ...refused];
    this.Warnings = [...new Set(warnings)];
    if (papers.length) Document.Ids = Document.Ids?.filter((id) => !isRefused(id));
  }

  /** No code is taken for a rate that has run out. What is on its way already the bank decides; the others can still be signed. */
  refuseOverdue(document: DocumentBaseModel): void {
    const overdue = this.Papers.find((paper) => paper.document === document);
    if (!overdue || this.IsDelete || this.IsSending || this.Loading || this.SecurityForm?.Loading) return;
    this.beginAgain();
    this.setExamination({
      papers: this.isOpenInForm ? [] : this.Papers.filter((paper) => paper !== overdue),
      refused: [{ document, reason: oldTerms, wayOut: overdue.renewal }],
      warnings: this.Warnings,
    });
  }

  /** The documents have changed: the user looks at them again, and chooses anew. */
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
