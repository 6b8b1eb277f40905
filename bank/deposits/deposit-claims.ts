/*
 * Registers three kinds of claim on an existing deposit: closing it early, withdrawing part of it
 * and changing the account for its return. A table gives each claim its own action and, where
 * needed, a check, and one loop wraps them in the same handlers. The claim is resolved into a
 * company, a deposit and a receiving account on saving, before sending and once more on sending,
 * when the action runs.
 */
import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import type { DepositReturnDto } from 'corvane/products/deposits/claims/deposit-return.dto';
import { BankDocument, registerDocument } from '../documents/engine';
import type { Bank } from '../frame/bank';
import type { Company } from '../frame/people';
import { ledgerOf, Party, toCents } from '../ledger/ledger';
import { closeDeposit, Deposit, returnsOf } from './deposit-book';
import { checkClosing, checkWithdrawal, findDeposit, findReturn } from './deposit-rules';

interface Order {
  bank: Bank;
  company: Company;
  deposit: Deposit;
  /** The account that gets the money. */
  to: string | Party;
  document: BankDocument;
}

interface DepositClaim {
  type: DocumentTypes;
  title: string;
  check?(deposit: Deposit, claim: DepositReturnDto): void;
  carryOut(order: Order): void;
}

const claims: DepositClaim[] = [
  {
    type: DocumentTypes.early_deposit_return,
    title: 'Заявление о досрочном возврате депозита',
    check: checkClosing,
    carryOut: ({ bank, company, deposit, document: { id }, to }) => closeDeposit(bank, company, deposit, to, `deposit-claim-${id}`, id),
  },
  {
    type: DocumentTypes.partial_deposit_return,
    title: 'Заявление о частичном возврате депозита',
    check: (deposit, { amount }) => checkWithdrawal(deposit, amount),
    carryOut: ({ bank, deposit: { number }, document, to }) =>
      ledgerOf(bank).transfer({
        key: `deposit-claim-${document.id}`,
        from: number,
        to,
        cents: toCents((document.body as DepositReturnDto).amount),
        purpose: `Частичный возврат депозита ${number}`,
        documentNumber: document.number,
        documentId: document.id,
        kind: '17',
      }),
  },
  {
    type: DocumentTypes.change_details_return_deposit,
    title: 'Заявление на изменение реквизитов для возврата депозита',
    // No money moves here: only the account kept under the deposit's id is replaced. The claim has
    // no check of its own, but `read` still refuses an unknown deposit or a wrong account.
    carryOut: ({ bank, deposit, to }) => returnsOf(bank).set(deposit.id, to),
  },
];

/** The claims about existing deposits, which the bank carries out as soon as it has them. */
export function registerDepositClaims(bank: Bank): void {
  for (const { carryOut, check, title, type } of claims) {
    const read = (claim: DepositReturnDto, companyId: string) => {
      const company = bank.company(companyId)!;
      const deposit = findDeposit(bank, company, claim.accNumber);
      // The order decides which fault the author sees: an unknown deposit first, then the claim's
      // own check, then the receiving account.
      check?.(deposit, claim);
      return { company, deposit, to: findReturn(bank, company, claim, deposit.currency) };
    };
    registerDocument(bank, {
      type,
      title,
      check: (body, companyId) => void read(body, companyId),
      checkSending: ({ body, companyId }) => void read(body, companyId),
      onSent: (document) => {
        // `read` runs again before `carryOut`, so the action works with the deposit as it is now,
        // not as it was on saving. If either of them throws, the status isn't changed.
        carryOut({ bank, document, ...read(document.body, document.companyId) });
        document.status = DocumentStatuses.end;
      },
    });
  }
}
