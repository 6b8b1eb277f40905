/*
 * These browser journeys take payment templates through their life: creating, searching, sharing,
 * editing, scheduling and deleting. Each journey works on two sides at once. The page is driven
 * like a user's phone, while the `bank` object behind it is read and changed directly to seed
 * templates, inject faults, take codes from messages and check what was really stored. What the
 * page saves reaches the bank a little later, so bank state is mostly polled, or read after a
 * notice has confirmed the saving. Payments that depend on a date are triggered by posting to the
 * sandbox's `run-plans`.
 */
import { Page } from '@playwright/test';

import { documentsOf } from '../bank/documents/engine';
import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { TriggerTypes } from 'corvane/template/plan/trigger-types.enum';
import { Bank } from '../bank/frame/bank';
import { chargesOf } from '../bank/payments/state-register';
import { templatesOf } from '../bank/templates/template-book';
import { expect, test } from './fixtures';
import { describePayment, press, pressAgain, signBySms } from './steps';
import { signIn, signInFor } from './sign-in';

/**
 * `describePayment` takes its payee from this company's directory by default, so templates seeded
 * for it need no second argument. The journey about company 2001 has to pass its own number.
 */
const companyId = '1001';
const list = '/cabinet/template/list';

/**
 * Names match as parts of the accessible name, so "Основной" also finds an option that goes on
 * with a number or balance. Exactly one option may match, or the click fails.
 */
async function choose(page: Page, field: string, option: string): Promise<void> {
  await page.getByRole('combobox', { name: field }).click();
  await page.getByRole('dialog').getByRole('option', { name: option }).click();
}

/** Fills in a transfer between the company's accounts, to be saved as a template. */
async function describeTemplate(page: Page): Promise<void> {
  // Starts from the page that follows the sign-in and stops before saving, because the callers end
  // differently: one only saves the template, the other also sends the payment.
  await page.getByRole('tab', { name: 'Создать' }).click();
  await page.getByRole('link', { name: 'Новый шаблон' }).click();
  await page.locator('template-type').getByRole('button', { name: 'Между своими счетами' }).click();
  await choose(page, 'Счёт списания', 'Основной');
  await choose(page, 'Счёт зачисления', 'Налоги и взносы');
  await page.getByLabel('Сумма перевода').fill('2500');
  await page.getByLabel('Название шаблона').fill('На налоги');
}

test('a template for transfers between own accounts is created, used, changed and deleted', async ({ page, bank }) => {
  const search = page.getByRole('textbox', { name: 'Название шаблона' });
  const payments = () => documentsOf(bank).of(companyId, DocumentTypes.doc_platpor).length;
  // The company may have payments already, so the journey compares with this count instead of
  // zero. Neither saving nor changing a template may add a payment.
  const before = payments();
  await signIn(page);
  await describeTemplate(page);
  await press(page, 'Сохранить шаблон');
  await expect(page.getByText('Шаблон «На налоги» сохранен')).toBeVisible();
  expect(payments()).toBe(before);
  // The template isn't shared, so other users don't see it.
  expect(templatesOf(bank).seenBy('expired', companyId)).toEqual([]);

  await expect(page.getByRole('heading', { name: 'Между своими счетами' })).toBeVisible();
  // A text that matches nothing comes first, which proves that the search filters. "НАЛОГИ" then
  // finds «На налоги», so case doesn't matter and a part of the name is enough.
  await search.fill('нет такого');
  await expect(page.getByText('Шаблоны не найдены')).toBeVisible();
  await search.fill('НАЛОГИ');
  await page.getByRole('button', { name: /На налоги/ }).click();
  await expect(page.getByLabel('Сумма перевода')).toHaveValue('2 500,00');
  await expect(page.getByRole('combobox', { name: 'Счёт зачисления' })).toHaveText(/Налоги и взносы/);

  await press(page, 'Изменить название');
  // The field for renaming has the same role and name as the search field of the list, and Enter
  // is what saves the new name.
  await page.getByRole('textbox', { name: 'Название шаблона' }).fill('Каждый месяц');
  await page.getByRole('textbox', { name: 'Название шаблона' }).press('Enter');
  await expect(page.getByRole('heading', { name: 'Каждый месяц' })).toBeVisible();
  await press(page, 'Действия');
  await press(page, 'Изменить');
  await expect(page.getByText('Редактирование')).toBeVisible();
  const change = page.locator('template-detail-edit').last();
  // If the bank refuses the change, the switch goes back.
  bank.faults.push({ match: 'template', method: 'POST', times: 1, status: 500 });
  // This click meets the fault pushed above and gets status 500. As the fault counts for one
  // request (`times: 1`), the same click succeeds after the notice is closed.
  await change.getByLabel('Общий шаблон').click();
  await press(page, 'Ок');
  await expect(change.getByLabel('Общий шаблон')).not.toBeChecked();
  await change.getByLabel('Общий шаблон').click();
  // The switches save at once, without the button for saving, and nothing on the page tells when
  // the bank has finished. So the bank is polled until the other user sees the one shared
  // template.
  await expect.poll(() => templatesOf(bank).seenBy('expired', companyId)).toHaveLength(1);
  await change.getByLabel('Добавить в избранное').click();
  await expect.poll(() => templatesOf(bank).of(companyId)[0].description.favourites).toBe(true);
  await change.getByLabel('Сумма перевода').fill('3000');
  await press(page, 'Сохранить изменения');
  await expect(page.getByText('Шаблон «Каждый месяц» сохранен')).toBeVisible();
  // The payment count is still the old one, and the amount is stored as the number 3000, not as
  // the formatted text of the field.
  expect([payments(), templatesOf(bank).of(companyId)[0].body['amount']]).toEqual([before, 3000]);

  // The template is called «Каждый месяц» by now, which "НАЛОГИ" would not find, so the search is
  // emptied before the list is used again.
  await search.fill('');
  await expect(page.getByRole('heading', { name: 'Избранные' })).toBeVisible();
  await page.getByRole('button', { name: 'Действия' }).first().click();
  await press(page, 'Удалить');
  await press(page, 'Да, удалить');
  await expect(page.getByText('Шаблоны не найдены')).toBeVisible();
  expect(templatesOf(bank).of(companyId)).toEqual([]);
});

test('a template for the treasury is continued in the budget form, with the entered data', async ({ page, bank }) => {
  // The first charge in the register supplies an account and BIK that belong to a state payee.
  // Both may be absent in the type, hence the empty defaults.
  const [{ payeeAccount = '', payeeBik = '' }] = chargesOf(bank);
  await signIn(page);
  await page.goto('/cabinet/template/create/ul');
  await page.getByLabel('Название шаблона').fill('Налоги');
  await page.getByRole('combobox', { name: 'Получатель' }).fill('УФК по г. Москве');
  await page.getByRole('combobox', { name: 'БИК' }).fill(payeeBik);
  await page.getByRole('combobox', { name: 'Счёт получателя' }).fill(payeeAccount);
  await press(page, 'Бюджетный/налоговый платеж');

  await expect(page).toHaveURL(/\/template\/create\/nalog$/);
  // The budget form has fields with the same names as the form before it. Looking only inside this
  // element proves that the values were carried over, not read from the former form.
  const form = page.locator('payment-order-budget');
  await expect(form.getByRole('combobox', { name: 'Получатель', exact: true })).toHaveValue('УФК по г. Москве');
  await expect(form.getByLabel('Название шаблона')).toHaveValue('Налоги');
  await expect(form.getByRole('button', { name: 'Сохранить шаблон' })).toBeVisible();
});

test('the page of a changed template shows its current payment, even after a reload', async ({ page, bank }) => {
  const template = templatesOf(bank).keep(companyId, DocumentTypes.doc_platpor, { name: 'Аренда' }, { ...describePayment(bank) });
  await signIn(page);
  await page.goto(`/cabinet/template/details/${template.id}`);
  // A locator is resolved anew at each use, and the filter picks the field on display. So this one
  // serves the details page, the edit page and the details page again, even if a page left behind
  // stays in the document.
  const amount = page.getByLabel('Сумма перевода').filter({ visible: true });
  await expect(amount).toHaveValue('5 000,00');
  await press(page.locator('template-edit-full'), 'Действия');
  await press(page.getByRole('dialog'), 'Изменить');
  await expect(page).toHaveURL(/edit$/);
  await expect(amount).toHaveValue('5 000,00');
  await amount.fill('7000');
  await press(page, 'Сохранить изменения');
  // The template is opened again from where saving leads. The details page was already loaded with
  // 5 000,00, so 7 000,00 shows that it doesn't keep its former payment.
  await page.getByRole('button', { name: 'Аренда' }).click();
  await expect(page).toHaveURL(new RegExp(`${template.id}$`));
  await expect(amount).toHaveValue('7 000,00');
});

test('a template makes automatic payments when its schedule has been confirmed', async ({ page, bank, request }) => {
  templatesOf(bank).keep(companyId, DocumentTypes.doc_platpor, { name: 'Аренда' }, { ...describePayment(bank) });
  await signIn(page);
  await page.goto(list);
  await press(page, 'Действия');
  await press(page, 'Создать автоплатеж');
  await choose(page, 'Как часто платить', 'Каждый день');
  await page.getByText('Уведомлять до исполнения шаблона').click();
  // Earlier messages, such as those of the sign-in, are dropped, so that a length of 1 means that
  // the code for this schedule has arrived.
  bank.messages = [];
  await press(page, 'Применить');
  await expect.poll(() => bank.messages.length).toBe(1);
  await page.getByRole('dialog').getByRole('textbox').fill(bank.messages[0].code!);
  await press(page, 'Подтвердить');
  await expect(page.getByText('Операция прошла успешно')).toBeVisible();
  await expect(page.getByRole('button', { name: /Аренда/ })).toBeVisible();
  // The filter for private persons hides the template, whose payee is a company. A second press
  // takes the filter off again.
  await press(page, 'Физ. лицо');
  await expect(page.getByText('Шаблоны не найдены')).toBeVisible();
  await press(page, 'Физ. лицо');
  await expect(page.getByRole('button', { name: /Аренда/ })).toBeVisible();

  // The first run carries no date, and the newest message must then name the template, as notices
  // were switched on. The second run is dated 86 400 000 ms, one day, ahead and must leave a
  // finished payment of 5000 as the last document.
  await request.post('/sandbox/run-plans');
  expect(bank.messages[0].text).toContain('«Аренда»');
  await request.post('/sandbox/run-plans', { data: { date: new Date(Date.now() + 86_400_000).toISOString() } });
  expect(documentsOf(bank).of(companyId, DocumentTypes.doc_platpor).at(-1)).toMatchObject({
    status: DocumentStatuses.end,
    body: { amount: 5000 },
  });

  await press(page.locator('template-autopay-list'), 'Назад');
  await expect(page).toHaveURL(list);
  await page.getByRole('button', { name: /Аренда/ }).click();
  await expect(page.getByText('Автоплатеж: Ежедневно')).toBeVisible();
  // Limited to the details page, because the list has a button with the same name. The locator is
  // used again after the return from the history.
  const menu = page.locator('template-edit-full').getByRole('button', { name: 'Действия' });
  await menu.click();
  await press(page, 'История операций');
  await expect(page.locator('template-history')).toBeVisible();
  // The menu has to be gone before going back, so that the step back leaves the history page and
  // isn't spent on an open sheet.
  await expect(page.getByRole('dialog')).toBeHidden();
  await page.goBack();
  await menu.click();
  await press(page, 'Удалить автоплатеж');
  await page.getByRole('alertdialog').getByRole('button', { name: 'Удалить' }).click();
  await expect(page.getByText('Автоплатеж: Ежедневно')).toBeHidden();
});

/** Enters the code that confirms a schedule. */
async function confirmPlan(page: Page, bank: Bank, action: string): Promise<void> {
  // Emptying the messages makes the poll for exactly one message reliable, but it also discards
  // earlier ones. A caller that wants to check an older message must do so before this call.
  bank.messages = [];
  await press(page, action);
  await expect.poll(() => bank.messages.length).toBe(1);
  await page.getByRole('dialog').getByRole('textbox').fill(bank.messages[0].code!);
  await press(page, 'Подтвердить');
  await expect(page.getByText('Операция прошла успешно')).toBeVisible();
}

test('a changed template makes automatic payments only after its schedule has been confirmed again', async ({ page, bank, request }) => {
  const plan = { triggerType: TriggerTypes.day, hour: 9 };
  const template = templatesOf(bank).keep(companyId, DocumentTypes.doc_platpor, { name: 'Аренда' }, { ...describePayment(bank) });
  // The bank checks every minute for due payments, so the date is set two days ahead until the journey needs it.
  const later = { data: { date: new Date(Date.now() + 2 * 86_400_000).toISOString() } };
  // Writes a confirmed schedule straight onto the bank's template, which spares the journey the
  // form and the code. `nextRun` equals the date that `later` posts, so a run with `later` finds
  // the payment due.
  Object.assign(template, { plan, plannedBy: 'demo', nextRun: later.data.date });
  const before = documentsOf(bank).of(companyId, DocumentTypes.doc_platpor).length;
  // Keeps only the payments added since `before`, which relies on new documents being placed at
  // the end.
  const made = () => documentsOf(bank).of(companyId, DocumentTypes.doc_platpor).slice(before);
  await signIn(page);
  await page.goto(`/cabinet/template/details/${template.id}/edit`);
  await page.getByLabel('Сумма перевода').fill('900000');
  await press(page, 'Сохранить изменения');
  await expect(page.getByText('Платёж изменён. Подтвердите график ещё раз')).toBeVisible();
  await expect(page).toHaveURL(new RegExp(`autopay/create/${template.id}$`));
  // The schedule is due in this run, yet no payment may appear, only the message that «Аренда» has
  // been stopped. The same request after the confirmation makes exactly one payment of 900 000, so
  // the confirmation alone makes the difference.
  await request.post('/sandbox/run-plans', later);
  expect([made(), bank.messages[0].text]).toEqual([[], expect.stringContaining('«Аренда» остановлен')]);

  await confirmPlan(page, bank, 'Сохранить');
  await request.post('/sandbox/run-plans', later);
  expect(made()).toMatchObject([{ body: { amount: 900_000 } }]);
});

test('a schedule that is set up during a change is confirmed for the current payment', async ({ page, bank }) => {
  const template = templatesOf(bank).keep(companyId, DocumentTypes.doc_platpor, { name: 'Аренда' }, { ...describePayment(bank) });
  template.body['changeStamp'] = '2026-01-01T09:00:00.000Z';
  await signIn(page);
  await page.goto(`/cabinet/template/autopay/create/${template.id}`);
  await expect(page.getByText('5 000,00')).toBeVisible();
  // Changes the payment at the bank while the page still shows 5 000,00. The first attempt must
  // therefore end in a notice, and only after the page shows 900 000,00 is the schedule confirmed.
  templatesOf(bank).change(template, template.description, { ...template.body, amount: 900_000 });
  await press(page, 'Применить');
  await expect(page.getByText('Платёж только что изменили')).toBeVisible();
  await press(page, 'Ок');
  await expect(page.getByText('900 000,00')).toBeVisible();
  await confirmPlan(page, bank, 'Применить');
  expect(template.plan).toBeDefined();
});

test('a payment that could never be made can’t be scheduled', async ({ page, bank }) => {
  const template = templatesOf(bank).keep(companyId, DocumentTypes.doc_platpor, { name: 'Аренда' }, { ...describePayment(bank) });
  // With two signatures needed, a payment made by the schedule would lack one, so the bank's
  // refusal is expected and no plan may be stored.
  documentsOf(bank).signaturesNeeded.set(DocumentTypes.doc_platpor, 2);
  await signIn(page);
  await page.goto(`/cabinet/template/autopay/create/${template.id}`);
  await press(page, 'Применить');
  await expect(page.getByText('Платежи компании подписывают двое')).toBeVisible();
  expect(template.plan).toBeUndefined();
  template.body['accId'] = 'closed';
  await page.goto(list);
  await press(page, 'Действия');
  // `count()` looks once and doesn't wait. Seeing "Удалить" first proves that the menu is open;
  // otherwise 0 would also be the result for a menu that has not appeared yet.
  await expect(page.getByRole('button', { name: 'Удалить' })).toBeVisible();
  expect(await page.getByRole('button', { name: 'Создать автоплатеж' }).count()).toBe(0);
});

test('a tile opens the template’s current payment, also after a change by another user', async ({ page, bank }) => {
  const template = templatesOf(bank).keep(companyId, DocumentTypes.doc_platpor, { name: 'Аренда' }, { ...describePayment(bank) });
  await signIn(page);
  const open = async () => {
    await page.getByRole('tab', { name: 'Создать' }).click();
    await page.getByRole('button', { name: 'Аренда' }).click();
  };
  await open();
  const amount = page.getByLabel('Сумма перевода').filter({ visible: true });
  await expect(amount).toHaveValue('5 000,00');
  await press(page, 'Назад');
  // Stands for another user's change: it goes to the bank without the page knowing. The second
  // opening must show 7 777,00 without a reload, so the tile can't rely on what it loaded before.
  template.body['amount'] = 7777;
  await open();
  await expect(amount).toHaveValue('7 777,00');
});

test('a payment is saved as a template, in its form or later', async ({ page, bank }) => {
  await signIn(page);
  await describeTemplate(page);
  await press(page, 'Создать шаблон и отправить');
  await signBySms(page, bank);
  await expect(page.getByText('На налоги')).toBeVisible();
  expect(documentsOf(bank).of(companyId, DocumentTypes.doc_platpor).at(-1)!.body).toMatchObject({ amount: 2500 });

  await page.goto('/cabinet/documents');
  await page.getByText('-5 990,00').click();
  await press(page, 'Создать шаблон');
  await page.getByRole('dialog').getByLabel('Название шаблона').fill('Связь');
  await press(page.getByRole('dialog'), 'Создать шаблон');
  await expect(page.getByText('Шаблон «Связь» сохранен')).toBeVisible();
  // The amounts go through `Number`, so a stored text and a stored number compare alike. Their
  // order is that of saving: first the template made with the payment, then the one made from the
  // old payment of 5 990,00.
  expect(
    templatesOf(bank)
      .of(companyId)
      .map(({ body }) => Number(body['amount'])),
  ).toEqual([2500, 5990]);
});

test('if the signature of a payment is cancelled, its template isn’t saved either', async ({ page, bank }) => {
  // This payment is both the source for the repeated form and a marker: while its id is the last
  // one, no newer payment exists.
  const payment = documentsOf(bank).add({
    companyId,
    type: DocumentTypes.doc_platpor,
    createdBy: 'demo',
    body: { ...describePayment(bank) },
  });
  const names = () =>
    templatesOf(bank)
      .of(companyId)
      .map(({ description }) => description.name);
  await signIn(page);
  await page.goto(`/cabinet/operations/payment-order-rub/repeat/${payment.id}`);
  await page.getByText('Создать шаблон').click();
  await page.getByLabel('Название шаблона').fill('Аренда');
  await press(page, 'Подписать и отправить');
  await press(page.getByRole('dialog'), 'Закрыть');
  // Closing the signature must also remove the payment that was saved for signing. Once the last
  // id is the marker's again, the check for templates is meaningful.
  await expect.poll(() => documentsOf(bank).of(companyId, DocumentTypes.doc_platpor).at(-1)?.id).toBe(payment.id);
  expect(names()).toEqual([]);
  await pressAgain(page, 'Подписать и отправить', 'Подтверждение операции');
  await signBySms(page, bank);
  await expect.poll(names).toEqual(['Аренда']);
});

test('another company never sees the former one’s templates, even if the bank is slow', async ({ page, bank }) => {
  templatesOf(bank).keep('2001', DocumentTypes.doc_platpor, { name: 'Уборка' }, { ...describePayment(bank, '2001') });
  await signInFor(page, bank, 'Орлов и партнёры');
  await page.getByRole('tab', { name: 'Создать' }).click();
  await expect(page.getByRole('button', { name: 'Уборка' })).toBeVisible();
  await page.getByRole('tab', { name: 'Главная' }).click();
  // Up to nine requests for the list now wait five seconds each. This keeps the new company's
  // answer away long enough for old tiles to be noticed.
  bank.faults = [{ match: 'template/list', times: 9, delay: 5000 }];
  await page.locator('kw-user-info').getByRole('button').click();
  await page.locator('account-select').getByText('ИП Орлов М. А.').click();
  await expect(page.locator('account-select').getByText('500100732259')).toBeVisible();
  await page.goBack();
  await page.getByRole('tab', { name: 'Создать' }).click();
  await expect(page.getByRole('link', { name: 'Новый шаблон' })).toBeVisible();
  // Counts at once, while the list is still delayed. An assertion that waits could pass after an
  // old tile had been shown and replaced.
  expect(await page.getByRole('button', { name: 'Уборка' }).count()).toBe(0);
});
