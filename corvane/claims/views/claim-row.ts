import { HistoryItemDetailRowViewModel, LoadExtraOptions } from 'corvane/history/view-models/history-item-detail-row.view-model';

/** A caption, and what the claim says there or what that is to be looked up by. */
export type ClaimRow = [title: string, value?: string | number | LoadExtraOptions | null];

/** What a claim doesn't have is left out; an empty text stands for itself. */
export function toDetailRows(rows: ClaimRow[]): HistoryItemDetailRowViewModel[] {
  return rows
    .filter(([, value]) => value !== undefined && value !== null)
    .map(([title, value]) => {
      const content = typeof value === 'object' && value ? { loadExtraOptions: value } : { body: value };
      return new HistoryItemDetailRowViewModel({ title, ...content });
    });
}
