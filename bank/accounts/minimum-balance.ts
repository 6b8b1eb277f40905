import dayjs from 'dayjs';

import type { NsoContractDto } from 'corvane/products/accounts/models/nso.models';
import type { ProductBook } from '../products/books';

/**
 * The agreement to keep a minimum balance on the company's main account, for which the bank pays interest. The app can't make such an
 * agreement, so every company with deposits has one.
 */
export function createMinimumBalances({ accounts: [main], deposits }: ProductBook): NsoContractDto[] {
  if (!main || !deposits.length) return [];
  const begin = dayjs().subtract(2, 'month').startOf('month');
  return [
    {
      id: `N${main.id}`,
      number: `НСО-${main.id}`,
      accountNumber: main.number,
      balance: '500000.00',
      percent: '9.5',
      beginDate: begin.format('YYYY-MM-DD'),
      endDate: begin.add(1, 'year').format('YYYY-MM-DD'),
    },
  ];
}
