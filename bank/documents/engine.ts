import { isDeepStrictEqual } from 'node:util';

import { isSet } from 'corvane/core/utils/flag.utils';
import { DocumentId, DocumentIdentityDto } from 'corvane/document/core/document-identity';
import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { getDocumentModuleByType } from 'corvane/document/core/get-document-module-by-type';

import { Bank } from '../frame/bank';
import { Refusal, refuse } from '../frame/feature';
import { describeDocument, isMadeByBank, isSent } from './describe-document';
import { Attachment, BankDocument, DocumentBody, DocumentKind, Signature } from './document-kind';

export type { BankDocument } from './document-kind';

const notFound = 4041;
const wrongState = 4091;
export const mayNotSend = 3004;

/**
 * All documents of all companies, from payments to letters. An operation on several documents either succeeds for all of them or is
 * refused. A request that is repeated because its answer was lost has no second effect.
 */
export class Documents {
  /** Users who may sign but not send. */
  readonly withoutSending = new Set<string>();
  /** Numbers of signatures that differ from the rules of the document's kind. */
  readonly signaturesNeeded = new Map<string, number>();

  /** How long a signature takes to show in the documents' state, in milliseconds. */
  signatureDelay = 0;

  /** Refusals of documents that were already signed. The app should have prevented these before the signature. */
  readonly lateRefusals: { type: DocumentTypes; reason: string }[] = [];

  private readonly _documents = new Map<string, BankDocument>();
  private readonly _deleted = new Set<string>();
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

  /** Finds a document of that company. Documents of other companies aren't found. */
  get(companyId: string, id: unknown): BankDocument {
    const document = this._documents.get(String(id));
    return document?.companyId === companyId ? document : refuse(404, notFound, 'Документ не найден');
  }

  /** Creates a document, or changes one without signatures. */
  save(companyId: string, login: string, type: string, record: DocumentBody, isOnlyPriced = false): BankDocument {
    const { id, clientUuid, ignoreWarnings, ...body } = record;
    const kind = this.kindOf(type);
    const name = clientUuid as string | undefined;
    const known = id ? this.get(companyId, id) : this._findByName(companyId, name);
    if (known && known.type !== kind.type) refuse(400, 4000, 'Документ другого типа');
    if (known && isDeepStrictEqual(known.body, body) && (isOnlyPriced || !known.isOnlyPriced)) return known;
    if (known?.signatures.length || (known && isSent(known))) refuse(409, wrongState, 'Подписанный документ изменить нельзя');

    kind.check?.(body, companyId);
    const warning = ignoreWarnings || isOnlyPriced ? undefined : kind.warn?.(body, companyId);
    if (warning) refuse(400, 5001, '', undefined, { warningText: warning });
    const status = isSet(body['isDraft']) ? DocumentStatuses.draft : DocumentStatuses.new;
    if (!known) return this.add({ companyId, type: kind.type, body, createdBy: login, clientUuid: name, isOnlyPriced, status });
    if (known.status !== DocumentStatuses.imported) known.status = status;
    known.isOnlyPriced = isOnlyPriced;
    known.body = body;
    known.number = String(body['docNumber'] || known.number);
    kind.onSaved?.(known);
    return known;
  }

  add(document: Pick<BankDocument, 'companyId' | 'type' | 'body' | 'createdBy'> & Partial<BankDocument>): BankDocument {
    const id = String(++this._lastId);
    const added: BankDocument = {
      id,
      module: this._kinds.get(document.type)?.module ?? getDocumentModuleByType(document.type),
      number: String(document.body['docNumber'] || this.nextNumber(document.companyId, document.type)),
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

  /** The copy is unsigned, has its own number and date, and doesn't contain the files. */
  copy(companyId: string, login: string, id: unknown): BankDocument {
    const { type, body } = this.get(companyId, id);
    if (this._kinds.get(type)?.isUnique) refuse(409, wrongState, 'Такой документ нельзя скопировать');
    const { docNumber: _number, docDate: _date, ...rest } = structuredClone(body);
    return this.add({ companyId, type, body: rest, createdBy: login });
  }

  delete(companyId: string, ids: unknown[]): void {
    const documents = ids.filter((id) => !this._deleted.has(`${companyId}/${id}`)).map((id) => this.get(companyId, id));
    if (documents.some(isSent)) refuse(409, wrongState, 'Документ уже в банке: его можно только отозвать');
    if (documents.some(isMadeByBank)) refuse(409, wrongState, 'Этот документ подготовил банк: удалить его нельзя');
    for (const { id } of documents) {
      this._documents.delete(id);
      this._deleted.add(`${companyId}/${id}`);
    }
  }

  /** If the same file is sent again, returns the existing one. */
  attach(document: BankDocument, { content, docTypeCode, fileName, type }: Omit<Attachment, 'id'>): Attachment {
    const known = document.attachments.find((file) => file.fileName === fileName && file.content.equals(content));
    if (known) return known;
    this._refuseFinished(document);
    const file = { id: String(1 + Math.max(0, ...document.attachments.map(({ id }) => Number(id)))), fileName, type, content, docTypeCode };
    document.attachments.push(file);
    return file;
  }

  detach(document: BankDocument, fileId: string): void {
    if (!document.attachments.some(({ id }) => id === fileId)) return;
    this._refuseFinished(document);
    document.attachments = document.attachments.filter(({ id }) => id !== fileId);
  }

  /** A repeated request doesn't add a second signature of the same user. */
  sign(document: BankDocument, signature: Omit<Signature, 'signedAt'>): void {
    if (document.signatures.some(({ login }) => login === signature.login)) return;
    if (isSent(document)) refuse(409, wrongState, 'Документ уже отправлен');
    document.signatures.push({ ...signature, signedAt: new Date().toISOString() });
  }

  unsign(document: BankDocument, login: string): void {
    if (isSent(document)) refuse(409, wrongState, 'Документ уже отправлен');
    document.signatures = document.signatures.filter((signature) => signature.login !== login);
  }

  isSigned(document: BankDocument): boolean {
    const needed = this.signaturesNeeded.get(document.type) ?? this._kinds.get(document.type)?.signatures?.(document) ?? 1;
    return document.signatures.length >= needed;
  }

  isSent(document: BankDocument): boolean {
    return isSent(document);
  }

  /** Sends all documents or none. Those that have already been sent stay unchanged. */
  send(documents: BankDocument | BankDocument[], login: string): void {
    const waiting = [documents].flat().filter((document) => !isSent(document));
    for (const document of waiting) {
      if (!this.isSigned(document)) {
        const state = document.signatures.length ? 'ждёт ещё одной подписи' : 'не подписан';
        refuse(409, wrongState, `Документ № ${document.number} ${state}`);
      }
      if (this.withoutSending.has(login)) refuse(403, mayNotSend, 'Документ подписан, но у вас нет прав на отправку в банк');
      this.checkSending(document);
    }
    for (const document of waiting) {
      document.status = DocumentStatuses.send;
      this.kindOf(document.type).onSent?.(document);
    }
  }

  /** Also records the refusal in `lateRefusals`. */
  checkSending(document: BankDocument): void {
    try {
      this.kindOf(document.type).checkSending?.(document);
    } catch (failure) {
      if (failure instanceof Refusal) this.lateRefusals.push({ type: document.type, reason: failure.errorText });
      throw failure;
    }
  }

  toIdentity({ id, module, type }: BankDocument): DocumentIdentityDto & { id: DocumentId } {
    return { id, docModule: module, docType: type };
  }

  toDto(document: BankDocument, login: string): object {
    // Must come first, as the kind may notice here that the document has been carried out.
    const own = this._kinds.get(document.type)?.describe?.(document, login);
    const latest = Date.now() - this.signatureDelay;
    const shown = { ...document, signatures: document.signatures.filter(({ signedAt }) => Date.parse(signedAt) <= latest) };
    return { ...describeDocument(shown, login, this.isSigned(shown), !this.withoutSending.has(login)), ...own };
  }

  private _findByName(companyId: string, clientUuid?: string): BankDocument | undefined {
    return clientUuid ? this.of(companyId).find((document) => document.clientUuid === clientUuid) : undefined;
  }

  private _refuseFinished(document: BankDocument): void {
    if (document.signatures.length || isSent(document)) refuse(409, wrongState, 'Файлы подписанного документа изменить нельзя');
  }
}

export function kindsOf(bank: Bank): Map<DocumentTypes, DocumentKind> {
  return bank.own('document-kinds', () => new Map<DocumentTypes, DocumentKind>());
}

/** Registers the rules for a type of documents. */
export function registerDocument(bank: Bank, kind: DocumentKind): void {
  kindsOf(bank).set(kind.type, kind);
}

/** The documents of this bank. Call it anew for each request, as a reset replaces them. */
export function documentsOf(bank: Bank): Documents {
  return bank.keep('documents', () => new Documents(kindsOf(bank))).value;
}
