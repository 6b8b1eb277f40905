/*
 * Takes claims for early repayment from the first check to the transfer of money and the new
 * payment schedule. A claim is checked when it is filled in and again when it is sent, then it is
 * accepted and waits for its day. On that day the obstacles are looked for once more, the sum is
 * worked out, the account is charged and the remaining installments are stored. The status accept
 * marks a waiting claim; carrying it out ends in either end or decline. Sums are counted in cents,
 * and days are compared as YYYY-MM-DD strings.
 */
import dayjs from 'dayjs';

import type { CreditEarlyRepaymentDto } from 'corvane/claims/credit-early-repayment/credit-early-repayment-order.model';
import { isSet } from 'corvane/core/utils/flag.utils';
import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { ProductStatusType } from 'corvane/products/core/models/product-status-type';
import { CreditStatus } from 'corvane/products/credits/enums/credit-status.enum';
import { findAccount } from '../accounts/find-account';
import { isSettlement, refuseFirst } from '../deposits/deposit-rules';
import { BankDocument, documentsOf, registerDocument } from '../documents/engine';
import { isBankingDay } from '../features/banks';
import type { Bank } from '../frame/bank';
import type { Company } from '../frame/people';
import { ledgerOf, toCents } from '../ledger/ledger';
import { toText } from '../products/books';
import {
  Credit,
  CreditLine,
  findCredit,
  getTranches,
  installmentsOf,
  isOverdraft,
  keepInstallments,
  settleLine,
  today,
} from './credit-book';
import { getUnpaid, Installment, isPast, pay, setInterest } from './installments';
import { bankOrder, lenderOf } from './lender';

const { accept, decline, end } = DocumentStatuses;

/** The claims for early repayment, which the bank carries out on the day that the claim names. */
export function registerRepayments(bank: Bank): void {
  registerDocument(bank, {
    type: DocumentTypes.credit_prior_repayment,
    title: 'Заявка на досрочное погашение',
    // Besides checking, this writes the account and contract numbers into the body. The account
    // number must be there before the claim is carried out, as carryOut charges
    // claim.accountNumber without looking the account up again.
    check: (body, companyId) => {
      const claim = body as CreditEarlyRepaymentDto;
      const { account, credit, line } = check(bank, bank.company(companyId)!, claim);
      Object.assign(body, {
        accountNumber: account.number,
        creditDocNumber: line?.creditDocNumber ?? credit.creditInformation?.contractNum,
        trancheDocNumber: line && credit.creditInformation?.contractNum,
        closeContract: claim.closeContract === undefined ? undefined : String(claim.closeContract),
      });
    },
    // Passing true lifts the rules about the day for a claim whose day went by before it was sent.
    checkSending: ({ body, companyId }) => void check(bank, bank.company(companyId)!, body, true),
    onSent: (document) => {
      document.status = accept;
      // The claim is accepted first and, if its day is today or earlier, carried out at once,
      // which replaces accept with the final status. A later day leaves it for carryOutRepayments.
      if (((document.body as CreditEarlyRepaymentDto).repaymentDate ?? '') <= today()) carryOut(bank, document);
    },
  });
}

/** Carries out the repayments whose day has come, or those that `isDue` selects. */
export function carryOutRepayments(
  bank: Bank,
  isDue = ({ repaymentDate = '' }: CreditEarlyRepaymentDto) => repaymentDate <= today(),
): void {
  // Since carryOut moves a claim from accept to end or decline, a second run doesn't repeat it.
  for (const document of documentsOf(bank).all) {
    const isWaiting = document.type === DocumentTypes.credit_prior_repayment && document.status === accept;
    if (isWaiting && isDue(document.body)) carryOut(bank, document);
  }
}

/** Checked again on the day of repayment, as another repayment or a missed payment may have come since the claim was sent. */
function listObstacles(bank: Bank, credit: Credit, claim: CreditEarlyRepaymentDto, line?: CreditLine, planned = 0): [boolean, string][] {
  // The parameter planned is passed only while a claim is being checked. With a debt of 100000
  // cents and 30000 planned, a part of 70000 is refused and 69999 passes. On the day itself
  // planned is 0, so other waiting claims don't block this one.
  const debt = getDebt(bank, credit);
  const isPart = claim.repaymentType !== 'FULL';
  const cents = toCents(claim.amount);
  // Tranches are told apart by object identity, so credit must be the very object that the line
  // holds. Otherwise the tranche being repaid would count as another one with debt and block
  // closing.
  const others = line ? getTranches(line).filter((tranche) => tranche !== credit && getDebt(bank, tranche)) : [];
  return [
    [!debt, 'Этот кредит уже погашен'],
    [isPart && credit.creditInformation?.creditStatus === CreditStatus.outstanding, 'Сначала погасите просроченную задолженность'],
    [isPart && !(cents > 0 && cents < debt), 'Сумма должна быть меньше остатка долга'],
    [isPart && cents >= debt - planned, 'Вместе с принятыми заявками сумма больше остатка долга'],
    [isSet(claim.closeContract) && others.length > 0, 'Договор можно закрыть, когда погашены остальные транши'],
  ];
}

function check(bank: Bank, company: Company, claim: CreditEarlyRepaymentDto, isSent = false) {
  const { accountId, closeContract, creditDocId, repaymentDate = '', repaymentType, trancheId } = claim;
  // A claim for a tranche names the line in creditDocId and the tranche in trancheId, so the
  // tranche id wins when both are there.
  const { credit, line } = findCredit(bank, company, ({ id }) => id === String(trancheId ?? creditDocId));
  const account = findAccount(bank, company, accountId);
  const isFull = repaymentType === 'FULL';
  // The day may have passed while others still had to sign: then the repayment is made as soon as possible.
  const isLate = isSent && repaymentDate < today();
  // A tranche must come with its trancheId and the id of its own line, while a credit outside a
  // line must have no trancheId. The order of the entries decides which text the company sees when
  // several apply.
  refuseFirst([
    [isOverdraft(credit), 'Овердрафт погашается поступлениями на счёт'],
    [Boolean(line) !== Boolean(trancheId) || (line && line.id !== String(creditDocId)) === true, 'Это транш другой кредитной линии'],
    ...listObstacles(bank, credit, claim, line, getPlanned(bank, company, credit)),
    [!isFull && !['PAYMENT', 'PRINCIPAL_DEBT', 'TERM'].includes(claim.changeSchedule ?? ''), 'Выберите, как изменится график платежей'],
    [isSet(closeContract) && !(isFull && line), 'Закрыть можно только договор кредитной линии'],
    [!isSettlement(account), 'С этого счёта погасить кредит нельзя'],
    [!isLate && (repaymentDate < today() || repaymentDate > getLastDay(credit)), 'Выберите день до окончания кредита'],
    [!isLate && !isBankingDay(bank, repaymentDate), 'В этот день банк не работает'],
  ]);
  return { account, credit, line };
}

/** A credit whose term is over can be repaid on any day. */
function getLastDay({ endDate = '' }: Credit): string {
  // As a string, '9999' sorts after the usual four-digit years, so it works as no upper limit.
  return endDate < today() ? '9999' : endDate;
}

/** The sum of the accepted repayments that wait for their day. */
function getPlanned(bank: Bank, { id }: Company, credit: Credit): number {
  // Claims are matched by the same rule as in check, with the tranche id before the credit id.
  // Otherwise a tranche's planned sums would be counted under its line.
  return documentsOf(bank)
    .of(id, DocumentTypes.credit_prior_repayment)
    .filter(({ status }) => status === accept)
    .map(({ body }) => body as CreditEarlyRepaymentDto)
    .filter(({ creditDocId, trancheId }) => String(trancheId ?? creditDocId) === credit.id)
    .reduce((sum, { amount }) => sum + toCents(amount), 0);
}

function getDebt(bank: Bank, credit: Credit): number {
  // Only principal counts as debt here. Unpaid interest and penalties don't keep a credit from
  // being seen as repaid.
  return installmentsOf(bank, credit).reduce((sum, installment) => sum + getUnpaid(installment, 'principal'), 0);
}

function carryOut(bank: Bank, document: BankDocument): void {
  const claim = document.body as CreditEarlyRepaymentDto;
  const { credit, line } = findCredit(
    bank,
    bank.company(document.companyId)!,
    ({ id }) => id === String(claim.trancheId ?? claim.creditDocId),
  );
  // An obstacle found at this stage declines the claim and keeps its text in declineInfo instead
  // of raising a refusal, so a loop over several claims goes on to the next.
  const refusal = listObstacles(bank, credit, claim, line).find(([isThere]) => isThere)?.[1];
  if (refusal) return void Object.assign(document, { status: decline, declineInfo: refusal });
  // The payment functions change only copies of the installments. The stored schedule therefore
  // stays as it was if the claim is declined below for lack of money.
  const installments = installmentsOf(bank, credit);
  const { cents, left } =
    claim.repaymentType === 'FULL'
      ? payAll(installments, toCents(credit.creditInformation?.fine))
      : payPart(installments, toCents(claim.amount), claim.changeSchedule);
  const ledger = ledgerOf(bank);
  if (ledger.available(claim.accountNumber!) < cents) {
    Object.assign(document, { status: decline, declineInfo: 'На счёте списания недостаточно средств' });
    return;
  }
  // The money moves before the schedule is stored, so a failed transfer leaves the installments
  // unchanged. The key comes from the document id and thus stays the same for one claim.
  ledger.transfer({
    ...bankOrder,
    key: `repayment-${document.id}`,
    from: claim.accountNumber!,
    to: lenderOf(credit),
    cents,
    purpose: `Досрочное погашение кредита по договору ${credit.creditInformation?.contractNum}`,
    documentNumber: document.number,
    documentId: document.id,
  });
  // For a partial repayment the principal of the whole new schedule, paid entries included, still
  // adds up to the former total, because the sum repaid today is an entry of its own.
  setInterest(
    left,
    left.reduce((sum, { principal }) => sum + principal, 0),
    Number(credit.creditInformation?.creditPercent),
    today(),
  );
  keepInstallments(bank, credit, left);
  if (line) settleAfter(line, claim);
  document.status = end;
}

function settleAfter(line: CreditLine, { closeContract }: CreditEarlyRepaymentDto): void {
  // The line is settled before it is closed, so the closed status and the zero limit are written
  // last. The inner assignment sets line.cents to 0 and passes the same 0 on as text.
  settleLine(line);
  if (!isSet(closeContract)) return;
  line.status = ProductStatusType.CLOSE;
  line.closeDate = today();
  line.unusedLimit = toText((line.cents = 0));
}

/** The whole debt of today, with the penalty and the interest since the last payment day. */
function payAll(installments: Installment[], fine: number): { cents: number; left: Installment[] } {
  const day = today();
  const past = installments.filter((one) => isPast(one, day));
  const [next] = installments.filter((one) => !isPast(one, day));
  const since = past.at(-1)?.date ?? day;
  // Interest for the current period is a share of the next installment's interest. If that is
  // 31000 cents and 10 days have passed since the last payment day, 10000 cents are due.
  const accrued = next ? Math.round((next.interest * dayjs(day).diff(since, 'day')) / 31) : 0;
  // The sum starts from the penalty and adds whatever is unpaid in past installments. For later
  // ones only the principal is taken, so their future interest isn't charged.
  const late = past.reduce((sum, one) => sum + getUnpaid(one), fine);
  const rest = installments.filter((one) => !isPast(one, day)).reduce((sum, one) => sum + getUnpaid(one, 'principal'), 0);
  const paid = past.map((one) => payCopy(one, day));
  // One paid entry for today replaces the installments still ahead. With 10500 late, 200000 of
  // principal and 1000 accrued, 211500 cents are charged.
  return { cents: late + rest + accrued, left: [...paid, createPaid(day, rest, accrued)] };
}

function payPart(installments: Installment[], cents: number, change?: string): { cents: number; left: Installment[] } {
  const day = today();
  // Installments paid ahead of their date count as past too, so their principal isn't reduced
  // again.
  const past = installments.filter((one) => isPast(one, day) || one.paidOn);
  const future = structuredClone(installments.filter((one) => !past.includes(one)));
  const total = future.reduce((sum, { principal }) => sum + principal, 0);
  if (change === 'PAYMENT') {
    // All payments get smaller by the same share.
    const share = 1 - cents / total;
    // Rounding the running remainder instead of each payment keeps the total exact. Three payments
    // of 100 less 100 in all become 67, 66 and 67, which makes 200; rounded one by one they would
    // make 201.
    let before = total;
    for (const installment of future) {
      const after = before - installment.principal;
      installment.principal = Math.round(before * share) - Math.round(after * share);
      before = after;
    }
  } else {
    let taken = cents;
    // With "TERM" the last payments are removed, otherwise the next ones are paid in advance.
    for (const installment of change === 'TERM' ? [...future].reverse() : future) {
      // No more is taken than the installment holds, so principal can't go below zero. Taking 150
      // from three payments of 100 leaves 100 and 50 with "TERM", and 0, 50 and 100 otherwise.
      // Reversing a copy of the list keeps future in date order while its objects are changed.
      const part = Math.min(taken, installment.principal);
      installment.principal -= part;
      taken -= part;
    }
  }
  // Payments removed from the end disappear. Payments whose debt has been paid in advance remain, as their interest is still due.
  const left = change === 'TERM' ? future.filter(({ principal }) => principal) : future;
  return { cents, left: [...past, createPaid(day, cents, 0), ...left] };
}

function createPaid(date: string, principal: number, interest: number): Installment {
  // The entry starts with nothing paid and goes through payCopy, so it is marked as paid in the
  // same way as a regular installment.
  return payCopy({ date, principal, interest, commission: 0, paid: { principal: 0, interest: 0, commission: 0 } }, date);
}

function payCopy(installment: Installment, day: string): Installment {
  const copy = structuredClone(installment);
  // An installment that is already paid keeps its own payment day.
  if (!copy.paidOn) pay(copy, day);
  return copy;
}
