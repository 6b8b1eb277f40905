import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import type { AffordableProductDto } from 'corvane/document/models/affordable-product.model';
import type { ComissionTransferDto, RateTransferDto } from 'corvane/document/models/transfer-responses';

export interface Signature {
  login: string;
  /** The id of the certificate, or the means of signing. */
  means: string;
  signedAt: string;
  /** The signature itself, if it was made by a crypto token. */
  value?: string;
}

export interface Attachment {
  id: string;
  fileName: string;
  type: string;
  content: Buffer;
  /** The kind of document in the file, if the bank asks for it. */
  docTypeCode?: string;
}

/** One item of the bank's fees for a document, in rubles. */
export interface Fee {
  title: string;
  summa: number;
}

export type DocumentBody = Record<string, unknown>;

export interface BankDocument {
  id: string;
  companyId: string;
  type: DocumentTypes;
  module: DocumentModules;
  number: string;
  /** The document with the author's data. */
  body: DocumentBody;
  status: DocumentStatuses;
  declineInfo: string;
  signatures: Signature[];
  attachments: Attachment[];
  createdBy: string;
  createdAt: string;
  /** The id that the client gives to the document, so that it isn't saved twice. */
  clientUuid?: string;
  /** The document was only saved to calculate its price, so the bank's warnings haven't been shown yet. */
  isOnlyPriced?: boolean;
}

/** The rules for documents of a type. Use `refuse(...)` to refuse one. */
export interface DocumentKind {
  type: DocumentTypes;
  /** The name of such a document in the bank's messages. */
  title?: string;
  /** If missing, the module is derived from the type as in the app. */
  module?: DocumentModules;
  /** Refuses to save a document with wrong data. */
  check?(body: DocumentBody, companyId: string): void;
  /** Returns a warning for the author, who can ignore it by saving with `ignoreWarnings`. */
  warn?(body: DocumentBody, companyId: string): string | undefined;
  /** Called when the author has created or changed the document. */
  onSaved?(document: BankDocument): void;
  /** Such a document belongs to a single event, so it can't be copied. */
  isUnique?: boolean;
  /** The number of signatures that the document needs, by default one. */
  signatures?(document: BankDocument): number;
  /** Refuses to accept a signed document, for example if there is no money for it. */
  checkSending?(document: BankDocument): void;
  /**
   * Called when the document has reached the bank, and must not refuse it any more. If the document is carried out at once, its new status
   * is set here.
   */
  onSent?(document: BankDocument): void;
  /** Undoes what `onSent` has done. */
  onRevoked?(document: BankDocument): void;
  /** The bank's fees for the document. */
  fees?(body: DocumentBody, companyId: string): Fee[];
  /** The answer to the app's `getCommission` and `getRate`. By default the commission is the sum of the fees. */
  commission?(body: DocumentBody, companyId: string): ComissionTransferDto;
  rate?(body: DocumentBody, companyId: string): RateTransferDto;
  /** The products that can be used for the document, by default all accounts of the company. */
  products?(companyId: string): AffordableProductDto;
  /** Additional or different data for this user, besides those of every document. */
  describe?(document: BankDocument, login: string): object;
  /** The lines of the printed form, by default all data of the document. */
  print?(document: BankDocument): string[];
  /** The bank's settings for this type, by name. */
  settings?: Record<string, string> | ((companyId: string) => Record<string, string>);
}
