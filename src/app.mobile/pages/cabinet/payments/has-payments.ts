import { inject } from '@angular/core';

import { ExistingPagesService } from '../existing-pages.service';
import { counterpartyLists } from './counterparty-lists';
import { paymentRows } from './payment-rows';

/** The hub comes with the first page that it can lead to: an empty one is neither a page nor a tab. */
export async function hasPayments(): Promise<boolean> {
  const rows = await inject(ExistingPagesService).filter(paymentRows, ({ link }) => link);
  return rows.length > 0 || counterpartyLists.some(({ component }) => component);
}
