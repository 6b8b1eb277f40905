/*
 * Plays log-ins through an identity service against a bank whose state the tests can read and
 * change. The hook selects the OAuth mode before a test's own steps, then most tests go through
 * signIn, which opens the start page and hands over to fillIn for the service's form. Failures are
 * staged by adding entries to bank.faults, and results are checked on the page as well as in
 * bank.sessions. The last test opens no page and talks to the token endpoints directly.
 */
import { Page } from '@playwright/test';

import { ownClient } from '../bank/identity/bank-grants';
import { expect, test } from './fixtures';
import { Phone } from './phone';
import { changePassword, setPin } from './sign-in';
import { press } from './steps';

/**
 * The button "Войти" is pressed twice on this path: once here, on the app's own page, and once in
 * fillIn, where it submits the service's form.
 */
async function signIn(page: Page, login = 'demo', password = 'demo'): Promise<void> {
  await page.goto('/');
  await page.getByRole('button', { name: 'Войти' }).click();
  await fillIn(page, login, password);
}

/**
 * Expects the form to be open already. That lets it serve a phone's log-in window, or a page that
 * was led to the form by other steps.
 */
async function fillIn(page: Page, login = 'demo', password = 'demo'): Promise<void> {
  await page.getByLabel('Логин').fill(login);
  await page.getByLabel('Пароль').fill(password);
  await page.getByRole('button', { name: 'Войти' }).click();
}

// The void operator drops the value of the assignment, so the hook returns undefined.
test.beforeEach(({ bank }) => void (bank.logIn = 'OAuth'));

test('the identity service lets the user in', { tag: '@browser' }, async ({ page, bank }) => {
  // After the refusal the form is still open, so the fields are filled again in place; a second
  // signIn would start over from the start page.
  await signIn(page, 'demo', 'wrong');
  await expect(page.getByText('Неверный логин или пароль')).toBeVisible();
  await page.getByLabel('Логин').fill('director');
  await page.getByLabel('Пароль').fill('demo');
  await page.getByRole('button', { name: 'Войти' }).click();
  await page.getByRole('dialog').getByText('Орлов М. А.').click();
  await expect(page).toHaveURL(/\/cabinet\/main/);
  // An array in toMatchObject must also agree in length, so this proves that the wrong password
  // left no session behind.
  expect([...bank.sessions.values()]).toMatchObject([{ login: 'director', companyId: '2002' }]);
});

test('on a phone the log-in has a window of its own, which can be closed, and leads to the page of a link', async ({ page, bank }) => {
  const phone = await Phone.hold(page, 'ios');
  await page.goto('/');
  await expect(page.getByRole('button', { name: 'Войти' })).toBeVisible();
  await phone.openLink('https://bank.example/cabinet/user');
  await press(page, 'Войти');
  await phone.lookAtWindow();
  // One entry means that one window has been opened so far. It is then closed without a log-in,
  // and the next press has to open another.
  expect(phone.opened).toMatchObject([{ options: { showToolbar: true, closeButtonText: 'Закрыть' } }]);
  await phone.closeWindow();
  await press(page, 'Войти');
  await fillIn(await phone.lookAtWindow());
  // The pattern is the path of the link opened before the log-in, so the target has to outlive the
  // window that was closed.
  await setPin(page, bank, phone, /\/cabinet\/user/);

  await phone.restart();
  // Two wrong PINs bring two different warnings; the third, entered after the message is
  // dismissed, ends the session at the bank.
  for (const left of ['Осталось попыток 2', 'Осталась последняя попытка']) {
    await phone.enterPin('1111');
    await expect(page.getByText(left)).toBeVisible();
  }
  await press(page, 'Ок');
  await phone.enterPin('1111');
  // The size is a plain number that expect would read just once, so it is polled until the bank
  // has dropped the session.
  await expect.poll(() => bank.sessions.size).toBe(0);
});

test(
  'a log-out that the identity service has not heard of lets nobody in without the password',
  { tag: '@browser' },
  async ({ page, bank }) => {
    await signIn(page);
    await expect(page).toHaveURL(/\/cabinet\/main/);
    await page.goto('/cabinet/user');
    // The fault hits a single log-out request, so the app ends its session while the service still
    // keeps its own.
    bank.faults.push({ match: 'openid-connect/logout', times: 1, status: 503 });
    await page.getByText('Выйти', { exact: true }).click();
    await page.getByRole('alertdialog').getByRole('button', { name: 'Выйти' }).click();
    await expect(page.getByText('банк об этом не узнал')).toBeVisible();
    await press(page, 'Ок');
    await press(page, 'Войти');
    // This step needs the password form. If the service let the user in on its remaining session,
    // the field "Логин" would not appear and the test would fail here.
    await fillIn(page);
    await expect(page).toHaveURL(/\/cabinet\/main/);
    // The next log-out is heard, and a window that is opened beside this one comes in without a password again.
    await page.goto('/account/login');
    await press(page, 'Войти');
    await expect(page.locator('kw-user-info')).toBeVisible();
  },
);

test('an expired password has to be changed first', { tag: '@browser' }, async ({ page }) => {
  await signIn(page, 'expired');
  await expect(page).toHaveURL(/password-expired/);
  await expect(page.getByLabel('Текущий пароль')).toBeVisible();
});

test('an expired token is renewed while the user works', { tag: '@browser' }, async ({ page, bank, request }) => {
  await signIn(page);
  await expect(page).toHaveURL(/\/cabinet\/main/);
  // The tokens expire on the server's side, without the page being told, so the next load has to
  // cope with a stale token.
  await request.post('/sandbox/expire-tokens');
  await page.goto('/cabinet/user');
  await expect(page.getByText('Кравцова')).toBeVisible();
  // Still one session: the renewal continued the old one and didn't add a second.
  expect(bank.sessions.size).toBe(1);
});

test(
  'a session survives a failed renewal of its token, and ends with a message if the renewal is refused',
  { tag: '@browser' },
  async ({ page, bank, request }) => {
    await page.goto('/cabinet/main');
    await expect(page).toHaveURL(/\/account\/login/);
    await signIn(page);
    await expect(page.locator('kw-user-info')).toContainText('Северный ветер');
    await request.post('/sandbox/expire-tokens');
    // The high count keeps renewals failing however often the app asks. Status 503 means a service
    // that is out of order, so the user is offered a retry and stays signed in.
    bank.faults.push({ match: 'openid-connect/token', times: 100, status: 503 });
    await page.locator('kw-user-info').getByRole('button').click();
    await expect(page.getByRole('button', { name: 'Повторить' })).toBeVisible();
    bank.faults = [];
    // Another request may renew the token first: then the page has loaded before this tap.
    const retry = page.getByRole('button', { name: 'Повторить' });
    // A missing button is no failure here: the error is swallowed after three seconds, and the
    // next line decides whether the page has loaded.
    await retry.click({ timeout: 3000 }).catch(() => undefined);
    await expect(page.getByText('Кравцова')).toBeVisible();

    await request.post('/sandbox/expire-tokens');
    // In OAuth, invalid_grant says that the refresh token itself is no longer accepted. Unlike the
    // 503 above, this has to end the session.
    bank.faults.push({ match: 'openid-connect/token', times: 1, status: 400, body: { error: 'invalid_grant' } });
    await page.getByRole('button', { name: 'Назад' }).click();
    // The main page may have noticed the end of the session before this tap.
    const history = page.getByRole('tab', { name: 'История' });
    await history.click({ timeout: 3000 }).catch(() => undefined);
    // The count of exactly one also catches a message that is shown twice.
    await expect(page.getByText('Сеанс завершён. Войдите заново')).toHaveCount(1);
    await expect(page).toHaveURL(/\/account\/login/);
  },
);

test('the session goes on after a change of the password', { tag: '@browser' }, async ({ page }) => {
  await signIn(page);
  await expect(page).toHaveURL(/\/cabinet\/main/);
  await page.goto('/cabinet/settings/login-password');
  await changePassword(page);
  await expect(page.getByText('Пароль изменен')).toBeVisible();
  // A full page load drops what the app held in memory, so the session has to survive in what it
  // stored.
  await page.goto('/cabinet/user');
  await expect(page.getByText('Кравцова')).toBeVisible();
});

test('two windows share one session until a log-out in one of them', { tag: '@browser' }, async ({ page, context, bank, request }) => {
  await signIn(page);
  await expect(page).toHaveURL(/\/cabinet\/main/);
  // A page from the same context shares cookies and local storage with the first one, as a second
  // window of one browser does.
  const other = await context.newPage();
  await other.goto('/cabinet/user');
  // Both windows renew the same token, and both keep the session.
  await request.post('/sandbox/expire-tokens');
  // Both reloads start together, so that the two renewals can overlap.
  await Promise.all([page.reload(), other.reload()]);
  await expect(page.getByText('Главная')).toBeVisible();
  await other.getByText('Выйти', { exact: true }).click();
  await other.getByRole('alertdialog').getByRole('button', { name: 'Выйти' }).click();
  // The first window was not touched after the log-out, yet it must arrive at the log-in page too.
  for (const window of [page, other]) {
    await expect(window).toHaveURL(/\/account\/login/);
    await expect(window.getByRole('button', { name: 'Войти' })).toBeVisible();
  }
  await expect.poll(() => bank.sessions.size).toBe(0);
});

test('"back" and a second log-in that is given up leave the session open', { tag: '@browser' }, async ({ page, context, bank }) => {
  await signIn(page, 'director');
  await page.getByRole('dialog').getByText('Орлов М. А.').click();
  await expect(page).toHaveURL(/\/cabinet\/main/);
  await page.goBack();
  // This opens the callback address with a code that no running log-in has asked for; the open
  // session must not suffer from it.
  await page.goto('/account/callback?code=1');
  await expect(page.locator('kw-user-info')).toContainText('Орлов М. А.');

  const other = await context.newPage();
  await other.goto('/account/login');
  await press(other, 'Войти');
  // No password is entered in this window: the press alone leads to the choice of a company, which
  // Escape then gives up.
  await expect(other.getByRole('dialog').getByText('Орлов М. А.')).toBeVisible();
  await other.keyboard.press('Escape');
  await expect(other).toHaveURL(/\/account\/login/);
  await page.goto('/cabinet/user');
  await expect(page.getByText('Выйти', { exact: true })).toBeVisible();
  // The exact number is left open, because the abandoned log-in may or may not leave a session of
  // its own.
  expect(bank.sessions.size).toBeGreaterThan(0);
});

test('without the identity service there is no way in', { tag: '@browser' }, async ({ page, bank }) => {
  await page.goto('/');
  // The fault is added after the start page has loaded, so it is the way to the service that fails
  // and not the start of the app.
  bank.faults.push({ match: '/bank/oidc', times: 100, status: 503 });
  await page.getByRole('button', { name: 'Войти' }).click();
  await expect(page.getByText('Ведутся технические работы')).toBeVisible();
  bank.faults = [];
  await page.getByRole('button', { name: 'Повторить попытку' }).click();
  await page.getByRole('button', { name: 'Войти' }).click();
  await expect(page.getByLabel('Пароль')).toBeVisible();
});

test('the bank’s own app gets tokens by each of its grants', async ({ request, bank }) => {
  // The client's fields come first in the form, so a field of the same name in the argument would
  // replace them.
  const ask = (path: string, form: Record<string, string>) =>
    request.post(`/bank/identity/connect/${path}`, { form: { ...ownClient, ...form } });
  const hash = 'fe01ce2a7f';
  await request.post('/sandbox/sign-in-link', { data: { login: 'demo' } });
  // The link's code is read from the message that the request above made the bank send.
  const { code } = bank.messages[0];
  const grants: Record<string, string>[] = [
    { grant_type: 'password', username: 'demo', password: 'demo' },
    { grant_type: 'auth_link', username: 'demo', code: code! },
    { grant_type: 'kw', username: hash },
  ];
  for (const form of grants) {
    const { access_token, refresh_token } = await (await ask('token', form)).json();
    const bearer = { headers: { Authorization: `Bearer ${access_token}` } };
    const user = await request.get('/bank/identity/connect/userinfo', bearer);
    // The second argument names the grant in a failure report, since all three rounds share this
    // line.
    expect(await user.json(), form.grant_type).toMatchObject({ preferred_username: 'demo' });

    // The bank's server creates a one-time code for its signed-in user.
    const vouched = await request.post('/bank/rest/client/oauth/authorize', { ...bearer, form: ownClient });
    const auth_data = Buffer.from(await vouched.text()).toString('base64');
    const onBehalf = { grant_type: 'on_behalf_of', provider: 'vornect', username: hash, auth_data };
    // The same code is sent twice: the first exchange succeeds, the second gets 400 because the
    // code has been used.
    expect((await ask('token', onBehalf)).ok()).toBe(true);
    expect((await ask('token', onBehalf)).status()).toBe(400);

    // Only the refresh token is named here, but the access token of the same round must stop
    // working as well, hence the 401 below.
    await ask('revocation', { token_type_hint: 'refresh_token', token: refresh_token });
    expect((await ask('token', { grant_type: 'refresh_token', refresh_token })).status()).toBe(400);
    expect((await request.post('/bank/rest/client/ping', bearer)).status()).toBe(401);
  }
  // The second round of the loop has already spent the link's code, so it can't be used again.
  expect((await ask('token', { grant_type: 'auth_link', username: 'demo', code: code! })).status()).toBe(400);
});
