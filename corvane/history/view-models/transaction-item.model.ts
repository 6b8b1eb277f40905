import { isDevMode } from '@angular/core';

import { unifyRuble } from 'corvane/core/models/money';
import { createIndex } from 'corvane/core/utils/array.utils';
import { parseNumber } from 'corvane/core/utils/number.utils';
import type { DocumentId } from 'corvane/document/core/document-identity';
import { DocumentStatuses, hasFailed, isWithAuthor } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import type { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { CharTypes } from 'corvane/history/data/char-types.enum';
import { getDirection } from 'corvane/history/data/document-direction';
import { chargeKind, TransactionModel } from 'corvane/history/data/transaction.model';
import type { AccountModel } from 'corvane/products/core/models/account.model';
import type { ProductBaseModel } from 'corvane/products/core/models/product-base.model';

/** A document's fields about the money. Some kinds of documents name the company's own accounts only by their ids. */
interface MoneyFields {
  AccId?: DocumentId;
  AccNumber?: string;
  Amount?: number | string;
  /** The card that pays. */
  CardId?: DocumentId;
  CorrAccNumber?: string;
  /** The company's own account that gets the money of an exchange. */
  CreditAccId?: DocumentId;
  CurrCodeIso?: string;
  Description?: string;
}

/** The company's products by their ids and numbers. */
type ProductIndex = ReadonlyMap<string, ProductBaseModel>;

const cardTransfers: (DocumentTypes | undefined)[] = [DocumentTypes.card_b2b_transfer, DocumentTypes.card_b2c_transfer];

/** In milliseconds. */
const dayLength = 24 * 3_600_000;

const mostDaysAhead = 30;

/** Items without a key never match. */
type KeyOf<T> = (item: T) => string | undefined;

interface Match {
  document: DocumentBaseModel;
  line: TransactionModel;
}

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
    const products = indexProducts(allProducts);
    return createItems(documents, transactions, pairByContent(documents, transactions, products), products);
  }

  /**
   * Finds the statement line of each document by the document's id. Only lines without the id of one of the documents are compared by
   * number, sum and accounts.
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
    const products = indexProducts(allProducts);
    const more = pairByContent(others, nameless, products);
    return createItems(documents, transactions, new Map([...lines, ...more]), products);
  }

  /** The key of the outgoing statement line that belongs to the document. */
  static documentHash(this: void, document: DocumentBaseModel, account = (document as MoneyFields).AccNumber): string {
    const { Amount } = document as MoneyFields;
    return [document.DocNumber, Math.abs(parseNumber(Amount)), account, CharTypes.Debet].join('_');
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

/** Finds the statement lines of payments by number, sum and accounts. Each line is used only once. */
function pairByContent(
  documents: DocumentBaseModel[],
  transactions: TransactionModel[],
  products: ProductIndex,
): Map<DocumentBaseModel, TransactionModel> {
  const payments = documents.filter(isPayment);
  const hash = (document: DocumentBaseModel) => {
    const account = findAccountNumber(document, products);
    return account && TransactionItemModel.documentHash(document, account);
  };
  // A charge has the number of its payment, and may have the same sum.
  const lines = transactions.filter(({ CharType, LineOperationKind }) => CharType === CharTypes.Debet && LineOperationKind !== chargeKind);
  // Payments and exchanges are numbered separately, so that only the payee may tell a payment from an exchange of the same sum.
  const exact = pair(
    payments,
    lines,
    (document) => withPayee(hash(document), findPayeeNumber(document, products)),
    (line) => withPayee(TransactionItemModel.transactionHash(line), line.CounterpartAccountNumber),
    isInTime,
  );
  const found = new Set(exact.values());
  // A line to another payee belongs to another payment.
  const others = payments.filter((document) => !findPayeeNumber(document, products));
  const otherLines = lines.filter((line) => !found.has(line));
  const pairs = new Map([...exact, ...pair(others, otherLines, hash, TransactionItemModel.transactionHash, isInTime)]);
  const known = new Set(pairs.values());
  const linesOf = createIndex(lines, ({ DocNumber }) => [String(DocNumber)]);
  const unusual = payments
    .filter((document) => document.DocNumber && !pairs.has(document))
    .flatMap((document) => linesOf(String(document.DocNumber)).map((line) => ({ document, line })))
    .filter(({ document, line }) => !known.has(line) && isInTime({ document, line }) && isUnusualLine(line, document, products));
  return new Map([...pairs, ...pairNearest(unusual)]);
}

/** Each line is used only once, so two equal documents get two lines: the first rent of each year has that of its own day. */
function pairNearest(matches: Match[]): Map<DocumentBaseModel, TransactionModel> {
  const pairs = new Map<DocumentBaseModel, TransactionModel>();
  const known = new Set<TransactionModel>();
  const nearest = matches.map((match) => ({ ...match, distance: getDistance(match) })).sort((one, other) => one.distance - other.distance);
  for (const { document, line } of nearest) {
    if (pairs.has(document) || known.has(line)) continue;
    pairs.set(document, line);
    known.add(line);
  }
  return pairs;
}

/** The days between the document and the line. Of two lines of one day that with the document's purpose is nearer. */
function getDistance(match: Match): number {
  const days = Math.abs(getDelay(match));
  return (match.document as MoneyFields).Description === match.line.Details ? days : days + 0.5;
}

/**
 * No payment is booked before it is made. One day is allowed for, as the bank may be in another time zone, and more for a payment that has
 * been carried out, as it may be dated ahead.
 */
function isInTime(match: Match): boolean {
  return -getDelay(match) <= (match.document.Status.Status === DocumentStatuses.end ? mostDaysAhead : 1);
}

/** By how many days the line is later than the document; 0 if one of them has no date. */
function getDelay({ document, line }: Match): number {
  // For thousands of lines at once, `dayjs` would be too slow.
  const [from, to] = [document.DocDate, line.DocDate].map((date) => date && new Date(date).setHours(0, 0, 0, 0));
  return from && to ? Math.round((to - from) / dayLength) : 0;
}

/** A draft or a refused payment may be equal to one that was carried out, but has no line. */
function isPayment({ DocType, Status: { Status } }: DocumentBaseModel): boolean {
  const isUnpaid = Status !== undefined && (isWithAuthor(Status) || hasFailed(Status));
  return !isUnpaid && getDirection(DocType) === CharTypes.Debet;
}

/**
 * Whether a line with the document's number is that of a transfer from a card, which doesn't name the account, or of a payment in another
 * currency or at a later rate, whose sum is a different one.
 */
function isUnusualLine(line: TransactionModel, document: DocumentBaseModel, products: ProductIndex): boolean {
  const { Amount, CurrCodeIso = line.Currency } = document as MoneyFields;
  if (cardTransfers.includes(document.DocType))
    return isCardAccount(line.Product as AccountModel | undefined, document, products) && Math.abs(line.Amount) === parseNumber(Amount);
  if (Amount && unifyRuble(CurrCodeIso) === unifyRuble(line.Currency)) return false;
  const payee = findPayeeNumber(document, products);
  return !!payee && line.CounterpartAccountNumber === payee && line.OwnerAccountNumber === findAccountNumber(document, products);
}

/** The account of the card that pays or, if that card isn't known any more, any account for cards. */
function isCardAccount(account: AccountModel | undefined, document: DocumentBaseModel, products: ProductIndex): boolean {
  const hasCard = (product?: ProductBaseModel) =>
    !!(product as Partial<AccountModel>)?.Cards?.some(({ Id }) => String(Id) === String((document as MoneyFields).CardId));
  return !!account?.IsCorp && (hasCard(account) || ![...products.values()].some(hasCard));
}

function findAccountNumber(document: DocumentBaseModel, products: ProductIndex): string | undefined {
  const { AccId, AccNumber } = document as MoneyFields;
  return AccNumber || products.get(String(AccId))?.Number;
}

function findPayeeNumber(document: DocumentBaseModel, products: ProductIndex): string | undefined {
  const { CorrAccNumber, CreditAccId } = document as MoneyFields;
  return products.get(String(CreditAccId))?.Number ?? CorrAccNumber;
}

const withPayee = (hash?: string, payee?: string) => (hash && payee ? `${hash}_${payee}` : undefined);

function indexProducts(products: ProductBaseModel[]): ProductIndex {
  return new Map(products.flatMap((product) => [[product.Id, product] as const, [product.Number, product] as const]));
}

function warnOfEqual<T extends { Id?: DocumentId }>(items: T[], keyOf: KeyOf<T>): void {
  const ids = new Map<string, (DocumentId | undefined)[]>();
  for (const item of items) {
    const key = keyOf(item);
    if (key !== undefined) ids.set(key, [...(ids.get(key) ?? []), item.Id]);
  }
  for (const group of ids.values()) if (group.length > 1) console.warn(`Equal hashes: ${group.join(', ')}`);
}

/** Finds the line with the same key for each document. */
function pair(
  documents: DocumentBaseModel[],
  transactions: TransactionModel[],
  documentKey: KeyOf<DocumentBaseModel>,
  transactionKey: KeyOf<TransactionModel>,
  isPossible: (match: Match) => boolean = () => true,
): Map<DocumentBaseModel, TransactionModel> {
  const linesOf = createIndex(transactions, (line) => [transactionKey(line) ?? '']);
  return pairNearest(
    documents.flatMap((document) => {
      const key = documentKey(document);
      return key
        ? linesOf(key)
            .map((line) => ({ document, line }))
            .filter(isPossible)
        : [];
    }),
  );
}

function createItems(
  documents: DocumentBaseModel[],
  transactions: TransactionModel[],
  lines: Map<DocumentBaseModel, TransactionModel>,
  products: ProductIndex,
): TransactionItemModel[] {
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
