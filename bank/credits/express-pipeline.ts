/*
 * Leads a claim for an express credit through a chain of documents to the payout. Sending the
 * claim creates the first document of `steps`, and sending each of these creates the next, until
 * the last one starts the payout. The documents point to their claim through `continuedClaim`,
 * while the claim's status tells where the whole chain stands: `accept` on the way, then `end` or
 * `decline`. A payout that lacks the fee is left for later, so `payOutExpressCredits` has to be
 * called repeatedly to finish or cancel it.
 */
import dayjs from 'dayjs';

import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { CreditProductCodesCorporate } from 'corvane/products/core/models/credit-product-codes-corporate';
import type { CreditExpressDto } from 'corvane/products/credits/express/credit-express-create-order.model';
import type { ExpressCreditClaimDto } from 'corvane/products/credits/express/express-credit-claim.dto';
import { isSettlement } from '../deposits/deposit-rules';
import { BankDocument, documentsOf, registerDocument } from '../documents/engine';
import { withdraw } from '../documents/withdraw';
import { isBankingDay } from '../features/banks';
import { productBook } from '../features/products';
import type { Bank } from '../frame/bank';
import { refuse } from '../frame/feature';
import type { Company } from '../frame/people';
import { ledgerOf, toCents } from '../ledger/ledger';
import { checkFiles } from './claim-files';
import { getClaimCaption } from './claim-caption';
import { today } from './credit-book';
import { getCommission, openCredit } from './open-credit';
import { checkExpressClaim } from './program-claims';
import { findProgram } from './programs';

/** The fee must be paid within this number of working days, or the credit is cancelled. */
const daysForFee = 3;
const { credit_req_express, credit_req_express_nkk, credit_req_express_sign, express_credit_offer_nkk } = DocumentTypes;

/** The documents that the bank creates for a claim, in this order: each one follows when the one before is done. */
const steps: { type: DocumentTypes; description: string }[] = [
  { type: credit_req_express_sign, description: 'Банк заполнил анкету. Проверьте и подпишите её' },
  { type: credit_req_express, description: 'Приложите документы, чтобы банк принял решение' },
  { type: express_credit_offer_nkk, description: 'Кредит одобрен. Подпишите оферту, чтобы получить деньги' },
];

/** The id of the claim to which a document of the bank belongs. */
export const claimOf = ({ body }: BankDocument) => body['continuedClaim'];

/** The newer way to an express credit, in which the company signs four times. */
export function registerExpressPipeline(bank: Bank): void {
  registerDocument(bank, {
    type: credit_req_express_nkk,
    title: 'Заявка на экспресс-кредит',
    check: checkExpressClaim,
    // Refuses now what would fail at the payout, when the documents are already signed. The
    // account itself isn't needed here.
    checkSending: ({ companyId }) => void findAccount(bank, companyId),
    onSent: (claim) => goOn(bank, claim, 0),
    onRevoked: ({ companyId, id }) => {
      // Claims of the older way share a type with one of the steps, but have no `continuedClaim`,
      // so they don't get withdrawn along with this claim.
      const made = steps.flatMap(({ type }) => documentsOf(bank).of(companyId, type)).filter((document) => claimOf(document) === id);
      withdraw(made);
    },
  });
  const step = {
    onSent: (document: BankDocument) => {
      // The step is done and can't be revoked any more.
      document.status = DocumentStatuses.end;
      // Adding one to the position of this document gives the next step. After the offer, at
      // position 2, this is 3, which makes `goOn` pay out.
      goOn(bank, findClaim(bank, document), 1 + findIndex(document));
    },
  };
  registerDocument(bank, { ...step, type: credit_req_express_sign, title: 'Анкета заёмщика' });
  // The credit is paid out later, as the company has some days to pay the fee.
  registerDocument(bank, { ...step, type: express_credit_offer_nkk, title: 'Оферта по экспресс-кредиту' });
  // This type is used for claims of the older way, and for the files of the newer one.
  registerDocument(bank, {
    type: credit_req_express,
    title: 'Заявка на экспресс-кредит',
    check: checkExpressClaim,
    checkSending: (document) => {
      // A claim of the older way belongs to no other claim and needs no files at this point.
      if (!claimOf(document)) return;
      if (!document.attachments.length) refuse(400, 4002, 'Приложите документы');
      checkFiles(document);
    },
    // Without this condition a claim of the older way would look for a claim that it doesn't have.
    onSent: (document) => claimOf(document) && step.onSent(document),
  });
}

export function listExpressClaims(bank: Bank, company: Company): ExpressCreditClaimDto[] {
  const books = documentsOf(bank);
  return books.of(company.id, credit_req_express_nkk).map((claim) => {
    const { amount, creditProductId, currCode, term } = claim.body as CreditExpressDto;
    // A step that isn't reached yet stays in the list as undefined. The positions must match those
    // in `steps`, as the lines below rely on them.
    const made = steps.map(({ type }) => books.of(company.id, type).find((document) => claimOf(document) === claim.id));
    // The step that waits for the company: its document exists but hasn't been sent.
    const waiting = steps.find((_, index) => made[index] && !books.isSent(made[index]));
    const [worksheet, papers, offer] = made;
    const describeStep = (step: (typeof steps)[number]) =>
      made[steps.indexOf(step)]?.signatures.length ? 'Ждёт остальных подписей' : step.description;
    // The order of the descriptions matters. An open step comes first, so when the offer is tested
    // it has been sent already, and only the fee can be missing. `declineInfo` gives the reason if
    // the claim was declined.
    return {
      id: claim.id,
      docType: claim.type,
      Title: 'Заявка на экспресс-кредит',
      docNumber: claim.number,
      docDate: claim.createdAt,
      status: claim.status,
      statusCaption: getClaimCaption(bank, claim),
      statusDescription:
        (waiting && describeStep(waiting)) ??
        (claim.status === DocumentStatuses.end
          ? 'Деньги на вашем счёте'
          : offer && claim.status === DocumentStatuses.accept
            ? 'Пополните счёт на сумму комиссии, и банк выдаст кредит'
            : books.isSent(claim)
              ? claim.declineInfo
              : 'Подпишите заявку'),
      amount,
      term,
      currCode,
      interestRate: findProgram(creditProductId).percent,
      loanAccOpeningComm: getCommission(toCents(amount)) / 100,
      availableActions: { sign_on_client: !books.isSent(claim) },
      formId: worksheet?.id,
      uploadDocId: papers?.id,
      offerId: offer?.id,
      ...(waiting?.type === credit_req_express && { managerComment: 'Нужны устав и бухгалтерская отчётность за последний год' }),
    };
  });
}

/** The number of full working days since that moment. */
function countBankingDays(bank: Bank, since: string): number {
  const days = dayjs(today()).diff(dayjs(since).startOf('day'), 'day');
  // Counts back from today and leaves out the day of `since`. From a Friday to the next Tuesday
  // there are 4 days, of which 2 are left if the weekend has no banking days. A later `since`
  // gives zero.
  return Array.from({ length: Math.max(0, days) }, (_, index) => dayjs(today()).subtract(index, 'day').format('YYYY-MM-DD')).filter((day) =>
    isBankingDay(bank, day),
  ).length;
}

const findIndex = ({ type }: BankDocument) => steps.findIndex((step) => step.type === type);
const findClaim = (bank: Bank, document: BankDocument) => documentsOf(bank).get(document.companyId, claimOf(document));

function goOn(bank: Bank, claim: BankDocument, index: number): void {
  // All steps are done. If the fee is missing, the claim keeps the status `accept` from the steps
  // before, by which `payOutExpressCredits` finds it again.
  if (index === steps.length) return payOut(bank, claim);
  const { companyId, id } = claim;
  documentsOf(bank).add({ companyId, type: steps[index].type, body: { continuedClaim: id }, createdBy: 'bank' });
  claim.status = DocumentStatuses.accept;
}

/** Pays out the credits with signed offers as soon as the fee can be paid. */
export function payOutExpressCredits(bank: Bank): void {
  const books = documentsOf(bank);
  const offers = books.all.filter(({ status, type }) => type === express_credit_offer_nkk && status === DocumentStatuses.end);
  for (const offer of offers) {
    const claim = findClaim(bank, offer);
    // An offer keeps its status after the payout, so it's the status of the claim that prevents a
    // second one. The time of the last signature starts the days for the fee.
    if (claim.status === DocumentStatuses.accept) payOut(bank, claim, offer.signatures.at(-1)?.signedAt);
  }
}

function payOut(bank: Bank, claim: BankDocument, since?: string): void {
  const { amount, creditProductId, term } = claim.body as CreditExpressDto;
  // The account must hold the fee beforehand, because `openCredit` takes it before the loan
  // arrives. For 2,000,000 rubles it's 20,000, and for 500,000 the minimum of 10,000.
  if (ledgerOf(bank).available(findAccount(bank, claim.companyId).number) < getCommission(toCents(amount))) {
    // The first try, right after signing, passes no `since` and so never declines. Later ones
    // decline on the fourth banking day after the signature, as three are allowed.
    if (since && countBankingDays(bank, since) > daysForFee)
      Object.assign(claim, { status: DocumentStatuses.decline, declineInfo: 'На счёте не появилась комиссия за кредит' });
    return;
  }
  const { caption, percent } = findProgram(creditProductId);
  const company = bank.company(claim.companyId)!;
  const credit = openCredit(bank, company, {
    title: caption,
    contractNum: `ЭК-${claim.number}/${dayjs().format('YY')}`,
    cents: toCents(amount),
    commission: getCommission(toCents(amount)),
    rate: Number(percent),
    endDate: dayjs(today()).add(Number(term), 'month').format('YYYY-MM-DD'),
    account: findAccount(bank, claim.companyId).number,
    productCode: CreditProductCodesCorporate.Loan,
    documentId: claim.id,
    documentNumber: claim.number,
  });
  // `openCredit` leaves this to its caller. Without it the money would be paid, but `findCredit`
  // couldn't find the credit.
  productBook(bank, company).credits.push(credit);
  // Set last, when the credit is in the books. From now on the claim is skipped by
  // `payOutExpressCredits`.
  claim.status = DocumentStatuses.end;
}

/** The claim names no account, so the money goes to the first suitable one. */
function findAccount(bank: Bank, companyId: string) {
  const { accounts } = productBook(bank, bank.company(companyId)!);
  return accounts.find(isSettlement) ?? refuse(400, 4002, 'У компании нет счёта, на который можно получить кредит');
}
