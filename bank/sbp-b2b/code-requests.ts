/*
 * Checks a company's request for a payment QR code, issues the code and refreshes the states shown
 * in the list. checkCodeRequest compares the request with the company's current connection.
 * issueCode then writes the code's id, link and expiry into the document's body, where
 * payment-codes reads them back to find the code and work out its state.
 */
import dayjs from 'dayjs';

import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { SbpQrStatus } from 'corvane/sbp-b2b/applications/sbp-qr-status.enum';
import type { SbpPaymentQrCodeDto } from 'corvane/sbp-b2b/qr-code/sbp-payment-qr-code.dto';
import { BankDocument, documentsOf } from '../documents/engine';
import { productBook } from '../features/products';
import type { Bank } from '../frame/bank';
import { refuse } from '../frame/feature';
import { getCodeStatus, payloadOf } from './payment-codes';
import { connectionOf } from './sbp-connections';

/**
 * In minutes, the unit in which issueCode adds linkLifeTime: 129600.
 */
const longestLife = 90 * 24 * 60;

export function checkCodeRequest(bank: Bank, request: SbpPaymentQrCodeDto, companyId: string): void {
  const { accounts, merchants, takesTransfers } = connectionOf(bank, companyId);
  const account = productBook(bank, bank.company(companyId)!).accounts.find(({ id }) => id === String(request.accId));
  const { amount, linkLifeTime = 0, linkType, redirectUrl, totalTaxAmount } = request;
  const kopecks = Math.round(Number(amount ?? 0) * 100);
  // The order matters, since only the first fault that applies is reported. All the conditions are
  // evaluated beforehand, so each must cope with missing fields; an unknown account, for instance,
  // becomes an empty number that isn't connected.
  const faults: [boolean, string][] = [
    [!takesTransfers, 'Счета компании подключены только для исходящих переводов'],
    [!accounts.includes(account?.number ?? ''), 'Выберите счёт, который подключён к СБП'],
    [!merchants.some(({ merchantRef }) => merchantRef === request.merchantRef), 'Выберите торговую точку'],
    [linkType !== '1' && linkType !== '2', 'Неизвестный вид QR-кода'],
    [linkType === '1' && !(linkLifeTime > 0 && linkLifeTime <= longestLife), 'Срок действия QR-кода не больше 90 дней'],
    [kopecks < 0, 'Укажите сумму'],
    [Boolean(totalTaxAmount) && !(Number.isInteger(Number(totalTaxAmount)) && Number(totalTaxAmount) < kopecks), 'Проверьте сумму НДС'],
    [Boolean(redirectUrl) && !/^https?:\/\//.test(redirectUrl ?? ''), 'Проверьте адрес для возврата'],
  ];
  const fault = faults.find(([isWrong]) => isWrong);
  if (fault) refuse(400, 4002, fault[1]);
}

/** The payment system makes the code at once. */
export function issueCode(document: BankDocument): void {
  const { linkLifeTime, linkType } = document.body as SbpPaymentQrCodeDto;
  // The id is derived from the document's, so it needs no counter: document "42" with link type
  // "1" gives "AD100000000042VLMR".
  const qrcId = `${linkType === '1' ? 'AD' : 'AS'}10${document.id.padStart(10, '0')}VLMR`;
  // Only type "1" expires. For the other type both time fields stay undefined, which isExpired
  // takes as no time limit.
  const end = linkType === '1' ? dayjs().add(linkLifeTime ?? 0, 'minute') : undefined;
  // findOwnCode accepts only requests with this status, so a code can't be found for payment
  // before this point.
  document.status = DocumentStatuses.end;
  document.body = {
    ...document.body,
    qrcId,
    sbpPayload: payloadOf(qrcId),
    expiresAt: end?.toISOString(),
    expiredTime: end && toMoscowTime(end.toDate()),
    sbpStatus: SbpQrStatus.Active,
  };
}

/** Updates the states of the codes. Until this is requested, the list shows the last known ones. */
export function updateStatuses(bank: Bank, companyId: string): void {
  // Requests without a code id are skipped, as they have no code whose state could be calculated.
  for (const document of documentsOf(bank).of(companyId, DocumentTypes.payment_link_request))
    if (document.body['qrcId']) document.body = { ...document.body, sbpStatus: getCodeStatus(bank, document) };
}

/** Such as "2026-03-01T12:00:00", without a time zone. */
function toMoscowTime(moment: Date): string {
  // The Swedish locale writes "2026-03-01 12:00:00", so replacing the space is enough. 09:00 UTC
  // gives 12:00 here.
  return moment.toLocaleString('sv-SE', { timeZone: 'Europe/Moscow' }).replace(' ', 'T');
}
