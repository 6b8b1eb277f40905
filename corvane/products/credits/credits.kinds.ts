import {
  ApprovedCreditCreateOrderModel,
  ApprovedCreditDecisionStepModel,
} from 'corvane/approved-credit/data/approved-credit-create-order.model';
import { CreditEarlyRepaymentOrderModel } from 'corvane/claims/credit-early-repayment/credit-early-repayment-order.model';
import { DocumentId } from 'corvane/document/core/document-identity';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentKind, FormDocument } from 'corvane/document/kinds/document-kind';
import { CreditDecisionModel } from './express/credit-decision.model';
import { CreditExpressCreateOrderModel } from './express/credit-express-create-order.model';
import { CreditExpressSignFormModel } from './express/credit-express-sign-form.model';
import { BankExpressGuaranteeModel } from './guarantee/bank-express-guarantee.model';
import { CreditCreateOrderModel } from './programs/credit-create-order.model';
import { CreditTrancheOrderModel } from './tranche/credit-tranche-order.model';

const types = DocumentTypes;

const views = () => import('./claims/credit-claim-views');

const claims: DocumentKind[] = [
  {
    type: types.credit_prior_repayment,
    title: 'Заявка на досрочное погашение',
    create: () => new CreditEarlyRepaymentOrderModel(),
    details: { view: () => views().then(({ CreditEarlyRepaymentComponent }) => CreditEarlyRepaymentComponent) },
  },
  {
    type: types.credit_tranche,
    title: 'Заявка на получение транша',
    create: () => new CreditTrancheOrderModel(),
    formAddress: ({ CreditLinesId }: FormDocument & { CreditLinesId?: DocumentId }) =>
      CreditLinesId ? `/cabinet/credit/details-line/${CreditLinesId}/new-tranche` : undefined,
    details: { view: () => views().then(({ ClaimCreditTrancheComponent }) => ClaimCreditTrancheComponent) },
  },
  {
    type: types.credit_req_lite,
    title: 'Заявка на кредит',
    create: () => new CreditCreateOrderModel(),
    details: { view: () => views().then(({ CreditRequestLiteComponent }) => CreditRequestLiteComponent) },
  },
  {
    type: types.credit_req_express,
    title: 'Заявка на экспресс-кредит',
    create: () => new CreditExpressCreateOrderModel(),
    details: { view: () => views().then(({ CreditReqExpressComponent }) => CreditReqExpressComponent) },
  },
  {
    type: types.credit_req_express_nkk,
    title: 'Заявка на экспресс-кредит',
    create: () => new CreditExpressCreateOrderModel(types.credit_req_express_nkk),
    details: { page: 'express-credit-claim' },
  },
  {
    type: types.guarantee_request,
    title: 'Заявка на банковскую гарантию',
    hasPrintForm: false,
    create: () => new BankExpressGuaranteeModel(),
  },
  {
    type: types.approved_credit,
    title: 'Заявка на предодобренный кредит',
    create: () => new ApprovedCreditCreateOrderModel(),
    details: { page: 'approved-credit-claim' },
  },
];

/** What the bank makes of a claim for the company to sign. */
const steps: DocumentKind[] = [
  {
    type: types.approved_credit_offer,
    title: 'Второй шаг заявки на предодобренный кредит',
    create: () => new ApprovedCreditDecisionStepModel(),
  },
  {
    type: types.credit_req_express_sign,
    title: 'Анкета заёмщика',
    create: () => new CreditExpressSignFormModel(),
  },
  {
    type: types.express_credit_offer_nkk,
    title: 'Оферта по экспресс-кредиту',
    create: () => new CreditDecisionModel(),
  },
];

export const creditKinds: DocumentKind[] = [...claims, ...steps].map((kind) => ({ ...kind, isClaim: true }));
