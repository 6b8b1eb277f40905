import { DocumentId, DocumentIdentityDto } from 'corvane/document/core/document-identity';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentSignStatuses } from 'corvane/document/core/document-sign-statuses';
import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { getDocumentModuleByType } from 'corvane/document/core/get-document-module-by-type';

import { Bank } from '../frame/bank';
import { refuse } from '../frame/feature';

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
}

export interface BankDocument {
  id: string;
  companyId: string;
  type: DocumentTypes;
  module: DocumentModules;
  number: string;
  /** The document as its author wrote it. */
  body: Record<string, unknown>;
  status: DocumentStatuses;
  declineInfo: string;
  signatures: Signature[];
  attachments: Attachment[];
  createdBy: string;
  createdAt: string;
  /** The client's own name of the document: the same one is never saved twice. */
  clientUuid?: string;
}

/** How the bank treats documents of a type. */
export interface DocumentKind {
  type: DocumentTypes;
  /** Otherwise as the app derives it from the type. */
  module?: DocumentModules;
  /** Refuse what the bank can't accept, by `refuse(...)`. */
  check?(body: Record<string, unknown>, companyId: string): void;
  /** What the author should know first; they may save with `ignoreWarnings`. */
  warn?(body: Record<string, unknown>, companyId: string): string | undefined;
  /** How many signatures it takes; one unless said. */
  signatures?(document: BankDocument): number;
  /** The document has reached the bank. */
  onSent?(document: BankDocument): void;
}

const captions: Partial<Record<DocumentStatuses, string>> = {
  new: 'Новый',
  draft: 'Черновик',
  send: 'Отправлен',
  in_progress: 'В обработке',
  end: 'Исполнен',
  decline: 'Отклонен банком',
  revoked: 'Отозван',
};

const notFound = 4041;
const wrongState = 4091;
export const mayNotSend = 3004;

/** The books in which every document of every company stands, from a payment to a letter. */
export class Documents {
  /** Users who may sign but not send. */
  readonly withoutSending = new Set<string>();

  private readonly _documents = new Map<string, BankDocument>();
  private _lastId = 100_000;

  constructor(private readonly _kinds: Map<DocumentTypes, DocumentKind>) {}

  get all(): BankDocument[] {
    return [...this._documents.values()];
  }

  of(companyId: string, type?: DocumentTypes): BankDocument[] {
    return this.all.filter((document) => document.companyId === companyId && (!type || document.type === type));
  }

  kindOf(type: string): DocumentKind {
    return this._kinds.get(type as DocumentTypes) ?? refuse(404, notFound, `Документов типа ${type} нет`);
  }

  /** A document of that company; others' documents don't exist for it. */
  get(companyId: string, id: unknown): BankDocument {
    const document = this._documents.get(String(id));
    return document?.companyId === companyId ? document : refuse(404, notFound, 'Документ не найден');
  }

  /** Creates a document, or changes one that nobody has signed yet. */
  save(companyId: string, login: string, type: string, { id, clientUuid, ignoreWarnings, ...body }: Record<string, unknown>): BankDocument {
    const kind = this.kindOf(type);
    const known = id ? this.get(companyId, id) : this.all.find((one) => one.clientUuid && one.clientUuid === clientUuid && one.companyId === companyId);
    kind.check?.(body, companyId);
    const warning = ignoreWarnings ? undefined : kind.warn?.(body, companyId);
    if (warning) refuse(400, 5001, '', undefined, { warningText: warning });
    if (known) {
      if (known.signatures.length) refuse(409, wrongState, 'Подписанный документ изменить нельзя');
      known.body = body;
      return known;
    }
    return this.add({ companyId, type: kind.type, body, createdBy: login, clientUuid: clientUuid as string | undefined });
  }

  add(document: Pick<BankDocument, 'companyId' | 'type' | 'body' | 'createdBy'> & Partial<BankDocument>): BankDocument {
    const id = String(++this._lastId);
    const added: BankDocument = {
      id,
      module: this._kinds.get(document.type)?.module ?? getDocumentModuleByType(document.type),
      number: String(document.body['docNumber'] ?? this.nextNumber(document.companyId, document.type)),
      status: DocumentStatuses.new,
      declineInfo: '',
      signatures: [],
      attachments: [],
      createdAt: new Date().toISOString(),
      ...document,
    };
    this._documents.set(id, added);
    return added;
  }

  nextNumber(companyId: string, type?: DocumentTypes): number {
    return Math.max(0, ...this.of(companyId, type).map(({ number }) => Number(number) || 0)) + 1;
  }

  copy(companyId: string, login: string, id: unknown): BankDocument {
    const { type, body } = this.get(companyId, id);
    const { docNumber: _, ...rest } = structuredClone(body);
    return this.add({ companyId, type, body: rest, createdBy: login });
  }

  delete(companyId: string, id: unknown): void {
    const document = this.get(companyId, id);
    if (this.isSent(document)) refuse(409, wrongState, 'Документ уже в банке: его можно только отозвать');
    this._documents.delete(document.id);
  }

  /** One user signs once, however often the request comes. */
  sign(document: BankDocument, signature: Omit<Signature, 'signedAt'>): void {
    if (this.isSent(document)) refuse(409, wrongState, 'Документ уже отправлен');
    if (document.signatures.some(({ login }) => login === signature.login)) return;
    document.signatures.push({ ...signature, signedAt: new Date().toISOString() });
  }

  unsign(document: BankDocument, login: string): void {
    if (this.isSent(document)) refuse(409, wrongState, 'Документ уже отправлен');
    document.signatures = document.signatures.filter((signature) => signature.login !== login);
  }

  signaturesNeeded(document: BankDocument): number {
    return this.kindOf(document.type).signatures?.(document) ?? 1;
  }

  isSigned(document: BankDocument): boolean {
    return document.signatures.length >= this.signaturesNeeded(document);
  }

  isSent({ status }: BankDocument): boolean {
    return ![DocumentStatuses.new, DocumentStatuses.draft, DocumentStatuses.imported].includes(status);
  }

  /** A document that is at the bank already stays what it is: the answer to its first sending may have been lost. */
  send(document: BankDocument, login: string): void {
    if (this.isSent(document)) return;
    if (!this.isSigned(document)) refuse(409, wrongState, 'Документ не подписан');
    if (this.withoutSending.has(login)) refuse(403, mayNotSend, 'Документ подписан, но у вас нет прав на отправку в банк');
    document.status = DocumentStatuses.send;
    this.kindOf(document.type).onSent?.(document);
  }

  toIdentity({ id, module, type }: BankDocument): DocumentIdentityDto & { id: DocumentId } {
    return { id, docModule: module, docType: type };
  }

  /** The document as the app reads it, with all that this user may do with it. */
  toDto(document: BankDocument, login: string): object {
    const signStatus = this.isSigned(document)
      ? DocumentSignStatuses.signed
      : document.signatures.length
        ? DocumentSignStatuses.partial_signed
        : DocumentSignStatuses.not_signed;
    return {
      docDate: document.createdAt.slice(0, 10),
      ...document.body,
      ...this.toIdentity(document),
      docNumber: document.number,
      status: document.status,
      statusCaption: captions[document.status] ?? document.status,
      signStatus,
      signStatusCaption: ['Не подписан', 'Частично подписан', 'Подписан'][signStatus],
      complete: String(document.status === DocumentStatuses.end),
      forSign: String(!this.isSent(document) && !this.isSigned(document)),
      declineInfo: document.declineInfo,
      actions: this._actions(document, login),
    };
  }

  private _actions(document: BankDocument, login: string): string[] {
    const always = ['view', 'copy', 'print'];
    if (document.status === DocumentStatuses.send || document.status === DocumentStatuses.in_progress) return [...always, 'request_cancel'];
    if (this.isSent(document)) return always;
    const signed = document.signatures.some((signature) => signature.login === login);
    if (!signed) return [...always, ...(document.signatures.length ? [] : ['update']), 'delete', 'sign_on_client', 'sign_and_send'];
    return [...always, 'delete', 'delete_sign', ...(this.isSigned(document) ? ['send'] : [])];
  }
}

const kinds = new WeakMap<Bank, Map<DocumentTypes, DocumentKind>>();
const books = new WeakMap<Bank, { value: Documents }>();

function kindsOf(bank: Bank): Map<DocumentTypes, DocumentKind> {
  const known = kinds.get(bank) ?? new Map<DocumentTypes, DocumentKind>();
  kinds.set(bank, known);
  return known;
}

/** A feature tells the bank of its documents. */
export function registerDocument(bank: Bank, kind: DocumentKind): void {
  kindsOf(bank).set(kind.type, kind);
}

/** The documents of this bank. Read them anew for each request: a reset begins new books. */
export function documentsOf(bank: Bank): Documents {
  const book = books.get(bank) ?? bank.keep('documents', () => new Documents(kindsOf(bank)));
  books.set(bank, book);
  return book.value;
}
