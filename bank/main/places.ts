import { pageAddresses } from 'src/app.mobile/pages/cabinet/page-addresses';

/** A place of the app as the bank's search knows it. An app that doesn't have it yet leaves it out. */
export interface Place {
  dataId: string;
  name: string;
  url: string;
  /** What people call it besides. */
  words: string;
}

const place = (dataId: string, name: string, url: string, words = ''): Place => ({ dataId, name, url, words });

export const places: Place[] = [
  place('main', 'Главная страница', '/cabinet/main', 'счета остатки деньги баланс'),
  place('payments', 'Платежи', '/cabinet/payments', 'создать оплатить перевести перевод'),
  place('payment-ul', 'Платёж юрлицу', pageAddresses.paymentToCompany, 'платеж оплатить счёт компания ип перевод'),
  place('payment-fl', 'Платёж физлицу', pageAddresses.paymentToPerson, 'платеж перевод человеку'),
  place('payment-budget', 'Платёж в бюджет', pageAddresses.budgetPayment, 'платеж налог налоги взносы'),
  place('own', 'Перевод между своими счетами', pageAddresses.ownTransfer, 'платеж'),
  place('sbp', 'СБП-перевод', pageAddresses.fasterPayments, 'быстрые платежи qr'),
  place('history', 'История операций', pageAddresses.history, 'документы платежи'),
  place('statement', 'Выписка', pageAddresses.statement, 'операции по счёту'),
  place('enquiry', 'Справки', pageAddresses.enquiry, 'заказать справку'),
  place('letters', 'Письма в банк', pageAddresses.letters, 'сообщение чат'),
  place('settings', 'Настройки', pageAddresses.settings, 'профиль безопасность'),
  place('password', 'Смена логина и пароля', '/cabinet/settings/login-password', 'безопасность пароль логин'),
  place('phone', 'Смена номера телефона', '/cabinet/settings/phone', 'контакты'),
  place('email', 'Смена электронной почты', '/cabinet/settings/email', 'контакты email почта'),
  place('companies', 'Смена компании', '/cabinet/user', 'организация переключить выбрать'),
  place('devices', 'Мои устройства', '/cabinet/user/devices', 'телефон безопасность'),
  place('fast-actions', 'Быстрые действия', pageAddresses.fastActions, 'настроить главную'),
  place('tariffs', 'Тарифы для бизнеса', pageAddresses.tariffs, 'пакеты услуг стоимость'),
  place('currency-control', 'Валютный контроль', pageAddresses.currencyControl, 'контракт вэд'),
  place('offices', 'Отделения и банкоматы', pageAddresses.offices, 'карта адреса офис'),
  place('consulting-taxes', 'Помощь с налогами', `${pageAddresses.consulting}/taxes`, 'консультация бухгалтер'),
  place('consulting-law', 'Помощь юристов', `${pageAddresses.consulting}/law`, 'консультация договор'),
];

const popular = ['payment-ul', 'statement', 'payments', 'companies', 'password', 'devices'];

export const popularPlaces = places.filter(({ dataId }) => popular.includes(dataId));
