/*
 * Groups the documents by the account they belong to and gives each plate a history made from its
 * group. The documents are gone through once to fill a map, so a plate then needs a single lookup
 * by its id.
 */
import { DateRangeModel } from 'corvane/core/models/date-range.model';
import type { DocumentId } from 'corvane/document/core/document-identity';
import type { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { ProductPlateItemViewModel } from './product-plate-item.view-model';
import { ProductTransactionCustomViewModel } from './product-transaction-custom.view-model';

/** Tells each plate which documents of its account wait for a signature. */
export function markDocumentsForSign(plates: ProductPlateItemViewModel[], documents: DocumentBaseModel[]): void {
  const byAccount = new Map<string, { Document: { Amount: number; Status: { ForSign: boolean } } }[]>();
  for (const { Status, ...document } of documents) {
    const { AccId, Amount = 0 } = document as { AccId?: DocumentId; Amount?: number };
    const key = String(AccId ?? '');
    byAccount.set(key, [...(byAccount.get(key) ?? []), { Document: { Amount, Status } }]);
  }
  const DateRange = { From: DateRangeModel.getLastMonth().From ?? new Date() };
  for (const plate of plates) {
    const Items = byAccount.get(plate.Id);
    // A plate without documents gets undefined, which also clears a History left by an earlier
    // call.
    plate.History = Items && new ProductTransactionCustomViewModel(plate.Model, { Items, DateRange });
  }
}
