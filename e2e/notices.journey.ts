/*
 * Follows notices from the bank to the page, and the user's settings back to the bank. The tests
 * fill the bank's books of notices, contacts, devices and surveys, act in the page, and read the
 * same books again. Changes to contacts and pushes go through a claim signed by SMS, so the
 * signature comes before the check of the result. Where the bank may finish later than the page,
 * the check polls or first waits for something visible.
 */
import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { documentsOf } from '../bank/documents/engine';
import { informingsOf } from '../bank/features/informing';
import { noticeBook } from '../bank/features/notices';
import { targetNoticeBook } from '../bank/features/target-notices';
import { expect, test } from './fixtures';
import { chooseOption, press, signBySms } from './steps';
import { Phone } from './phone';
import { enterCode, enterPassword, signIn } from './sign-in';

test('the bank’s notices are shown, and open their pages', async ({ page, bank }) => {
  await signIn(page);
  const bell = page.getByRole('button', { name: 'Уведомления' });
  await expect(bell).toContainText('2');
  await bell.click();
  await page.getByRole('button', { name: 'Новые тарифы с 1 февраля' }).click();
  await expect(page.locator('notification-details img')).toBeVisible();
  await press(page, 'Подробнее');
  await expect(page).toHaveURL(/\/cabinet\/tariffs/);

  // Only this company's notices are emptied. The page is then loaded again, so that it asks the
  // bank anew.
  noticeBook(bank).notices.set('1001', []);
  await page.goto('/cabinet/notifications');
  await expect(page.getByText('Нет уведомлений')).toBeVisible();
  // The fault covers several requests, so a repeated one fails too and the error text stays.
  bank.faults.push({ match: 'push/notifications', times: 9, status: 500 });
  await page.goto('/cabinet/notifications');
  await expect(page.getByText('Не удалось получить уведомления')).toBeVisible();
});

test('the notices about an account are set up for a phone, reduced and switched off', async ({ page, bank }) => {
  const list = page.locator('notifications');
  const form = page.locator('sms-notifications');
  // A function and not a value, so each check reads the contacts as they are after the latest
  // claim.
  const contacts = () => informingsOf(bank).get('1001')!;
  await signIn(page);
  await page.goto('/cabinet/settings');
  await press(page, 'Информирование');
  await list.getByText('buh@severveter.example').click();
  // The contact's page has to survive a reload, which drops what the app holds in memory, so the
  // address alone must be enough to restore it.
  await page.reload();
  await expect(page.getByRole('button', { name: 'Удалить' })).toBeVisible();
  await press(page, 'Назад');
  await expect(list.getByText('+7 (916) 123-45-01')).toBeVisible();

  await press(page, 'Добавить контакт');
  await chooseOption(page, 'Счет подключения', 'Основной');
  await form.getByRole('tab', { name: 'SMS' }).click();
  // These digits are the number already listed as +7 (916) 123-45-01, so the form must refuse it
  // for the same account.
  await form.getByLabel('Телефон для Информирования').pressSequentially('9161234501');
  await expect(form.getByText('уже используется для информирования по выбранному счету')).toBeVisible();
  // The field is emptied first, because pressSequentially adds to the text that is already there.
  await form.getByLabel('Телефон для Информирования').fill('');
  await form.getByLabel('Телефон для Информирования').pressSequentially('9035557788');
  await form.getByRole('switch', { name: 'Зачисления' }).click();
  await form.getByRole('switch', { name: 'Картотека' }).click();
  await form.getByRole('tab', { name: 'По изменению остатка' }).click();
  await press(page, 'Отправить заявку');
  await signBySms(page, bank);
  await expect(page.getByText('Заявка отправлена в банк.')).toBeVisible();
  // The click waits for the new number to be listed. The check after it reads the bank once,
  // without a retry, and relies on this wait.
  await list.getByText('+7 (903) 555-77-88').click();
  // Two switches give "1,4". Below, turning off "Зачисления" leaves "4", so 1 stands for that
  // switch and 4 for "Картотека".
  expect(contacts().at(-1)).toMatchObject({ contact: '9035557788', operationType: '1,4', informType: 'EVERYTIME' });

  await press(page, 'Изменить');
  await form.getByRole('switch', { name: 'Зачисления' }).click();
  await press(page, 'Применить');
  await signBySms(page, bank);
  await list.getByText('+7 (903) 555-77-88').click();
  expect(contacts().at(-1)).toMatchObject({ contact: '9035557788', operationType: '4' });
  // The balance setting goes with that edit too, though only a switch was touched.
  expect(contacts().at(-1)?.informType).toBeUndefined();

  await press(page, 'Удалить номер');
  await page.getByRole('alertdialog').getByRole('button', { name: 'Отключить' }).click();
  await signBySms(page, bank);
  await expect(list.getByText('+7 (916) 123-45-01')).toBeVisible();
  await expect(list.getByText('+7 (903) 555-77-88')).toBeHidden();
  expect(contacts()).toHaveLength(2);
});

test('pushes move to this phone by a signed claim, and are switched off by another', async ({ page, bank }) => {
  // The phone and its token have to be in place before the first page load.
  const phone = await Phone.hold(page);
  phone.pushToken = 'this-phone';
  await page.goto('/');
  await enterPassword(page);
  // The code is asked for twice. Waiting for each prompt keeps the second entry from going to the
  // first screen.
  for (const prompt of ['Придумайте код доступа', 'Повторите код']) {
    await expect(page.getByText(prompt)).toBeVisible();
    await phone.enterPin('2580');
  }
  await enterCode(page, bank);
  const offer = page.getByRole('alertdialog');
  await expect(offer).toContainText('iPhone 15 Pro');
  await offer.getByRole('button', { name: 'Переключить' }).click();
  await signBySms(page, bank);
  // This takes the newest claim at each call, so after the second signature it means the one that
  // switches pushes off.
  const claim = () => documentsOf(bank).of('1001', DocumentTypes.doc_push_notify).at(-1)!;
  await expect.poll(() => claim().status).toBe(DocumentStatuses.in_progress);
  const tokens = () => [...noticeBook(bank).devices.values()].map(({ token }) => token);
  // One token in the whole list shows that this phone took the place of the other device and
  // wasn't added beside it.
  await expect.poll(tokens).toEqual(['this-phone']);

  // If the bank has lost the registration, the phone registers again.
  claim().status = DocumentStatuses.end;
  noticeBook(bank).devices.clear();
  await page.getByRole('tab', { name: 'Еще' }).click();
  await press(page, 'Настройки');
  await press(page, 'Информирование');
  await page.getByText('Приходят на это устройство').click();
  await expect.poll(tokens).toEqual(['this-phone']);
  // The locator is evaluated at each use, so the same constant finds this new dialog.
  await offer.getByRole('button', { name: 'Отключить' }).click();
  await signBySms(page, bank);
  await expect(page.getByText('Заявка обрабатывается')).toBeVisible();
  expect([claim().body['action'], tokens()]).toEqual(['0', []]);
});

test('a survey opens by itself, and news open over the page', async ({ page, bank }) => {
  const dialog = page.getByRole('dialog');
  // The ranks run against the order of the list: news 1 has rank 2 and news 2 has rank 1, so
  // "Первая новость" must come first on the page.
  targetNoticeBook(bank).notices.set('1001', [
    { id: '1', type: 'news', rank: 2, title: 'Вторая новость', body: 'Её текст', image: 'lost' },
    { id: '2', type: 'news', rank: 1, title: 'Первая новость', thumbnail: 'tile' },
    { id: '3', type: 'modal', question: 'Что добавить?', questType: '2', answers: ['Чат', 'Отчёты', 'Карты'], email: 'polls@bank.example' },
    { id: '4', type: 'modal', question: 'Что изменить?', email: 'polls@bank.example' },
  ]);
  // The image of the first item can't be loaded, yet its text must still be readable at the end of
  // the test.
  bank.faults.push({ match: 'id=lost', times: 9, status: 500 });
  await signIn(page);
  await expect(dialog.getByText('Что добавить?')).toBeVisible();
  await dialog.getByLabel('Карты').check();
  await dialog.getByLabel('Чат').uncheck();
  // "Чат" is ticked after "Карты", and the answer reads "Карты, Чат": it follows the order of
  // ticking, not that of the question.
  await dialog.getByLabel('Чат').check();
  await press(page, 'Отправить');
  // The first survey has to close before the next steps, which use the same dialog locator for the
  // second one. That one opens without a press.
  await expect(dialog).toBeHidden();
  await expect.poll(() => targetNoticeBook(bank).answers).toMatchObject([{ to: 'polls@bank.example', text: 'Карты, Чат' }]);

  // An empty answer can't be sent.
  await dialog.getByLabel('Ваш ответ').fill('  ');
  await expect(dialog.getByRole('button', { name: 'Отправить' })).toBeDisabled();
  await dialog.getByLabel('Ваш ответ').fill('Шрифт');
  await press(page, 'Отправить');
  await expect.poll(() => targetNoticeBook(bank).answers.map(({ text }) => text)).toContain('Шрифт');

  const news = page.locator('target-notifications').getByRole('button');
  await expect(news).toHaveText(['Первая новость', 'Вторая новость']);
  await news.last().click();
  // Being in the document isn't enough: the opened text has to be within the visible part of the
  // page.
  await expect(dialog.getByText('Её текст')).toBeInViewport();
});
