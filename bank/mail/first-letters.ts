/*
 * Builds a ready-made mailbox once, when the module loads: handwritten letters, twelve rate
 * notices made from month names and nine numbered statement notices. Each letter carries an age in
 * days instead of a date, so the data doesn't depend on the day it is read. Nothing sorts the
 * list: the generated ages run from 6 to 17 and then from 18 to 26, so a letter put in between
 * must fit that sequence.
 */
import { MailTypeCodes } from 'corvane/mail/mail-type-codes.enum';
import { general, notice } from './mail-types';

/**
 * Every mailType used here is a code that mailTypes also lists for the direction from the bank; a
 * new letter should keep to those codes.
 */
export interface BankLetter {
  daysAgo: number;
  caption: string;
  description: string;
  mailType: string;
  isRead?: boolean;
  file?: string;
}

/**
 * The month must be in the genitive, because it lands inside Russian sentences: 'января' gives «с
 * 1 января». The age is left to the caller, which adds 6 + index, so January's letter is 6 days
 * old and December's 17.
 */
const rates = (month: string) => ({
  caption: `Изменение ставок по депозитам с 1 ${month}`,
  description: `С 1 ${month} меняются ставки по депозитам для бизнеса. По открытым депозитам условия остаются прежними до конца срока.`,
  mailType: notice,
  isRead: true,
});

/** The bank's letters to the demo company, the newest first. */
export const firstLetters: BankLetter[] = [
  {
    daysAgo: 0,
    caption: 'Запрос MT199',
    description: 'Банк получателя просит уточнить назначение платежа по вашему поручению. Направьте, пожалуйста, верные реквизиты.',
    mailType: MailTypeCodes.ClarificationOfPaymentOrderDetails,
  },
  {
    daysAgo: 1,
    caption: 'Просим предоставить документы по операциям с контрагентами за последний квартал',
    description:
      'Добрый день!\n\nВ рамках обслуживания просим до конца недели предоставить:\n— договоры с основными контрагентами;\n— акты или накладные по ним;\n— пояснение о характере операций.\n\nДокументы можно приложить к ответу на это письмо.',
    mailType: MailTypeCodes.KBO,
    file: 'Перечень документов.txt',
  },
  {
    daysAgo: 3,
    caption: 'График работы отделений в праздничные дни',
    description: 'В праздничные дни отделения работают по особому графику. Платежи через приложение принимаются круглосуточно.',
    mailType: notice,
  },
  {
    daysAgo: 5,
    caption: 'Ответ на ваше обращение',
    description: 'Справка готова, ее можно скачать в разделе «История». Если остались вопросы, ответьте на это письмо.',
    mailType: general,
    isRead: true,
  },
  ...['января', 'февраля', 'марта', 'апреля', 'мая', 'июня', 'июля', 'августа', 'сентября', 'октября', 'ноября', 'декабря'].map(
    (month, index) => ({ daysAgo: 6 + index, ...rates(month) }),
  ),
  ...Array.from({ length: 9 }, (_, index) => ({
    daysAgo: 18 + index,
    caption: `Выписка по счету за ${index + 1}-ю неделю готова`,
    description: 'Выписку можно скачать в разделе «Выписки».',
    mailType: notice,
    isRead: true,
  })),
  {
    daysAgo: 200,
    caption: 'Подтвердите данные компании',
    description: 'Раз в год банк просит проверить адрес, руководителя и бенефициаров компании.',
    mailType: notice,
    isRead: true,
  },
];
