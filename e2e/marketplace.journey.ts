/*
 * Walks through the bank's contact page, the partner invitation, the rating service, the offers
 * and the demo. The tests act on the page by its visible labels, and use the bank object for what
 * a user can't do: plant a failure, add a document, or change the status of a claim. They then
 * compare the page, and in places the bank's own records, with the expected result. Except for the
 * demo, they begin with signIn, and anything the page needs at start-up is prepared before it.
 */
import { Page } from '@playwright/test';

import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { companyRegistry } from '../bank/contragents/company-registry';
import { documentsOf } from '../bank/documents/engine';
import { reboundsOf } from '../bank/features/banners';
import { expect, test } from './fixtures';
import { describePayment, press, signBySms } from './steps';
import { signIn } from './sign-in';

/**
 * The entries are reached through the "Еще..." tab, so this works only where the tab bar is shown.
 */
async function open(page: Page, name: string): Promise<void> {
  await page.getByRole('tab', { name: 'Еще...' }).click();
  await press(page, name);
}

test('the user finds the bank’s phone numbers, or writes to the bank', async ({ page, bank }) => {
  await signIn(page);
  await open(page, 'Связь с банком');
  await expect(page.getByRole('link', { name: 'Позвонить менеджеру' })).toHaveAttribute('href', 'tel:+74950000117');
  await expect(page.getByText('Зимин Павел Андреевич')).toBeVisible();

  await page.getByText('Написать отзыв').click();
  const form = page.locator('feedback-message');
  await form.getByLabel('Сообщение').fill('Спасибо за быстрый перевод!');
  await form.getByLabel('Введите ваш e-mail для ответа').fill('anna@veter.example');
  // The fault is limited to one use, so the first message is refused and a later attempt can pass.
  bank.faults = [{ match: 'velmora/feedback', times: 1, status: 500 }];
  await press(page, 'Отправить');
  await page.getByRole('alertdialog').getByRole('button').click();
  // A refused message has to stay in the form, so that the user needn't type it again.
  await expect(form.getByLabel('Сообщение')).toHaveValue('Спасибо за быстрый перевод!');
  // The press and the check are repeated together until both succeed. The short timeout leaves
  // room for another press when the success text doesn't come up.
  await expect(async () => {
    await press(page, 'Отправить');
    await expect(page.getByText('Отзыв успешно отправлен в Банк')).toBeVisible({ timeout: 2000 });
  }).toPass();
  await expect(page).toHaveURL(/contact-the-bank/);
});

test('the user invites a partner by a link, or gives the bank the partner’s phone number', async ({ page }) => {
  // The script has to be added before signIn, as it runs ahead of the page's own scripts on
  // navigation. It supplies a contact picker, which desktop browsers usually lack, and answers
  // with lists of names and numbers as the real one does.
  await page.addInitScript(() => {
    const select = async () => [{ name: ['Пётр'], tel: ['8 900 765-43-21'] }];
    Object.defineProperty(navigator, 'contacts', { value: { select } });
  });
  await signIn(page);
  await open(page, 'Сельванто');
  await expect(page.getByText(/invite\?code=V\d+/)).toBeVisible();

  const form = page.locator('invite-partner');
  await form.getByLabel('Имя партнёра').fill('Мария');
  await form.getByLabel('Телефон партнёра').pressSequentially('9001234567');
  await press(page, 'Отправить');
  await expect(page.getByText('Телефон партнёра отправлен')).toBeVisible();
  await press(page, 'Хорошо');
  await expect(form.getByText('Контакт отправлен')).toBeVisible();
  await press(page, 'Добавить контакт');
  // The form must be empty again here, or the address book check below could pass on left-over
  // values.
  await expect(form.getByLabel('Имя партнёра')).toHaveValue('');
  await press(page, 'Выбрать из адресной книги');
  // The contact holds "8 900 765-43-21": the leading 8 becomes +7 and the other ten digits are
  // laid out in the field's format.
  await expect(form.getByLabel('Телефон партнёра')).toHaveValue('+7 (900) 765-43-21');
  await press(page, 'Отправить');
  await expect(page.getByText('Телефон партнёра отправлен')).toBeVisible();
});

test('the bank rates the company, and a payment before it is sent', async ({ page, bank }) => {
  await signIn(page);
  const rating = page.locator('main-lumerant');
  await expect(rating).toContainText('85%');
  await rating.getByRole('button').click();
  await expect(page.getByRole('dialog').getByText('Обновите сведения о директоре')).toBeVisible();

  // The registry needs at least one company of level 3, otherwise the destructuring throws. This
  // level is what leads to the critical rating below.
  const { inn } = companyRegistry.find(({ level }) => level === 3)!;
  // corrInn comes after the spread, so it overrides any value from describePayment.
  const body = { ...describePayment(bank), corrInn: inn };
  // The payment goes straight into the bank's store without filling in the form, and its id builds
  // the address of the repeat page.
  const { id } = documentsOf(bank).add({ companyId: '1001', type: DocumentTypes.doc_platpor, body, createdBy: 'demo' });
  await page.goto(`/cabinet/operations/payment-order-rub/repeat/${id}`);
  await press(page, 'Проверить рейтинг надежности операции');
  const dialog = page.getByRole('dialog');
  await expect(dialog.getByText('Критический уровень надежности')).toBeVisible();
  await expect(dialog.getByText('Почему и что делать?')).toBeVisible();
});

test('the company ends the rating service and orders the check of persons', { tag: '@browser' }, async ({ page, bank }) => {
  await signIn(page);
  await open(page, 'Защита бизнеса');
  await press(page, 'Люмерант');
  await press(page, 'Отключить');
  // The search is limited to the dialog, because the button that opened it has the same name.
  await press(page.getByRole('alertdialog'), 'Отключить');
  await expect(page.getByText('Заявка успешно отправлена в банк!')).toBeVisible();
  await expect(page.getByText('Услуга не продлевается')).toBeVisible();

  await page.goto('/cabinet/other/business-protection/lumerant/activate');
  await page.getByRole('radio').first().check();
  await press(page, 'Подписать и отправить');
  await signBySms(page, bank);
  await expect(page.getByText('Заявка отправлена в банк')).toBeVisible();
  const [claim] = documentsOf(bank).of('1001', DocumentTypes.lumerant_emp_on);

  // The status is changed on the stored claim itself, as if the bank had finished it. The
  // navigation after it loads the page afresh, so the new status is read.
  claim.status = DocumentStatuses.end;
  await page.goto('/cabinet/other/business-protection/lumerant');
  // Waiting starts before the press and is awaited after it; otherwise the download could begin
  // before anything listens. The popup below is handled in the same way.
  const sample = page.waitForEvent('download');
  await press(page, 'Пример отчёта');
  expect((await sample).suggestedFilename()).toMatch(/\.pdf$/);
  // The route belongs to the context, since the report opens in a new page that a route on this
  // page wouldn't cover.
  await page.context().route('https://lumerant.example/**', (route) => route.fulfill({ body: 'Отчёт' }));
  const report = page.waitForEvent('popup');
  await press(page, 'Отчёт');
  await expect(await report).toHaveURL(`https://lumerant.example/reports/${claim.id}`);
});

test('every offer of the bank leads to a page', async ({ page, bank }) => {
  await signIn(page);
  await page.getByRole('tab', { name: 'Еще...' }).click();
  await press(page, 'Предложения от Банка');
  const offers = page.locator('app-banners article');
  // A list of patterns also fixes the number and the order: exactly two offers, the deposit first.
  await expect(offers).toHaveText([/Депозит на остаток/, /Месяц обслуживания/]);
  await press(page, 'Мне интересно');
  await expect(page.getByText('Спасибо! Мы свяжемся с вами')).toBeVisible();
  await expect(page.getByText('Терминал для оплаты картами')).toBeHidden();
  // Equality with the whole map proves that one answer was stored and that no other offer was
  // marked.
  expect(reboundsOf(bank).get('1001')).toEqual(new Map([['acquiring', 'INTEREST']]));
  await offers.last().getByRole('button', { name: 'Подробнее' }).click();
  await page.locator('promotion-and-gifts').getByRole('button', { name: 'Сельванто' }).click();
  await expect(page).toHaveURL(/invite-partner/);
});

test('the demo is open to everybody, and a tap leads to the log-in', async ({ page }) => {
  await page.goto('/account/login');
  await press(page, 'Посмотреть демо');
  await page.getByRole('tab', { name: 'Письма' }).click();
  await page.getByRole('tab', { name: 'Черновики' }).click();
  await expect(page.locator('app-demo-mail app-container-with-arrow')).toHaveCount(5);
  await page.getByRole('tab', { name: 'История' }).click();
  await expect(page.locator('app-demo-mail')).toBeHidden();
  await page.getByRole('tab', { name: 'Письма' }).click();
  // Drafts were chosen before the mail was left, yet coming back shows the inbox: the inner tab
  // isn't remembered.
  await expect(page.getByRole('tab', { name: 'Входящие' })).toHaveAttribute('aria-selected', 'true');
  await page.getByRole('tab', { name: 'Еще...' }).click();
  await press(page, 'Настройки');
  await press(page, 'Мои устройства');
  await expect(page).toHaveURL(/account\/login/);
});
