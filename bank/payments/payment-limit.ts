import dayjs from 'dayjs';

import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { PaymentLimitStatus } from 'corvane/payment-order/form/payment-order-form-data';
import { documentsOf } from '../documents/engine';
import { Bank } from '../frame/bank';
import { toCents } from '../ledger/ledger';

/** The daily limits for payments that some companies have set, in hundredths. */
const dailyLimits: Record<string, number> = { '2002': 300_000_00 };

/** The rest of today's limit; undefined for a company without one. */
export function getPaymentLimit(bank: Bank, companyId: string): number | undefined {
  const limit = dailyLimits[companyId];
  if (!limit) return undefined;
  const isOfToday = ({ createdAt, status }: { createdAt: string; status: DocumentStatuses }) =>
    dayjs(createdAt).isSame(dayjs(), 'day') && [DocumentStatuses.end, DocumentStatuses.accept].includes(status);
  const paid = documentsOf(bank).of(companyId, DocumentTypes.doc_platpor).filter(isOfToday);
  return paid.reduce((left, { body }) => left - toCents(body['amount'] as string), limit);
}

/** The same limit in the settings of payment orders. */
export function describePaymentLimit(bank: Bank, companyId: string): Record<string, string> {
  const left = getPaymentLimit(bank, companyId);
  return left === undefined ? {} : { limitStatus: PaymentLimitStatus.Active, limitBalance: (left / 100).toFixed(2) };
}
