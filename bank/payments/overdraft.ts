import type { CreditInformationDto } from 'corvane/products/core/models/product.dto';
import { Credit, installmentsOf, isOverdraft, keepInstallments } from '../credits/credit-book';
import { getUnpaid } from '../credits/installments';
import { productBook } from '../features/products';
import type { Bank } from '../frame/bank';
import { ledgerOf, toCents } from '../ledger/ledger';
import { income } from './income';

/** The overdraft that pays for an account, if it has one. */
function findOverdraft(bank: Bank, companyId: string, accNumber: string): Credit | undefined {
  return productBook(bank, bank.company(companyId)!).credits.find(
    (credit) => isOverdraft(credit) && credit.creditInformation?.repaymentAccount === accNumber,
  );
}

/** What the bank would still lend for payments from that account, in hundredths. */
export function getLendable(bank: Bank, companyId: string, accNumber: string): number {
  const information: CreditInformationDto = findOverdraft(bank, companyId, accNumber)?.creditInformation ?? {};
  return toCents(information.creditCurrentLimit);
}

/** What the account lacks for a payment comes to it from its overdraft. */
export function lend(bank: Bank, companyId: string, accNumber: string, cents: number, key: string): void {
  const overdraft = findOverdraft(bank, companyId, accNumber);
  if (!overdraft || cents <= 0) return;
  const purpose = `Выдача овердрафта по договору ${overdraft.creditInformation?.contractNum}`;
  ledgerOf(bank).transfer({ key, from: income, to: accNumber, cents, purpose });
  const installments = installmentsOf(bank, overdraft);
  const next = installments.find((installment) => getUnpaid(installment)) ?? installments[installments.length - 1];
  next.principal += cents;
  keepInstallments(bank, overdraft, installments);
}
