/*
 * Connects companies to SBP and handles their outgoing transfers, incoming transfers and QR codes.
 * Each of these is a document: a route saves it through save, and the hooks given to
 * registerDocument check it and act when it is sent. An outgoing transfer begins with
 * OutgoingPaymentInfo, which looks up the code and opens the payment; the order is completed and
 * saved next, and pay runs once it is sent. The sandbox route plays the other side and pays a
 * company's code from outside.
 */
import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import type { SbpClaimDto } from 'corvane/sbp-b2b/connect/sbp-claim.dto';
import { fasterPaymentsProperty } from 'corvane/sbp-b2b/data/sbp-service.dto';
import { SbpB2bModuleOptions } from 'corvane/sbp-b2b/options/sbp-b2b-module.options';
import type { SbpOutgoingOrderDto } from 'corvane/sbp-b2b/outgoing/sbp-outgoing-payment.dto';
import type { SbpPaymentInfoDto } from 'corvane/sbp-b2b/outgoing/sbp-payment-info.dto';
import type { SbpPaymentQrCodeDto } from 'corvane/sbp-b2b/qr-code/sbp-payment-qr-code.dto';
import { DocumentBody } from '../documents/document-kind';
import { documentsOf, registerDocument } from '../documents/engine';
import { feature, refuse } from '../frame/feature';
import { Party } from '../ledger/ledger';
import { recallFasterPayments } from '../sbp-b2b/past';
import { mccDictionary } from '../sbp-b2b/mcc';
import { checkCodeRequest, issueCode, updateStatuses } from '../sbp-b2b/code-requests';
import { findCode } from '../sbp-b2b/payment-codes';
import { writeReport } from '../sbp-b2b/report';
import { checkClaim, connectionOf, describeConnection } from '../sbp-b2b/sbp-connections';
import { beginPayment, checkCover, checkTransfer, completeTransfer, getCommission, pay, payFromOutside } from '../sbp-b2b/transfers';
import { countSignatures } from '../signing/count-signatures';
import { productBook } from './products';
import { serviceProperties } from './service-properties';

const { incoming_sbp_transfers_b2b, outgoing_sbp_transfers_b2b, payment_link_request, service_sbp_b2b_request } = DocumentTypes;

/** Faster payments between companies. This file also plays the payment system and the merchants of other banks. */
export default feature('sbp-b2b', ({ app, bank, at }) => {
  const endPoints = SbpB2bModuleOptions.Instance.EndPoints;
  // Stores the body as a document of the given type and answers with its identity only, so the
  // client reads the rest of the document separately.
  const save = (companyId: string, login: string, type: DocumentTypes, body: DocumentBody) => {
    const books = documentsOf(bank);
    return books.toIdentity(books.save(companyId, login, type, body));
  };

  serviceProperties(bank, 'SERVICES/UL', () => ({ property: [{ code: fasterPaymentsProperty, value: 'true' }] }));
  app.get(at(endPoints.AccountList), ({ company }) => describeConnection(bank, company.id));
  app.get(at(endPoints.Mcc), () => mccDictionary);

  app.post<{ Body: DocumentBody }>(at(endPoints.Connect), ({ body, company, user }) =>
    save(company.id, user.login, service_sbp_b2b_request, body),
  );
  registerDocument(bank, {
    type: service_sbp_b2b_request,
    title: 'Заявка на СБП',
    check: (body, companyId) => checkClaim(bank, body as SbpClaimDto, companyId),
    // The same test as in check, repeated because accounts or connections may have changed while
    // the claim waited to be sent.
    checkSending: ({ body, companyId }) => checkClaim(bank, body as SbpClaimDto, companyId),
    // An employee of the bank checks the claim before anything is connected.
    onSent: (document) => (document.status = DocumentStatuses.in_progress),
  });

  app.get<{ Querystring: { qrcId?: string } }>(at(endPoints.OutgoingPaymentInfo), ({ company, query }): SbpPaymentInfoDto => {
    // The code is looked up first, and beginPayment is then called with the id that was found, not
    // with the text from the query.
    const { id, info } = findCode(bank, query.qrcId ?? '');
    // internalTxRef is added last, so it wins over a field of the same name in info.
    return { ...info, internalTxRef: beginPayment(bank, company.id, id) };
  });
  app.post<{ Body: { accId?: unknown; amount?: unknown } }>(at(endPoints.OutgoingPaymentCommision), ({ body, company }) => {
    const account = productBook(bank, company).accounts.find(({ id }) => id === String(body?.accId));
    // The account has to belong to the company and also be connected to SBP. Passing only the
    // first test still gives a 403.
    if (!account || !connectionOf(bank, company.id).accounts.includes(account.number)) refuse(403, 4031, 'Счёт не подключён к СБП');
    // A missing or non-numeric amount becomes NaN, which isn't greater than zero, so it is refused
    // together with zero and negative sums.
    if (!(Number(body?.amount) > 0)) refuse(400, 4002, 'Укажите сумму');
    // Sent as text with two decimals, so a commission of 5 arrives as "5.00".
    return { commissionAmount: getCommission(body.amount).toFixed(2) };
  });
  // What gets saved is the result of completeTransfer, not the body as the client sent it.
  app.post<{ Body: DocumentBody }>(at(endPoints.OutgoingPayment), ({ body, company, user }) =>
    save(
      company.id,
      user.login,
      outgoing_sbp_transfers_b2b,
      completeTransfer(bank, body as SbpOutgoingOrderDto, company.id) as DocumentBody,
    ),
  );
  registerDocument(bank, {
    type: outgoing_sbp_transfers_b2b,
    title: 'Перевод через СБП',
    // Only a throw matters to this hook, so void drops whatever checkTransfer returns.
    check: (body, companyId) => void checkTransfer(bank, body as SbpOutgoingOrderDto, companyId),
    // A payment belongs to its QR code, so it can't be copied.
    isUnique: true,
    // Cover is tested when the transfer is being sent, apart from the check of its fields above.
    checkSending: (document) => checkCover(bank, document),
    signatures: (document) => countSignatures(bank, document),
    onSent: (document) => pay(bank, document),
  });

  registerDocument(bank, {
    type: incoming_sbp_transfers_b2b,
    title: 'Перевод через СБП',
    isUnique: true,
    // This type is registered so that the engine knows such documents, but a company can neither
    // save nor send one: both hooks refuse.
    check: () => refuse(400, 4000, 'Входящий перевод создаёт банк'),
    checkSending: () => refuse(400, 4000, 'Входящий перевод создаёт банк'),
    // Nobody in the company signs an incoming transfer, so it needs no signatures.
    signatures: () => 0,
  });
  app.get<{ Querystring: { accId?: string; date_from?: string; date_to?: string } }>(
    at(endPoints.SbpPaymentReportPrintRequest),
    ({ company, query: { accId = '', date_from: from = '', date_to: to = '' } }, reply) => {
      // Missing dates default to an empty text and fail the pattern. Comparing the dates as text
      // works because year, month and day have fixed widths in that order: "2024-02-01" comes
      // after "2024-01-31". A period of a single day is accepted.
      if (![from, to].every((day) => /^\d{4}-\d\d-\d\d$/.test(day)) || from > to) refuse(400, 4000, 'Неверный период');
      // The account is looked for among the company's own before any report is written.
      if (!productBook(bank, company).accounts.some(({ id }) => id === accId)) refuse(403, 4031, 'Это не ваш счёт');
      return reply.type('application/vnd.ms-excel').send(writeReport(bank, company.id, accId, from, to));
    },
  );

  app.post<{ Body: DocumentBody }>(at(endPoints.SbpPaymentQrCodeRequest), ({ body, company, user }) =>
    save(company.id, user.login, payment_link_request, body),
  );
  // Refreshes the statuses of the company's code requests and returns nothing about them; the
  // client has to read the documents again to see the changes.
  app.post(at(endPoints.SbpPaymentLinkStatusRequest), ({ company }) => {
    updateStatuses(bank, company.id);
    return {};
  });
  registerDocument(bank, {
    type: payment_link_request,
    title: 'QR-код СБП',
    check: (body, companyId) => checkCodeRequest(bank, body as SbpPaymentQrCodeDto, companyId),
    onSent: issueCode,
  });

  /** A client of another bank pays by a link. */
  app.post<{ Body: { codeId: string; amount?: number; payer?: Party } }>('/sandbox/sbp-payments', ({ body: { amount, codeId, payer } }) => {
    // Stands in when the call names no payer. A given payer replaces it as a whole, so the two are
    // never mixed field by field.
    const stranger = { name: 'ООО «Заря»', inn: '7708123450', account: '40702810400000007711' };
    // The amount may be undefined here, and it is passed on like that for payFromOutside to deal
    // with.
    payFromOutside(bank, codeId, payer ?? stranger, amount);
    return { ok: true };
  });

  // Placed after the registrations above, so these types of document are known to the engine
  // before past payments are recalled.
  bank.keep('past-faster-payments', () => recallFasterPayments(bank));
});
