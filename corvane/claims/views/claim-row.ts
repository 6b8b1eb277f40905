import { HistoryItemDetailRowViewModel, LoadExtraOptions } from 'corvane/history/view-models/history-item-detail-row.view-model';

/** A caption with its value: a text, a number, or an id to look up. */
export type ClaimRow = [title: string, value?: string | number | LoadExtraOptions | null];

/** Leaves out rows without a value, but keeps empty texts. */
export function toDetailRows(rows: ClaimRow[]): HistoryItemDetailRowViewModel[] {
  return rows
    .filter(([, value]) => value !== undefined && value !== null)
    .map(([title, value]) => {
      const content = typeof value === 'object' && value ? { loadExtraOptions: value } : { body: value };
      return new HistoryItemDetailRowViewModel({ title, ...content });
    });
}
