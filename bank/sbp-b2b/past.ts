/*
 * Gives the first company a connection to faster payments by adding one claim, signed 40 days ago
 * and already carried out. Nothing else is stored, because connectionOf calculates the accounts
 * and trade points from such claims. Run it once per bank, since another claim would append the
 * same accounts and points again.
 */
import dayjs from 'dayjs';

import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import type { SbpClaimDto } from 'corvane/sbp-b2b/connect/sbp-claim.dto';
import { CertificateBook } from '../certificates/certificate-book';
import { documentsOf } from '../documents/engine';
import { productBook } from '../features/products';
import type { Bank } from '../frame/bank';

/** The demo company is already connected, with some earlier payments. */
export function recallFasterPayments(bank: Bank): void {
  const [company] = bank.companies;
  const means = new CertificateBook(bank).of(bank.user('demo')!, company)[0]?.id ?? '';
  const createdAt = dayjs().subtract(40, 'day').toISOString();
  // The company needs at least two accounts; with fewer, the destructuring in the claim throws.
  const [first, second] = productBook(bank, company).accounts;
  const contacts = { contactPersonTsp: 'Кравцова Анна Сергеевна', contactPhoneTsp: '79161234501', contactEmail: 'demo@example.com' };
  const montage = { activitySphere: 'Строительство и монтаж', groupCat: 'B2B', ...contacts };
  // Without a changeTypeCode, carryOut treats this as a full claim and takes over its accounts,
  // its points and the flag for incoming payments.
  const claim: SbpClaimDto = {
    incomingPayments: true,
    accounts: [first, second].map(({ id, number }) => ({ accId: id, accNumber: number })),
    tspList: [
      { ...montage, nameTtTsp: 'Монтаж ветроустановок', addressTsp: 'г Москва, ул Люсиновская, д 36 стр 1', activityType: '1799' },
      { ...montage, nameTtTsp: 'Электромонтаж', addressTsp: 'г Москва, ул Вавилова, д 7', activityType: '1731' },
    ],
  };
  documentsOf(bank).add({
    companyId: company.id,
    type: DocumentTypes.service_sbp_b2b_request,
    body: { ...claim },
    createdBy: 'demo',
    createdAt,
    status: DocumentStatuses.end,
    signatures: [{ login: 'demo', means, signedAt: createdAt }],
  });
}
