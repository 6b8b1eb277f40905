/*
 * Finds payment QR codes and decides whether they can be paid. Codes come from a fixed list for
 * other banks' clients or are rebuilt from this bank's issued requests on every lookup, so they
 * follow the company's present connection. A payer's path is findCode, then the payment, then
 * markPaid, which records the id in a set kept with the bank. getCodeStatus applies the same tests
 * for the company that made the code.
 */
import dayjs from 'dayjs';

import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { QrPaymentOptions } from 'corvane/payment-order/qr/qr-payment.options';
import { SbpQrStatus } from 'corvane/sbp-b2b/applications/sbp-qr-status.enum';
import type { SbpPaymentInfoDto } from 'corvane/sbp-b2b/outgoing/sbp-payment-info.dto';
import type { SbpPaymentQrCodeDto } from 'corvane/sbp-b2b/qr-code/sbp-payment-qr-code.dto';
import { russianBanks } from '../contragents/bank-directory';
import { BankDocument, documentsOf } from '../documents/engine';
import { productBook } from '../features/products';
import type { Bank } from '../frame/bank';
import { refuse } from '../frame/feature';
import type { Party } from '../ledger/ledger';
import { createAccountNumber, ownBank } from '../products/own-bank';
import { connectionOf } from './sbp-connections';

/** A QR code for payments, as the payment system stores it. */
export interface PaymentCode {
  id: string;
  info: SbpPaymentInfoDto;
  /**
   * The account's number for a client of this bank, or full party details for a client of another
   * one.
   */
  payee: string | Party;
  /** The code can be used for one payment only. */
  isSingle: boolean;
  /**
   * Without it the code has no time limit.
   */
  expiresAt?: string;
  redirectUrl?: string;
  /** The request by which a client of this bank has created the code. */
  request?: BankDocument;
}

/** Codes of other banks' clients, which can be paid from here. */
const strangers: PaymentCode[] = [
  stranger('AD100010001', 'ООО «Кофейный дворик»', 'Кофейный дворик', '7714698320', {
    qrcPayAmount: '4850.00',
    rcvTakeTax: true,
    rcvSumTax: '808.33',
    rcvPaymentPurpose: 'Оплата заказа № 4815, в т.ч. НДС 20% - 808.33 руб.',
  }),
  stranger('AS100010002', 'АО «Северные сети»', 'Магазин электрики на Лесной', '7811524403', { rcvTakeTax: true }),
  stranger('AS100010003', 'ИП Зимина Елена Павловна', 'Цветы у Елены', '500100732259', { rcvTakeTax: false }),
  {
    ...stranger('AD100010004', 'ООО «Кофейный дворик»', 'Кофейный дворик', '7714698320', { qrcPayAmount: '120.00', rcvTakeTax: false }),
    expiresAt: '2025-01-31T12:00:00Z',
  },
];

/** Refuses a code that can't be paid, with the reason. */
export function findCode(bank: Bank, id: string): PaymentCode {
  // The fixed list comes first, then the clients' own codes. refuse ends the call, so the checks
  // below have a code to work with.
  const code = strangers.find((one) => one.id === id) ?? findOwnCode(bank, id) ?? refuse(404, 4041, 'QR-код не найден. Проверьте ссылку');
  // Payment is tested before closing and expiry, so a used code is reported as paid even after its
  // time has run out. getCodeStatus keeps the same order, and the two should change together.
  if (isPaid(bank, code)) refuse(409, 4091, 'По этому QR-коду уже заплатили');
  if (isClosed(bank, code)) refuse(410, 4101, 'Получатель больше не принимает оплату по этому QR-коду');
  if (isExpired(code)) refuse(410, 4101, 'Срок действия QR-кода истёк');
  return code;
}

/** The state of the code, in the payment system's terms. */
export function getCodeStatus(bank: Bank, request: BankDocument): SbpQrStatus {
  const code = describeRequest(bank, request);
  if (isPaid(bank, code)) return SbpQrStatus.Paid;
  if (isClosed(bank, code)) return SbpQrStatus.Closed;
  return isExpired(code) ? SbpQrStatus.Expired : SbpQrStatus.Active;
}

export function payloadOf(codeId: string): string {
  return `https://${QrPaymentOptions.Instance.FasterPaymentsHost}/${codeId}`;
}

/**
 * Reusable codes aren't recorded, which is what lets them be paid again. For single codes this
 * must follow the payment, as findCode refuses the id from then on.
 */
export function markPaid(bank: Bank, { id, isSingle }: PaymentCode): void {
  if (isSingle) paidCodes(bank).add(id);
}

/**
 * The set belongs to the bank object, not to this module, and is reached by its key. markPaid and
 * isPaid must both go through here to see the same set.
 */
const paidCodes = (bank: Bank) => bank.keep('sbp-paid-codes', () => new Set<string>()).value;

function isPaid(bank: Bank, { id }: PaymentCode): boolean {
  return paidCodes(bank).has(id);
}

/** True if the code's account or trade point has been disconnected. */
function isClosed(bank: Bank, { info, payee, request }: PaymentCode): boolean {
  // Codes of other banks' clients have no request and so can't be closed from here.
  if (!request) return false;
  // The connection is recalculated each time. Once a claim that replaces the account or deletes
  // the trade point is carried out, the codes made for them are closed without being touched
  // themselves.
  const { accounts, merchants, takesTransfers } = connectionOf(bank, request.companyId);
  return !takesTransfers || !accounts.includes(String(payee)) || !merchants.some(({ merchantRef }) => merchantRef === info.rcvTSPRef);
}

function isExpired({ expiresAt }: PaymentCode): boolean {
  return Boolean(expiresAt) && dayjs().isAfter(expiresAt);
}

function findOwnCode(bank: Bank, id: string): PaymentCode | undefined {
  // The payer usually isn't the company that made the code, so the search covers all companies'
  // documents. Only requests with the final status count.
  const isWanted = ({ body, status, type }: BankDocument) =>
    type === DocumentTypes.payment_link_request && status === DocumentStatuses.end && body['qrcId'] === id;
  const request = documentsOf(bank).all.find(isWanted);
  return request && describeRequest(bank, request);
}

/**
 * The name of the trade point comes from the request, but its address and activity come from the
 * present connection. If the point has been deleted, those two are undefined and isClosed reports
 * the code as closed.
 */
function describeRequest(bank: Bank, request: BankDocument): PaymentCode {
  const body = request.body as SbpPaymentQrCodeDto & { qrcId?: string; expiresAt?: string };
  const company = bank.company(request.companyId)!;
  const account = productBook(bank, company).accounts.find(({ id }) => id === String(body.accId));
  const merchant = connectionOf(bank, company.id).merchants.find(({ merchantRef }) => merchantRef === body.merchantRef);
  const isSingle = body.linkType === '1';
  // The tax is stored in kopecks, while the amount is in roubles: a tax of 80833 becomes "808.33".
  // A missing or zero tax leaves rcvSumTax out.
  const kopecks = Number(body.totalTaxAmount);
  return {
    id: body.qrcId ?? '',
    payee: account?.number ?? '',
    isSingle,
    expiresAt: body.expiresAt,
    redirectUrl: body.redirectUrl || undefined,
    request,
    info: {
      ...(body.amount ? { qrcPayAmount: Number(body.amount).toFixed(2) } : {}),
      rcvTakeTax: Boolean(body.takeTax),
      ...(kopecks ? { rcvSumTax: (kopecks / 100).toFixed(2) } : {}),
      rcvPaymentPurpose: body.paymentPurpose || undefined,
      rcvQrcType: isSingle ? 'QRDyn' : 'QRStat',
      rcvTSPName: body.nameTtTsp,
      rcvLegalEntityName: company.fullName,
      rcvInn: company.inn,
      rcvBIC: ownBank.bic,
      rcvBankNameRus: ownBank.name,
      rcvBank: '100000000111',
      qrcRef: body.qrcId,
      sbpQrcAgentRef: 'A00000000001',
      rcvLegalEntityRef: `LB${company.id.padStart(10, '0')}`,
      rcvTSPRef: body.merchantRef,
      rcvTSPAddress: merchant?.addressTsp,
      rcvMCC: merchant?.activityType,
    },
  };
}

/**
 * Runs while the module loads, because the fixed list calls it. The bank it looks up must
 * therefore be in the directory, or the import itself fails.
 */
function stranger(id: string, name: string, brand: string, inn: string, info: SbpPaymentInfoDto): PaymentCode {
  const bank = russianBanks.find(({ name: one }) => one === 'ПАО Банк «Гранит»')!;
  // The same prefix rule as in issueCode: "AD" is for one payment, "AS" for many.
  const isSingle = id.startsWith('AD');
  // A 12-digit tax number belongs to a sole trader and a 10-digit one to a company, which selects
  // the account's first digits. The caller's info is spread last, so its fields win over the
  // defaults.
  return {
    id,
    isSingle,
    payee: {
      name,
      inn,
      account: createAccountNumber(inn.length === 12 ? '40802' : '40702', '810', `0002${inn.slice(0, 7)}`, bank.bik),
      bic: bank.bik,
      bankName: bank.name,
      bankPlace: bank.place,
      correspondentAccount: bank.corrAccount,
    },
    info: {
      rcvQrcType: isSingle ? 'QRDyn' : 'QRStat',
      rcvTSPName: brand,
      rcvLegalEntityName: name,
      rcvInn: inn,
      rcvBIC: bank.bik,
      rcvBankNameRus: bank.name,
      rcvBank: '100000000052',
      qrcRef: id,
      sbpQrcAgentRef: 'A00000000052',
      rcvLegalEntityRef: `LG${inn}`,
      rcvTSPRef: `MG${inn}`,
      rcvTSPAddress: 'г. Москва, ул. Лесная, д. 7',
      rcvMCC: '5812',
      ...info,
    },
  };
}
