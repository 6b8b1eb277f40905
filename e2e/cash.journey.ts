/*
 * Drives the cash services of a web bank in the browser: withdrawals with and without a paper
 * cheque book, exchange of banknotes, paying cash in, and connecting the electronic cheque book.
 * Each test fills the forms as a customer would, signs by SMS and then compares the claim stored
 * in the simulated bank with what was typed. The helpers at the top read the bank's live objects
 * for company 1001, so a test can also change an account or a claim while the page is open. Dates
 * come from one shared value, `soon`, formatted for the form or for the stored claim.
 */
import { Page } from '@playwright/test';
import dayjs from 'dayjs';

import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { VisibilityDBOMenuItems } from 'corvane/user/models/visibility-dbo-menu-items';
import { documentsOf } from '../bank/documents/engine';
import { productBook } from '../bank/features/products';
import { userBook } from '../bank/features/user';
import { Bank } from '../bank/frame/bank';
import { expect, test } from './fixtures';
import { signIn } from './sign-in';
import { chooseOption, press, signBySms } from './steps';
import { openNextDays } from './stored-documents';

/**
 * Forms repeat the same labels for each purpose or banknote, so `index` picks the row, counted
 * from 0. The exact match keeps a short label such as «Сумма» from also finding «Сумма выдачи».
 */
const field = (page: Page, name: string, index = 0) => page.getByLabel(name, { exact: true }).nth(index);
const accountsOf = (bank: Bank) => productBook(bank, bank.company('1001')!).accounts;
/**
 * Filters by type of document, so claims for other services don't disturb the comparisons.
 */
const claimsOf = (bank: Bank, type: DocumentTypes) => documentsOf(bank).of('1001', type);

// Prepares the bank before each test, ahead of any form in which `soon` is entered as a date.
test.beforeEach(({ bank }) => openNextDays(bank));
/**
 * Computed once when the file is loaded and shared by all tests; dayjs objects are immutable, so
 * formatting it in one test can't affect another.
 */
const soon = dayjs().add(3, 'day');

test('cash is ordered for a new recipient, and the order can be repeated', async ({ page, bank }) => {
  await signIn(page);
  await page.getByRole('tab', { name: 'Еще...' }).click();
  await page.getByText('Операции с наличными').click();
  await page.getByText('Без чековой книжки').click();

  // Starts with an account that lacks the service to see the form's explanation, then switches to
  // one that has it.
  await chooseOption(page, 'Счёт списания', 'Налоги и взносы');
  await expect(page.getByText('не подключена к этому счёту')).toBeVisible();
  await chooseOption(page, 'Счёт списания', 'Основной');
  await field(page, 'Сумма выдачи').fill('120000');
  await chooseOption(page, 'Цель снятия', '40 –');
  await field(page, 'Сумма по цели').fill('100000');
  await press(page, 'Добавить цель');
  await chooseOption(page, 'Цель снятия', '53 –', 1);
  // Deliberately too little: 100 000 + 10 000 is 110 000 against 120 000 ordered, so the form must
  // not go on. With 20 000 in the second row the sums agree.
  await field(page, 'Сумма по цели', 1).fill('10000');
  await field(page, 'Уточнение цели', 1).fill('Хозяйственные расходы');
  await press(page, 'Далее');
  await expect(page.getByText('Общая сумма по целям снятия не равна сумме выдачи.')).toBeVisible();
  await field(page, 'Сумма по цели', 1).fill('20000');
  await press(page, 'Далее');

  await press(page, 'Добавить человека');
  const form = page.locator('recipient-form');
  await form.getByRole('combobox', { name: 'Сотрудник компании' }).click();
  await page.getByRole('option', { name: 'Белова' }).click();
  // Waits until the employee's data have been filled in; typing earlier could be overwritten when
  // they arrive. The test then replaces them with another person's.
  await expect(form.getByLabel('Номер', { exact: true })).toHaveValue('234503');
  // Emptied on purpose, so that the first attempt to save is refused as incomplete.
  await form.getByLabel('Код подразделения').fill('');
  await form.getByLabel('Фамилия, имя и отчество').fill('Кравцова Анна Сергеевна');
  await form.getByLabel('Дата рождения').fill('02.03.1990');
  await form.getByRole('combobox', { name: 'Гражданство' }).click();
  await page.getByRole('option', { name: 'Россия' }).click();
  await form.getByLabel('Серия').fill('4510');
  await form.getByLabel('Номер', { exact: true }).fill('777888');
  await form.getByLabel('Дата выдачи документа').fill('04.05.2010');
  await form.getByLabel('Кем выдан').fill('ОВД района Сокол');
  await press(form, 'Сохранить');
  await expect(form.getByText('обязательно').first()).toBeVisible();
  await form.getByLabel('Код подразделения').fill('770123');
  await press(form, 'Сохранить');
  // Two people have this name; the one who was just added is chosen.
  await press(page, 'Личные данные получателя');
  // The name can't tell the two people apart, so the check uses series and number of the document.
  await expect(page.locator('cash-recipient')).toContainText('4510 777888');
  await chooseOption(page, 'Офис выдачи', 'Офис «Тульский»');
  await field(page, 'Дата выдачи').fill(soon.format('DD.MM.YYYY'));
  await press(page, 'Подписать и отправить');
  await signBySms(page, bank);

  await expect(page.getByText('Готовим выдачу наличных')).toBeVisible();
  await expect(page.getByText(`Приходите в отделение банка ${soon.format('DD.MM.YYYY')}`)).toBeVisible();
  const [order] = claimsOf(bank, DocumentTypes.electronic_checkbook_order);
  // `toMatchObject` ignores further properties but compares arrays by length, so there must be
  // exactly two purposes. The office is stored as a code, though the form shows its name.
  expect(order).toMatchObject({
    status: DocumentStatuses.in_progress,
    body: {
      recipientDocNum: '777888',
      orderOffice: '000108',
      withdrawalPurposes: [
        { cashSymbolId: 9, amount: 100_000 },
        { amount: 20_000, clarification: 'Хозяйственные расходы' },
      ],
    },
  });
  await press(page, 'Посмотреть заявку');
  await expect(page.getByText('53, Выдачи на другие цели')).toBeVisible();
  await expect(page.locator('cash-office')).toContainText('ул. Большая Тульская');

  // A repeated order takes over amounts, recipient and office but not the date, which has to be
  // chosen anew.
  await press(page, 'Повторить операцию');
  await expect(field(page, 'Сумма выдачи')).toHaveValue('120 000,00');
  await expect(field(page, 'Сумма по цели', 1)).toHaveValue('20 000,00');
  await press(page, 'Далее');
  await press(page, 'Личные данные получателя');
  await expect(page.locator('cash-recipient')).toContainText('4510 777888');
  await expect(page.getByRole('combobox', { name: 'Офис выдачи' })).toContainText('Тульский');
  await expect(field(page, 'Дата выдачи')).toHaveValue('');
});

test('an order that the bank has changed meanwhile is not signed', async ({ page, bank }) => {
  await signIn(page);
  await page.goto('/cabinet/cash-order/electronic-checkbook');
  await chooseOption(page, 'Счёт списания', 'Основной');
  await field(page, 'Сумма выдачи').fill('5000');
  await chooseOption(page, 'Цель снятия', '40 –');
  await field(page, 'Сумма по цели').fill('5000');
  await press(page, 'Далее');
  await chooseOption(page, 'Получатель наличных', 'Кравцова');
  await field(page, 'Дата выдачи').fill(soon.format('DD.MM.YYYY'));
  await press(page, 'Сохранить');
  await expect(page.getByText('Заявка сохранена')).toBeVisible();
  // Saving without a signature leaves a stored claim, whose id is needed to open it for editing.
  const [order] = claimsOf(bank, DocumentTypes.electronic_checkbook_order);

  await page.goto(`/cabinet/cash-order/electronic-checkbook/update/${order.id}`);
  await expect(field(page, 'Сумма выдачи')).toHaveValue('5 000,00');
  await field(page, 'Сумма выдачи').fill('6000');
  // With a single purpose its amount follows the total, so changing 5000 to 6000 needs no second
  // entry.
  await expect(field(page, 'Сумма по цели')).toHaveValue('6 000,00');
  await press(page, 'Далее');
  await expect(field(page, 'Дата выдачи')).toHaveValue(soon.format('DD.MM.YYYY'));
  // Slows reads of this claim by a second each without failing them, which leaves time to change
  // it between the app's saving and the signature.
  bank.faults = [{ match: `doc_ids=${order.id}`, times: 5, delay: 1000 }];
  // Listening starts before the button is pressed, or a quick answer could be missed. Filtering by
  // POST skips mere reads of the claim.
  const saved = page.waitForResponse(
    (response) => response.request().method() === 'POST' && response.url().includes('electronic_checkbook_order'),
  );
  await press(page, 'Подписать и отправить');
  await saved;
  // Must come after the app's own save has been answered and before the signature: the change then
  // happens behind the back of the open page.
  order.body = { ...order.body, cashOrderId: 'CO-1' };
  await signBySms(page, bank);
  await expect(page.getByText('Заявка была изменена, обновите страницу')).toBeVisible();
  // The customer's edit to 6000 has been saved, but the empty list shows that no signature was
  // added.
  expect(claimsOf(bank, DocumentTypes.electronic_checkbook_order)).toMatchObject([{ signatures: [], body: { orderAmount: 6000 } }]);
});

test('banknotes are ordered by a paper cheque, and exchanged for others', async ({ page, bank }) => {
  await signIn(page);
  await page.goto('/cabinet/cash-order/paper-checkbook');
  await chooseOption(page, 'Счёт списания', 'Основной');
  await field(page, 'Сумма выдачи').fill('30000');
  await press(page, 'Далее');
  // 30 000 is below the least sum that can be ordered without naming banknotes, so the form leads
  // to that choice.
  await expect(page.getByText('Минимальная сумма заявки без выбора номинала')).toBeVisible();
  await page.getByText('Выбрать номинал купюр').click();
  await chooseOption(page, 'Номинал', '5 000 ₽');
  await field(page, 'Количество, шт.').fill('4');
  // Sum and count follow each other in both directions: here 4 notes of 5 000 give 20 000, and in
  // the second row 10 000 in notes of 1 000 gives 10 notes.
  await expect(field(page, 'Сумма')).toHaveValue('20 000,00');
  await press(page, 'Далее');
  // One row covers 20 000 of the 30 000 ordered, so a second one for the remaining 10 000 is
  // required.
  await expect(page.getByText('Не совпадают суммы номинала и выдачи')).toBeVisible();
  await press(page, 'Добавить');
  await chooseOption(page, 'Номинал', '1 000 ₽', 1);
  await field(page, 'Сумма', 1).fill('10000');
  await expect(field(page, 'Количество, шт.', 1)).toHaveValue('10');
  await press(page, 'Далее');

  await chooseOption(page, 'Населенный пункт', 'Химки');
  // Choosing the town is enough for an office there to be selected.
  await expect(page.getByRole('combobox', { name: 'Офис выдачи' })).toContainText('Химки');
  await field(page, 'Дата выдачи').fill(soon.format('DD.MM.YYYY'));
  await page.getByText('Сообщить получателю').click();
  await field(page, 'Телефон получателя').fill('9161234501');
  await press(page, 'Подписать и отправить');
  await signBySms(page, bank);
  await expect(page.getByText('Готовим выдачу наличных')).toBeVisible();
  expect(claimsOf(bank, DocumentTypes.cash_order)).toMatchObject([
    { body: { amount: 30_000, cashOrderType: 2, officeCode: '000111', issueDate: soon.format('YYYY-MM-DD') } },
  ]);
  // The recipient's number is typed with ten digits and gets a leading 7 before the message is
  // sent.
  expect(bank.messages[0]).toMatchObject({ to: '79161234501', text: expect.stringContaining('Наличные будут готовы') });
  await press(page, 'Посмотреть заявку');
  // The row reads 5000, 4 and 20 000,00; `\s` also accepts a non-breaking space between the
  // thousands.
  await expect(page.getByRole('row', { name: /^5000 4 20\s000,00/ })).toBeVisible();

  await page.goto('/cabinet/cash-order/exchange');
  await chooseOption(page, 'Номинал', '100 ₽');
  await field(page, 'Количество, шт.').fill('50');
  await press(page, 'Далее');
  // An exchange takes no amount from an account, but the fee needs one, hence the different label.
  await chooseOption(page, 'Счёт списания комиссии', 'Основной');
  await field(page, 'Дата выдачи').fill(soon.format('DD.MM.YYYY'));
  await press(page, 'Отправить заявку');
  await signBySms(page, bank);
  await expect(page.getByText('Готовим размен наличных')).toBeVisible();
  await press(page, 'Закрыть');
  await expect(page).toHaveURL(/cabinet\/main/);
});

test('a payment of cash is announced, and the data of its bearer are completed first', async ({ page, bank }) => {
  await signIn(page);
  await page.goto('/cabinet/cash-order/contribution');
  await chooseOption(page, 'Счёт зачисления', 'Основной');
  await field(page, 'Общая сумма взноса').fill('70000');
  await chooseOption(page, 'Вид поступления', '02 –');
  await field(page, 'Сумма взноса').fill('70000');
  await press(page, 'Далее');
  await chooseOption(page, 'Вноситель', 'Кравцова');
  await field(page, 'Дата внесения').fill(soon.format('DD.MM.YYYY'));
  await press(page, 'Отправить заявку');
  // The chosen person lacks data that paying in requires, so the first attempt ends in this
  // message and not in the signature dialog.
  await expect(page.getByText('Укажите место рождения и адрес этого человека')).toBeVisible();
  await press(page, 'Личные данные вносителя');
  await press(page, 'Изменить');
  const form = page.locator('recipient-form');
  await form.getByLabel('Место рождения').fill('г. Москва');
  await form.getByLabel('Адрес регистрации').fill('г. Москва, ул. Лесная, д. 5');
  await press(form, 'Сохранить');
  await expect(page.locator('cash-recipient')).toContainText('ул. Лесная');
  // Presses again until the dialog for the code appears, because the form may not yet have taken
  // over the completed data. The timeout of 1.5 seconds keeps one vain attempt from using up the
  // whole wait.
  await expect(async () => {
    await press(page, 'Отправить заявку');
    await expect(page.getByRole('dialog').getByText('Код из СМС')).toBeVisible({ timeout: 1500 });
  }).toPass();
  await signBySms(page, bank);
  await expect(page.getByText('Заявка отправлена', { exact: true })).toBeVisible();
  // The address added on the way has to arrive in the claim itself, not just in the list of
  // people.
  expect(claimsOf(bank, DocumentTypes.electronic_contribution_order)).toMatchObject([
    { body: { contributorAddress: 'г. Москва, ул. Лесная, д. 5', sourcesIncome: [{ amount: 70_000 }], orderByDenomination: 0 } },
  ]);
});

test('the electronic checkbook is connected to an account, and disconnected also when the bank no longer offers it', async ({
  page,
  bank,
}) => {
  // A live record of the bank, read again after connecting and after disconnecting. Its flag is
  // the string 'true' or 'false', so it must not be tested for truthiness.
  const taxes = accountsOf(bank).find(({ alias }) => alias === 'Налоги и взносы')!;
  await signIn(page);
  await page.goto(`/cabinet/account/${taxes.id}`);
  await page.getByText('Подключить электронный чек').click();
  await press(page, 'Подписать и отправить');
  await signBySms(page, bank);
  await press(page, 'Посмотреть заявку');
  await expect(page.getByRole('heading', { name: 'Заявление на подключение услуги «Электронный чек»' })).toBeVisible();
  expect(taxes.hasElectronicCheckbook).toBe('true');

  // Withdraws the service from the company's menu while the account still has it. The navigation
  // that follows loads the app anew, so it works with the changed setting, and disconnecting must
  // remain possible.
  userBook(bank).files.get('1001')!.hiddenMenu = VisibilityDBOMenuItems.ElectronicCheckbook;
  await page.goto(`/cabinet/account/${taxes.id}`);
  await page.getByText('Отключить электронный чек').click();
  await signBySms(page, bank);
  await expect(page.getByText('Заявка отправлена в банк.')).toBeVisible();
  await expect(page.getByText('Отключить электронный чек')).toBeHidden();
  expect(taxes.hasElectronicCheckbook).toBe('false');
});

test('cash is ordered right after the electronic checkbook has been connected from inside the form', async ({ page, bank }) => {
  await signIn(page);
  await page.getByRole('tab', { name: 'Еще...' }).click();
  await page.getByText('Операции с наличными').click();
  await page.getByText('Без чековой книжки').click();
  await chooseOption(page, 'Счёт списания', 'Налоги и взносы');
  await page.getByRole('link', { name: 'Подключить услугу' }).click();
  await press(page, 'Подписать и отправить');
  await signBySms(page, bank);
  // Closing the dialog leads back to the order form, which the test goes on filling without
  // opening it again.
  await press(page.getByRole('dialog'), 'Закрыть');
  // The account isn't chosen a second time: the form has to notice by itself that the service is
  // now connected and unlock its fields.
  await expect(page.getByRole('button', { name: 'Добавить цель' })).toBeEnabled();
  await field(page, 'Сумма выдачи').fill('5000');
  await chooseOption(page, 'Цель снятия', '40 –');
  // The purpose gets no amount of its own, since a single purpose takes over the total. Being able
  // to choose an office next shows that the form has moved to its second step.
  await press(page, 'Далее');
  await chooseOption(page, 'Офис выдачи', 'Офис «Тульский»');
});
