/*
 * Describes the kinds of currency control documents: how to create an empty one, where its form
 * and details are, and what signing it involves. In the signing terms, `cost` lists what is
 * debited, `subject` tells what the claim is about, and `rows` gives the lines shown for the
 * signature. These functions work from the document passed to them, so the terms hold no state of
 * their own and can be shared, as both registrations do. The two notices at the end of the list
 * are never signed.
 */
import { map } from 'rxjs';

import { formatDateOnlyString } from 'corvane/core/utils/date-format.utils';
import { DocumentId } from 'corvane/document/core/document-identity';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentKind } from 'corvane/document/kinds/document-kind';
import { aboutUntilDone, Cost, free, lasting, lookUp, ownRows, repeatable, SigningTerms } from 'corvane/document/kinds/signing-terms';
import type { DetailRow } from 'corvane/history/view-models/detail-rows';
import { DocumentInqConfModel } from './certificate/document-inq-conf.model';
import { SpdRequestDocModel } from './certificate-request/spd-request-doc.model';
import { ContractApplicationTypes, DealpassChangeOrderModel } from './change/dealpass-change-order.model';
import { DealpassOrderBaseModel } from './registration/dealpass-order-base.model';
import { unmaskContractNumber } from './contract-number';
import { nameDeclaration, nameReceipt } from './claim-subjects';
import { DocumentInqCurrModel } from './operations/document-inq-curr.model';
import { CurrencyNoticeModel, NoticeType } from './receipts/currency-notice.model';
import { DealpassContrOrderModel } from './registration/dealpass-contr-order.model';
import { DealpassCredOrderModel } from './registration/dealpass-cred-order.model';
import { VbkRequestDocModel } from './statement/vbk-request-doc.model';
import { TransitPayDocModel } from './transit/transit-pay-doc.model';

const module = DocumentModules.rozuvoz_curr;
/**
 * Prefix of the form addresses below, so a change here moves them all.
 */
const section = '/cabinet/currency-control';
/**
 * The component is imported on first use, which keeps it out of the code that is loaded together
 * with this table.
 */
const details = {
  view: () =>
    import('./contract-documents-detail.component').then(({ ContractDocumentsDetailComponent }) => ContractDocumentsDetailComponent),
};

/**
 * Builds the kind of a notice. It has no isClaim, formAddress or details, and its `signing` is the
 * word 'never' instead of an object, so check for that before reading `cost` or `subject`.
 */
const notice = (type: NoticeType, title: string): DocumentKind => ({
  type,
  title,
  module,
  create: () => new CurrencyNoticeModel(type),
  signing: 'never',
});

/** The fee for an urgent claim, or for documents that the bank fills in. Only the bank knows its amount. */
const payFee = (isPaid: boolean, account?: DocumentId): Cost[] => (isPaid ? [{ account }] : []);
/** Shown first, as the signature's sheet collapses the end of a long list. */
const feeRows = (isUrgent: boolean, account?: DocumentId): DetailRow[] => [
  ['Срочно', isUrgent && 'Да'],
  ['Счёт списания комиссии', account && { accNumberById: account }],
];

/**
 * Shared by the contract and the credit agreement, so it may rely only on the fields of their base
 * model.
 */
const registration: SigningTerms = {
  // There is at most one cost: with IsUrgent and FlagSPD both set, payFee still returns a single
  // entry. With neither it returns an empty list.
  cost: ({ CommissionAccountId, FlagSPD, IsUrgent }: DealpassOrderBaseModel) => payFee(IsUrgent || FlagSPD, CommissionAccountId),
  // The date is included, as contracts with different partners may have the same number.
  obstacle: lasting,
  subject: aboutUntilDone(
    ({ ContractDate, ContractNumber, PsNumber }: DealpassOrderBaseModel) =>
      unmaskContractNumber(PsNumber) || (ContractNumber && `${ContractNumber} ${formatDateOnlyString(ContractDate)}`),
  ),
  // FlagSPD also causes the fee, so it stands beside the fee rows, ahead of the claim's own.
  rows: (claim: DealpassOrderBaseModel) => [
    ['Банк заполняет СПД', claim.FlagSPD && 'Да'],
    ...feeRows(claim.IsUrgent, claim.CommissionAccountId),
    ...ownRows(claim),
  ],
};

/** The documents of currency control. */
export const currencyControlKinds: DocumentKind[] = [
  {
    type: DocumentTypes.dealpass_contr_181,
    title: 'Заявление на постановку контракта на учет',
    module,
    isClaim: true,
    // A function and not a finished object, so that each call gives a fresh claim and two forms
    // never edit the same one.
    create: () => new DealpassContrOrderModel(false),
    signing: registration,
    formAddress: `${section}/register-contract`,
    details,
  },
  {
    type: DocumentTypes.dealpass_cred_181,
    title: 'Заявление на постановку кредитного договора на учет',
    module,
    isClaim: true,
    create: () => new DealpassCredOrderModel(false),
    signing: registration,
    formAddress: `${section}/register-credit`,
    details,
  },
  {
    type: DocumentTypes.dealpass_change_181,
    title: 'Заявление на изменение/снятие с учета контракта',
    module,
    isClaim: true,
    create: () => new DealpassChangeOrderModel(),
    signing: {
      cost: free,
      // A contract can have several changes, but only one deregistration.
      obstacle: lasting,
      // Besides the contract's number, the subject carries the act. For Remove allowsMore is
      // false; for another act it is true, so a further claim may follow. Unlike in the
      // registration, no other number is used when DpNum is missing.
      subject: ({ ApplicationType: act, DpNum }: DealpassChangeOrderModel) => ({
        of: unmaskContractNumber(DpNum),
        act,
        until: 'done',
        allowsMore: act !== ContractApplicationTypes.Remove,
      }),
      // The module is loaded only when the rows are asked for. nameGround() returns an observable,
      // and ownRows turns what it emits into rows, so they arrive asynchronously.
      rows: (claim: DealpassChangeOrderModel) =>
        lookUp(
          () => import('./change/name-ground'),
          ({ nameGround }) => nameGround(claim).pipe(map(ownRows)),
        ),
    },
    formAddress: `${section}/application`,
    details,
  },
  {
    type: DocumentTypes.inq_conf_181,
    title: 'Справка о подтверждающих документах',
    module,
    isClaim: true,
    create: () => new DocumentInqConfModel(),
    signing: {
      // For an urgent certificate with the account '3' this gives [{ account: '3' }], a cost
      // without an amount. If it isn't urgent, the list is empty.
      cost: ({ AccIdUrgComiss, UrgentRegistration }: DocumentInqConfModel) => payFee(UrgentRegistration, AccIdUrgComiss),
      // Lines that correct an earlier certificate are left out, as they repeat its documents.
      obstacle: lasting,
      subject: aboutUntilDone(({ ConfDocs, PsNumber }: DocumentInqConfModel) =>
        ConfDocs.filter(({ Fcorrection }) => !Fcorrection).map(({ DocDate, DocNumber }) =>
          nameDeclaration({ DocDate, DocNumber, DpNum: PsNumber }),
        ),
      ),
      rows: (claim: DocumentInqConfModel) => [...feeRows(claim.UrgentRegistration, claim.AccIdUrgComiss), ...ownRows(claim)],
    },
    formAddress: `${section}/certificate`,
    details,
  },
  {
    type: DocumentTypes.inq_curr_181,
    title: 'Сведения о валютных операциях',
    module,
    isClaim: true,
    create: () => new DocumentInqCurrModel(),
    signing: {
      // The fields are named as in the certificate, UrgentRegistration and AccIdUrgComiss, not as
      // in the registrations.
      cost: ({ AccIdUrgComiss, UrgentRegistration }: DocumentInqCurrModel) => payFee(UrgentRegistration, AccIdUrgComiss),
      // The bank accepts several reports about the same operation.
      obstacle: lasting,
      // Each operation in the report adds a name of its own, so two operations give two entries in
      // `of`.
      subject: ({ DealOperations }: DocumentInqCurrModel) => ({
        of: DealOperations.map(({ DocNumber, OperDate }) => nameReceipt(DocNumber, OperDate)),
        until: 'done',
        allowsMore: true,
      }),
      rows: (claim: DocumentInqCurrModel) => [...feeRows(claim.UrgentRegistration, claim.AccIdUrgComiss), ...ownRows(claim)],
    },
    formAddress: `${section}/operations`,
    details,
  },
  {
    type: DocumentTypes.request_fill_spd,
    title: 'Заявление на заполнение СПД',
    module,
    isClaim: true,
    create: () => new SpdRequestDocModel(),
    signing: {
      // The fee is due for every such request, so the flag is the constant true.
      cost: ({ CommissionAccountId }: SpdRequestDocModel) => payFee(true, CommissionAccountId),
      obstacle: lasting,
      subject: aboutUntilDone(({ ContrNum, DpNum }: SpdRequestDocModel) => unmaskContractNumber(DpNum) || ContrNum),
      // States the paid service in fixed words, ahead of the request's own rows.
      rows: (claim: SpdRequestDocModel) => [['Услуга', 'Банк заполнит справку о подтверждающих документах'], ...ownRows(claim)],
    },
  },
  {
    type: DocumentTypes.inq_statement_181,
    title: 'Запрос ведомости банковского контроля',
    module,
    isClaim: true,
    // Like the request above, this kind has neither formAddress nor details, so code that reads
    // these fields must accept undefined.
    create: () => new VbkRequestDocModel(),
    signing: { cost: free, obstacle: lasting, subject: repeatable, rows: ownRows },
  },
  {
    type: DocumentTypes.doc_transit_pay_doc,
    title: 'Распоряжение на списание средств с транзитного счета',
    module,
    isClaim: true,
    create: () => new TransitPayDocModel(),
    signing: {
      // The first cost is the total taken from the transit account. A fee is added only when
      // AccCreditId is empty. Say AmountRub is 90000, and RecvRurAccId and ChargesAccId are both
      // '5': the fee becomes { account: '5', income: 90000 }, so the incoming rubles can count
      // towards it. If the two accounts differ, income is 0.
      cost: ({ AccCreditId, AmountRub, ChargesAccId, RecvRurAccId, TransAccId, TransAmountTotal }: TransitPayDocModel) => [
        { account: TransAccId, amount: TransAmountTotal },
        // The fee can be paid from the rubles that the sale brings.
        ...payFee(!AccCreditId, ChargesAccId).map((cost) => ({ ...cost, income: RecvRurAccId === ChargesAccId ? AmountRub : 0 })),
      ],
      // Each credit to the account can have only one order.
      obstacle: lasting,
      subject: aboutUntilDone(({ ParentId }) => ParentId),
      // The module is loaded on demand, and the fee's account is appended once the described rows
      // have arrived. The false passed to feeRows means that the order is never marked as urgent.
      rows: (order: TransitPayDocModel) =>
        lookUp(
          () => import('./transit/describe-order'),
          ({ describeOrder }) => describeOrder(order),
        ).pipe(map((rows) => [...rows, ...feeRows(false, order.ChargesAccId)])),
    },
    formAddress: `${section}/transit-order`,
    details,
  },
  notice(DocumentTypes.receipt_non_residents, 'Поступление от нерезидента'),
  notice(DocumentTypes.transfer_to_transit, 'Зачисление на транзитный счёт'),
];
