/*
 * Registers claims that stay in progress after sending and fills the demo company with earlier
 * ones. The titles in byHand drive the registration, while the entries of past become stored
 * documents dated back from the current day. Both use the same document engine, but past claims
 * are added directly with their final status and don't go through sending.
 */
import dayjs from 'dayjs';

import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { CertificateBook } from '../certificates/certificate-book';
import { DocumentBody } from '../documents/document-kind';
import { documentsOf, registerDocument } from '../documents/engine';
import type { Bank } from '../frame/bank';
import { feature } from '../frame/feature';

const types = DocumentTypes;

/** Services that an employee of the bank switches on and off. Until then the claim can be revoked. */
const byHand = {
  [types.direct1c_connect_request]: 'Заявка на подключение Велмора Коннект',
  [types.direct1c_disconnect_request]: 'Заявка на отключение Велмора Коннект',
  [types.promo_request]: 'Заявка на подключение акции',
  [types.request_kontur_focus_off]: 'Заявление на отключение проверки контрагентов',
  [types.request_kontur_focus_on]: 'Заявление на подключение проверки контрагентов',
};

/**
 * One earlier claim in short form; recallClaims fills in the company, the author, the dates and
 * the signature.
 */
interface PastClaim {
  type: DocumentTypes;
  /**
   * Counted back from the moment of recall, so the demo's claims keep their age whenever the bank
   * starts. 0 means the current moment.
   */
  daysAgo: number;
  status: DocumentStatuses;
  body?: DocumentBody;
  declineInfo?: string;
  file?: string;
}

const past: PastClaim[] = [
  {
    type: types.direct1c_connect_request,
    daysAgo: 0,
    status: DocumentStatuses.new,
    body: { signingAbility: '1' },
  },
  {
    type: types.request_kontur_focus_on,
    daysAgo: 1,
    status: DocumentStatuses.in_progress,
    body: { accId: '1', accNumber: '40702810900000001234' },
  },
  {
    type: types.promo_request,
    daysAgo: 4,
    status: DocumentStatuses.decline,
    body: { promoId: '7', promoName: 'Три месяца обслуживания в подарок' },
    declineInfo: 'Акция действует только для новых клиентов',
  },
  {
    type: types.doc_push_notify,
    daysAgo: 4,
    status: DocumentStatuses.end,
    body: { action: '1', deviceId: 'iphone-15-pro', deviceName: 'iPhone 15 Pro', deviceNameOld: 'iPhone 11' },
  },
  { type: types.vornect_document, daysAgo: 12, status: DocumentStatuses.end, file: 'Анкета клиента.txt' },
  { type: types.request_kontur_focus_off, daysAgo: 50, status: DocumentStatuses.end },
];

/** Other claims of companies to the bank, and the demo's earlier ones. */
export default feature('claims', ({ bank }) => {
  // Object.entries returns the keys as plain strings, hence the cast back to DocumentTypes.
  for (const [type, title] of Object.entries(byHand)) {
    registerDocument(bank, {
      type: type as DocumentTypes,
      title,
      // Sending only moves the claim to in_progress; nothing here takes it any further.
      onSent: (document) => (document.status = DocumentStatuses.in_progress),
    });
  }
  bank.keep('past-claims', () => recallClaims(bank));
});

function recallClaims(bank: Bank): void {
  // The user 'demo' must exist and have at least one company that the bank knows, otherwise the
  // lines below throw.
  const user = bank.user('demo')!;
  const company = bank.company(user.companyIds[0])!;
  // The id of the user's first certificate stands as the means of signing; without certificates it
  // is an empty string.
  const means = new CertificateBook(bank).of(user, company)[0]?.id ?? '';
  // Creation and signing share one date. A claim with the status new gets no signatures, any other
  // gets one by the demo user. An attachment is made only where file is set.
  for (const { body = {}, daysAgo, declineInfo = '', file, status, type } of past) {
    const createdAt = dayjs().subtract(daysAgo, 'day').toISOString();
    documentsOf(bank).add({
      companyId: company.id,
      type,
      body,
      status,
      declineInfo,
      createdAt,
      createdBy: user.login,
      signatures: status === DocumentStatuses.new ? [] : [{ login: user.login, means, signedAt: createdAt }],
      attachments: file ? [{ id: '1', fileName: file, type: 'text/plain', content: Buffer.from('ООО «Ветер»') }] : [],
    });
  }
}
