/*
 * Checks the log-in with a password on the app's own form, including codes from messages, expired
 * passwords, locked accounts and a bank that can't be reached. The tests change the bank's state
 * directly, through its users, messages, faults and session limit, and then watch how the page
 * reacts. Where a code is needed, a test first waits for the message to arrive and then reads it.
 * Several tests end with a look at bank.sessions, because a page alone doesn't prove that a
 * session was opened or refused.
 */
import { Bank } from '../bank/frame/bank';
import { sessionBook } from '../bank/features/session';
import { SessionEndPoints } from '../corvane/app/session.end-points';
import { AdditionalAuthEndPoints } from '../corvane/security/second-factor/additional-auth.end-points';
import { expect, test } from './fixtures';
import { enterCode, enterNewPassword, enterPassword, signIn, signInFor } from './sign-in';
import { press } from './steps';

/**
 * Call this only after a message has arrived: with an empty list the index gives undefined and the
 * access to code throws.
 */
const newestCode = (bank: Bank) => bank.messages[0].code!;

test('demo signs in', async ({ page }) => {
  await page.goto('/');
  await expect(page.getByRole('button', { name: 'Войти' })).toBeDisabled();
  // The listener is set up before the form is sent, so that a fast request can't slip by.
  const logIn = page.waitForRequest((request) => request.url().includes(SessionEndPoints.Login));
  // A phone's keyboard adds a space after a suggestion.
  await enterPassword(page, 'demo ');
  // Playwright gives header names in lower case, so the key has to be written that way.
  expect((await logIn).headers()['fingerprint'], 'the device that the bank has to know').toBeTruthy();
  await expect(page).toHaveURL(/\/cabinet/);
});

test('director enters the code from the message and picks a company', async ({ page, bank }) => {
  await page.goto('/account/login');
  await enterPassword(page, 'director');

  const dialog = page.getByRole('dialog');
  await expect(dialog.getByText('Подтверждение входа')).toBeVisible();
  await expect.poll(() => bank.messages.length).toBe(1);
  const code = newestCode(bank);
  // The wrong answer is chosen to differ from the real code: if that is 111111, then 222222 is
  // sent. A fixed value could be right by chance.
  await dialog.getByRole('textbox').fill(code === '111111' ? '222222' : '111111');
  await dialog.getByRole('button', { name: 'Подтвердить' }).click();
  await expect(dialog.getByText('Осталось 2 попытки')).toBeVisible();
  await dialog.getByRole('textbox').fill(code);
  await dialog.getByRole('button', { name: 'Подтвердить' }).click();

  await expect(dialog.getByText('Орлов М. А.')).toBeVisible();
  await expect(dialog.getByText('Парк Победы')).toBeHidden();
  await dialog.getByText('Орлов М. А.').click();
  await expect(page).toHaveURL(/\/cabinet/);
  // One entry in the array also means one session in all, and it carries the company that was
  // picked in the dialog.
  expect([...bank.sessions.values()]).toMatchObject([{ login: 'director', open: true, companyId: '2002' }]);
});

test('a wrong code locks the account at the third time', async ({ page, bank }) => {
  await page.goto('/account/login');
  await enterPassword(page, 'director');
  const dialog = page.getByRole('dialog');
  await expect.poll(() => bank.messages.length).toBe(1);
  const wrong = newestCode(bank) === '111111' ? '222222' : '111111';
  // Two wrong codes use up the warnings; the third, after the loop, locks the account.
  for (const answer of ['Осталось 2 попытки', 'Осталась 1 попытка']) {
    await dialog.getByRole('textbox').fill(wrong);
    await dialog.getByRole('button', { name: 'Подтвердить' }).click();
    await expect(dialog.getByText(answer)).toBeVisible();
  }
  await dialog.getByRole('textbox').fill(wrong);
  await dialog.getByRole('button', { name: 'Подтвердить' }).click();
  await expect(page.getByText('Учетная запись заблокирована')).toBeVisible();
  await page.getByRole('button', { name: 'Понятно' }).click();
  // The user has to get back to a usable log-in form and not stay in the dialog.
  await expect(page.getByPlaceholder('Логин')).toBeEditable();
  expect(bank.sessions.size).toBe(0);
});

test('the user "expired" must choose a new password first', async ({ page, bank }) => {
  await page.goto('/account/login');
  await enterPassword(page, 'expired');
  await expect(page).toHaveURL(/password-expired/);

  const change = page.getByRole('button', { name: 'Сменить пароль' });
  await page.getByLabel('Текущий пароль').fill('demo');
  // Without exact, the label would also match "Повторите новый пароль", since Playwright looks for
  // a part of the text and ignores case.
  await page.getByLabel('Новый пароль', { exact: true }).fill('Vihr-7-Sosna');
  // The last letter is left out on purpose, so that the two entries differ.
  await page.getByLabel('Повторите новый пароль').fill('Vihr-7-Sosn');
  await expect(page.getByText('Пароли не совпадают')).toBeVisible();
  await expect(change).toBeDisabled();
  await page.getByLabel('Повторите новый пароль').fill('Vihr-7-Sosna');
  await change.click();

  await expect(page.getByText('Пароль изменен')).toBeVisible();
  await expect(page).toHaveURL(/account\/login/);
  // Changing the password doesn't sign the user in; the new one has to be entered in the form
  // below.
  expect(bank.sessions.size).toBe(0);
  await enterPassword(page, 'expired', 'Vihr-7-Sosna');
  await expect(page).toHaveURL(/\/cabinet/);
});

test('a password that expires while the user works is changed without losing the form', async ({ page, bank, onPhone }) => {
  await signIn(page);
  await page.goto('/cabinet/currency-exchange/create?sell=USD&buy=RUB');
  await page.getByRole('group', { name: 'Отдать', exact: true }).getByRole('textbox').fill('500');
  // The password expires at the bank after the amount has been typed, so the request for a rate is
  // the first step to meet it.
  bank.user('demo')!.passwordExpired = true;
  await press(page, 'Получить курс');
  await enterNewPassword(page);
  // The fee appears without the amount being entered again, so the form has survived the change of
  // the password.
  await expect(page.getByText('Комиссия за обмен валюты')).toBeVisible();

  bank.user('demo')!.passwordExpired = true;
  await page.reload();
  // A phone has forgotten its user with the former password.
  if (onPhone) await enterPassword(page, 'demo', 'Vihr-7-Sosna');
  await expect(page).toHaveURL(/account\/password-expired/);
});

test(
  'after a new log-in in a second window, the first one still has the entered data',
  { tag: '@browser' },
  async ({ page, bank, context }) => {
    await signInFor(page, bank, 'Орлов М. А.');
    await page.goto('/cabinet/mail/new-mail');
    await page.getByLabel('Тема').fill('Доверенность');
    const next = await context.newPage();
    // Old messages are removed, so that a code read later belongs to the new log-in.
    bank.messages = [];
    await next.goto('/account/login');
    await enterPassword(next, 'director');
    // Waiting for the code field makes sure that the log-in is halfway through when Escape cancels
    // it.
    await expect(next.getByLabel('Код из смс')).toBeFocused();
    // A cancelled log-in in the second window doesn't change the first one either.
    await next.keyboard.press('Escape');
    await expect(page.getByText('Вход в другом окне не завершён')).toBeVisible();
    bank.messages = [];
    await enterPassword(next, 'director');
    await expect.poll(() => bank.messages.length).toBe(1);
    // The bank answers no requests before the code is entered.
    await page.getByRole('tab', { name: 'История' }).click();
    await enterCode(next, bank);
    await next.getByRole('dialog').getByText('Орлов М. А.').click();
    await expect(next).toHaveURL(/cabinet\/main/);
    await expect(page.getByRole('button', { name: /₽/ }).first()).toBeVisible();
    await page.goBack();
    // The first window was never reloaded, so the draft is still there after going back.
    await expect(page.getByLabel('Тема')).toHaveValue('Доверенность');
  },
);

test('the right code lets the user in although its answer was lost', async ({ page, bank }) => {
  await page.goto('/account/login');
  // The leading slashes are cut off because the pattern already ends its prefix with one. The star
  // at the end lets a query string follow.
  await page.route(`**/${AdditionalAuthEndPoints.AdditionalAuthNotification.replace(/^\/+/, '')}*`, async (route) => {
    // The request does reach the bank, which accepts the code; only then is the answer thrown
    // away. To the app this looks like a broken connection, and it has to find out that the code
    // was accepted.
    await route.fetch();
    await route.abort();
  });
  await enterPassword(page, 'director');
  await enterCode(page, bank);
  await expect(page.getByRole('dialog').getByText('Орлов М. А.')).toBeVisible();
});

test('wrong passwords are counted until the account is locked', async ({ page }) => {
  await page.goto('/account/login');
  // Five wrong passwords count down from 4 to 0. After that even the right password is refused.
  for (const left of [4, 3, 2, 1, 0]) {
    await enterPassword(page, 'demo', 'wrong');
    await expect(page.getByText(`Осталось попыток ${left}`)).toBeVisible();
    await page.getByRole('button', { name: 'Понятно' }).click();
  }
  await enterPassword(page, 'demo');
  await expect(page.getByText('Учетная запись заблокирована')).toBeVisible();
});

test('without a connection the user can try again', async ({ page, context }) => {
  await page.goto('/account/login');
  // The form has to be loaded before the connection is cut, since an offline page couldn't be
  // opened.
  await expect(page.getByPlaceholder('Логин')).toBeVisible();
  await context.setOffline(true);
  await enterPassword(page, 'demo');
  await expect(page.getByText('Банк не ответил')).toBeVisible();
  await page.getByRole('button', { name: 'Понятно' }).click();
  await context.setOffline(false);
  // Only the button is pressed, so the form must have kept the login and password after the
  // failure.
  await page.getByRole('button', { name: 'Войти' }).click();
  await expect(page).toHaveURL(/\/cabinet/);
});

test('a bank that is down says so and lets the user try again', async ({ page, bank }) => {
  await page.goto('/account/login');
  // The fault covers the bank's REST paths and starts after the page has opened. The high count
  // keeps repeated requests failing until the list is emptied.
  bank.faults.push({ match: '/bank/rest', times: 100, status: 503 });
  await enterPassword(page, 'demo');
  await expect(page.getByText('Сервис временно недоступен')).toBeVisible();
  await page.getByRole('button', { name: 'Понятно' }).click();
  bank.faults = [];
  await page.getByRole('button', { name: 'Войти' }).click();
  await expect(page).toHaveURL(/\/cabinet/);
});

test('a bank that accepts no more sessions asks the user to wait', async ({ page, bank }) => {
  // A number of sessions can't be below zero, so with -1 the limit is exceeded before anybody has
  // signed in.
  sessionBook(bank).maxLimit = -1;
  // The clock is replaced before the page loads, so that the countdown of the page runs on it.
  await page.clock.install();
  await page.goto('/account/login');
  const retry = page.getByRole('button', { name: 'Повторить попытку' });
  await expect(page.getByText('система временно недоступна')).toBeVisible();
  await expect(retry).toBeDisabled();
  // This moves the page's time on by 121 seconds, just over two minutes, and fires the timers on
  // the way without a real wait.
  await page.clock.runFor(121_000);
  // The limit has to be raised before the tap, or the new attempt would be turned away too.
  sessionBook(bank).maxLimit = 100;
  await retry.click();
  await enterPassword(page, 'demo');
  await expect(page).toHaveURL(/\/cabinet/);
});
