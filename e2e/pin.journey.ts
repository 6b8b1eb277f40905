import { Page } from '@playwright/test';

import { appVersions } from '../bank/features/app-version';
import { userBook } from '../bank/features/user';
import { userFiles } from '../corvane/mobile/file-share/native/file-system.service';
import { expect, test } from './fixtures';
import { Phone } from './phone';
import { confirmPhone, enterCode, enterNewPassword, enterPassword, pin, signIn, signInOnPhone } from './sign-in';
import { press } from './steps';

/**
 * In milliseconds, as `page.clock.runFor` takes it: `minute + 1000` is 61 seconds.
 */
const minute = 60_000;

/** Waits for all data of the main page: otherwise one of its requests would be the first to notice the end of the session. */
async function seeMainPage(page: Page): Promise<void> {
  // `first()` is needed because an assertion on a locator fails in Playwright's strict mode when
  // the text stands in several places.
  for (const text of ['Есть картотека', 'CNY', '85%', 'Акции и подарки']) await expect(page.getByText(text).first()).toBeVisible();
}

// The refused `1234` leaves the phone at the first question, so the next entry counts as the first
// choice again. After the wrong repetition `2581` a single entry of `pin` is followed by the
// confirmation: the first entry is expected to stand, with just the repetition asked for again.
test('the first PIN must not be too simple, and must be repeated correctly', async ({ page, bank }) => {
  const phone = await Phone.hold(page);
  await page.goto('/');
  await enterPassword(page);
  await phone.enterPin('1234');
  await expect(page.getByText('не соответствует требованиям безопасности')).toBeVisible();
  await phone.enterPin(pin);
  await phone.enterPin('2581');
  await expect(page.getByText('Код введен не верно')).toBeVisible();
  await phone.enterPin(pin);
  await confirmPhone(page, bank);
});

test('a phone is confirmed by the code of a token, where the bank asks for one', async ({ page, bank }) => {
  const phone = await Phone.hold(page);
  // Playwright tries the handler that was added last first, so this one sees requests before any
  // that `Phone.hold` may have added, and `fallback` hands on what it doesn't want. A request
  // without a body has `null` as its post data, which the `?.` turns into a fallback as well.
  await page.route('**/*', async (route) => {
    if (!route.request().postData()?.includes('salted_pin')) return route.fallback();
    // The request really goes to the bank, so `docId` belongs to a document that the bank knows
    // and can confirm later. Just the way of confirming is replaced; status and headers stay those
    // of the real answer.
    const response = await route.fetch();
    const { docId } = await response.json();
    return route.fulfill({ response, json: { docId, confirmData: { type: 'OTP_TOKEN', tokens: [{ id: '7', serial: 'A-7781' }] } } });
  });
  await page.goto('/');
  await enterPassword(page);
  for (const question of ['Придумайте код доступа', 'Повторите код']) {
    // Without this wait the second PIN could be typed while the first question is still on the
    // screen.
    await expect(page.getByText(question)).toBeVisible();
    await phone.enterPin(pin);
  }
  await page.getByRole('combobox', { name: 'Список токенов' }).click();
  // The serial number comes from the replaced answer above, so finding it here also proves that
  // the list is built from that answer.
  await page.getByRole('option', { name: 'A-7781' }).click();
  await confirmPhone(page, bank);
});

test('after three minutes away the cabinet asks for the PIN, and no action can bypass it', async ({ page, bank }) => {
  const phone = await signInOnPhone(page, bank);
  const question = page.getByRole('dialog').getByText('Введите код доступа');
  await phone.leaveFor(2 * minute);
  await expect(page.locator('cabinet-layout')).toBeVisible();
  await expect(question).toBeHidden();

  // The two absences enclose the limit: two minutes leave the cabinet open, three close it.
  await phone.leaveFor(3 * minute);
  await expect(question).toBeVisible();
  // Also hidden from screen readers.
  await expect(page.locator('cabinet-layout')).toBeHidden();
  // Escape, the phone's back button and one more short absence are three chances to lose the
  // dialog or to open it twice. The count of exactly 1 rules out both: 0 would mean a way round
  // the PIN, 2 a second question on top of the first.
  await page.keyboard.press('Escape');
  await page.evaluate(() => document.dispatchEvent(new Event('backbutton')));
  await phone.leaveFor(minute);
  await expect(question).toHaveCount(1);

  // Three attempts in all: the first wrong PIN leaves 2, the second leaves 1, and the right one on
  // the third still opens the cabinet. The warning about the last attempt has to be closed before
  // the PIN can be entered.
  await phone.enterPin('1111');
  await expect(page.getByText('Осталось попыток 2')).toBeVisible();
  await phone.enterPin('1111');
  await expect(page.getByText('Осталась последняя попытка')).toBeVisible();
  await press(page, 'Ок');
  await phone.enterPin(pin);
  await expect(question).toBeHidden();
  await expect(page).toHaveURL(/\/cabinet\/main/);
});

test('the phone’s list of recent apps shows nothing of the cabinet', async ({ page, bank }) => {
  const phone = await signInOnPhone(page, bank);
  // Called with a true condition inside a test, `skip` ends it at this point, so the steps below
  // run on the other kinds of phone only. It stands after the sign-in because `kind` is read from
  // the phone.
  test.skip(phone.kind === 'ios', 'an iPhone covers the whole window');
  await phone.pause();
  await expect(page.locator('#privacy-screen')).toBeVisible();
  await phone.resume();
  await expect(page.locator('#privacy-screen')).toBeHidden();
});

test('the PIN stays over the cabinet until the bank has opened a session', async ({ page, bank }) => {
  const phone = await signInOnPhone(page, bank);
  const question = page.getByRole('dialog').getByText('Введите код доступа');
  // With no session left at the bank, a right PIN isn't enough: the question may go only when a
  // new session has been opened.
  bank.sessions.clear();
  await phone.leaveFor(3 * minute);
  // Only requests to the bank fail, as the app's own files are on the phone.
  bank.faults.push({ match: '/bank/', times: 100, drop: true });
  // The right PIN is entered three times: against dropped requests, against a 403, and against a
  // bank that works. The first two end in different messages, and neither may uncover the cabinet
  // or cost the user the stored PIN. `times: 100` is ample, so that repeated requests don't use up
  // a fault before the message shows.
  await phone.enterPin(pin);
  await expect(page.getByText('Банк не ответил')).toBeVisible();
  await press(page, 'Ок');
  // The answer of a firewall, which doesn't mean that the user was refused.
  bank.faults = [{ match: '/ping', times: 100, status: 403, body: '' }];
  await phone.enterPin(pin);
  await expect(page.getByText('Сервис временно недоступен')).toBeVisible();
  bank.faults = [];
  await press(page, 'Ок');
  await expect(question).toBeVisible();
  await phone.enterPin(pin);
  await expect(question).toBeHidden();
  // Exactly one: the two failed tries must not have left sessions of their own.
  expect(bank.sessions.size).toBe(1);
});

test('a phone that its user has taken off the list is locked out', async ({ page, bank }) => {
  const phone = await signInOnPhone(page, bank);
  const { devices } = userBook(bank);
  // Guards the next line, which keeps the first two entries and so drops the third, the one of
  // this phone. If the list had just two entries, `slice(0, 2)` would remove nothing and the test
  // would fail for an unclear reason.
  expect(devices.get('demo')).toHaveLength(3);
  devices.set('demo', devices.get('demo')!.slice(0, 2));
  await page.goto('/');
  await phone.enterPin(pin);
  await expect(page.getByText('Этого телефона больше нет')).toBeVisible();
  await expect(page).toHaveURL(/\/account\/login/);
  // Polled, because the login page may show before the phone's store has been emptied.
  await expect.poll(() => phone.store.size).toBe(0);
});

test('after closing the app the user enters the PIN once, and a new password if the old one has expired', async ({ page, bank }) => {
  const phone = await signInOnPhone(page, bank);
  await seeMainPage(page);
  await page.evaluate(() => {
    // A plain `Event` has no `changedTouches`, so they are assigned to it. The two events make a
    // swipe from the left edge, 245 pixels to the right at the same height, after which the app
    // offers to close.
    const touch = (name: string, clientX: number) =>
      window.dispatchEvent(Object.assign(new Event(name), { changedTouches: [{ clientX, clientY: 300 }] }));
    touch('touchstart', 5);
    touch('touchend', 250);
  });
  await press(page, 'Закрыть');
  await expect(page).toHaveURL(/\/pincode\/login/);
  await phone.enterPin(pin);
  await seeMainPage(page);
  // An absent text passes at once, so this check is worth something only after `seeMainPage`: by
  // then a second question would have had time to appear.
  await expect(page.getByText('Введите код доступа')).toBeHidden();

  // Changed on the bank's side only, so the phone still holds the old password and learns of the
  // expiry when the PIN logs in with it. The new password then leads to the login page, not into
  // the cabinet.
  bank.user('demo')!.passwordExpired = true;
  await phone.restart();
  await phone.enterPin(pin);
  await expect(page).toHaveURL(/password-expired/);
  await enterNewPassword(page);
  await expect(page).toHaveURL(/account\/login/);
});

test('a password that expires while the phone is away is changed without losing the form', async ({ page, bank }) => {
  const phone = await signInOnPhone(page, bank);
  await phone.openLink('https://bank.example/cabinet/operations/my-accounts');
  // This value is the witness: it survives only if neither the PIN nor the change of password
  // reloads the page or leaves it.
  await page.getByLabel('Сумма перевода').fill('77');
  bank.user('demo')!.passwordExpired = true;
  // Clearing the sessions forces the PIN to log in anew, and that log-in is what meets the expired
  // password.
  bank.sessions.clear();
  await phone.leaveFor(5 * minute);
  await phone.enterPin(pin);
  await enterNewPassword(page);
  await expect(page.getByText('Пароль изменен')).toBeVisible();
  await expect(page.getByLabel('Сумма перевода')).toHaveValue('77');

  // The PIN went with the former password.
  await phone.leaveFor(5 * minute);
  // The second absence is as long as the first, but now there is no PIN to ask for, so it ends at
  // the login page.
  await expect(page.getByText('Войдите с новым паролем')).toBeVisible();
  await expect(page).toHaveURL(/account\/login/);
});

test('a phone forgets the password that has expired while the user worked', async ({ page, bank }) => {
  const phone = await signInOnPhone(page, bank);
  await seeMainPage(page);
  // Shows that there is something to forget; otherwise the wait for an empty store further down
  // would prove nothing.
  expect(phone.store.size).toBeGreaterThan(0);
  bank.user('demo')!.passwordExpired = true;
  // Opening the tab sends the request that reveals the expiry. That is why the main page had to be
  // complete before the flag was set.
  await page.getByRole('tab', { name: 'История' }).click();
  await enterNewPassword(page);
  await expect(page.getByText('Пароль изменен')).toBeVisible();
  await expect.poll(() => phone.store.size).toBe(0);
  await phone.openLink('https://bank.example/cabinet/settings');
  // With the store empty there is no PIN to change, so the settings point to the next log-in
  // instead.
  await press(page, 'Код доступа');
  await expect(page.getByText('Новый код доступа вы зададите при следующем входе')).toBeVisible();
});

test('ten idle minutes end the session, not the PIN', async ({ page, bank }) => {
  const phone = await signInOnPhone(page, bank);
  // `runFor` fires the timers on the way, so no real time passes. Nine minutes bring the warning,
  // and another 61 seconds make 10:01, just past the limit of ten minutes.
  await page.clock.runFor(9 * minute);
  await expect(page.getByText('Вы ещё здесь?')).toBeVisible();
  await page.clock.runFor(minute + 1000);
  await expect(page.getByRole('dialog').getByText('Введите код доступа')).toBeVisible();
  // The session is ended at the bank as well, not merely covered on the phone. The PIN then opens
  // exactly one new session, and a click in the cabinet shows that it is usable.
  await expect.poll(() => bank.sessions.size).toBe(0);
  await phone.enterPin(pin);
  await expect(page.getByRole('dialog')).toBeHidden();
  await page.getByRole('tab', { name: 'Еще...' }).click();
  await expect(page.getByRole('button', { name: 'Настройки' })).toBeVisible();
  expect(bank.sessions.size).toBe(1);
});

test('a session that the bank has ended is replaced by a new one while the user works', async ({ page, bank }) => {
  await signInOnPhone(page, bank);
  await seeMainPage(page);
  bank.sessions.clear();
  // This click sends the first request after the loss of the session. The answer has to appear
  // without a question to the user, and the count of 1 shows that a new session was opened for it.
  await page.locator('kw-user-info').getByRole('button').click();
  await expect(page.getByText('Кравцова')).toBeVisible();
  expect(bank.sessions.size).toBe(1);
});

test('a user who cancels the code leaves no data on the phone', async ({ page, bank }) => {
  const phone = await Phone.hold(page);
  await page.goto('/');
  await enterPassword(page, 'director');
  await expect(page.getByRole('dialog').getByText('Подтверждение входа')).toBeVisible();
  // Escape leaves the log-in half done: the password was accepted, the code never entered. The
  // form must be usable again, and the bank must not keep a session from the first half.
  await page.keyboard.press('Escape');
  await expect(page.getByRole('button', { name: 'Войти' })).toBeEnabled();
  await expect.poll(() => [...phone.store.values()].join()).not.toContain('demo');
  await expect.poll(() => bank.sessions.size).toBe(0);
});

test('wrong PINs lock the phone out, and closing the app gives no further attempt', async ({ page, bank }) => {
  const phone = await signInOnPhone(page, bank);
  // A `goto` loads the app anew, so here the PIN is asked for on a page of its own at
  // `/pincode/login`, not in a dialog over the cabinet.
  await page.goto('/cabinet/user');
  await expect(page).toHaveURL(/\/pincode\/login/);
  await phone.enterPin('1111');
  await expect(page.getByText('Осталось попыток 2')).toBeVisible();
  await phone.enterPin('1111');
  await expect(page.getByText('Осталась последняя попытка')).toBeVisible();

  // Loading again stands for closing and reopening the app. The count goes on at 1 where a fresh
  // start would give 3, so the next wrong PIN is the third and last: it empties the store and ends
  // the session.
  await page.goto('/');
  await expect(page.getByText('Осталось попыток 1')).toBeVisible();
  await phone.enterPin('1111');
  await expect(page.getByPlaceholder('Логин')).toBeVisible();
  await expect.poll(() => phone.store.size).toBe(0);
  await expect.poll(() => bank.sessions.size).toBe(0);
  await page.goto('/cabinet');
  await expect(page).toHaveURL(/\/account\/login/);
});

test('the PIN opens a new session and the requested page, but none in an app that was installed anew', async ({ page, bank }) => {
  const phone = await signInOnPhone(page, bank);
  // The PIN now has to do two things: open a session and lead on to the page that was asked for
  // before the question.
  bank.sessions.clear();
  await page.goto('/cabinet/user');
  await phone.enterPin(pin);
  await expect(page).toHaveURL(/\/cabinet\/user/);
  expect(bank.sessions.size).toBe(1);

  // An iPhone keeps the secrets of an app that was deleted.
  await page.goto('/Content/i18n/en.json');
  // Done on a plain JSON page of the same origin, where no script of the app runs that could write
  // entries back. `phone.store` is left as it was, so the app starts with secrets but without its
  // local data, and has to drop them rather than ask for the PIN.
  await page.evaluate(() => localStorage.clear());
  await phone.restart();
  await expect(page.getByPlaceholder('Логин')).toBeVisible();
  await expect.poll(() => phone.store.size).toBe(0);
});

test('after the log-out nothing readable remains', async ({ page, context, bank }) => {
  const phone = await signInOnPhone(page, bank);
  // Gathers both web storages, the phone's store and the cookies into one string, read afresh at
  // each call so that it can be polled. The store is spread into an array first, because a `Map`
  // would be serialized as `{}`.
  const read = async () => {
    const storages = await page.evaluate(() => JSON.stringify([{ ...localStorage }, { ...sessionStorage }]));
    return JSON.stringify([storages, [...phone.store], await context.cookies()]);
  };
  // As a number of its own: its digits also stand in the time of some log-ins.
  const storedPin = new RegExp(String.raw`\b${pin}\b`);
  // The PIN must be found before the log-out; otherwise its absence afterwards could just as well
  // mean that the pattern never matches.
  expect(await read()).toMatch(storedPin);
  // Puts a file where the app keeps those of the user, so that the empty cache at the end shows a
  // deletion.
  phone.files.write(`file:///cache/${userFiles}/vypiska.pdf`, Buffer.from('%PDF'));

  await page.goto('/');
  await page.getByRole('button', { name: 'Сменить пользователя' }).click();
  await page.getByRole('button', { name: 'Да' }).click();
  await expect(page.getByPlaceholder('Логин')).toBeVisible();
  await expect.poll(read).not.toMatch(/demo|ветер|BANKSESSION/i);
  await expect.poll(read).not.toMatch(storedPin);
  expect(phone.files.cached).toEqual([]);
});

test('a phone without a screen lock stops the app', async ({ page, bank }) => {
  const phone = await Phone.hold(page);
  // Set before the app is loaded, so that it already holds when the app looks at the phone.
  phone.hasScreenLock = false;
  await page.goto('/');
  await enterPassword(page);
  await expect(page).toHaveURL(/secure-error/);
  await expect.poll(() => bank.sessions.size).toBe(0);
});

test('biometrics open the app, and a failure of the sensor switches them off', async ({ page, bank }) => {
  const phone = await signInOnPhone(page, bank);
  phone.biometrics = 'recognised';
  await page.goto('/cabinet/settings/profile');
  await phone.enterPin(pin);
  await page.getByRole('switch', { name: 'Использовать биометрические данные' }).click();
  // The next `goto` would cut off a write still under way, so the stored setting is awaited first.
  await expect.poll(() => page.evaluate(() => localStorage.getItem('touchIdEnabled'))).toBe('true');

  await page.goto('/');
  // No PIN is entered here: the sensor alone opens the cabinet. Once it fails, the button goes
  // too, and the PIN remains as the way in.
  await expect(page).toHaveURL(/\/cabinet\/main/);
  phone.biometrics = undefined;
  await page.goto('/');
  await expect(page.getByText('Введите код доступа')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Войти по биометрии' })).toBeHidden();
  await phone.enterPin(pin);
  await expect(page).toHaveURL(/\/cabinet\/main/);
});

test('the director enters the second factor again when the PIN has to open a new session', async ({ page, bank }) => {
  const phone = await signInOnPhone(page, bank, 'Орлов М. А.');
  const question = page.getByText('Введите код доступа');
  const comeBack = async () => {
    // Emptied before the PIN, since the PIN makes the bank send a new code; a code from an earlier
    // round must not be taken for it.
    bank.messages = [];
    await expect(question).toBeVisible();
    await phone.enterPin(pin);
    await enterCode(page, bank);
    await expect(question).toBeHidden();
    await expect(page.locator('kw-user-info')).toContainText('Орлов М. А.');
  };
  await phone.leaveFor(30 * minute);
  await expect(question).toBeVisible();
  // The session ends in three ways, each followed by the second factor: lost while the question is
  // open, ended by ten idle minutes, and gone before the app is loaded again.
  bank.sessions.clear();
  await comeBack();

  await page.clock.runFor(10 * minute + 1000);
  await expect.poll(() => bank.sessions.size).toBe(0);
  await comeBack();

  bank.sessions.clear();
  await page.goto('/');
  await expect(question).toBeVisible();
  await phone.enterPin(pin);
  await expect(page.getByRole('dialog').getByText('Подтверждение входа')).toBeVisible();
  // The code dialog has the same limit as the cabinet: two minutes away, enough to look up the
  // message, change nothing, while three cancel the log-in, which then starts again from the PIN.
  await phone.leaveFor(2 * minute);
  await expect(page.getByRole('dialog').getByText('Подтверждение входа')).toBeVisible();
  await phone.leaveFor(3 * minute);
  await expect(page.getByText('Вас долго не было')).toBeVisible();
  await press(page, 'Ок');
  await expect(page.getByText('Вас долго не было')).toBeHidden();
  await comeBack();
});

test('a version that the bank no longer supports asks for a new one', async ({ page, bank }) => {
  // Has to lie above the version of the app under test, and to be set before the app is loaded.
  // The notice comes before any log-in.
  appVersions(bank).oldestSupported = '99.0';
  await Phone.hold(page);
  await page.goto('/');
  await expect(page.getByText('Обновите приложение')).toBeVisible();
});

test(
  'in a browser the session survives a reload, and a log-out in one window ends it in all',
  { tag: '@browser' },
  async ({ page, context, bank }) => {
    await page.goto('/');
    await enterPassword(page);
    await expect(page).toHaveURL(/\/cabinet\/main/);
    // A page of the same context shares cookies and `localStorage` with the first, as a second
    // window of one browser does; no password is needed in it.
    const other = await context.newPage();
    await other.goto('/cabinet/user');
    await expect(other.getByText('Кравцова')).toBeVisible();
    // Fails once only: the reload meets the 503, and the retry by button succeeds. A brief failure
    // must not be taken for the end of the session, hence still one session afterwards.
    bank.faults.push({ match: '/ping', times: 1, status: 503 });
    await page.reload();
    await press(page, 'Повторить попытку');
    await expect(page.locator('kw-user-info')).toContainText('Северный ветер');
    expect(bank.sessions.size).toBe(1);
    await other.getByText('Выйти', { exact: true }).click();
    await other.getByRole('alertdialog').getByRole('button', { name: 'Выйти' }).click();
    // Nobody has touched this window since the log-out in the other one.
    await expect(page.getByPlaceholder('Логин')).toBeVisible();
    await expect(other.getByPlaceholder('Логин')).toBeVisible();
    await other.goto('/cabinet/user');
    await expect(other).toHaveURL(/\/account\/login/);
  },
);

test('a browser whose session has ended asks for the password', { tag: '@browser' }, async ({ page, bank }) => {
  await signIn(page);
  await seeMainPage(page);
  // The same loss as on the phone, but a browser has no PIN to log in with, so the user is told
  // and sent to the password. The second half repeats it with a reload in place of a click.
  bank.sessions.clear();
  await page.locator('kw-user-info').getByRole('button').click();
  await expect(page.getByText('Сеанс завершён')).toBeVisible();
  await expect(page).toHaveURL(/\/account\/login/);

  await signIn(page);
  await expect(page).toHaveURL(/\/cabinet\/main/);
  bank.sessions.clear();
  await page.goto('/cabinet/main');
  await expect(page).toHaveURL(/\/account\/login/);
  expect(bank.sessions.size).toBe(0);
});

test(
  'a second window uses the same session, and a new log-in of the same user does not disturb the first one',
  { tag: '@browser' },
  async ({ page, context }) => {
    await signIn(page);
    await page.goto('/cabinet/operations/my-accounts');
    await page.getByLabel('Сумма перевода').fill('77');
    const other = await context.newPage();
    await other.goto('/');
    await expect(other.locator('kw-user-info')).toContainText('Северный ветер');
    await signIn(other);
    // Awaited first, so that the new log-in is complete before the form in the first window is
    // looked at.
    await expect(other.locator('kw-user-info')).toContainText('Северный ветер');
    await expect(page.getByLabel('Сумма перевода')).toHaveValue('77');
  },
);

test('a window notices that another user has signed in in a second one', { tag: '@browser' }, async ({ page, context }) => {
  await signIn(page);
  await expect(page.locator('kw-user-info')).toContainText('Северный ветер');
  const other = await context.newPage();
  await other.goto('/account/login');
  await enterPassword(other, 'director');
  await expect(other.getByRole('dialog').getByText('Подтверждение входа')).toBeVisible();
  // The other user has given only the password so far; that is already enough for the first window
  // to leave the cabinet.
  await expect(page).toHaveURL(/\/account\/login/);
});
