import { Observable } from 'rxjs';

import type { DocumentId, DocumentIdentity } from 'corvane/document/core/document-identity';
import { describeAwaitingOthers } from 'corvane/document/form/document-outcome';

/** Tells the user that a document has changed since they saw it. */
export interface SigningDocumentChangedData {
  title: string;
  text: string;
  /** The caption of the button that closes the notice. */
  button?: string;
}

/** The result of a signing. */
export interface SigningResult {
  /** The documents that were signed, as the user may have signed only some of them; without this list all were signed. */
  signedIds?: DocumentId[];
  /** Set when the sheet stays open while the documents are being sent: the caller closes it with this. */
  end?(): void;
}

/** The service through which all features have their saved documents signed. */
export abstract class SigningFormManagerBaseService {
  static readonly OrderFirstSignSuccessMessage = describeAwaitingOthers(true);

  /**
   * Set it before or during the signing when the document turns out to have changed on the server: the signature is then not made,
   * and the signing fails with this notice.
   */
  signingDocumentChangedData: SigningDocumentChangedData | null = null;

  /**
   * Signs the documents, or removes the user's signature. Yields null only when the user cancelled before anything was signed, and
   * any other value once it is done; the caller shows errors.
   * With `sendAfterSign` the caller sends the documents and updates the lists itself. The bank would then refuse payments without
   * enough money, so they are refused here, before the signature.
   */
  abstract openSigning(
    documents: DocumentIdentity | DocumentIdentity[],
    isDelete?: boolean,
    sendAfterSign?: boolean,
  ): Observable<SigningResult | null>;

  /** Whether the user may sign documents of that module and type, or has any means of signing at all. */
  abstract canSign(identity?: DocumentIdentity): Observable<boolean>;

  /** Whether the user has signed the document. Its actions don't tell, as some banks offer the removal of a signature to everybody. */
  abstract isSigned(document: DocumentIdentity): Observable<boolean>;
}
