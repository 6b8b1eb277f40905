/*
 * Defines the dictionaries that mail is sorted by: letter types in both directions, the
 * subcategories offered for outgoing letters, and the bank's departments. Everything is computed
 * once at load, and each step feeds the next: categories go into the subcategory rows, and
 * mailTypesNew joins those rows to the outgoing part of mailTypes by type code. Ids and codes come
 * mostly from positions in the arrays, so inserting or moving a row renumbers those after it.
 */
import type { MailCategoryDto, MailSubcategoryDto, MailTypeDto, MailTypeNewDto } from 'corvane/mail/mail-dictionaries';
import { MailTypeCodes as codes } from 'corvane/mail/mail-type-codes.enum';
import { MailTypeDirectory } from 'corvane/mail/mail.enums';

/**
 * A code doesn't identify a type by itself: '1' is listed once from the bank and once to it, with
 * different ids. Look types up by code and direction together.
 */
export const general = '1';
export const notice = '2';
const salary = '80';
/** The only file that a statement must have. */
export const statementFile = '99';

const { MailFromBank: fromBank, MailToBank: toBank } = MailTypeDirectory;

/** The types of letters to the bank and from it. */
export const mailTypes: MailTypeDto[] = [
  type(fromBank, general, 'Общие вопросы'),
  type(fromBank, notice, 'Уведомление', { prohibitionReplay: 'true' }),
  type(fromBank, codes.KBO, 'Запрос документов', { replyMessageTypeCode: codes.KBO }),
  type(fromBank, codes.ClarificationOfPaymentOrderDetails, 'Уточнение реквизитов платежа'),
  type(fromBank, codes.CurrencyControl, 'Валютный контроль'),
  type(toBank, general, 'Общие вопросы'),
  type(toBank, codes.KBO, 'Ответ на запрос документов'),
  type(toBank, codes.ClarificationOfPaymentOrderDetails, 'Уточнение реквизитов платежа'),
  type(toBank, codes.CurrencyControl, 'Валютный контроль'),
  type(toBank, codes.CreditDocument, 'Кредитование', {
    subject: ['Документы по кредитной заявке', 'Отчетность по действующему кредиту', 'Документы по залогу'],
    keyPhrase: ['кредит', 'залог'],
    document: [
      { code: '1', name: 'Бухгалтерская отчетность' },
      { code: '2', name: 'Договор залога' },
      { code: '3', name: 'Другой документ' },
    ],
  }),
  type(toBank, codes.Statement, 'Заявление в свободной форме', {
    document: [
      { code: statementFile, name: 'Заявление' },
      { code: '3', name: 'Другой документ' },
    ],
  }),
  type(toBank, codes.ChangesLegalDossier, 'Изменение сведений о компании'),
  type(toBank, codes.ChangesLegalAddress, 'Изменение адреса'),
  type(toBank, salary, 'Зарплатный проект'),
].map((entry, index) => ({ id: index + 1, ...entry }));

/**
 * The names on the left are matched to the captions purely by position, so both lists must change
 * together. Codes and orders start at 1: currency gets code '2' and order 2.
 */
const [accounts, currency, payroll, credits, company, other] = [
  'Расчетное обслуживание',
  'ВЭД и валютный контроль',
  'Зарплатный проект',
  'Кредиты и гарантии',
  'Сведения о компании',
  'Другое',
].map((name, index): MailCategoryDto => ({ name, code: String(index + 1), order: index + 1 }));

/**
 * Each row ties a category to a letter type by code. The row's position in this whole table, not
 * within its type, becomes its order and code: the rows for general stand at 0, 1 and 10, so their
 * codes are '1', '2' and '11'. A type without rows, such as the reply with codes.KBO, ends up with
 * an empty subcategory list.
 */
const subcategories: [category: MailCategoryDto, type: string, name: string, text?: string][] = [
  [accounts, general, 'Обслуживание счетов'],
  [accounts, general, 'Тарифы и комиссии', 'Все тарифы есть в разделе «Пакеты услуг».'],
  [
    accounts,
    codes.ClarificationOfPaymentOrderDetails,
    'Уточнение реквизитов платежа',
    'Платеж, который банк еще не исполнил, можно отозвать в истории.',
  ],
  [currency, codes.CurrencyControl, 'Валютный контроль', 'Приложите контракт или другие подтверждающие документы.'],
  [payroll, salary, 'Зарплатный реестр МПС (реестр на выплату)'],
  [payroll, salary, 'Зарплатный реестр МПС (реестр на открытие карт)'],
  [payroll, salary, 'Прикрепление действующей карты Велмора к ЗП'],
  [credits, codes.CreditDocument, 'Документы по кредиту'],
  [company, codes.ChangesLegalDossier, 'Изменение сведений о компании'],
  [company, codes.ChangesLegalAddress, 'Изменение адреса'],
  [other, general, 'Вопрос или предложение'],
  [other, codes.Statement, 'Заявление в свободной форме'],
];

/** The types of letters to the bank, with the subcategories that users choose from. */
export const mailTypesNew: MailTypeNewDto[] = mailTypes
  .filter(({ velmoraMailType }) => velmoraMailType === toBank)
  .map(({ caption, code, id }) => ({
    id,
    code,
    caption,
    subcategory: subcategories.flatMap(([category, typeCode, name, text], order): MailSubcategoryDto[] =>
      typeCode === code ? [{ name, code: String(order + 1), order, category, text }] : [],
    ),
  }));

export const bankSections = ['Головной офис', 'Управление валютного контроля', 'Кредитное управление'].map((name, index) => ({
  id: String(index + 1),
  name,
}));

/**
 * This has to stay a function declaration: mailTypes calls it above this point while the module
 * loads, which works only because declarations are hoisted.
 */
function type(velmoraMailType: MailTypeDirectory, code: string, caption: string, more: Partial<MailTypeDto> = {}): MailTypeDto {
  // The extras are spread last, so they would win over the three standard properties if they named
  // one of them.
  return { code, caption, velmoraMailType, ...more };
}
