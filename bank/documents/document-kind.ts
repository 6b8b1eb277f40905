import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import type { AffordableProductDto } from 'corvane/document/models/affordable-product.model';
import type { ComissionTransferDto, RateTransferDto } from 'corvane/document/models/transfer-responses';

export interface Signature {
  login: string;
  /** The certificate or means with which it was made. */
  means: string;
  signedAt: string;
  /** The signature itself, where a crypto token made one. */
  value?: string;
}

export interface Attachment {
  id: string;
  fileName: string;
  type: string;
  content: Buffer;
  /** Which document it is, where the bank asks. */
  docTypeCode?: string;
}

/** One item of what the bank takes for a document, in rubles. */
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
  /** The document as its author wrote it. */
  body: DocumentBody;
  status: DocumentStatuses;
  declineInfo: string;
  signatures: Signature[];
  attachments: Attachment[];
  createdBy: string;
  createdAt: string;
  /** The client's own name of the document: the same one is never saved twice. */
  clientUuid?: string;
  /** It was saved to learn what it would cost: what the bank warns of is still to be said. */
  isOnlyPriced?: boolean;
}

/** How the bank treats documents of a type. Refuse by `refuse(...)`. */
export interface DocumentKind {
  type: DocumentTypes;
  /** What the bank's letters call such a document. */
  title?: string;
  /** Otherwise as the app derives it from the type. */
  module?: DocumentModules;
  /** Refuses what the bank can't accept. */
  check?(body: DocumentBody, companyId: string): void;
  /** What the author should know first; they may save with `ignoreWarnings`. */
  warn?(body: DocumentBody, companyId: string): string | undefined;
  /** Its author has written it, or changed it. */
  onSaved?(document: BankDocument): void;
  /** There is one for each thing that has happened: the bank copies none. */
  isUnique?: boolean;
  /** How many signatures it takes; one unless said. */
  signatures?(document: BankDocument): number;
  /** Refuses to take a signed document, such as one without money behind it. */
  checkSending?(document: BankDocument): void;
  /** The document has reached the bank. Nothing may be refused any more; a document that is done at once gets its status here. */
  onSent?(document: BankDocument): void;
  /** Takes back what `onSent` has done. */
  onRevoked?(document: BankDocument): void;
  /** What the bank takes for it, item by item. */
  fees?(body: DocumentBody, companyId: string): Fee[];
  /** What `getCommission` and `getRate` of the app answer; the commission is the sum of the fees unless said. */
  commission?(body: DocumentBody, companyId: string): ComissionTransferDto;
  rate?(body: DocumentBody, companyId: string): RateTransferDto;
  /** The products with which it can be made; all accounts of the company unless said. */
  products?(companyId: string): AffordableProductDto;
  /** What the bank tells of it otherwise than of every document, to this user. */
  describe?(document: BankDocument, login: string): object;
  /** The lines of its printed form; all that its author wrote unless said. */
  print?(document: BankDocument): string[];
  /** The bank's settings of the type, by their names. */
  settings?: Record<string, string> | ((companyId: string) => Record<string, string>);
}
