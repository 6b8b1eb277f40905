import type { DocumentId } from 'corvane/document/core/document-identity';
import type { BankDocument } from '../documents/engine';
import type { Bank } from '../frame/bank';
import { refuse } from '../frame/feature';
import type { Company } from '../frame/people';
import { productBook } from '../features/products';
import { ledgerOf } from '../ledger/ledger';
import { income } from '../payments/income';

/** The fee for urgent claims, and for certificates that the bank fills in for the company. */
const feeCents = 1_500_00;

const findAccount = (bank: Bank, company: Company, id?: DocumentId) =>
  productBook(bank, company).accounts.find((account) => account.id === String(id)) ?? refuse(400, 4002, 'Выберите счёт списания комиссии');

export function checkClaimFee(bank: Bank, company: Company, accountId: DocumentId | undefined, isPaid: boolean): void {
  if (!isPaid) return;
  const { currency, number } = findAccount(bank, company, accountId);
  if (currency !== 'RUB') refuse(400, 4002, 'Комиссию спишут только с рублёвого счёта');
  ledgerOf(bank).check({ from: number, cents: feeCents });
}

export function takeClaimFee(
  bank: Bank,
  { companyId, id, number }: BankDocument,
  accountId: DocumentId | undefined,
  isPaid: boolean,
): void {
  if (!isPaid) return;
  ledgerOf(bank).transfer({
    key: `currency-control-${id}`,
    from: findAccount(bank, bank.company(companyId)!, accountId).number,
    to: income,
    cents: feeCents,
    purpose: `Комиссия за услуги валютного контроля по документу № ${number}`,
    documentNumber: number,
    documentId: id,
    kind: '17',
  });
}
