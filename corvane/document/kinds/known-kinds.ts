import { DocumentTypes } from 'corvane/document/core/document-types.enum';

const claims = {
  client_request: 'Запрос в банк',
  doc_service: 'Заявка на услугу',
  equity_construction_request: 'Заявка по долевому строительству',
  request_encashment_change: 'Заявка на изменение инкассации',
  request_encashment_coins: 'Заявка на монету',
  request_encashment_obj: 'Заявка на объект инкассации',
  request_encashment_on: 'Заявка на подключение инкассации',
  request_encashment_recalc: 'Заявка на пересчет наличных',
} satisfies Partial<Record<DocumentTypes, string>>;

const currencyDocuments = {
  dealing_rate_draft: 'Заявка на курс',
  ved_solution: 'Решение по внешнеэкономической сделке',
} satisfies Partial<Record<DocumentTypes, string>>;

/**
 * The minimum about types whose features don't exist yet, so that lists can name such documents. When a feature registers a kind
 * of its own, its line here has to go.
 */
export const knownKinds = [...describe(claims, { isClaim: true }), ...describe(currencyDocuments, {})];

function describe<T extends object>(
  titles: Record<string, string>,
  more: T,
): (T & { type: DocumentTypes; title: string; signing: 'never' })[] {
  return Object.entries(titles).map(([type, title]) => ({ ...more, type: type as DocumentTypes, title, signing: 'never' }));
}
