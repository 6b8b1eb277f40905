import { isDevMode } from '@angular/core';

import type { DocumentId } from 'corvane/document/core/document-identity';
import { hasFailed, isWithAuthor } from 'corvane/document/core/document-statuses';
import type { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { CharTypes } from 'corvane/history/data/char-types.enum';
import { getDirection } from 'corvane/history/data/document-direction';
import type { TransactionModel } from 'corvane/history/data/transaction.model';
import { parseNumber } from 'corvane/core/utils/number.utils';
import type { ProductBaseModel } from 'corvane/products/core/models/product-base.model';

/** A document's fields about the money and the paying account. */
interface MoneyFields {
  AccId?: DocumentId;
  AccNumber?: string;
  Amount?: number | string;
}

/** Items without a key never match. */
type KeyOf<T> = (item: T) => string | undefined;

/** One operation: a document, a statement line, or both if they belong together, with the products concerned. */
export class TransactionItemModel {
  constructor(
    readonly Document?: DocumentBaseModel | null,
    readonly Transaction?: TransactionModel | null,
    readonly Product?: ProductBaseModel | null,
    readonly ProductCorr?: ProductBaseModel | null,
  ) {}

  /** Finds the statement line of each document by number, sum and account. */
  static mergeItemsV2(
    this: void,
    documents: DocumentBaseModel[],
    transactions: TransactionModel[],
    allProducts: ProductBaseModel[],
  ): TransactionItemModel[] {
    TransactionItemModel.checkDouble(documents, transactions);
    const lines = pairByHash(documents, transactions);
    return createItems(documents, transactions, lines, allProducts);
  }

  /**
   * Finds the statement line of each document by the document's id. Only lines without the id of one of the documents are compared by
   * number, sum and account.
   */
  static mergeItemsUseId(
    this: void,
    documents: DocumentBaseModel[],
    transactions: TransactionModel[],
    allProducts: ProductBaseModel[],
  ): TransactionItemModel[] {
    // The direction is part of the key, as a transfer between own accounts has two lines, one incoming and one outgoing.
    const lines = pair(
      documents,
      transactions,
      ({ DocType, Id }) => `${Id}_${getDirection(DocType)}`,
      ({ CharType, ExtDocId }) => (ExtDocId ? `${ExtDocId}_${CharType}` : undefined),
    );
    const others = documents.filter((document) => !lines.has(document));
    const known = new Set(documents.map(({ Id }) => String(Id)));
    const nameless = transactions.filter(({ ExtDocId }) => !known.has(String(ExtDocId)));
    const more = pairByHash(others, nameless);
    return createItems(documents, transactions, new Map([...lines, ...more]), allProducts);
  }

  /** The key of the outgoing statement line that belongs to the document. */
  static documentHash(this: void, document: DocumentBaseModel): string {
    const { AccNumber, Amount } = document as MoneyFields;
    return [document.DocNumber, Math.abs(parseNumber(Amount)), AccNumber, CharTypes.Debet].join('_');
  }

  /** `undefined` for a line without both accounts. */
  static transactionHash(this: void, line: TransactionModel): string | undefined {
    const { Amount, CharType, CounterpartAccountNumber, DocNumber, OwnerAccountNumber } = line;
    if (!CounterpartAccountNumber || !OwnerAccountNumber) return undefined;
    return [DocNumber, Math.abs(parseNumber(Amount)), OwnerAccountNumber, CharType].join('_');
  }

  /** Warns developers about documents, and about lines, that have the same key. */
  static checkDouble(this: void, documents?: DocumentBaseModel[] | null, transactions?: TransactionModel[] | null): void {
    if (!isDevMode()) return;
    warnOfEqual(documents ?? [], TransactionItemModel.documentHash);
    warnOfEqual(transactions ?? [], TransactionItemModel.transactionHash);
  }
}

/** A draft or a refused payment may be equal to one that was carried out, but has no line. */
function pairByHash(documents: DocumentBaseModel[], transactions: TransactionModel[]): Map<DocumentBaseModel, TransactionModel> {
  const isUnpaid = ({ Status: { Status } }: DocumentBaseModel) => Status !== undefined && (isWithAuthor(Status) || hasFailed(Status));
  const paid = documents.filter((document) => !isUnpaid(document));
  return pair(paid, transactions, TransactionItemModel.documentHash, TransactionItemModel.transactionHash);
}

function warnOfEqual<T extends { Id?: DocumentId }>(items: T[], keyOf: KeyOf<T>): void {
  const ids = new Map<string, (DocumentId | undefined)[]>();
  for (const item of items) {
    const key = keyOf(item);
    if (key !== undefined) ids.set(key, [...(ids.get(key) ?? []), item.Id]);
  }
  for (const group of ids.values()) if (group.length > 1) console.warn(`Equal hashes: ${group.join(', ')}`);
}

/** Finds a line for each document. Each line is used only once, so two equal documents get two lines. */
function pair(
  documents: DocumentBaseModel[],
  transactions: TransactionModel[],
  documentKey: KeyOf<DocumentBaseModel>,
  transactionKey: KeyOf<TransactionModel>,
): Map<DocumentBaseModel, TransactionModel> {
  const keys = documents.map((document) => documentKey(document) ?? '');
  const waiting = new Map<string, TransactionModel[]>(keys.map((key) => [key, []]));
  for (const line of transactions) {
    const key = transactionKey(line);
    if (key !== undefined) waiting.get(key)?.push(line);
  }
  const pairs = new Map<DocumentBaseModel, TransactionModel>();
  documents.forEach((document, index) => {
    const line = waiting.get(keys[index])?.shift();
    if (line) pairs.set(document, line);
  });
  return pairs;
}

function createItems(
  documents: DocumentBaseModel[],
  transactions: TransactionModel[],
  lines: Map<DocumentBaseModel, TransactionModel>,
  allProducts: ProductBaseModel[],
): TransactionItemModel[] {
  const products = new Map(allProducts.flatMap((product) => [[product.Id, product] as const, [product.Number, product] as const]));
  const productOf = ({ AccId, AccNumber }: MoneyFields) => products.get(AccNumber ?? '') ?? products.get(String(AccId));
  const paired = new Set(lines.values());
  return [
    ...documents.map((document) => {
      const line = lines.get(document);
      return new TransactionItemModel(document, line, line?.Product ?? productOf(document as MoneyFields));
    }),
    ...transactions
      .filter((line) => !paired.has(line))
      .map((line) => new TransactionItemModel(null, line, line.Product ?? products.get(line.OwnerAccountNumber ?? ''))),
  ];
}
