import type { Type } from '@angular/core';

import type { DocumentId } from 'corvane/document/core/document-identity';
import type { DocumentModules } from 'corvane/document/core/document-modules.enum';
import type { DocumentTypes } from 'corvane/document/core/document-types.enum';
import type { DocumentBaseDto, DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { claimTypes } from './claim-types';
import { knownKinds } from './known-kinds';
import type { SigningTerms } from './signing-terms';

/** What leads to a document's form: the document itself, or a template's. */
export interface FormDocument {
  Id?: DocumentId;
  DocType?: DocumentTypes;
}

/** What the details of a type show otherwise than those of a payment to an account at a Russian bank. */
export interface DocumentDetailsKind {
  payee?: 'foreign' | 'card';
  /** Stands for the document's own title, with a logo beside it. */
  heading?: { title: string; icon: string };
  /** A payment that is shown on the page with a table of its own. Claims have a page that serves all of them. */
  isDetailsNeeded?: boolean;
  /** Below "/cabinet/documents", for claims that go on after the bank has them: the common page of claims is not enough. */
  page?: string;
  /** What the page of a claim says of it, a component with the input `claim`; without one it shows the rows that the model names. */
  view?: () => Promise<Type<{ claim: unknown }>>;
  /** How far the bank is with a claim that it works on in stages: opens over its page, a component with the same input. */
  stages?: () => Promise<Type<{ claim: unknown }>>;
}

/** All that the app knows of one type of documents. Its feature says it once, and everybody asks here. */
export interface DocumentKind {
  type: DocumentTypes;
  /** What lists, questions and details call such a document. */
  title: string;
  /** What it costs, what it is about, and what the user reads before they sign it; "never" for what the company doesn't sign. */
  signing: SigningTerms | 'never';
  /** The server module that keeps it; `rozuvoz` unless said. */
  module?: DocumentModules;
  /** Something that a company asks of the bank, not a payment. */
  isClaim?: boolean;
  /** Between companies, at once (СБП). */
  isFasterPayment?: boolean;
  /** Cash that the company orders, or brings. */
  isCash?: boolean;
  /** Unless said otherwise the bank prints it. */
  hasPrintForm?: boolean;
  /** Its model, unless the common one is enough; the record is there for types with more than one. */
  create?: (dto?: DocumentBaseDto) => DocumentBaseModel;
  /** The page on which it is filled in, anew, as a copy or to change it. */
  formAddress?: string | ((document: FormDocument) => string | undefined);
  details?: DocumentDetailsKind;
}

const kinds = new Map<DocumentTypes, DocumentKind>();

/** These stand for the registry where one thing is asked of it. Read them at the moment of use: they grow with it. */
export let DocumentTypeTitle: Partial<Record<DocumentTypes, string>> = {};
export let OrderDocumentTypesList: DocumentTypes[] = [];
export let OrderDocumentTypes: { readonly [T in DocumentTypes]?: T } = {};

/** A feature brings its types when the cabinet opens. */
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

/** Nothing for a type that the app doesn't know. */
export function getDocumentKind(type?: DocumentTypes): DocumentKind | undefined {
  return type && kinds.get(type);
}

/** Filters name groups of types, too. */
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
