import dayjs from 'dayjs';

import type { NsoContractDto } from 'corvane/products/accounts/models/nso.models';
import type { ProductBook } from '../products/books';

/** The company keeps a minimum on its main account, and the bank pays interest on it. Nobody agrees on one here. */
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
