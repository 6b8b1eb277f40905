/*
 * Pairs a status of the GIS GMP check with its Russian caption, as two fields that can be merged
 * into a payment order's body.
 */
import { GisGmpStatuses } from 'corvane/payment-order/gis-gmp.enums';
import type { PaymentOrderDto } from 'corvane/payment-order/payment-order.dto';

const captions: Record<string, string> = {
  [GisGmpStatuses.request_not_sent]: 'Требуется сверка с ГИС ГМП',
  [GisGmpStatuses.request_sent_no_resp]: 'Запрос в ГИС ГМП',
  [GisGmpStatuses.details_matched]: 'Реквизиты совпали с ГИС ГМП',
  [GisGmpStatuses.details_didnt_match]: 'Реквизиты не совпали с ГИС ГМП',
  [GisGmpStatuses.response_not_received]: 'Нет ответа ГИС ГМП',
  [GisGmpStatuses.no_gis_gmp_answer]: 'по УИН начислений не найдено',
  [GisGmpStatuses.wrong_request]: 'Ошибка в запросе к ГИС ГМП',
};

/** The answer of the state's register about a budget payment. */
export function describeGisGmp(status: string): Pick<PaymentOrderDto, 'gisGmpStatus' | 'gisGmpStatusCaption'> {
  // The status is passed on unchanged. As it can be any string, one without an entry in `captions`
  // gets an undefined caption, not an error.
  return { gisGmpStatus: status, gisGmpStatusCaption: captions[status] };
}
