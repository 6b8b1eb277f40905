/*
 * Builds the addresses from which statement files are downloaded. Ordinary statements are prepared
 * beforehand, so one address takes the ids of them all. Card statements are described by account
 * number and period instead, and give one address per account.
 */
import { EndPoints } from 'corvane/app/app.end-points';
import { filterUnique } from 'corvane/core/utils/array.utils';
import { formatDateOnlyString } from 'corvane/core/utils/date-format.utils';
import { StatementHistoryEndPoints } from 'corvane/history/statement-history.end-points';
import type { HistoryPrintModel } from './history-print.model';
import { PrintMods, PrintTypes, SignFormats } from './print-types';

/** Formats for people to read; the others are for programs. */
const readable = [PrintTypes.Pdf, PrintTypes.Docx, PrintTypes.Xlsx];

/**
 * Also serves as the list of formats that card statements support: a format without an entry here
 * is refused with an error.
 */
const cardFormats: Partial<Record<PrintTypes, number>> = {
  [PrintTypes.Xlsx]: 0,
  [PrintTypes.OneC]: 1,
  [PrintTypes.Pdf]: 2,
  [PrintTypes.HTML3]: 3,
};

export function createStatementUrl(ids: string[], type: PrintTypes, mode: PrintMods, isSigned: boolean, signFormat?: SignFormats): string {
  const signature = isSigned ? `&format=${signFormat}` : '';
  // SWIFT has its own path and takes no print mode. The ids turn into text joined by commas:
  // `s1,s2`.
  if (type === PrintTypes.Swift) return `${EndPoints.ClientRestPath}velmora/print/swift?doc_ids=${ids}${signature}`;
  const path = StatementHistoryEndPoints.Instance.StatementsPrint(!readable.includes(type), isSigned);
  return `${path}${type}${isSigned ? '_sign' : ''}?print_mode=${mode}&doc_ids=${ids}${signature}`;
}

/** Card accounts have a separate statement each. */
export function createCardStatementUrls({ CardId, DateRange, PrintType, Products }: HistoryPrintModel): string[] {
  const format = cardFormats[PrintType];
  // Compared with `undefined` because the code for XLSX is 0, which a plain truth check would
  // refuse.
  if (format === undefined) throw new Error(`No card statement as ${PrintType}`);
  const [from, to] = [DateRange.From, DateRange.To].map((date) => formatDateOnlyString(date));
  const card = CardId ? `&card_id=${CardId}` : '';
  // Two products with the same number give a single address, so the same file isn't fetched twice.
  return filterUnique(Products.map(({ Number }) => Number)).map(
    (number) =>
      `${StatementHistoryEndPoints.Instance.GetStatementsForCards}?acc_num=${number}&date_from=${from}&date_to=${to}&format=${format}${card}`,
  );
}
