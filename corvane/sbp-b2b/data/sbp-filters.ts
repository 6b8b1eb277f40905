/*
 * Turns the filters of transfers, claims and QR codes into expressions for the server. The
 * exported functions make one condition per filled field and hand the list to `joinConditions`; a
 * field without a value leaves a falsy entry in its place. Accounts and amounts have helpers that
 * decide whether they count as filled.
 */
import type { PageDto } from 'corvane/history/data/history-list-pageable-request.model';
import { containing, filterCondition, filterIds, filterNames, filterTexts, joinConditions } from 'corvane/core/utils/filter-expression';
import { formatDateOnlyString } from 'corvane/core/utils/date-format.utils';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';

const separator = ' , ';

/** The filter of the transfers. */
export interface SbpTransferFilter {
  date?: Date | null;
  /** "all" stands for every status. */
  status?: string | null;
  /** A name or an INN, as typed. */
  search?: string | null;
  amountFrom?: number | null;
  amountTo?: number | null;
  /** The chosen accounts; 4 stands for all. */
  product?: { Id: string; Number?: string }[] | 4 | null;
  dateFrom?: string;
  dateTo?: string;
}

/** The filter of the claims or of the QR codes. */
export interface SbpRequestFilter {
  status?: string | null;
  qrStatus?: string | null;
  amountFrom?: number | null;
  amountTo?: number | null;
  page: PageDto;
  dateFrom?: Date | null;
  dateTo?: Date | null;
}

export function describeTransfers(filter: SbpTransferFilter, docType: DocumentTypes): string {
  const { amountFrom, amountTo, date, status } = filter;
  // Quotes are removed before the spaces at the ends, so `'77 '` becomes 77. Digits alone are then
  // looked for in `corrInn`, other text in `fullname`, and blank text sets no condition.
  const search = (filter.search ?? '').replaceAll("'", '').trim();
  return joinConditions([
    date && filterCondition`docDate in ${formatDateOnlyString(date, false)}`,
    status && status !== 'all' && filterCondition`status in ${status}`,
    search && (/^\d+$/.test(search) ? filterCondition`corrInn like ${containing(search)}` : filterNames('fullname', search)),
    isAmount(amountFrom) && filterCondition`amount >= ${amountFrom}`,
    isAmount(amountTo) && filterCondition`amount <= ${amountTo}`,
    describeAccounts(filter.product, docType),
  ]);
}

/**
 * Claims are filtered by `status` alone, QR codes by the amounts and `qrStatus`, so a value left
 * over from the other kind has no effect.
 */
export function describeRequests({ amountFrom, amountTo, qrStatus, status }: Partial<SbpRequestFilter>, isQrCode: boolean): string {
  if (!isQrCode) return status ? filterCondition`status = ${status}` : '';
  return joinConditions(
    [
      isAmount(amountFrom) && filterCondition`amount >= ${amountFrom}`,
      isAmount(amountTo) && filterCondition`amount <= ${amountTo}`,
      qrStatus && filterCondition`sbpStatus = ${qrStatus}`,
    ],
    'AND',
  );
}

/** Outgoing transfers are filtered by the accounts' ids, incoming ones by their numbers. */
function describeAccounts(product: SbpTransferFilter['product'], docType: DocumentTypes): string {
  // The 4 for all accounts isn't an array, so it ends here without a condition, just like an empty
  // choice.
  if (!Array.isArray(product) || !product.length) return '';
  if (docType === DocumentTypes.outgoing_sbp_transfers_b2b)
    return filterCondition`accId in (${filterIds(
      product.map(({ Id }) => Id),
      separator,
    )})`;
  if (docType !== DocumentTypes.incoming_sbp_transfers_b2b) return '';
  // A missing number becomes empty text, which keeps one entry per chosen account.
  const numbers = product.map(({ Number }) => Number ?? '');
  return filterCondition`acc in (${filterTexts(numbers, separator)})`;
}

/** The server only accepts plain numbers here. */
function isAmount(amount?: number | null): amount is number {
  // Zero counts as no bound: from 0 to 500 gives just `amount <= 500`. NaN, infinity and amounts
  // held as text are refused too.
  return typeof amount === 'number' && Number.isFinite(amount) && amount !== 0;
}
