/*
 * Covers a shortfall on an account with borrowed money. findLender picks the credit, getLendable
 * tells how much it can still give, and lend moves the money and records the debt. lend doesn't
 * compare the amount with getLendable, so callers have to do that first.
 */
import type { CreditInformationDto } from 'corvane/products/core/models/product.dto';
import { Credit, findCredit, installmentsOf, isOverdraft, keepInstallments } from '../credits/credit-book';
import { getUnpaid } from '../credits/installments';
import { productBook } from '../features/products';
import type { Bank } from '../frame/bank';
import { ledgerOf, toCents } from '../ledger/ledger';
import { income } from './income';

/** The credit that can pay: the one that the order names, or else the account's overdraft. */
export function findLender(bank: Bank, companyId: string, accNumber: string, contract?: string): Credit | undefined {
  const company = bank.company(companyId)!;
  // A named contract may be any credit, not just an overdraft, and the account's own overdraft
  // isn't tried instead.
  if (contract)
    return findCredit(bank, company, ({ creditInformation, number }) => [creditInformation?.contractNum, number].includes(contract)).credit;
  return productBook(bank, company).credits.find(
    (credit) => isOverdraft(credit) && credit.creditInformation?.repaymentAccount === accNumber,
  );
}

/** The amount that can still be borrowed, in hundredths. */
export function getLendable(credit?: Credit): number {
  const { amount, creditCurrentDebtOnLoan }: CreditInformationDto = credit?.creditInformation ?? {};
  // A debt above the credit's amount gives 0, not a negative sum.
  return Math.max(0, toCents(amount) - toCents(creditCurrentDebtOnLoan));
}

/** Transfers the missing money from the credit to the account. */
export function lend(bank: Bank, credit: Credit | undefined, accNumber: string, cents: number, key: string): void {
  if (!credit || cents <= 0) return;
  const kind = isOverdraft(credit) ? 'овердрафта' : 'кредита';
  const purpose = `Выдача ${kind} по договору ${credit.creditInformation?.contractNum}`;
  ledgerOf(bank).transfer({ key, from: income, to: accNumber, cents, purpose });
  const installments = installmentsOf(bank, credit);
  const last = installments[installments.length - 1];
  // An overdraft's new debt joins the first installment with something unpaid, or the last if
  // there is none; other credits always use the last. The list must not be empty.
  const next = isOverdraft(credit) ? installments.find((installment) => getUnpaid(installment)) : undefined;
  (next ?? last).principal += cents;
  keepInstallments(bank, credit, installments);
}
