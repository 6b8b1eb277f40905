/*
 * Builds the restrictions of an account: a single arrest of 35000.00 rubles that began twelve days
 * before the call. The account number is copied into the entry as it comes, without a look at the
 * account.
 */
import dayjs from 'dayjs';

import type { AccountStayDto } from 'corvane/products/core/models/product.dto';

/** The restrictions that the authorities have put on the demo's second account. */
export function createStays(accountNumber: string): AccountStayDto[] {
  // The list and its objects are new at each call, so a change to one result doesn't reach
  // another.
  return [
    {
      id: '1',
      type: 'arrest',
      staySource: 'FSSP',
      stayOrganization: 'Федеральная служба судебных приставов',
      amount: '35000.00',
      currency: 'RUB',
      beginDate: dayjs().subtract(12, 'day').format('YYYY-MM-DD'),
      reason: 'Постановление судебного пристава № 18/77-2026',
      accountNumber,
      recommendations: {
        reasons: 'Компания не исполнила решение суда в срок для добровольного исполнения.',
        steps: 'Перечислите сумму долга на счёт приставов и передайте им подтверждение. Номер производства указан в постановлении.',
        operations: 'Всем, что на счёте сверх арестованной суммы, можно распоряжаться как обычно.',
        recommendations: 'Приставы отправят банку постановление о снятии ареста. Банк снимет его в тот же день.',
      },
    },
  ];
}
