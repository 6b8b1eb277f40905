/*
 * Lists the kinds of credit documents: claims that the company makes and documents that it signs
 * during a claim. Each entry joins a document type to a factory for an empty model and to signing
 * functions that work out the cost, the obstacle, the subject and the rows of one document. Some
 * of these answer at once; others return an observable, because the debt, the offer or the credit
 * line has to be looked up first. The terms, the credit service and the detail views are loaded by
 * dynamic imports when a function asks for them. The last statement joins both lists into the
 * exported one.
 */
import { inject } from '@angular/core';
import { forkJoin, map, Observable } from 'rxjs';

import {
  ApprovedCreditCreateOrderModel,
  ApprovedCreditDecisionStepModel,
} from 'corvane/approved-credit/data/approved-credit-create-order.model';
import { RepaymentTypes } from 'corvane/claims/credit-early-repayment/repayment-types';
import { CreditEarlyRepaymentOrderModel } from 'corvane/claims/credit-early-repayment/credit-early-repayment-order.model';
import { dayDiff, getBankToday } from 'corvane/core/utils/calendar.utils';
import { parseNumber, round } from 'corvane/core/utils/number.utils';
import { DocumentId } from 'corvane/document/core/document-identity';
import { isAtWork } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentKind, FormDocument } from 'corvane/document/kinds/document-kind';
import { isDueLater } from 'corvane/document/kinds/payment-cover';
import { about, free, lasting, lookUp, ownRows, SigningTerms } from 'corvane/document/kinds/signing-terms';
import { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { ProductService } from 'corvane/products/core/product.service';
import { UserCorporateBaseService } from 'corvane/user/user-corporate-base.service';
import type { CreditDebt } from './claims/credit-terms';
import type { CreditCorporateService } from './credit-corporate.service';
import { CreditDecisionModel } from './express/credit-decision.model';
import { CreditExpressCreateOrderModel } from './express/credit-express-create-order.model';
import { CreditExpressSignFormModel } from './express/credit-express-sign-form.model';
import { BankExpressGuaranteeModel } from './guarantee/bank-express-guarantee.model';
import { CreditCreateOrderModel } from './programs/credit-create-order.model';
import { CreditTrancheOrderModel } from './tranche/credit-tranche-order.model';

const types = DocumentTypes;

/**
 * The module loader keeps the loaded module, so the entries that call this share one download and
 * each picks its own component from it.
 */
const views = () => import('./claims/credit-claim-views');

/**
 * The programme's id has two spellings among the models, so both are tried. Only an amount of
 * exactly 0 removes the subject: a claim with no amount at all still counts for its programme.
 */
const aboutProgram = about(
  // A claim with the amount 0 only sends documents for an earlier claim, so it doesn't prevent another one.
  (claim: DocumentBaseModel & { Amount?: number; creditProductId?: DocumentId; CreditProductId?: DocumentId }) =>
    claim.Amount === 0 ? undefined : (claim.creditProductId ?? claim.CreditProductId),
);

/** The id, and the number of the contract: a claim that the bank gives back only has the number. */
const getRepaidCredit = ({ creditDocId, creditDocNumber, trancheId }: CreditEarlyRepaymentOrderModel) =>
  [trancheId ?? creditDocId, creditDocNumber].flatMap((name) => name || []);

/**
 * The second argument is true when the claim names no amount. If nothing is found, the result has
 * no debt and no interest, only charges of 0. The cost is then the claim's own amount or 0, and
 * the rows say that the bank will calculate the interest.
 */
function findDebt(claim: CreditEarlyRepaymentOrderModel): Observable<CreditDebt> {
  return lookUp(
    () => import('./claims/credit-terms'),
    (terms) => terms.findDebt(getRepaidCredit(claim), !claim.amount, claim.repaymentDate),
  ).pipe(map((found) => found ?? { charges: 0 }));
}

/** The terms of an offer are part of the claim, not of the offer's own document. */
const findOffer = (document: DocumentBaseModel) =>
  lookUp(
    () => import('./claims/credit-terms'),
    (terms) => terms.findOffer(document),
  );
/**
 * The service is imported above as a type only, so its class exists here only after the dynamic
 * import. `inject` therefore has to wait for the callback, which must run in an injection context.
 */
const askCredits = <T>(ask: (credits: CreditCorporateService) => Observable<T>) =>
  lookUp(
    () => import('./credit-corporate.service'),
    (found) => ask(inject(found.CreditCorporateService)),
  );
/**
 * Shared by the documents that carry an offer. An offer whose terms aren't found gives an empty
 * list of costs and of rows, not a fee of 0.
 */
const creditOffer: SigningTerms = {
  cost: (offer) => findOffer(offer).pipe(map((terms) => (terms ? [{ account: terms.account, amount: terms.fee }] : []))),
  obstacle: lasting,
  subject: about(({ Id }) => Id),
  rows: (offer) => findOffer(offer).pipe(map((terms) => terms?.rows ?? [])),
};

/**
 * An entry's `details` hold either a `view`, which loads a component on demand, or the name of a
 * `page`.
 */
const claims: DocumentKind[] = [
  {
    type: types.credit_prior_repayment,
    title: 'Заявка на досрочное погашение',
    create: () => new CreditEarlyRepaymentOrderModel(),
    signing: {
      // An amount in the claim wins over the calculated one. Without it, a debt of 1000, charges
      // of 20.50 and interest of 15 cost 1035.50 on a later day, but 1020.50 today. Rounding
      // removes the binary remainder of the sum.
      cost: (claim: CreditEarlyRepaymentOrderModel) =>
        findDebt(claim).pipe(
          map(({ charges, debt = 0, interest = 0 }) => {
            // The interest is only known at its most, for a whole month. For today, when less than the amount is refused, it doesn't count.
            const later = isDueLater({ day: claim.repaymentDate }) ? interest : 0;
            return [{ account: claim.accountId, amount: claim.amount || round(debt + charges + later, 2), day: claim.repaymentDate }];
          }),
        ),
      // Another partial repayment on another day is allowed.
      obstacle: lasting,
      // A second claim is allowed only while this one is at work and isn't a full repayment, since
      // a full one leaves nothing more to repay.
      subject: (claim: CreditEarlyRepaymentOrderModel) => ({
        of: getRepaidCredit(claim),
        allowsMore: isAtWork(claim.Status.Status) && claim.repaymentType !== RepaymentTypes.full,
      }),
      // Undefined and 0 mean different things here. Undefined interest is unknown and gives a text
      // instead of an amount, while interest of 0 is known and gives `false` under the label with
      // the upper limit. Charges of 0 also give `false`.
      rows: (claim: CreditEarlyRepaymentOrderModel) =>
        findDebt(claim).pipe(
          map(({ charges, debt, interest }) => [
            ...ownRows(claim),
            ['Остаток долга', debt === undefined ? undefined : { amount: debt, currencyISO: claim.CurrCodeIso }],
            ['Просроченные проценты и пени', charges > 0 && { amount: charges, currencyISO: claim.CurrCodeIso }],
            interest === undefined
              ? ['Проценты до дня погашения', 'Банк посчитает их сверх остатка долга']
              : ['Проценты до дня погашения, не больше', interest > 0 && { amount: interest, currencyISO: claim.CurrCodeIso }],
          ]),
        ),
    },
    details: { view: () => views().then(({ CreditEarlyRepaymentComponent }) => CreditEarlyRepaymentComponent) },
  },
  {
    type: types.credit_tranche,
    title: 'Заявка на получение транша',
    create: () => new CreditTrancheOrderModel(),
    signing: {
      cost: free,
      // The lines are read anew for each check. Ids are compared as text, because the claim's id
      // may be a number. A line that isn't found gives no obstacle, and the limit is checked
      // before the term, so only one message is returned.
      obstacle: ({ Amount, clientId, CreditLinesId, Term }: CreditTrancheOrderModel) =>
        inject(ProductService)
          .readCreditLines(clientId)
          .pipe(
            map((lines) => lines.find(({ Id }) => Id === String(CreditLinesId))),
            map((line) => {
              // An amount equal to the limit passes: with 900 unused, 900 is accepted and 900.01
              // is refused.
              if (line && Amount > parseNumber(line.UnusedLimit)) return 'Сумма больше свободного лимита кредитной линии';
              // Without an end date the term isn't limited. A term that exactly equals the
              // difference is still accepted.
              const isTooLong = line?.EndDate && Term > dayDiff(line.EndDate, getBankToday());
              return isTooLong ? 'Срок транша выходит за срок кредитной линии' : undefined;
            }),
          ),
      // Several tranches may be taken from one line, so unlike a repayment this doesn't depend on
      // the status of the earlier claim.
      subject: ({ CreditLinesId = '' }: CreditTrancheOrderModel) => ({ of: CreditLinesId, allowsMore: true }),
      rows: ownRows,
    },
    // The form's address contains the id of the credit line, so a claim without one has no form to
    // open.
    formAddress: ({ CreditLinesId }: FormDocument & { CreditLinesId?: DocumentId }) =>
      CreditLinesId ? `/cabinet/credit/details-line/${CreditLinesId}/new-tranche` : undefined,
    details: { view: () => views().then(({ ClaimCreditTrancheComponent }) => ClaimCreditTrancheComponent) },
  },
  {
    type: types.credit_req_lite,
    title: 'Заявка на кредит',
    create: () => new CreditCreateOrderModel(),
    signing: { cost: free, obstacle: lasting, subject: aboutProgram, rows: ownRows },
    details: { view: () => views().then(({ CreditRequestLiteComponent }) => CreditRequestLiteComponent) },
  },
  {
    type: types.credit_req_express,
    title: 'Заявка на экспресс-кредит',
    create: () => new CreditExpressCreateOrderModel(),
    signing: {
      cost: free,
      obstacle: lasting,
      subject: aboutProgram,
      // A claim of this type may also only send documents for an earlier claim. It then has no amount.
      rows: (claim: CreditExpressCreateOrderModel) =>
        claim.Amount ? ownRows(claim) : [['Документы', claim.Id && { filesByDocumentId: claim.Id }]],
    },
    details: { view: () => views().then(({ CreditReqExpressComponent }) => CreditReqExpressComponent) },
  },
  {
    type: types.credit_req_express_nkk,
    title: 'Заявка на экспресс-кредит',
    // Both express types share one model class, and the argument tells it which type it stands
    // for.
    create: () => new CreditExpressCreateOrderModel(types.credit_req_express_nkk),
    signing: { cost: free, obstacle: lasting, subject: aboutProgram, rows: ownRows },
    details: { page: 'express-credit-claim' },
    ownList: () => askCredits((credits) => credits.getExpressCreditsNKK()),
  },
  {
    type: types.guarantee_request,
    title: 'Заявка на банковскую гарантию',
    hasPrintForm: false,
    create: () => new BankExpressGuaranteeModel(),
    signing: {
      cost: free,
      obstacle: lasting,
      // Each purchase may need several guarantees, but only one of each kind; without a purchase, each programme.
      subject: about(
        ({ CreditProductId, tenderteh }: BankExpressGuaranteeModel) => tenderteh?.purchaseNumber || CreditProductId,
        ({ tenderteh }) => tenderteh?.typeGuarantee,
      ),
      rows: ownRows,
    },
  },
  {
    type: types.approved_credit,
    title: 'Заявка на предодобренный кредит',
    create: () => new ApprovedCreditCreateOrderModel(),
    signing: { cost: free, obstacle: lasting, subject: about(({ Id }) => Id), rows: ownRows },
    details: { page: 'approved-credit-claim' },
    ownList: () => askCredits((credits) => credits.getApprovedCredits()),
  },
];

/** Documents that the bank creates during a claim and that the company has to sign. */
const steps: DocumentKind[] = [
  {
    type: types.approved_credit_offer,
    title: 'Второй шаг заявки на предодобренный кредит',
    create: () => new ApprovedCreditDecisionStepModel(),
    signing: creditOffer,
  },
  {
    type: types.credit_req_express_sign,
    title: 'Анкета заёмщика',
    // In `signing` the order matters: `cost` and `rows` come after the spread and replace those of
    // the offer, so signing the worksheet costs nothing.
    create: () => new CreditExpressSignFormModel(),
    signing: {
      ...creditOffer,
      cost: free,
      // `forkJoin` emits once, after both sources have completed, so the borrower's name and the
      // terms appear together. If no terms are found, the name is still shown. `inject` runs as
      // soon as this is called, so the caller must provide an injection context.
      rows: (worksheet) =>
        forkJoin([findOffer(worksheet), inject(UserCorporateBaseService).getOrganization()]).pipe(
          map(([terms, { ShortName }]) => [['Заёмщик', ShortName], ...(terms?.rows ?? [])]),
        ),
    },
  },
  {
    type: types.express_credit_offer_nkk,
    title: 'Оферта по экспресс-кредиту',
    create: () => new CreditDecisionModel(),
    signing: creditOffer,
  },
];

/**
 * The entries are copied, not changed, and the bank's documents get `isClaim` as well as the
 * company's claims.
 */
export const creditKinds: DocumentKind[] = [...claims, ...steps].map((kind) => ({ ...kind, isClaim: true }));
