/*
 * Makes the items of the select fields in payments to the budget: the payer's status, the ground
 * of payment and the kind of tax period. Taxes and customs have separate tables, from which each
 * call builds new items, so forms don't share them. Statuses are sorted by code, while grounds and
 * periods keep the order of their tables.
 */
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';

/** The Ministry of Finance's lists for payments to the budget. An item's name is its code, with the explanation as its description. */
const toItems = (list: Record<string, string>) => Object.entries(list).map(([code, text]) => new SelectItemModel(code, code, text));

/** An object has keys such as "13" before those with a zero at their beginning. */
const toStatuses = (list: Record<string, string>) => toItems(list).sort((one, other) => one.Name.localeCompare(other.Name));

/**
 * The codes are quoted to keep their zeros. Object.entries gives "16", "17", "28", "30" and then
 * "06", "07", and the sorting in toStatuses puts the last two first.
 */
const customsStatuses = {
  '06': 'Участник внешнеэкономической деятельности — юридическое лицо',
  '07': 'Таможенный орган',
  '16': 'Участник внешнеэкономической деятельности — физическое лицо',
  '17': 'Участник внешнеэкономической деятельности — индивидуальный предприниматель',
  '28': 'Получатель международного почтового отправления',
  '30': 'Иностранное лицо, не состоящее на учёте в налоговых органах',
};

const taxStatuses = {
  '01': 'Налогоплательщик — юридическое лицо',
  '02': 'Налоговый агент',
  '03': 'Организация федеральной почтовой связи',
  '04': 'Налоговый орган',
  '05': 'Служба судебных приставов',
  '08': 'Плательщик иных платежей в бюджет',
  '13': 'Налогоплательщик — физическое лицо, предприниматель, нотариус или адвокат',
  '15': 'Кредитная организация с общей суммой по реестру',
  '19': 'Организация, удержавшая долг из заработка должника',
  '20': 'Кредитная организация по платежу физического лица',
  '23': 'Социальный фонд',
  '24': 'Физическое лицо — плательщик иных платежей',
  '29': 'Политическая партия',
};

/**
 * "00" isn't an integer key, so it stays last, as written, and this table needs no sorting. The
 * code ИН is found among the tax grounds too, with another meaning, so a rule for a ground has to
 * consider the kind of payment as well.
 */
const customsGrounds = {
  ДЕ: 'Таможенная декларация',
  ПО: 'Таможенный приходный ордер',
  КТ: 'Корректировка таможенной стоимости или декларации',
  ИД: 'Исполнительный документ',
  ИП: 'Инкассовое поручение',
  ТУ: 'Требование об уплате таможенных платежей',
  БД: 'Документы финансово-хозяйственной деятельности таможенных органов',
  ИН: 'Документ инкассации',
  КП: 'Соглашение о централизованной уплате',
  '00': 'Иные случаи',
};

/**
 * The keys with letters are Cyrillic. The forms compare grounds with Cyrillic literals, so a Latin
 * letter that looks the same would switch off the rules of that ground without an error.
 */
const taxGrounds = {
  '0': 'Основание не указывается',
  ТП: 'Платёж текущего года',
  ЗД: 'Добровольное погашение задолженности',
  ТР: 'Погашение задолженности по требованию',
  РС: 'Погашение рассроченной задолженности',
  ОТ: 'Погашение отсроченной задолженности',
  РТ: 'Погашение реструктурируемой задолженности',
  ПБ: 'Погашение задолженности в ходе банкротства',
  ПР: 'Погашение приостановленной задолженности',
  АП: 'Погашение задолженности по акту проверки',
  АР: 'Погашение задолженности по исполнительному документу',
  ИН: 'Погашение инвестиционного налогового кредита',
  ТЛ: 'Погашение задолженности должника учредителем или третьим лицом',
};

/**
 * "0" is an integer key, so it comes first wherever it is written in the table.
 */
const periodKinds = {
  '0': 'Период не указывается',
  МС: 'Месяц',
  КВ: 'Квартал',
  ПЛ: 'Полугодие',
  ГД: 'Год',
};

/**
 * The days run from "01" to "31" with two digits each: index 0 gives "01", index 30 gives "31".
 * The check of the day in the budget form doesn't accept "1" without its zero.
 */
const days = Array.from({ length: 31 }, (_, index) => String(index + 1).padStart(2, '0'));

export const getCustomsStatuses = () => toStatuses(customsStatuses);
export const getTaxStatuses = () => toStatuses(taxStatuses);
export const getCustomsGrounds = () => toItems(customsGrounds);
export const getTaxGrounds = () => toItems(taxGrounds);

/** The kinds of a tax period. A payment for a certain date has the day in place of the kind. */
export const getTaxPeriods = () => [...toItems(periodKinds), ...days.map((day) => new SelectItemModel(day, day))];
