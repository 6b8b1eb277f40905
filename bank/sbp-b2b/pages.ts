/*
 * Serves one page of a company's documents or state charges. The request's page and period are
 * checked first, then rowsOf collects the rows, which are filtered by day and by expression,
 * reversed and cut to the page. Filters see a copy of each row with extra names, while the reply
 * contains the row itself.
 */
import { formatDateWithoutSpaces } from 'corvane/core/utils/date-format.utils';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import type { PageDto, PageResultDto } from 'corvane/history/data/history-list-pageable-request.model';
import { documentsOf } from '../documents/engine';
import type { Bank } from '../frame/bank';
import { refuse } from '../frame/feature';
import { readFilter } from '../frame/filter-expression';
import type { Company, User } from '../frame/people';
import { chargesOf } from '../payments/state-register';

export interface VisualPageRequest {
  docType?: string;
  page?: PageDto;
  filter?: { additional?: string; dateFrom?: string | null; dateTo?: string | null };
}

type Row = Record<string, unknown>;

/** The fields for filters. */
const fields = ['id', 'docDate', 'status', 'corrInn', 'fullname', 'amount', 'accId', 'acc', 'sbpStatus'];

/** One page of a company's documents, the newest first; `total` counts the pages. */
export function readVisualPage(
  bank: Bank,
  { company, user }: { company: Company; user: User },
  { docType, filter = {}, page = { number: 0, size: 20 } }: VisualPageRequest,
): { list: Row[]; page: PageResultDto } {
  const { number, size } = page;
  // The comparisons are negated so that NaN and undefined are refused as well.
  if (!(number >= 0) || !(size >= 1 && size <= 100)) refuse(400, 4000, 'Неверная страница');
  // "2026-03-01" becomes "20260301", so days can be compared as strings. A missing bound becomes
  // an empty string.
  const [from, to] = [filter.dateFrom, filter.dateTo].map((day) => (day ?? '').replaceAll('-', ''));
  for (const day of [from, to]) if (day && !/^\d{8}$/.test(day)) refuse(400, 4000, 'Неверный период');
  const passes = readFilter(filter.additional, fields);
  const found = rowsOf(bank, company.id, user.login, docType as DocumentTypes)
    .filter((row) => {
      const day = formatDateWithoutSpaces(String(row['docDate'] ?? ''));
      // An empty lower bound needs no check because every string is at least "". An empty upper
      // bound does, or it would exclude every row with a date.
      return day >= from && (!to || day <= to) && passes(toFilterRow(row));
    })
    .reverse();
  // With 45 rows and a size of 20 there are 3 pages, and page number 2 holds the last 5 rows. A
  // page past the end is an empty list.
  return { list: found.slice(number * size, (number + 1) * size), page: { number, size, total: Math.ceil(found.length / size) } };
}

/** Charges of the state aren't documents, so they are read separately. */
function rowsOf(bank: Bank, companyId: string, login: string, docType: DocumentTypes): Row[] {
  // Only the company's unpaid charges are listed, and the internal companyId is left out of the
  // rows.
  if (docType === DocumentTypes.charge_bc2)
    return chargesOf(bank)
      .filter((charge) => charge.companyId === companyId && !charge.paidBy)
      .map(({ companyId: _, ...charge }) => ({ ...charge }));
  const books = documentsOf(bank);
  return books.of(companyId, docType).map((document) => books.toDto(document, login) as Row);
}

/** A search by name looks for the other party. */
function toFilterRow(row: Row): Row {
  const payee = [row['legalName'], row['brandName']].filter(Boolean).join(' ');
  const isOutgoing = row['docType'] === DocumentTypes.outgoing_sbp_transfers_b2b;
  // For outgoing transfers the other party is the payee, so "fullname" searches both its legal and
  // its brand name. "acc" stands for the row's accNumber.
  return { ...row, acc: row['accNumber'], fullname: isOutgoing ? payee : row['fullname'] };
}
