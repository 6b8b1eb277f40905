import { formatDateWithoutSpaces } from 'corvane/core/utils/date-format.utils';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import type { DocumentBaseDto } from 'corvane/document/models/document-base.model';
import type { PageableRequestDto, SortingDto } from 'corvane/history/data/history-list-pageable-request.model';
import type { TransactionDto } from 'corvane/history/data/transaction.dto';
import { claimOf } from '../credits/express-pipeline';
import { documentsOf } from '../documents/engine';
import type { Bank } from '../frame/bank';
import { refuse } from '../frame/feature';
import { readFilter } from '../frame/filter-expression';
import type { Company } from '../frame/people';
import { ledgerOf, Posting } from '../ledger/ledger';
import { toText } from '../products/books';

/** A document or a line of a statement in a list. */
export type ListRecord = DocumentBaseDto & TransactionDto & Record<string, unknown>;

export interface Wanted {
  type?: string;
  /** "YYYYMMDD". Without a value the period has no limit on this side. */
  from?: string;
  to?: string;
  /** The app's filter expression. */
  filter?: string;
}

/** The fields for filters and sorting. Newer lists write them as ACC_ID. */
const fields = [
  ...['id', 'amount', 'docNumber', 'accId', 'acc', 'isViewed', 'docType', 'status', 'signStatus', 'isDebit', 'dateForFilter'],
  ...['inn', 'fullname', 'corrInn', 'corrFullname', 'description', 'caption', 'mailType'],
  ...['projectCode', 'registryType', 'regDocType', 'regStatus', 'regTotalAmount', 'createstamp'],
];
const upperFields = new Map(fields.map((field) => [field.replace(/[A-Z]/g, '_$&').toUpperCase(), field]));

/** The company's documents and operations of a type, the oldest first. */
export function findRecords(bank: Bank, company: Company, login: string, { type, from = '', to = '', filter }: Wanted): ListRecord[] {
  for (const date of [from, to]) if (date && !/^\d{8}$/.test(date)) refuse(400, 4000, 'Неверный период');
  const records = type === DocumentTypes.online_statement_lines ? findLines(bank, company) : findDocuments(bank, company, login, type);
  const passes = readFilter(filter, [...fields, ...upperFields.keys()]);
  return records.filter((record) => {
    const day = formatDateWithoutSpaces(record.docDate);
    return day >= from && (!to || day <= to) && passes(toRow(record));
  });
}

/** One page of the records, with their total number. */
export function cutPage(records: ListRecord[], { limit, page, sorting = [] }: PageableRequestDto) {
  const { number = 0, size = 20 } = page ?? {};
  if (number < 0 || size < 1 || size > 1000) refuse(400, 4000, 'Неверная страница');
  const sorted = records.map((record) => ({ record, row: toRow(record) })).sort((one, other) => compare(one.row, other.row, sorting));
  const wanted = limit ? sorted.slice(0, limit) : sorted;
  const list = wanted.slice(number * size, (number + 1) * size).map(({ record }) => record);
  return { list, page: { number, size, total: wanted.length } };
}

/** The service of credits lists these claims. */
const elsewhere = [DocumentTypes.approved_credit, DocumentTypes.credit_req_express_nkk];

/** Documents that the bank has created for a claim are left out, as they belong to that claim. */
function findDocuments(bank: Bank, company: Company, login: string, type?: string): ListRecord[] {
  const books = documentsOf(bank);
  return books
    .of(company.id, type as DocumentTypes)
    .filter((document) => !claimOf(document) && !elsewhere.includes(document.type))
    .map((document) => books.toDto(document, login) as ListRecord);
}

/** The lines of the statements that have no document of the company. */
function findLines(bank: Bank, company: Company): ListRecord[] {
  // Incoming faster payments and payments by a demand already have a document.
  const told = new Set(
    documentsOf(bank)
      .of(company.id)
      .map(({ body }) => body['ledgerKey']),
  );
  return ledgerOf(bank)
    .postings({ companyId: company.id })
    .filter(({ cents, documentId, key, kind }) => (cents > 0 ? !told.has(key) : !documentId || kind !== '01'))
    .map(describeLine);
}

function describeLine({ account, bookedAt, cents, counterparty, currency, documentNumber, id, owner, purpose }: Posting): ListRecord {
  return {
    id,
    docId: id,
    docType: DocumentTypes.online_statement_lines,
    docNumber: documentNumber,
    docDate: bookedAt,
    dateForFilter: bookedAt,
    amount: toText(Math.abs(cents)),
    debet: String(cents < 0),
    currCodeIso: currency,
    // Although the operation is done, such a line has the status "new" and no signature.
    status: 'new',
    signStatus: 0,
    accNumber: account,
    inn: owner.inn,
    kpp: owner.kpp,
    fullname: owner.name,
    corrAccNumber: counterparty.account,
    corrInn: counterparty.inn,
    corrKpp: counterparty.kpp,
    corrFullname: counterparty.name,
    description: purpose,
  };
}

function toRow(record: ListRecord): Record<string, unknown> {
  const isIncoming = record.debet === 'false' || record.docType === DocumentTypes.incoming_sbp_transfers_b2b;
  const more = {
    acc: record.accNumber,
    isDebit: !isIncoming,
    isViewed: record['isViewed'] ?? false,
    dateForFilter: record.dateForFilter ?? record.docDate,
  };
  const row: Record<string, unknown> = { ...record, ...more };
  for (const [upper, field] of upperFields) row[upper] = row[field];
  return row;
}

function compare(one: Record<string, unknown>, other: Record<string, unknown>, sorting: SortingDto[]): number {
  for (const { field, order } of sorting) {
    if (!fields.includes(field)) refuse(400, 4000, `Сортировка по ${field} невозможна`);
    const result = String(one[field] ?? '').localeCompare(String(other[field] ?? ''), 'ru', { numeric: true });
    if (result) return order === 'ASC' ? result : -result;
  }
  return 0;
}
