/*
 * Fills a renewal claim from a DTO and checks the rows of its details and the conversion of
 * serials.
 */
import type { HistoryItemDetailRowViewModel } from 'corvane/history/view-models/history-item-detail-row.view-model';
import { DocumentRegenCsrModel } from './document-regen-csr.model';

it('the details of a renewal show the filled fields, and a long serial exactly', () => {
  const claim = new DocumentRegenCsrModel();
  // The serial is 2 to the power of 128 minus 1, hence 32 times F; a number would round it.
  // Without a `keyStamp` its row is left out.
  claim.fromDto({ docDate: '2026-03-05T09:05:00', deviceId: 'A', name: 'Орлов', oldCryptoUuid: '340282366920938463463374607431768211455' });
  const [{ Body }] = claim.createDetailsTable();
  expect((Body as HistoryItemDetailRowViewModel[]).map((row) => row.Body)).toEqual(['05.03.2026 09:05', 'A', 'Орлов', 'F'.repeat(32)]);
  expect(['255', '0', '', 'x', undefined].map((text) => claim.decimalToHex(text))).toEqual(['FF', '', '', '', '']);
});
