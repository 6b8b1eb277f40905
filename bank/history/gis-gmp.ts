import { GisGmpStatuses } from 'corvane/payment-order/gis-gmp.enums';
import type { PaymentOrderDto } from 'corvane/payment-order/payment-order.dto';

const captions: Record<string, string> = {
  [GisGmpStatuses.request_not_sent]: 'Запрос в ГИС ГМП не отправлен',
  [GisGmpStatuses.request_sent_no_resp]: 'Ждём ответа ГИС ГМП',
  [GisGmpStatuses.details_matched]: 'Начисление найдено в ГИС ГМП',
  [GisGmpStatuses.details_didnt_match]: 'Реквизиты расходятся с ГИС ГМП',
  [GisGmpStatuses.response_not_received]: 'Ответ ГИС ГМП не получен',
  [GisGmpStatuses.no_gis_gmp_answer]: 'Начисление в ГИС ГМП не найдено',
  [GisGmpStatuses.wrong_request]: 'Ошибка в запросе к ГИС ГМП',
};

/** What the state's register says of a budget payment. */
export function describeGisGmp(status: string): Pick<PaymentOrderDto, 'gisGmpStatus' | 'gisGmpStatusCaption'> {
  return { gisGmpStatus: status, gisGmpStatusCaption: captions[status] };
}
