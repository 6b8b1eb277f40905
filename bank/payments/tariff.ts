import { isAccBudget } from 'corvane/core/utils/account-number.utils';
import type { PaymentOrderDto } from 'corvane/payment-order/payment-order.dto';
import { ownBics } from '../contragents/bank-directory';
import type { Fee } from '../documents/document-kind';
import { toCents } from '../ledger/ledger';

const urgent = '4';

/** The bank's fees for a payment. Payments between its own clients are free, and by law also those to the budget. */
export function getFees({ corrAccNumber, corrBankBik = '', sendtype, amount }: PaymentOrderDto): Fee[] {
  if (ownBics.includes(corrBankBik) || isAccBudget(corrAccNumber)) return [];
  if (sendtype !== urgent) return [{ title: 'Перевод в другой банк', summa: 32 }];
  const share = Math.round(toCents(amount) / 1000) / 100;
  return [
    { title: 'Перевод в другой банк', summa: 32 },
    { title: 'Срочная отправка', summa: Math.min(500, Math.max(150, share)) },
  ];
}
