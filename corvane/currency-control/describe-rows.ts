import { amountToPrintable } from 'corvane/core/utils/amount.utils';
import { formatDateTostring } from 'corvane/core/utils/date-format.utils';
import { HistoryItemDetailRowViewModel } from 'corvane/history/view-models/history-item-detail-row.view-model';

/** A title with its value; with a currency the value is an amount. */
export type DetailRow = [title: string, value: string | number | Date | null | undefined, currency?: string];

/** The rows of a document's details, without the empty ones. */
export function describeRows(rows: DetailRow[]): HistoryItemDetailRowViewModel[] {
  return rows
    .filter(([, value]) => value !== undefined && value !== null && value !== '')
    .map(([title, value, currency]) => {
      // As text, because the signature's sheet shows it as well.
      if (currency) return new HistoryItemDetailRowViewModel({ title, body: amountToPrintable(value as number, currency) });
      return new HistoryItemDetailRowViewModel({ title, body: value instanceof Date ? formatDateTostring(value) : value });
    });
}
