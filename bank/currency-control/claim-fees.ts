/*
 * Checks for and charges the fixed fee of currency control, finding the account by the same rule
 * both times.
 */
import type { DocumentId } from 'corvane/document/core/document-identity';
import type { BankDocument } from '../documents/engine';
import type { Bank } from '../frame/bank';
import type { Company } from '../frame/people';
import { ledgerOf } from '../ledger/ledger';
import { findFeeAccount, takeFee } from '../payments/fees';

/** The fee for urgent claims, and for certificates that the bank fills in for the company. */
const feeCents = 1_500_00;

export function checkClaimFee(bank: Bank, company: Company, accountId: DocumentId | undefined, isPaid: boolean): void {
  // A claim without a fee passes with no account looked up. Otherwise the account is checked for
  // 150000 cents, but nothing is charged yet.
  if (isPaid) ledgerOf(bank).check({ from: findFeeAccount(bank, company, accountId).number, cents: feeCents });
}

export function takeClaimFee(bank: Bank, document: BankDocument, accountId: DocumentId | undefined, isPaid: boolean): void {
  if (!isPaid) return;
  // The account is looked up again, as the check doesn't pass it on.
  const { number } = findFeeAccount(bank, bank.company(document.companyId)!, accountId);
  takeFee(bank, document, number, feeCents, `Комиссия за услуги валютного контроля по документу № ${document.number}`);
}
