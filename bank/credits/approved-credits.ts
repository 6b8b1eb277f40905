/*
 * Takes a credit that the bank has approved beforehand from offer to payout, using two kinds of
 * document. `openOffers` creates an untouched claim for each company in `offered`; the company
 * fills it in, signs it and sends it. Sending the claim creates a second document, the bank's
 * offer, which points back through `claimId`. Sending that offer opens the credit and ends both
 * documents. The handlers given to `registerDocument` drive these steps, and `describe` turns
 * claim, offer and terms into what the app shows.
 */
import dayjs from 'dayjs';

import type { ApprovedCreditClaimDto } from 'corvane/approved-credit/data/approved-credit-create-order.model';
import type { ApprovedCreditDto, BorrowerDto } from 'corvane/approved-credit/data/approved-credit.dto';
import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { CreditProductCodesCorporate } from 'corvane/products/core/models/credit-product-codes-corporate';
import { branchOf } from '../atms/office-directory';
import { isSettlement, refuseFirst } from '../deposits/deposit-rules';
import { BankDocument, documentsOf, registerDocument } from '../documents/engine';
import { printPages } from '../documents/print';
import { withdraw } from '../documents/withdraw';
import { productBook } from '../features/products';
import type { Bank } from '../frame/bank';
import { refuse } from '../frame/feature';
import type { Company } from '../frame/people';
import { ledgerOf, toCents } from '../ledger/ledger';
import { getClaimCaption } from './claim-caption';
import { today } from './credit-book';
import { openCredit } from './open-credit';

const { approved_credit, approved_credit_offer } = DocumentTypes;
const { accept, draft, end, filling_send, new: untouched } = DocumentStatuses;

/**
 * The upper limits for one company's claim. The amount is in rubles and goes through `toCents`
 * before fees are worked out.
 */
interface Terms {
  maxAmount: number;
  maxMonths: number;
  /** Percent per year. */
  interestRate: number;
}

/** The offers, by company. */
const offered: Partial<Record<string, Terms>> = {
  '1001': { maxAmount: 3_000_000, maxMonths: 24, interestRate: 15.9 },
  '2002': { maxAmount: 800_000, maxMonths: 12, interestRate: 17.4 },
};

/** The borrowers' data that the bank already has. */
const borrowers: Partial<Record<string, BorrowerDto>> = {
  '1001': {
    fullName: 'Кравцова Анна Сергеевна',
    position: 'Генеральный директор',
    birthDate: '05.03.1984',
    birthPlace: 'г. Москва',
    docSer: '4510',
    docNum: '234501',
    docOrgan: 'ОВД района Хамовники г. Москвы',
    docOrganCode: '770-045',
    docIssueDate: '14.04.2010',
    docPlace: '119021, г. Москва, ул. Тимура Фрунзе, д. 8, кв. 15',
    phone: '79161234501',
    directorEmail: 'demo@example.com',
    participantFullName: 'Кравцова Анна Сергеевна',
    businessShare: 100,
  },
  '2002': {
    fullName: 'Орлов Михаил Андреевич',
    birthDate: '21.11.1979',
    birthPlace: 'г. Тула',
    docSer: '4509',
    docNum: '234502',
    docOrgan: 'ОВД района Арбат г. Москвы',
    docOrganCode: '770-001',
    docIssueDate: '02.12.2009',
    phone: '79161234502',
    email: 'director@example.com',
  },
};

/**
 * Texts for states that depend on the status alone. `describe` words the partly signed and
 * filled-in cases itself, and a status without an entry has no description.
 */
const descriptions: Partial<Record<DocumentStatuses, string>> = {
  [untouched]: 'Банк одобрил кредит заранее. Заполните заявку, чтобы получить его',
  [draft]: 'Черновик. Заполните заявку до конца и отправьте её в банк',
  [accept]: 'Банк подготовил оферту. Подпишите её, чтобы получить деньги',
  [end]: 'Кредит выдан',
};

const filledIn = 'Заявка заполнена. Подпишите её и отправьте в банк';
const partlySigned = 'Заявка ждёт ещё одной подписи';
const signed = 'Заявка подписана. Отправьте её в банк';

/** An offer is stored as a claim that hasn't been filled in yet. */
export const openOffers = (bank: Bank) =>
  bank.keep('approved-credits', () => {
    // The claims are stored among the documents. The kept value holds none of them, so a new
    // company in `offered` needs nothing else here to get its claim.
    for (const companyId of Object.keys(offered)) {
      const offer = documentsOf(bank).add({ companyId, type: approved_credit, body: {}, createdBy: 'bank', status: untouched });
      // The claim keeps the offer's id as its number.
      offer.number = offer.id;
    }
    return { isOpen: true };
  });

export function listApprovedCredits(bank: Bank, company: Company): ApprovedCreditDto[] {
  return documentsOf(bank)
    .of(company.id, approved_credit)
    .map((document) => describe(bank, company, document));
}

export function printOffer(bank: Bank, company: Company, id: unknown): Buffer {
  // Needs the id of the bank's offer, not of the claim: the rate is written to the body only when
  // the offer is created.
  const { body, number } = documentsOf(bank).get(company.id, id);
  return printPages([
    [`Credit offer No ${number}`, `Company: ${company.shortName}`, `Amount: ${body['amount']}`, `Rate: ${body['rate']}%`],
  ]);
}

export function registerApprovedCredits(bank: Bank): void {
  registerDocument(bank, {
    type: approved_credit,
    title: 'Заявка на предодобренный кредит',
    products: (companyId) => {
      const company = bank.company(companyId)!;
      const accounts = productBook(bank, company).accounts.filter(isSettlement);
      // Replaces the cents by a text in rubles: 123456 becomes '1234.56'.
      return { accId: { accounts: accounts.map(({ cents, ...account }) => ({ ...account, balance: (cents / 100).toFixed(2) })) } };
    },
    // A draft may be unfinished, but its values must fit the offer.
    check: (body, companyId) => checkTerms(bank, companyId, body),
    // Only a claim that has been filled in can be signed.
    onSaved: (document) => (document.status = document.body['status'] === filling_send ? untouched : draft),
    // Stricter than the check on saving: here the amount, term, account and consents must all be
    // present.
    checkSending: ({ body, companyId }) => checkClaim(bank, companyId, body),
    onSent: (claim) => {
      const { amount, loanTerm } = claim.body as ApprovedCreditClaimDto;
      // The entry exists, because `checkTerms` refuses a company without one when the claim is
      // checked for sending.
      const { interestRate: rate } = offered[claim.companyId]!;
      const body = { claimId: claim.id, amount, loanTerm, rate };
      // `claimId` is the only link between the two documents; `findClaim`, `describe` and the
      // revocation below all search by it. The rate is copied, so this offer keeps it even if the
      // terms change.
      documentsOf(bank).add({ companyId: claim.companyId, type: approved_credit_offer, body, createdBy: 'bank' });
      claim.status = accept;
    },
    // An offer makes no sense without its claim, so revoking the claim also withdraws the offers
    // that name it.
    onRevoked: ({ companyId, id }) =>
      withdraw(
        documentsOf(bank)
          .of(companyId, approved_credit_offer)
          .filter(({ body }) => body['claimId'] === id),
      ),
  });

  registerDocument(bank, {
    type: approved_credit_offer,
    title: 'Оферта по предодобренному кредиту',
    checkSending: (offer) => {
      const { accNumber = '', amount } = findClaim(bank, offer).body as ApprovedCreditClaimDto;
      // The fee is checked against the account before the credit is opened, so the credit's own
      // money isn't counted on. For 500,000 rubles it is 5,000.
      ledgerOf(bank).check({ from: accNumber, cents: getOnePercent(toCents(amount)) });
    },
    onSent: (offer) => {
      const company = bank.company(offer.companyId)!;
      const claim = findClaim(bank, offer);
      const { accNumber = '', amount, loanTerm } = claim.body as ApprovedCreditClaimDto;
      // Amount, term and account come from the claim, but the rate comes from the offer that was
      // signed. Adding months in dayjs keeps to the end of a shorter month: one month after 31
      // January is the last day of February.
      const credit = openCredit(bank, company, {
        title: 'Предодобренный кредит',
        contractNum: `ПК-${claim.number}/${dayjs().format('YY')}`,
        cents: toCents(amount),
        commission: getOnePercent(toCents(amount)),
        rate: Number(offer.body['rate']),
        endDate: dayjs(today()).add(Number(loanTerm), 'month').format('YYYY-MM-DD'),
        account: accNumber,
        productCode: CreditProductCodesCorporate.Loan,
        documentId: offer.id,
        documentNumber: offer.number,
      });
      productBook(bank, company).credits.push(credit);
      // Both documents end together, after the credit has been added to the company's products. An
      // error while opening the credit leaves both statuses as they were.
      claim.status = offer.status = end;
    },
  });
}

/** The fee for a credit, without a least amount. */
const getOnePercent = (cents: number) => Math.round(cents / 100);
/**
 * Searches within the offer's own company, so a `claimId` can't lead to another company's claim.
 */
const findClaim = (bank: Bank, { body, companyId }: BankDocument) => documentsOf(bank).get(companyId, body['claimId']);

function checkTerms(bank: Bank, companyId: string, { accNumber, amount, loanTerm }: ApprovedCreditClaimDto): void {
  const { maxAmount, maxMonths } = offered[companyId] ?? refuse(404, 4040, 'Предложений для компании нет');
  const account = productBook(bank, bank.company(companyId)!).accounts.find(({ number }) => number === accNumber);
  // Missing values count as 0 and a missing account is let through, so an unfinished draft passes.
  // The limits themselves are allowed: company 1001 may ask for 3,000,000 rubles but not for
  // 3,000,001.
  refuseFirst([
    [Number(amount ?? 0) > maxAmount, 'Сумма больше одобренной'],
    [Number(loanTerm ?? 0) > maxMonths, 'Срок больше одобренного'],
    [Boolean(accNumber) && !(account && isSettlement(account)), 'На этот счёт получить кредит нельзя'],
  ]);
}

function checkClaim(bank: Bank, companyId: string, body: ApprovedCreditClaimDto): void {
  checkTerms(bank, companyId, body);
  const { consent, consentBKI, consentEIO } = (body.corpInfo ?? {}) as { consent?: boolean; consentEIO?: boolean; consentBKI?: boolean };
  // Written as `!(x > 0)` so that a missing or non-numeric value, which becomes NaN, is refused
  // like zero. Either the general consent or both separate ones are enough; without `corpInfo`
  // there are none.
  refuseFirst([
    [!(Number(body.amount) > 0) || !(Number(body.loanTerm) > 0) || !body.accNumber, 'Заявка заполнена не до конца'],
    [!(consent || (consentBKI && consentEIO)), 'Без согласий заёмщика банк не рассмотрит заявку'],
  ]);
}

/** The claim sends the passport's data under other names than the bank returns them. */
function readBorrower(claim: Record<string, unknown> = {}): BorrowerDto {
  const names: Record<string, string> = {
    passportAddress: 'docPlace',
    passportBirthDate: 'birthDate',
    passportBirthPlace: 'birthPlace',
    passportDepCode: 'docOrganCode',
    passportDepName: 'docOrgan',
    passportIssueDate: 'docIssueDate',
    passportNum: 'docNum',
    passportSer: 'docSer',
  };
  // Renames only the listed fields, so `passportSer` becomes `docSer` while a name like `phone`
  // passes unchanged. In `describe` the result is spread over the bank's own data, so what the
  // claim says wins.
  return Object.fromEntries(Object.entries(claim).map(([name, value]) => [names[name] ?? name, value]));
}

function describeSignatures(bank: Bank, claim: BankDocument): string {
  // Full signing is tested first, because a fully signed claim has signatures too and would
  // otherwise be shown as waiting for another.
  if (documentsOf(bank).isSigned(claim)) return signed;
  return claim.signatures.length ? partlySigned : filledIn;
}

function describe(bank: Bank, company: Company, claim: BankDocument): ApprovedCreditDto {
  const { accBranchId, accNumber, amount, corpInfo, loanTerm, subjectRef } = claim.body as ApprovedCreditClaimDto;
  // Every company with such a claim must keep its entry in `offered`; without it the whole list
  // would fail here.
  const terms = offered[company.id]!;
  const offer = documentsOf(bank)
    .of(company.id, approved_credit_offer)
    .find(({ body }) => body['claimId'] === claim.id);
  // The same data goes out under one of two names: a company with a KPP is sent as a legal entity,
  // one without as an entrepreneur.
  const firm = {
    firmName: company.fullName,
    inn: company.inn,
    ogrn: company.ogrn,
    registrationDate: '05.03.2019',
    registrationAddress: company.address,
  };
  // A filled-in claim returns to the untouched status when saved, so the amount is what tells it
  // from a fresh offer. Until an amount and a term are given, the approved maximums are shown: for
  // company 2002 that is 800,000 rubles over 12 months, with a fee of 8,000.
  return {
    id: claim.id,
    docModule: claim.module,
    docType: claim.type,
    status: claim.status,
    statusCaption: getClaimCaption(bank, claim),
    statusDescription:
      claim.status === untouched && amount
        ? describeSignatures(bank, claim)
        : claim.status === accept && offer?.signatures.length
          ? 'Оферта ждёт ещё одной подписи'
          : descriptions[claim.status],
    docDate: claim.createdAt,
    offer: offer && { id: offer.id, fileName: `Оферта № ${offer.number}.pdf` },
    companyInfo: {
      ...(company.kpp ? { subjectLegalRef: firm } : { subjectEnterpreneurRef: firm }),
      email: subjectRef?.email ?? 'info@example.com',
      phone: subjectRef?.phone ?? '74951234567',
      okved: ['46.90', '47.19'],
    },
    extraInfo: { okved: '46.90' },
    borrower: { ...borrowers[company.id], ...readBorrower(corpInfo as Record<string, unknown>) },
    orderInfo: {
      interestRate: terms.interestRate,
      loanCurrency: 'руб',
      maxTranchePeriod: 180,
      maxAmount: terms.maxAmount,
      maxMonths: terms.maxMonths,
      productCodeDbo: 'PREAPPROVED',
      loanAccOpeningComm: getOnePercent(toCents(amount ?? terms.maxAmount)) / 100,
      requestedAmount: amount ?? terms.maxAmount,
      loanTerm: loanTerm ?? terms.maxMonths,
      accNumber,
      accBranchId: accBranchId ?? branchOf(company),
    },
  };
}
