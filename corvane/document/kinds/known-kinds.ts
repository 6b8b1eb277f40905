import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';

const claims = {
  card_block_request: 'Заявка на блокировку карты',
  card_close_request: 'Заявка на закрытие карты',
  card_expense_limit: 'Заявка на изменение расходного лимита',
  card_funds_distrib_request: 'Заявка на распределение средств по картам',
  card_limit_change_request: 'Заявка на изменение лимитов карты',
  card_param_request: 'Заявка на изменение параметров карты',
  card_phone_request: 'Заявка на изменение телефона карты',
  card_phone_trusted: 'Заявка на доверенный номер карты',
  card_pin_request: 'Заявка на смену ПИН-кода',
  client_request: 'Запрос в банк',
  credit_prior_repayment: 'Заявление на досрочное погашение кредита',
  credit_req_express: 'Заявка на экспресс-кредит',
  credit_req_lite: 'Заявка на кредит',
  credit_tranche: 'Заявление на получение транша',
  doc_card_b2c: 'Заявка на подключение B2C',
  doc_service: 'Заявка на услугу',
  equity_construction_request: 'Заявка по долевому строительству',
  guarantee_request: 'Заявка на банковскую гарантию',
  open_acc_card_request: 'Заявка на счет для карт',
  open_card_request: 'Заявка на выпуск карты',
  reopen_card_request: 'Заявка на перевыпуск карты',
  request_encashment_change: 'Заявка на изменение инкассации',
  request_encashment_coins: 'Заявка на монету',
  request_encashment_obj: 'Заявка на объект инкассации',
  request_encashment_on: 'Заявка на подключение инкассации',
  request_encashment_recalc: 'Заявка на пересчет наличных',
  salary_employee_card_req: 'Заявка на выпуск зарплатных карт',
  salary_package_req: 'Заявка на зарплатный проект',
} satisfies Partial<Record<DocumentTypes, string>>;

const currencyDocuments = {
  dealing_rate_draft: 'Заявка на курс',
  doc_currbuy: 'Покупка валюты',
  doc_currsell: 'Продажа валюты',
  doc_platpor_conv: 'Конверсия валюты',
  ved_solution: 'Решение по внешнеэкономической сделке',
} satisfies Partial<Record<DocumentTypes, string>>;

/**
 * What is known of the types whose features are still to come, so that lists can name their documents. A feature that brings
 * its own description takes its line from here.
 */
export const knownKinds = [
  ...describe(claims, { isClaim: true }),
  ...describe(currencyDocuments, { module: DocumentModules.rozuvoz_curr }),
  {
    type: DocumentTypes.doc_platpor_curr,
    title: 'Валютный платёж',
    module: DocumentModules.rozuvoz_curr,
    details: { payee: 'foreign' as const },
  },
  { type: DocumentTypes.card_b2b_transfer, title: 'Перевод на карту', details: { payee: 'card' as const } },
  { type: DocumentTypes.card_b2c_transfer, title: 'Перевод на карту', details: { payee: 'card' as const } },
];

function describe<T extends object>(titles: Record<string, string>, more: T): (T & { type: DocumentTypes; title: string })[] {
  return Object.entries(titles).map(([type, title]) => ({ ...more, type: type as DocumentTypes, title }));
}
