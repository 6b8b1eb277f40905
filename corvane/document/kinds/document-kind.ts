import type { Type } from '@angular/core';
import type { Observable } from 'rxjs';

import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import type { DocumentId } from 'corvane/document/core/document-identity';
import type { DocumentModules } from 'corvane/document/core/document-modules.enum';
import type { DocumentTypes } from 'corvane/document/core/document-types.enum';
import type { DocumentBaseDto, DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { claimTypes } from './claim-types';
import { knownKinds } from './known-kinds';
import type { SigningTerms } from './signing-terms';

/** The document for which a form is opened, or that of a template. */
export interface FormDocument {
  Id?: DocumentId;
  DocType?: DocumentTypes;
}

/** How the details of this type differ from those of a payment to an account at a Russian bank. */
export interface DocumentDetailsKind {
  payee?: 'foreign' | 'card';
  /** Replaces the document's own title, with a logo beside it. */
  heading?: { title: string; icon: string };
  /** A payment whose details page has a table of its own. Not needed for claims. */
  isDetailsNeeded?: boolean;
  /** The address below "/cabinet/documents", for claims that need a page of their own because work on them goes on at the bank. */
  page?: string;
  /** The content of a claim's page: a component with the input `claim`. Without it the page shows the rows of the model. */
  view?: () => Promise<Type<{ claim: unknown }>>;
  /** Shows the bank's progress on a claim with several stages: a component with the input `claim`, opened over the claim's page. */
  stages?: () => Promise<Type<{ claim: unknown }>>;
}

/** Everything that the app knows about one type of documents. The type's feature describes it, and all others read it here. */
export interface DocumentKind {
  type: DocumentTypes;
  /** The name of such a document in lists, questions and details. */
  title: string;
  /** What has to be checked and shown before the signature; "never" for documents that the company doesn't sign. */
  signing: SigningTerms | 'never';
  /** The server's module that stores it, if `getDocumentModuleByType` doesn't know it by itself. */
  module?: DocumentModules;
  /** A request to the bank, as opposed to a payment. */
  isClaim?: boolean;
  /** An instant payment between companies (СБП). */
  isFasterPayment?: boolean;
  /** Cash that the company withdraws or pays in. */
  isCash?: boolean;
  /** What a user reads who has left the form before the signature, if the document doesn't wait for it in the history. */
  leftUnsigned?: string;
  /** True by default: the bank can print it. */
  hasPrintForm?: boolean;
  /** Creates the model, if it isn't the common one. Types with several models choose by `dto`. */
  create?: (dto?: DocumentBaseDto) => DocumentBaseModel;
  /** The address of its form, for a new document, a copy or a change. */
  formAddress?: string | ((document: FormDocument) => string | undefined);
  details?: DocumentDetailsKind;
  /** Its feature's own list, if some banks leave it out of the common one. The records needn't have all fields. It may `inject` services. */
  ownList?: () => Observable<object[]>;
}

const kinds = new Map<DocumentTypes, DocumentKind>();

/** Extracts of the registry. Don't copy them at the start, as they are replaced when features register more kinds. */
export let DocumentTypeTitle: Partial<Record<DocumentTypes, string>> = {};
export let OrderDocumentTypesList: DocumentTypes[] = [];
export let OrderDocumentTypes: { readonly [T in DocumentTypes]?: T } = {};

/** Called when the cabinet opens. */
export function registerDocumentKinds(list: readonly DocumentKind[]): void {
  for (const kind of list) {
    kinds.set(kind.type, kind);
    claimTypes[kind.isClaim ? 'add' : 'delete'](kind.type);
  }
  const all = [...kinds.values()];
  DocumentTypeTitle = Object.fromEntries(all.map(({ type, title }) => [type, title]));
  OrderDocumentTypesList = all.filter(({ isClaim }) => isClaim).map(({ type }) => type);
  OrderDocumentTypes = Object.fromEntries(OrderDocumentTypesList.map((type) => [type, type]));
}

/** `undefined` for a type that the app doesn't know. */
export function getDocumentKind(type?: DocumentTypes): DocumentKind | undefined {
  return type && kinds.get(type);
}

/** For the type of a form. Without a kind nothing would be checked before the signature, and its sheet would say nothing. */
export function requireDocumentKind(type: DocumentTypes): DocumentKind {
  const kind = kinds.get(type);
  if (!kind) throw ErrorModel.create(`No kind has been registered for documents of the type "${type}"`);
  return kind;
}

/** Takes any text, as filters also use names of groups of types. */
export function isCardTransfer(type?: string): boolean {
  return getDocumentKind(type as DocumentTypes | undefined)?.details?.payee === 'card';
}

export function isFasterPayment(type?: string): boolean {
  return !!getDocumentKind(type as DocumentTypes | undefined)?.isFasterPayment;
}

export function getFasterPaymentTypes(): DocumentTypes[] {
  return [...kinds.values()].filter((kind) => kind.isFasterPayment).map(({ type }) => type);
}

registerDocumentKinds(knownKinds);
