/*
 * Holds the fixed content of the page that offers a salary project: a header, possibilities with
 * icons, advantages for three audiences and the steps to connect. It is one constant built when
 * the module loads, with two small helpers that wrap plain strings and logos in the shape the
 * model expects.
 */
import type { ConnectionPageDto } from 'corvane/salary-project/data/connection-page.model';
import { drawLogo } from '../contragents/draw-logo';

/**
 * Priorities follow the argument order and start at 1, so moving a string is enough to change its
 * rank.
 */
const texts = (...list: string[]) => list.map((text, index) => ({ text, priority: index + 1 }));
/**
 * The model takes a list of attachments, hence the array around a single logo; an entry without a
 * picture uses an empty list instead.
 */
const icon = (seed: string) => [{ attach: drawLogo(seed) }];

/** The texts for companies without a salary project. */
export const connectionPage: ConnectionPageDto = {
  id: '1',
  headerText: 'Зарплата сотрудникам за несколько минут и без комиссии',
  possibilities: [
    { text: 'Деньги приходят сотрудникам в день отправки реестра', icon: icon('001'), priority: 1 },
    { text: 'Реестры из 1С и Excel загружаются без ручного ввода', icon: icon('004'), priority: 2 },
    { text: 'Карты привезём в офис компании', icon: [], priority: 3 },
  ],
  advantagesCompany: texts(
    'Перечисление зарплаты без комиссии',
    'Один реестр вместо платёжки на каждого сотрудника',
    'Персональный менеджер',
  ),
  advantagesEmployee: texts(
    'Бесплатное обслуживание карты',
    'Кешбэк и процент на остаток',
    'Снятие наличных без комиссии в любых банкоматах',
  ),
  advantagesSupervisor: texts('Премиальная карта', 'Бизнес-залы аэропортов', 'Сниженные ставки по кредитам'),
  connect: [
    {
      title: 'Отправьте заявку',
      text: 'Укажите, сколько сотрудников получают зарплату и какой у компании фонд оплаты труда.',
      priority: 1,
    },
    { title: 'Подпишите договор', text: 'Менеджер позвонит в течение рабочего дня и подготовит документы.', priority: 2 },
    { title: 'Выдайте карты', text: 'Сотрудники получат их в выбранном офисе банка или на работе.', priority: 3 },
  ],
};
