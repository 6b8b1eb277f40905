import { formatDateTostring } from 'corvane/core/utils/date-format.utils';
import { HistoryItemDetailRowViewModel, LoadExtraOptions } from './history-item-detail-row.view-model';

interface Money {
  amount: number | undefined;
  currencyISO?: string;
}

type DetailValue = string | number | Date | Money | LoadExtraOptions | null | false;

/** A caption with its value: a text, a number, a day, money, or an id to look up. With "always" the caption stands even without a value. */
export type DetailRow = [title: string, value?: DetailValue, isKept?: 'always'];

/** A zero is a value; an empty text, money without a sum and a look-up without an id are none. */
function isValue(value: unknown): boolean {
  if (typeof value !== 'object' || value === null) return value !== undefined && value !== null && value !== false && value !== '';
  if ('amount' in value) return value.amount !== undefined;
  return value instanceof Date || Object.values(value).some(Boolean);
}

export function hasValue({ Body, LoadExtraOptions }: HistoryItemDetailRowViewModel): boolean {
  return isValue(LoadExtraOptions ?? Body);
}

/** The rows of a document's details, without those that have no value. Rows that are ready stay as they are. */
export function toDetailRows(rows: (DetailRow | HistoryItemDetailRowViewModel)[]): HistoryItemDetailRowViewModel[] {
  return rows.flatMap((row) => {
    if (row instanceof HistoryItemDetailRowViewModel) return row;
    const [title, value, isKept] = row;
    if (!isValue(value)) return isKept ? new HistoryItemDetailRowViewModel({ title, body: '' }) : [];
    if (value instanceof Date) return new HistoryItemDetailRowViewModel({ title, body: formatDateTostring(value) });
    const isLookUp = typeof value === 'object' && value && !('amount' in value);
    return new HistoryItemDetailRowViewModel(isLookUp ? { title, loadExtraOptions: value } : { title, body: value });
  });
}
