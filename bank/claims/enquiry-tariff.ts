/*
 * Works out the fee for an enquiry from its type, its start date and the way of delivery.
 */
import dayjs from 'dayjs';

import { EnquiryDeliveryType, EnquiryType } from 'corvane/claims/enquiry/data/enquiry.enums';
import type { EnquiryDto } from 'corvane/claims/enquiry/data/models/document-enquiry.model';

const { AccountOpenConfirmation, Credits, DocumentCopies } = EnquiryType;
const prices: Partial<Record<string, number>> = { [AccountOpenConfirmation]: 0, [Credits]: 1000, [DocumentCopies]: 300 };
const usualPrice = 500;

const deliveries: Partial<Record<string, number>> = { [EnquiryDeliveryType.PaperDelivery]: 700, [EnquiryDeliveryType.RussianPost]: 250 };

/** The fee in rubles. References from the archive cost more. */
export function getEnquiryFee({ dateBegin, requestTypeCode = '', responseType = '' }: EnquiryDto): number {
  const price = prices[requestTypeCode] ?? usualPrice;
  const isArchive = Boolean(dateBegin) && dayjs(dateBegin).isBefore(dayjs().subtract(1, 'year'));
  // A price of 0 ends the expression, so a free reference has no delivery fee either. Copies from
  // the archive on paper cost 300 * 2 + 700 = 1300.
  return price && price * (isArchive ? 2 : 1) + (deliveries[responseType] ?? 0);
}
