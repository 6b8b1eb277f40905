/*
 * Supplies the entries for the bank's search: a fixed list of app pages, a short selection of
 * popular ones, and entries computed from a company's cards. All of them share the Place shape and
 * are made by the same helper, so pages and cards can be handled alike. The page lists are built
 * once at load, while listCards reads the product book on each call and so reflects the cards as
 * they are then.
 */
import { ViewCard } from 'corvane/products/cards/enums/view-card.enum';
import { ProductStatusType } from 'corvane/products/core/models/product-status-type';
import { pageAddresses } from 'src/app.mobile/pages/cabinet/page-addresses';
import type { ProductBook } from '../products/books';

/** A page of the app in the bank's search. The app leaves out pages that it doesn't have. */
export interface Place {
  /**
   * Identifies the entry, since the address can't: 'settings' and 'language' open the same page,
   * and so do 'payments' and 'import'. The popular selection refers to pages by this value, so
   * renaming one means changing it there too.
   */
  dataId: string;
  name: string;
  url: string;
  /** Synonyms, in both languages of the app. */
  words: string;
}

/**
 * Takes four strings in a row, so the compiler won't notice two that are swapped: the order is id,
 * name, address, synonyms.
 */
const place = (dataId: string, name: string, url: string, words: string): Place => ({ dataId, name, url, words });
/**
 * The path goes in without a leading slash, as the slash is added here; it may have several
 * segments, as in 'pay-control/info'.
 */
const settings = (path: string) => `${pageAddresses.settings}/${path}`;

/**
 * Most addresses come from pageAddresses and follow the app when a page moves; those written out
 * as '/cabinet/…' have to be changed by hand. The synonyms also cover spelling: «Платёж» in a name
 * is accompanied by «платеж» with a plain «е» in its words.
 */
export const places: Place[] = [
  place('main', 'Главная страница', '/cabinet/main', 'счета остатки деньги баланс main page accounts money balance'),
  place('payments', 'Платежи', '/cabinet/payments', 'создать оплатить перевести перевод payments pay transfer'),
  place('payment-ul', 'Платёж юрлицу', pageAddresses.paymentToCompany, 'платеж оплатить счёт компания ип перевод payment company invoice'),
  place('payment-fl', 'Платёж физлицу', pageAddresses.paymentToPerson, 'платеж перевод человеку payment person individual'),
  place('payment-budget', 'Платёж в бюджет', pageAddresses.budgetPayment, 'платеж налог налоги взносы payment tax taxes budget'),
  place('own', 'Перевод между своими счетами', pageAddresses.ownTransfer, 'платеж transfer own accounts'),
  place('sbp', 'СБП-перевод', pageAddresses.fasterPayments, 'быстрые платежи qr faster payments sbp'),
  place('history', 'История операций', pageAddresses.history, 'документы платежи history operations documents'),
  place('statement', 'Выписка', pageAddresses.statement, 'операции по счёту account statement'),
  place('enquiry', 'Справки', pageAddresses.enquiry, 'заказать справку certificate reference letter'),
  place('letters', 'Письма в банк', pageAddresses.letters, 'сообщение чат letters messages chat'),
  place('settings', 'Настройки', pageAddresses.settings, 'профиль безопасность settings profile security'),
  place('language', 'Язык', pageAddresses.settings, 'английский русский language english russian'),
  place('password', 'Смена логина и пароля', settings('login-password'), 'безопасность пароль логин change login password'),
  place('pin', 'Код доступа', settings('pin-code'), 'пин pin access code'),
  place('secret-word', 'Кодовое слово', settings('secret'), 'секретное secret word'),
  place('phone', 'Смена номера телефона', settings('phone'), 'контакты change phone number'),
  place('email', 'Смена электронной почты', settings('email'), 'контакты email почта change mail'),
  place('persons', 'Контактные лица', settings('persons-list'), 'сотрудники люди contact persons people'),
  place('certificates', 'Электронная подпись', settings('certificates'), 'сертификат токен ключ эцп signature certificate token key'),
  place('pay-control', 'PayControl', settings('pay-control/info'), 'сертификат подтверждение подпись certificate confirm signature'),
  place('devices', 'Мои устройства', '/cabinet/user/devices', 'телефон безопасность my devices phone'),
  place('companies', 'Смена компании', '/cabinet/user', 'организация переключить выбрать switch company organisation'),
  place('fast-actions', 'Быстрые действия', pageAddresses.fastActions, 'настроить главную quick actions'),
  place('tariffs', 'Тарифы для бизнеса', pageAddresses.tariffs, 'пакеты услуг стоимость tariffs prices'),
  place('currency-control', 'Валютный контроль', pageAddresses.currencyControl, 'контракт вэд currency control contract'),
  place('offices', 'Отделения и банкоматы', pageAddresses.offices, 'карта адреса офис offices branches atm'),
  place('card-transfer', 'Перевод на карту', pageAddresses.cardTransfer, 'платеж номер карты payment card'),
  place('qr', 'Платёж по QR-коду', pageAddresses.qrPayment, 'сканер камера scan pay'),
  place('currency-payment', 'Валютный перевод', pageAddresses.currencyPayment, 'платеж swift за границу валюта payment abroad foreign'),
  place('currency-exchange', 'Обмен валют', pageAddresses.currencyExchange, 'купить продать курс конверсия exchange rate buy sell'),
  place('templates', 'Шаблоны', pageAddresses.templates, 'автоплатёж повторить templates'),
  place('import', 'Импорт из 1С', '/cabinet/payments', 'загрузить файл платежи импортировать 1с 1c import payments file accounting'),
  place('regular-payments', 'Регулярные платежи', pageAddresses.regularPayments, 'автоплатёж расписание regular payments'),
  place('counterparty-check', 'Проверить контрагента', pageAddresses.checkContragent, 'надёжность инн check counterparty'),
  place('invoices', 'Счета и акты', pageAddresses.invoices, 'выставить счёт накладная invoices acts bill'),
  place('new-account', 'Открыть счёт', pageAddresses.newAccount, 'новый расчётный open new account'),
  place('cards', 'Новая карта', pageAddresses.newCard, 'карты заказать корпоративная виртуальная order new cards'),
  place('deposits', 'Депозиты', pageAddresses.newDeposit, 'открыть вклад проценты deposits savings'),
  place('credits', 'Кредиты для бизнеса', pageAddresses.newCredit, 'займ овердрафт гарантия loans credit overdraft guarantee'),
  place('salary', 'Зарплатный проект', pageAddresses.salaryProject, 'сотрудники реестр ведомость salary payroll wages employees'),
  place('cash', 'Операции с наличными', pageAddresses.cash, 'касса снять чековая книжка cash checkbook'),
  place('notifications', 'Уведомления', pageAddresses.notifications, 'push смс sms notifications alerts'),
  place('protection', 'Защита бизнеса', pageAddresses.businessProtection, 'люмерант риски business protection lumerant'),
  place('contact', 'Связь с банком', pageAddresses.contactBank, 'телефон поддержка позвонить contact bank support call'),
  place('consulting-taxes', 'Помощь с налогами', `${pageAddresses.consulting}/taxes`, 'консультация бухгалтер help taxes accountant'),
  place('consulting-law', 'Помощь юристов', `${pageAddresses.consulting}/law`, 'консультация договор help lawyer contract'),
];

/**
 * Works as a set of ids: their order here has no effect, and an id that matches no page is dropped
 * without an error.
 */
const popular = ['payment-ul', 'statement', 'payments', 'companies', 'password', 'devices'];

/**
 * Filtering keeps the order of places, so the result runs payments, payment-ul, statement,
 * password, devices, companies. To reorder the popular pages, move them in places.
 */
export const popularPlaces = places.filter(({ dataId }) => popular.includes(dataId));

/** The company's cards, which can be found by their digits, their holder or the wanted action, for example when one is lost. */
export function listCards({ cards }: ProductBook): Place[] {
  // A closed card is left out whatever its kind. Of the others, a virtual card passes even without
  // a procStatus, while a card of another mode needs one to be listed.
  return cards
    .filter(({ cardMode, procStatus, status }) => status !== ProductStatusType.CLOSE && (cardMode === ViewCard.VIRTUAL || procStatus))
    .map(({ accountId, cardHolderName = '', cardNumber = '', id }) => {
      // Only the last four digits go into the entry, never the full number: one that ends in
      // 001234 gives '1234'. A card without a number gets an empty string through the default, so
      // slice doesn't fail.
      const digits = cardNumber.slice(-4);
      // The card's page lies under its account, so the address needs both ids.
      const url = `/cabinet/account/${accountId}/card/${id}`;
      // These words are the same for all cards apart from the digits, so a search for a lost card
      // can bring up each of them, and the digits narrow it down.
      const words = `${digits} заблокировать блокировка потеряна украдена перевыпустить лимиты cards block lost stolen limits`;
      // The holder is optional, and trim removes the space that a missing name would leave after
      // the digits: «Карта *1234». The prefix in the id marks the entry as a card.
      return place(`card-${id}`, `Карта *${digits} ${cardHolderName}`.trim(), url, `карты ${words}`);
    });
}
