/*
 * Plays out what happens when a user leaves in the middle of a signature, a session or an upload,
 * and checks what the app shows on return. The tests drive the page like a user, but also hold the
 * bank's own object, so they can end its sessions or empty its messages between two steps in the
 * browser. Most of them sign in, let startPayment bring up the signature, interrupt it by a pause,
 * a reload or a restart, and then look for the notice or the finished payment. The interruption
 * has to come after the signature has visibly begun, so a visible text is awaited first.
 */
import { Page } from '@playwright/test';

import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { documentsOf } from '../bank/documents/engine';
import { userBook } from '../bank/features/user';
import { Bank } from '../bank/frame/bank';
import { templatesOf } from '../bank/templates/template-book';
import { expect, test } from './fixtures';
import { enterCode, enterPassword, pin, setPin, signIn, signInOnPhone } from './sign-in';
import { describePayment, press, signBySms, writeLetter } from './steps';

const minute = 60_000;

/**
 * Reads the bank's list anew at each call, so a count taken before a step can be compared with the
 * list after it.
 */
const payments = (bank: Bank) => documentsOf(bank).of('1001', DocumentTypes.doc_platpor);

/** Begins to sign a payment, within the running app. */
async function startPayment(page: Page, bank: Bank): Promise<void> {
  // The form is reached through a saved template, whose id becomes part of the address, so no
  // field has to be typed.
  const template = templatesOf(bank).keep('1001', DocumentTypes.doc_platpor, { name: 'Аренда' }, { ...describePayment(bank) });
  // page.goto would load the page afresh and lose the state of the running app. pushState changes
  // the address without a load, but fires no popstate itself, so the event is sent by hand for the
  // app to notice the new address.
  await page.evaluate((address) => {
    history.pushState(null, '', address);
    dispatchEvent(new PopStateEvent('popstate'));
  }, `/cabinet/operations/payment-order-rub/template/${template.id}`);
  await press(page, 'Подписать и отправить');
}

test('a payment that is confirmed in the application while the user is away is signed and sent', async ({ page, bank, request }) => {
  const former = payments(bank).length;
  const phone = await signInOnPhone(page, bank);
  await startPayment(page, bank);
  const sheet = page.getByRole('dialog').filter({ hasText: 'PayControl' });
  await sheet.getByText('PayControl').click();
  await expect(sheet.getByText('Мы отправили операцию в приложение PayControl')).toBeVisible();

  // The decision is posted while the app is paused, so the app can learn of it only after the user
  // is back.
  await phone.pause();
  await request.post('/sandbox/paycontrol', { data: { decision: 'confirm' } });
  await phone.leaveFor(5 * minute);
  await expect(page.getByText('Введите код доступа')).toBeVisible();
  // The old session is gone before the PIN goes in, so the outcome has to be shown under a new
  // one.
  bank.sessions.clear();
  await phone.enterPin(pin);
  await expect(page.getByText('Платеж подписан и отправлен в банк.')).toBeVisible();
  // Matching against an array also checks its length: exactly one payment may have been added
  // since the start.
  expect(payments(bank).slice(former)).toMatchObject([{ body: { amount: 5000 }, signatures: [{ login: 'demo' }] }]);
});

test('on a phone the second company’s files can be opened after a renewed session', async ({ page, bank }) => {
  const phone = await signInOnPhone(page, bank, 'Орлов М. А.');
  await phone.leaveFor(30 * minute);
  await expect(page.getByText('Введите код доступа')).toBeVisible();
  bank.sessions.clear();
  // Emptied before the PIN is entered, so that a message from the first sign-in can't be taken for
  // the new one.
  bank.messages = [];
  await phone.enterPin(pin);
  await enterCode(page, bank);
  await page.getByRole('tab', { name: 'История' }).click();
  await page.getByText('Налог на прибыль').first().click();
  await press(page, 'Печать');
  await press(page, 'Открыть');
  await expect.poll(() => phone.shown).toHaveLength(1);
  // An iPhone saves by its share sheet.
  if (phone.kind === 'ios') return;

  // With "as const" each pair keeps its own types, a boolean and a text, instead of a mix of both
  // in either place.
  for (const [hasRoom, outcome] of [
    [true, 'Файл сохранен в'],
    [false, 'Не удалось сохранить файл'],
  ] as const) {
    phone.files.hasRoom = hasRoom;
    await press(page, 'Печать');
    await press(page, 'Сохранить на телефон');
    await expect(page.getByText(outcome)).toBeVisible();
  }
});

test('a user who reloads the page instead of signing is told that nothing is signed', async ({ page, bank }) => {
  await signIn(page);
  await startPayment(page, bank);
  await expect(page.getByRole('dialog').getByText('Код из СМС')).toBeVisible();
  await page.reload();
  await expect(page.getByText('Вы ушли, не подписав')).toBeVisible();
  await press(page, 'Открыть');
  // The button to sign is still offered, which shows that the payment came back unsigned.
  await expect(page.getByRole('button', { name: 'Подписать и отправить' })).toBeVisible();
});

test('a user whose phone has ended the app during a signature is told that nothing is signed', async ({ page, bank }) => {
  const phone = await signInOnPhone(page, bank);
  await startPayment(page, bank);
  await expect(page.getByRole('dialog').getByText('Код из СМС')).toBeVisible();
  await phone.restart();
  await phone.enterPin(pin);
  await expect(page.getByText('Вы ушли, не подписав')).toBeVisible();
});

test('a user who is logged out while a payment is being sent finds it after the next log-in', async ({ page, bank }) => {
  const phone = await signInOnPhone(page, bank);
  await startPayment(page, bank);
  // The session and the user's devices are removed just before the request goes on to the bank, so
  // the signature is done but the sending meets a logged-out user. The route has to be set before
  // signBySms, which leads to that request.
  await page.route('**/document/send*', (route) => {
    bank.sessions.clear();
    userBook(bank).devices.set('demo', []);
    return route.continue();
  });
  await signBySms(page, bank);
  await expect(page.getByText('Этого телефона больше нет')).toBeVisible();
  await press(page, 'Ок');
  await enterPassword(page);
  await setPin(page, bank, phone);

  await expect(page.getByText('Проверьте документ')).toBeVisible();
  await press(page, 'Открыть');
  await expect(page.getByText('К отправке')).toBeVisible();
  // Names match by part and without regard to case, so without "exact" the button "Подписать и
  // отправить" would pass as well, although this payment needs no second signature.
  await expect(page.getByRole('button', { name: 'Отправить', exact: true })).toBeVisible();
});

test('a letter is opened in its form when the page was reloaded before its file had arrived', async ({ page }) => {
  await signIn(page);
  await writeLetter(page);
  await page.locator('input[type=file]').setInputFiles({ name: 'Счет.txt', mimeType: 'text/plain', buffer: Buffer.from('Счёт') });
  // The handler neither continues nor answers the request, so the upload hangs and can't finish
  // before the reload.
  await page.route('**/mail2bank/attachment*', () => undefined);
  // The wait starts before the press; started after it, it could miss a request that had already
  // gone out.
  const upload = page.waitForRequest(/mail2bank\/attachment/);
  await press(page, 'Сохранить без подписи');
  await upload;
  await page.reload();
  await expect(page.getByText('Файл не загружен')).toBeVisible();
  await press(page, 'Открыть');
  await expect(page.getByLabel('Тема').last()).toHaveValue('Комиссия за перевод');
});
