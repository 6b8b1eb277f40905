import { Observable } from 'rxjs';

import type { ContragentTypes } from 'corvane/contragent/contragent-types.enum';
import type { DocumentId } from './core/document-identity';
import type { DocumentModules } from './core/document-modules.enum';
import type { DocumentTypes } from './core/document-types.enum';
import type { DocumentOutcome } from './form/document-outcome';
import type { FormDocument } from './kinds/document-kind';
import type { DocumentBaseModel } from './models/document-base.model';

/** What identifies a document, or an item of the history, which also holds the document itself. */
export interface DocumentReference {
  DocModule?: DocumentModules;
  DocType?: DocumentTypes;
  Id?: DocumentId;
  clientId?: string;
  /** The page on which the user asked for the signature. */
  page?: string;
  /** The answer from ГИС ГМП about a budget payment. */
  GisGmpStatus?: string;
  Model?:
    | (Pick<DocumentBaseModel, 'CheckCanSign' | 'CanSignWhithoutEdit'> &
        Partial<Pick<DocumentBaseModel, 'Status'>> &
        FormDocument & { GisGmpStatus?: string })
    | null;
}

export type DocumentReferences = DocumentReference | DocumentReference[];

/**
 * The actions on documents, statement lines and templates for all screens. They ask the user what is needed and show the result;
 * values are yielded for callers that go on afterwards. If the user declines a question, nothing is yielded, unless said otherwise.
 */
export abstract class ITemplateRouteResolver {
  /** Emits when a document was signed, or signed and sent. */
  abstract readonly actionCallback$: Observable<boolean>;

  abstract toDetailDocument(document: DocumentReference): void;
  abstract toUpdateDocument(document: DocumentReference): void;
  /** Opens the form for a new document like this one. If its kind has no form, the bank makes the copy. */
  abstract copyDocument(document: DocumentReference): Observable<void>;

  /** Completes without a value when the user cancels. */
  abstract signDocument(documents: DocumentReferences): Observable<void>;
  /** Never fails, and always yields what happened to the documents. The user has been told about a failure, but not about a success. */
  abstract signAndSend(documents: DocumentReferences, deleteWhenCanceled?: boolean): Observable<DocumentOutcome>;
  /** The same for what is signed already. */
  abstract send(documents: DocumentReferences): Observable<DocumentOutcome>;
  /**
   * For callers that want a yes or no: true once the bank has the documents, null when they still wait for others' signatures or there
   * is nothing to sign. A signature that is given up yields false if that deletes them; otherwise the result stays open. A failure fails it.
   */
  abstract signAndSendDocument(documents?: DocumentReferences | null, deleteWhenCanceled?: boolean): Observable<boolean | null>;
  abstract sendDocument(document: DocumentReference, successMessage?: string): void;
  /** With `isAfterSigning` the caller shows the success. */
  abstract sendDocuments(documents: DocumentReferences, isAfterSigning?: boolean): Observable<void>;
  /** Removes the user's own signature. */
  abstract deleteSignDocument(document: DocumentReference): Observable<void>;
  /** Tells the user about the document's next change: of its status, or of its signatures after signing (`true`) or removing a signature (`false`). */
  abstract chekSigned(document: DocumentReference, isSigned?: boolean): void;

  abstract deleteDocument(id: DocumentId, name?: string): Observable<void>;
  abstract deleteDocuments(ids: DocumentId[], names?: string[]): Observable<void>;
  /** Completes without a value when the document hasn't been revoked. */
  abstract cancelDocument(document: DocumentReference): Observable<void>;
  abstract cancelSalaryDocument(document: DocumentReference): Observable<void>;
  abstract cancelSatementOrder(id?: DocumentId): void;
  abstract printDocument(ids: DocumentId | DocumentId[], format?: string): void;
  abstract sendDocumentToEmails(id: DocumentId | undefined, emails: string[], comment?: string): Observable<boolean>;

  /**
   * False when the document's terms have expired; the user is then asked to renew it. Always true for a list. Not needed before a
   * signature, as the signing screen checks this itself.
   */
  abstract checkCanSign(documents: DocumentReferences): boolean;
  abstract showConfirmForUpdate(document: DocumentReference): void;
  abstract isCurrencyControl(type?: DocumentTypes): boolean;
  /** Allows budget payments to be signed although they differ from the charges in ГИС ГМП. Yields the ids for which that failed. */
  abstract ignoreGisGmpMismatch(ids: DocumentId[]): Observable<DocumentId[]>;

  abstract toPayment(templateId?: DocumentId): void;
  abstract toEdit(templateId?: DocumentId): void;
  abstract toDetail(templateId?: DocumentId): void;
  /** Asks for a name and makes a template of a document or a statement line. Completes without a value when the user cancels. */
  abstract createTemplate(document: DocumentReference): Observable<void>;
  abstract createTemplatePlan(templateId?: DocumentId): void;
  abstract deleteTemplate(templateId?: DocumentId): Observable<void>;
  abstract deleteTemplatePlan(templateId?: DocumentId): Observable<void>;

  abstract toCreateRegularPayment(document?: DocumentReference | null): void;
  abstract createPaymentFromQr(payment?: { CorrType?: ContragentTypes } | null): void;
  /** Opens a payment back to the payer of a statement line. */
  abstract toOppositeTransfer(line: { Id?: DocumentId; Currency?: string }): void;
}
