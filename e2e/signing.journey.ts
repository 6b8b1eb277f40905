/*
 * Walks through the ways to sign a document in the browser and checks the outcome both on the page
 * and in the simulated bank. The page and the bank object of a test share one state: a click makes
 * the bank store a claim or send a message, and the test reads the code from there and types it
 * back. Most tests start by asking for a new secret word, because that claim changes a value that
 * is easy to compare afterwards. The last two sign with a crypto token and add a second signature
 * to documents that were put into the bank before the log-in.
 */
import { Page } from '@playwright/test';

import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { cardCategories } from '../bank/cards/card-offers';
import { documentsOf } from '../bank/documents/engine';
import { productBook } from '../bank/features/products';
import { Bank } from '../bank/frame/bank';
import { expect, test } from './fixtures';
import { enterPassword, signIn } from './sign-in';
import { press, signBySms } from './steps';

/**
 * Relies on the bank keeping its latest message at index 0. It throws while no message has been
 * sent, so callers first wait for the code field.
 */
const newestCode = (bank: Bank) => bank.messages[0].code!;

async function openSettings(page: Page): Promise<void> {
  await signIn(page);
  await page.getByText('Еще...').click();
  await page.getByText('Настройки').click();
}

/** Enters a new secret word, for which the user has to sign a claim. */
async function askForNewWord(page: Page): Promise<void> {
  await openSettings(page);
  await page.getByText('Кодовое слово').click();
  await page.getByRole('textbox', { name: 'Новое кодовое слово' }).fill('ВЕТЕР2024');
  await page.getByRole('button', { name: 'Подписать и отправить' }).click();
}

test('a claim is signed by the code from the message', async ({ page, bank }) => {
  await askForNewWord(page);
  const dialog = page.getByRole('dialog');
  await dialog.getByText('Код из СМС').click();
  await expect(dialog.getByRole('textbox')).toBeFocused();

  // Read only after the field has the focus, when the message has already been sent.
  const code = newestCode(bank);
  // Needs a code that is surely wrong: usually 111111, but 222222 if the bank happened to send
  // 111111.
  await dialog.getByRole('textbox').fill(code === '111111' ? '222222' : '111111');
  await dialog.getByRole('button', { name: 'Подтвердить' }).click();
  await expect(dialog.getByText('Неверный код. Осталось попыток: 2')).toBeVisible();
  await expect(dialog.getByRole('textbox')).toBeFocused();
  // Typing goes to whatever has the focus, so this works only if the dialog has put the cursor
  // back into a field that takes a whole new code.
  await page.keyboard.type(code);
  await page.keyboard.press('Enter');

  await expect(page.getByText('Заявка отправлена в банк')).toBeVisible();
  await page.getByRole('button', { name: 'Понятно' }).click();
  await expect(dialog).toBeHidden();
  await expect(page).toHaveURL(/settings$/);
  expect(bank.user('demo')?.secretWord).toBe('ВЕТЕР2024');
});

test('a push fills in its code', async ({ page, bank }) => {
  await askForNewWord(page);
  const dialog = page.getByRole('dialog');
  await dialog.getByText('Код из уведомления').click();
  await expect(dialog.getByRole('textbox')).toBeVisible();
  // The callback runs in the browser and cannot see the bank, so the text is passed as an
  // argument. The event carries the whole message, and the page has to find the code in it.
  await page.evaluate((body) => dispatchEvent(new CustomEvent('push', { detail: { body } })), bank.messages[0].text);
  await expect(dialog.getByRole('textbox')).toHaveValue(newestCode(bank));
  await dialog.getByRole('button', { name: 'Подтвердить' }).click();
  await expect(page.getByText('Заявка отправлена в банк')).toBeVisible();
});

test('a cancelled signature leaves no claim', async ({ page, bank }) => {
  // A function, so that each call counts afresh. With three claims at first, the test expects 4
  // while the signature is pending and 3 after the cancellation.
  const claims = () => documentsOf(bank).of('1001').length;
  const former = claims();
  await askForNewWord(page);
  const dialog = page.getByRole('dialog');
  await dialog.getByText('PayControl').click();
  await expect(dialog.getByText('Мы отправили операцию в приложение PayControl')).toBeVisible();
  expect(claims()).toBe(former + 1);
  await dialog.getByRole('button', { name: 'Отмена' }).click();
  // Polled, because the click returns before the bank has removed the claim.
  await expect.poll(claims).toBe(former);
  await expect(dialog).toBeHidden();
  expect(bank.user('demo')?.secretWord).not.toBe('ВЕТЕР2024');
});

test('the key card and the confirmation application sign, too', async ({ page, bank, request, baseURL }) => {
  await askForNewWord(page);
  const dialog = page.getByRole('dialog');
  await dialog.getByText('Ключ с карты ключей').click();
  // Skips the whole match and keeps the digits, so "ключ № 17" gives "17".
  const [, number] = /ключ № (\d+)/.exec(await dialog.getByText('с вашей карты ключей').innerText())!;
  const keys = await (await request.get(`${baseURL}/sandbox/keys`)).json();
  // The card counts its keys from one and the array from zero: key 17 is at index 16.
  await dialog.getByRole('textbox').fill(keys[Number(number) - 1]);
  await dialog.getByRole('button', { name: 'Подтвердить' }).click();
  await expect(page.getByText('Заявка отправлена в банк')).toBeVisible();
  expect(bank.user('demo')?.secretWord).toBe('ВЕТЕР2024');

  // Signs a second claim in the same session. Its word differs from the first, so the last check
  // cannot pass on the value that is already stored.
  await page.goto('/cabinet/settings/secret');
  await page.getByRole('textbox', { name: 'Новое кодовое слово' }).fill('ПАРУС55');
  await page.getByRole('button', { name: 'Подписать и отправить' }).click();
  await dialog.getByText('Приложение PayControl').click();
  await expect(dialog.getByText('Мы отправили операцию в приложение PayControl')).toBeVisible();
  // The decision reaches the bank outside the page, as from another device. The dialog has to
  // notice it without a click.
  await request.post(`${baseURL}/sandbox/paycontrol`, { data: { decision: 'confirm' } });
  await expect(page.getByText('Заявка отправлена в банк')).toBeVisible();
  expect(bank.user('demo')?.secretWord).toBe('ПАРУС55');
});

test('an expired code is sent again, and three wrong ones block the signature', async ({ page, bank }) => {
  // Must come before the first page is opened, so that the timers of the dialog run on the
  // controlled clock.
  await page.clock.install();
  await askForNewWord(page);
  const dialog = page.getByRole('dialog');
  await dialog.getByText('Код из СМС').click();
  await expect(dialog.getByRole('textbox')).toBeEditable();
  const former = newestCode(bank);
  // Lets 121 seconds pass in the browser at once and fires the timers that fall due. The clock of
  // the test process does not move.
  await page.clock.runFor(121_000);
  await expect(dialog.getByText('Код больше не действует')).toBeVisible();
  await expect(dialog.getByRole('button', { name: 'Подтвердить' })).toBeDisabled();
  await dialog.getByText('Выслать пароль повторно').click();
  await expect(dialog.getByText('Код больше не действует')).toBeHidden();
  // Until the second message is there, the newest code would still be the former one.
  await expect.poll(() => bank.messages.length).toBe(2);

  for (const answer of ['Осталось попыток: 2', 'Осталась последняя попытка', 'Подпись заблокирована на 10 минут']) {
    // The expired code serves as the wrong answer. If the new code happens to be the same, 000000
    // is entered instead.
    await dialog.getByRole('textbox').fill(newestCode(bank) === former ? '000000' : former);
    await dialog.getByRole('button', { name: 'Подтвердить' }).click();
    // Searched on the whole page, because the dialog closes after the third wrong code while its
    // message has to be seen.
    await expect(page.getByText(answer).first()).toBeVisible();
  }
  await expect(dialog).toBeHidden();
});

test('a user signs in with a crypto token and its PIN', { tag: '@browser' }, async ({ page, request, baseURL }) => {
  const dialog = page.getByRole('dialog');
  // Used twice: to sign the request for a certificate, and later as the second factor of the
  // log-in.
  const enterPin = async () => {
    await expect(dialog.getByText('PIN-код токена')).toBeVisible();
    await dialog.getByRole('textbox').fill('90817263');
    await dialog.getByRole('button', { name: 'Продолжить' }).click();
  };
  await openSettings(page);
  await page.getByText('Электронная подпись').click();
  await page.getByText('Запросить сертификат').click();
  await page.getByRole('textbox', { name: 'Электронная почта' }).fill('demo@example.com');
  await page.getByRole('button', { name: 'Отправить заявку' }).click();
  await enterPin();
  await expect(page.getByText('Заявка отправлена в банк')).toBeVisible();

  await request.post(`${baseURL}/sandbox/second-factor`, { data: { login: 'demo', factor: 'crypto' } });
  // Drops the session, so that the next log-in has to ask for the factor that was just set.
  await page.context().clearCookies();
  await page.goto('/account/login');
  await enterPassword(page);
  await dialog.getByRole('button', { name: 'Отмена' }).click();
  await expect(dialog).toBeHidden();
  // Login and password are not entered again: after the cancelled PIN, the form must still hold
  // them.
  await page.getByRole('button', { name: 'Войти' }).click();
  await enterPin();
  await expect(page).toHaveURL(/\/cabinet/);
});

test('a user who may sign, but not send, adds the second signature to a new card and to the offer of a credit', async ({ page, bank }) => {
  const books = documentsOf(bank);
  books.withoutSending.add('demo');
  // Leaves a document one signature short: its type needs two, and another user has given the
  // first. The returned object is also what the test reads the signatures from at the end.
  const make = (type: DocumentTypes, body: Record<string, unknown>) => {
    books.signaturesNeeded.set(type, 2);
    const document = books.add({ companyId: '1001', type, body, createdBy: 'expired' });
    books.sign(document, { login: 'expired', means: 'SMS' });
    return document;
  };
  const [claim] = books.of('1001', DocumentTypes.approved_credit);
  Object.assign(claim, { status: DocumentStatuses.accept });
  // Gives the claim the same amount and term as the offer below, 100,000 for 12 months, and an
  // account of the company.
  Object.assign(claim.body, { amount: 100_000, loanTerm: 12, accNumber: productBook(bank, bank.company('1001')!).accounts[0].number });
  const offer = make(DocumentTypes.approved_credit_offer, { claimId: claim.id, amount: 100_000, loanTerm: 12, rate: 15.9 });
  const names = { ownerFullname: 'Сомова Вера Ильинична', ownerEmbosName: 'VERA SOMOVA', companyEmbosName: 'SEVERNY VETER' };
  const terms = { viewCard: 2, employeeId: '1001903', paymentSystem: 'МИР', accId: '1001004', cardCategory: String(cardCategories[0].id) };
  const card = make(DocumentTypes.open_card_request, { ...names, ...terms });
  await signIn(page);
  // The constant tuples keep the type of each position, so that the document, the address and the
  // button can be taken apart without casts.
  for (const [document, address, button] of [
    [card, `documents/claim/rozuvoz/open_card_request/${card.id}`, 'Подписать'],
    [offer, `credit/approved/${claim.id}/offer`, 'Подписать оферту'],
  ] as const) {
    await page.goto(`/cabinet/${address}`);
    await press(page, button);
    await signBySms(page, bank);
    // The dialog has to close first, since the signatures are read just once and without waiting.
    await expect(page.getByRole('dialog')).toBeHidden();
    expect(document.signatures).toHaveLength(2);
  }
});
