import { Observable } from 'rxjs';

import type { ContragentTypes } from 'corvane/contragent/contragent-types.enum';
import type { DocumentId } from './core/document-identity';
import type { DocumentModules } from './core/document-modules.enum';
import type { DocumentTypes } from './core/document-types.enum';
import type { DocumentOutcome } from './form/document-outcome';
import type { FormDocument } from './kinds/document-kind';
import type { DocumentBaseModel } from './models/document-base.model';

/** The key of a document, or a history item that carries it along with the document. */
export interface DocumentReference {
  DocModule?: DocumentModules;
  DocType?: DocumentTypes;
  Id?: DocumentId;
  clientId?: string;
  /** Where its user has asked for it to be signed. */
  page?: string;
  /** What the state's payment system says of a tax. */
  GisGmpStatus?: string;
  Model?:
    | (Pick<DocumentBaseModel, 'CheckCanSign' | 'CanSignWhithoutEdit'> &
        Partial<Pick<DocumentBaseModel, 'Status'>> &
        FormDocument & { GisGmpStatus?: string })
    | null;
}

export type DocumentReferences = DocumentReference | DocumentReference[];

/**
 * What screens do with a document, a statement line or a template once the user has chosen it. It asks, acts and tells how it
 * ended; a result is for those who go on from there. A question that the user declines leaves the result open, unless said.
 */
export abstract class ITemplateRouteResolver {
  /** A document has been signed, or signed and sent. */
  abstract readonly actionCallback$: Observable<boolean>;

  abstract toDetailDocument(document: DocumentReference): void;
  abstract toUpdateDocument(document: DocumentReference): void;
  /** Opens the form of a new document like this one; of a kind without a form the bank makes the copy. */
  abstract copyDocument(document: DocumentReference): Observable<void>;

  /** Ends without a value when the user gives up. */
  abstract signDocument(documents: DocumentReferences): Observable<void>;
  /** Never fails, always yields what has become of the documents. The user has been told of a failure, but not of a success. */
  abstract signAndSend(documents: DocumentReferences, deleteWhenCanceled?: boolean): Observable<DocumentOutcome>;
  /** The same for what is signed already. */
  abstract send(documents: DocumentReferences): Observable<DocumentOutcome>;
  /**
   * For callers that want a yes or no: true once the bank has the documents, null when they still wait for others' signatures or there
   * is nothing to sign. A signature that is given up yields false if that deletes them; otherwise the result stays open. A failure fails it.
   */
  abstract signAndSendDocument(documents?: DocumentReferences | null, deleteWhenCanceled?: boolean): Observable<boolean | null>;
  abstract sendDocument(document: DocumentReference, successMessage?: string): void;
  /** Right after the signing the caller tells the user. */
  abstract sendDocuments(documents: DocumentReferences, isAfterSigning?: boolean): Observable<void>;
  /** Takes the user's own signature back. */
  abstract deleteSignDocument(document: DocumentReference): Observable<void>;
  /** Tells of the next change: of the status, or after a signature (`true`) or its removal (`false`) of the signatures. */
  abstract chekSigned(document: DocumentReference, isSigned?: boolean): void;

  abstract deleteDocument(id: DocumentId, name?: string): Observable<void>;
  abstract deleteDocuments(ids: DocumentId[], names?: string[]): Observable<void>;
  /** Ends without a value when the document has not been revoked. */
  abstract cancelDocument(document: DocumentReference): Observable<void>;
  abstract cancelSalaryDocument(document: DocumentReference): Observable<void>;
  abstract cancelSatementOrder(id?: DocumentId): void;
  abstract printDocument(ids: DocumentId | DocumentId[], format?: string): void;
  abstract sendDocumentToEmails(id: DocumentId | undefined, emails: string[], comment?: string): Observable<boolean>;

  /**
   * False when the terms of the document have run out; the user is then asked to renew it. A list always passes. Whoever signs needn't
   * ask: the signature's sheet reads the document anew and says so itself.
   */
  abstract checkCanSign(documents: DocumentReferences): boolean;
  abstract showConfirmForUpdate(document: DocumentReference): void;
  abstract isCurrencyControl(type?: DocumentTypes): boolean;
  /** Lets budget payments be signed although the state register has other charges. Yields the ids for which that failed. */
  abstract ignoreGisGmpMismatch(ids: DocumentId[]): Observable<DocumentId[]>;

  abstract toPayment(templateId?: DocumentId): void;
  abstract toEdit(templateId?: DocumentId): void;
  abstract toDetail(templateId?: DocumentId): void;
  /** Asks for a name and keeps what a document, or a statement line, has paid. Ends without a value when the user gives up. */
  abstract createTemplate(document: DocumentReference): Observable<void>;
  abstract createTemplatePlan(templateId?: DocumentId): void;
  abstract deleteTemplate(templateId?: DocumentId): Observable<void>;
  abstract deleteTemplatePlan(templateId?: DocumentId): Observable<void>;

  abstract toCreateRegularPayment(document?: DocumentReference | null): void;
  abstract createPaymentFromQr(payment?: { CorrType?: ContragentTypes } | null): void;
  /** Pays back to whom the money came from. */
  abstract toOppositeTransfer(line: { Id?: DocumentId; Currency?: string }): void;
}
