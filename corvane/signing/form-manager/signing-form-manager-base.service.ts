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

/** What the signing yields once it is done. */
export interface SigningResult {
  /** Of several documents the user may have signed a part; without them all are signed. */
  signedIds?: DocumentId[];
  /** The sheet stays open while the documents are being sent: whoever sends them ends it. */
  end?(): void;
}

/** The one way in which features have saved documents signed. */
export abstract class SigningFormManagerBaseService {
  static readonly OrderFirstSignSuccessMessage = describeAwaitingOthers(true);

  /**
   * Set it while the user signs, or before, when the document turns out to have changed on the server: the signature is
   * then not made, and the signing fails with this notice.
   */
  signingDocumentChangedData: SigningDocumentChangedData | null = null;

  /**
   * Signs the documents, or takes the user's signature back. Yields null only when the user gave up before anything was
   * signed, and any other value once it is done; a failure is an error that the caller shows.
   * With `sendAfterSign` the caller sends the documents and tells the lists itself; the bank then would refuse what has no money behind
   * it, so that is refused here, before the signature.
   */
  abstract openSigning(
    documents: DocumentIdentity | DocumentIdentity[],
    isDelete?: boolean,
    sendAfterSign?: boolean,
  ): Observable<SigningResult | null>;

  /** Whether the user may sign documents of that module and type, or has any means of signing at all. */
  abstract canSign(identity?: DocumentIdentity): Observable<boolean>;

  /** Whether the user's own signature is on the document. Its actions don't tell: a bank may list the removal for everybody. */
  abstract isSigned(document: DocumentIdentity): Observable<boolean>;
}
