/*
 * Changes a user's login, password, phone, e-mail, secret word, devices and other settings, and
 * checks that the change lasts. Codes are taken from the bank object's messages, not from the
 * page: waitForCode runs the step that triggers a message and returns its code, and sign uses it
 * to confirm a claim in the dialog. Many tests then sign in again, so that the new value has to
 * come from the bank and not from what the page still remembers. A phone or passport needed later
 * is read from the bank first.
 */
import { Page, Route } from '@playwright/test';

import { Bank } from '../bank/frame/bank';
import { expect, test } from './fixtures';
import { changePassword, signIn } from './sign-in';
import { press } from './steps';

/** Goes to the next step and returns the code that the bank sends for it. */
const waitForCode = async (bank: Bank, to: string, step: () => Promise<void>) => {
  // Counted before the step, so that a code from an earlier message can't be taken for the new
  // one.
  const before = bank.messages.length;
  await step();
  // The message arrives some time after the click, hence the polling.
  await expect.poll(() => bank.messages.length).toBeGreaterThan(before);
  // The newest message is expected at the front of the list. Checking the recipient proves that
  // the code went to the right number or address.
  expect(bank.messages[0].to).toBe(to);
  return bank.messages[0].code!;
};

/** Signs the claim that the bank has created for the change. */
const sign = async (page: Page, bank: Bank, phone: string, result = 'Заявка отправлена в банк') => {
  const dialog = page.getByRole('dialog');
  // The code is requested by this click, so it must happen inside waitForCode. The caller passes
  // the phone that is valid now, which for a change of number is still the old one.
  const code = await waitForCode(bank, phone, () => dialog.getByText('Код из СМС').click());
  await dialog.getByRole('textbox').fill(code);
  await press(dialog, 'Подтвердить');
  await expect(dialog.getByText(result)).toBeVisible();
  await press(dialog, 'Понятно');
  // Waits until the dialog is gone, as it would cover the buttons of the next step.
  await expect(dialog).toBeHidden();
};

test('a new login and a new password open the next session', async ({ page }) => {
  await signIn(page);
  await page.goto('/cabinet/settings');
  await press(page, 'Логин и пароль');
  // The login and password forms have buttons with similar names, so each is searched within its
  // own element.
  const login = page.locator('change-login-custom-mobile');
  const password = page.locator('change-password-mobile');

  // The first “change” button belongs to the login; the last, used further down, belongs to the
  // password.
  await page.getByRole('button', { name: 'Изменить' }).first().click();
  await login.getByRole('textbox').fill('anna');
  await press(login, 'Изменить');
  await expect(page.getByText('Логин успешно изменен')).toBeVisible();
  await expect(page.getByText('Логин: anna')).toBeVisible();

  await press(page, 'Логин и пароль');
  await page.getByRole('button', { name: 'Изменить' }).last().click();
  await password.getByLabel('Текущий пароль').fill('wrong');
  await password.getByLabel('Новый пароль', { exact: true }).fill('Vihr-7-Sosna');
  await password.getByLabel('Повторите новый пароль').fill('Vihr-7-Sosna');
  await press(password, 'Сменить пароль');
  await expect(page.getByText('Текущий пароль указан неверно')).toBeVisible();
  await press(page, 'Ок');
  // Only the current password is typed again: the two fields for the new one must have kept their
  // text after the refusal.
  await password.getByLabel('Текущий пароль').fill('demo');
  await press(password, 'Сменить пароль');
  await expect(page.getByText('Пароль изменен')).toBeVisible();

  // Without its cookies the browser has no session, so the new login and password really have to
  // be accepted.
  await page.context().clearCookies();
  await signIn(page, 'anna', 'Vihr-7-Sosna');
});

// Makes one test for each way of losing the answer. The const assertion keeps every pair a tuple,
// so that answer is typed as a function and not as a string or a function.
for (const [loss, answer] of [
  ['the connection broke', (route: Route) => route.abort()],
  ['a gateway gave up', (route: Route) => route.fulfill({ status: 502, contentType: 'text/html', body: '<h1>Bad Gateway</h1>' })],
] as const)
  test(`a new password is valid for the next session although ${loss} before its answer`, async ({ page }) => {
    await signIn(page);
    await page.goto('/cabinet/settings/login-password');
    await page.route('**/user/password', async (route) => {
      // Lets the request reach the bank, which changes the password, and withholds the answer from
      // the page. Without this line the password would stay as it was, and the sign-in at the end
      // would fail.
      await route.fetch();
      await answer(route);
    });
    await changePassword(page);
    // The page sees an error, yet must report success, because the change has taken place.
    await expect(page.getByText('Пароль изменен')).toBeVisible();
    await page.context().clearCookies();
    await signIn(page, 'demo', 'Vihr-7-Sosna');
  });

test('a user who leaves before the answer is told that the password has changed', async ({ page, bank }) => {
  await signIn(page);
  await page.goto('/cabinet/settings/login-password');
  // The delay of three seconds leaves time to go back while the request is still running.
  bank.faults.push({ match: 'user/password', method: 'POST', times: 1, delay: 3000 });
  await changePassword(page);
  await press(page, 'Назад');
  // Confirms that the user has already left the form when the message is looked for.
  await expect(page.getByRole('button', { name: 'Логин и пароль' })).toBeVisible();
  await expect(page.getByText('Пароль изменен')).toBeVisible();
});

test('a new phone number takes a code to each number and a signature', async ({ page, bank }) => {
  // Kept before the change, since the second code and the signature still go to the old number.
  const phone = bank.user('demo')!.phone;
  await signIn(page);
  await page.goto('/cabinet/settings');
  await press(page, 'Номер телефона');
  await press(page, 'Да');
  // Types key by key, unlike fill, which sets the whole value at once. The country code is not
  // typed, but the bank's message goes to the number with a leading 7.
  await page.getByLabel('Новый номер телефона').pressSequentially('9165550077');
  const first = await waitForCode(bank, '79165550077', () => press(page, 'Получить код'));
  // Picks a code that is certainly wrong: should the bank have sent 111111, then 222222 is used.
  await page.getByLabel('Пароль из SMS').fill(first === '111111' ? '222222' : '111111');
  await press(page, 'Подписать и отправить');
  await expect(page.getByText('Неверный код')).toBeVisible();
  await press(page, 'Понятно');
  await expect(page.getByText('Осталось попыток: 2')).toBeVisible();

  // One wrong attempt doesn't use up the code, so the first one is still accepted.
  await page.getByLabel('Пароль из SMS').fill(first);
  // Sending the code of the new number makes the bank send another to the current number. The same
  // field takes both, one after the other.
  const second = await waitForCode(bank, phone, () => press(page, 'Подписать и отправить'));
  await expect(page.getByText('на текущий номер телефона')).toBeVisible();
  await page.getByLabel('Пароль из SMS').fill(second);
  await press(page, 'Подписать и отправить');
  await sign(page, bank, phone, 'Изменения вступят в силу после следующего входа');

  await signIn(page);
  await page.goto('/cabinet/settings/phone');
  // The number appears after the next sign-in, masked except for its code and last two digits:
  // 9165550077 ends in 77.
  await expect(page.getByText('+7 (916) ***-**-77')).toBeVisible();
});

test('a user who has lost the phone is identified by name, passport and secret word', async ({ page, bank }) => {
  const { passport } = bank.user('demo')!;
  await signIn(page);
  await page.goto('/cabinet/settings/phone');
  await press(page, 'Нет');
  await page.getByLabel('Новый номер телефона').pressSequentially('9165550077');
  await page.getByLabel('Фамилия, имя и отчество').fill('Кравцова Анна Сергеевна');
  await page.getByLabel('Серия и номер паспорта').fill(passport);
  // A wrong word with the right name and passport: the answer names all three and doesn't tell
  // which of them failed.
  await page.getByLabel('Кодовое слово').fill('ромашка');
  await press(page, 'Получить код');
  await expect(page.getByText('Проверьте ФИО, номер паспорта и кодовое слово')).toBeVisible();
  await press(page, 'Понятно');
  // Only the word is replaced; the phone, name and passport typed before must still be there.
  await page.getByRole('textbox', { name: 'Кодовое слово' }).fill('сирень');
  const code = await waitForCode(bank, '79165550077', () => press(page, 'Получить код'));
  await page.getByLabel('Пароль из SMS').fill(code);
  await press(page, 'Подписать и отправить');
  // Ends at the offer to sign, so the number isn't changed in this test.
  await expect(page.getByRole('dialog').getByText('PayControl')).toBeVisible();
});

test('a new e-mail address takes the code from its letter and a signature', async ({ page, bank }) => {
  await signIn(page);
  await page.goto('/cabinet/settings');
  await press(page, 'Электронная почта');
  await expect(page.getByText('demo@example.com')).toBeVisible();
  // The spaces around the address are deliberate: the code must be sent to the address without
  // them.
  await page.getByLabel('Новый адрес электронной почты').fill(' anna@example.org ');
  const code = await waitForCode(bank, 'anna@example.org', () => press(page, 'Подтвердить'));
  // The code has come to the new address: leaving now would lose it.
  await press(page, 'Назад');
  // Declining keeps the user on the page, where the code can still be entered.
  await press(page.getByRole('alertdialog'), 'Отмена');
  await page.getByLabel('Пароль из письма').fill(code);
  await press(page, 'Подтвердить');
  await sign(page, bank, bank.user('demo')!.phone);
  // The end of the pattern matters: the address of the e-mail page also contains “settings”.
  await expect(page).toHaveURL(/settings$/);

  await signIn(page);
  await page.goto('/cabinet/settings/email');
  await expect(page.getByText('anna@example.org')).toBeVisible();
});

test('PayControl is disconnected by a signed claim', async ({ page, bank }) => {
  await signIn(page);
  // Replaces the page's timers before the settings are loaded, so that the test can move time
  // forward.
  await page.clock.install();
  await page.goto('/cabinet/settings');
  await press(page, 'PayControl');
  await press(page, 'Отключить');
  await press(page.getByRole('alertdialog'), 'Отключить');
  await sign(page, bank, bank.user('demo')!.phone);
  // Fires the timers due within nine seconds without waiting for them, after which the page must
  // offer to connect again.
  await page.clock.runFor(9000);
  await expect(page.getByRole('button', { name: 'Подключить' })).toBeVisible();
});

test('contact persons are added, found and corrected', async ({ page }) => {
  await signIn(page);
  await page.goto('/cabinet/settings');
  await press(page, 'Контактные лица');
  await expect(page.getByText('Кравцова')).toBeVisible();
  // Lower case and a plain “е” must still find the surname written with a capital “Ё”.
  await page.getByRole('searchbox').fill('елкин');
  await expect(page.getByText('Кравцова')).toBeHidden();
  await page.getByText('Ёлкин Павел Ильич').click();
  await press(page, 'Действия');
  await press(page, 'Изменить');
  await page.getByLabel('Должность').fill('Стажёр');
  await page.getByRole('tab', { name: 'История' }).click();
  // Looking at the history and going back must not lose the unsaved text.
  await page.goBack();
  await expect(page.getByLabel('Должность')).toHaveValue('Стажёр');
  await press(page, 'Отмена');
  await press(page, 'Закрыть');
  await press(page, 'Действия');
  await press(page, 'Изменить');
  // Cancelling has dropped the draft, so the form opens without it.
  await expect(page.getByLabel('Должность')).not.toHaveValue('Стажёр');
  await page.getByLabel('Должность').fill('Финансовый директор');
  await press(page, 'Сохранить');
  await expect(page.getByText('Финансовый директор')).toBeVisible();
  await press(page.locator('person-info'), 'Назад');
  await press(page, 'Добавить контактное лицо');
  await page.getByLabel('Фамилия, имя и отчество').fill('Ёлкина Мария Павловна');
  await page.getByLabel('Телефон').pressSequentially('9035556677');
  await press(page, 'Сохранить');
  await expect(page.getByText('Ёлкина Мария Павловна')).toBeVisible();
});

test("the organisation's contacts change by a code", async ({ page, bank }) => {
  await signIn(page);
  await page.goto('/cabinet/user');
  await page.getByRole('button', { name: 'Изменить email' }).click();
  await page.getByLabel('Новый email').fill('buh@severny-veter.ru');
  // The code goes to the user's phone, not to the new address that is being entered.
  const code = await waitForCode(bank, bank.user('demo')!.phone, () => press(page, 'Получить код'));
  const dialog = page.getByRole('dialog');
  await dialog.getByRole('textbox').fill(code);
  await press(dialog, 'Подтвердить');
  await expect(page.getByText('Заявка отправлена')).toBeVisible();

  await signIn(page);
  await page.goto('/cabinet/user');
  await expect(page.getByText('buh@severny-veter.ru')).toBeVisible();
});

test('a new secret word is signed, and accepted where the bank asks for it', async ({ page, bank }) => {
  const { passport, phone } = bank.user('demo')!;
  await signIn(page);
  await page.goto('/cabinet/settings/secret');
  const word = page.getByRole('textbox', { name: 'Новое кодовое слово' });
  // This is the current word, the one that identifies the user in the test of the lost phone, so
  // it is refused as a new one.
  await word.fill('сирень');
  await press(page, 'Подписать и отправить');
  await expect(page.getByText('Придумайте другое')).toBeVisible();
  await word.fill('Ветер-7');
  await press(page, 'Подписать и отправить');
  await sign(page, bank, phone);
  await expect(page).toHaveURL(/settings$/);

  await signIn(page);
  await page.goto('/cabinet/settings/phone');
  await press(page, 'Нет');
  await page.getByLabel('Новый номер телефона').pressSequentially('9165550077');
  await page.getByLabel('Фамилия, имя и отчество').fill('Кравцова Анна Сергеевна');
  await page.getByLabel('Серия и номер паспорта').fill(passport);
  // Differs from the new word in its capital letter and hyphen, and must be accepted all the same.
  await page.getByLabel('Кодовое слово').fill('ветер7');
  // The code itself isn't needed: its arrival shows that the bank has recognised the word.
  await waitForCode(bank, '79165550077', () => press(page, 'Получить код'));
});

test("the organisation's phone takes the right code, and three wrong ones end the request", async ({ page, bank }) => {
  // The user's own phone, which receives the codes; the number being changed is the
  // organisation's.
  const { phone } = bank.user('demo')!;
  await signIn(page);
  await page.goto('/cabinet/user');
  await page.getByRole('button', { name: 'Изменить номер' }).click();
  await press(page, 'Изменить');
  await page.getByLabel('Новый номер телефона').pressSequentially('4957654321');
  await page.getByLabel('Фамилия').fill('Ёлкин');
  await page.getByLabel('Имя').fill('Павел');
  await page.getByLabel('Должность').fill('Бухгалтер');
  const dialog = page.getByRole('dialog');
  const enter = async (code: string) => {
    await dialog.getByRole('textbox').fill(code);
    await press(dialog, 'Подтвердить');
  };
  const right = await waitForCode(bank, phone, () => press(page, 'Получить код'));
  const wrong = right === '111111' ? '222222' : '111111';
  // Two wrong codes leave the dialog open, and the third, sent after the loop, ends the request.
  for (let attempt = 0; attempt < 2; attempt++) {
    await enter(wrong);
    await expect(dialog.getByText('Неверный код')).toBeVisible();
  }
  await enter(wrong);
  await expect(page.getByText('Код введен неверно три раза')).toBeVisible();
  await press(page, 'Понятно');

  // A new code can be requested without filling in the form again.
  const next = await waitForCode(bank, phone, () => press(page, 'Получить код'));
  await enter(next);
  await expect(page.getByText('Заявка отправлена')).toBeVisible();

  await signIn(page);
  await page.goto('/cabinet/user');
  await expect(page.getByText('+7 (495) 765-43-21')).toBeVisible();
});

test('the actions of the main page are chosen in the settings', async ({ page }) => {
  await signIn(page);
  const tabs = page.locator('ion-tab-button');
  const actions = page.locator('fast-actions-item');
  await expect(actions).toHaveCount(4);
  await tabs.filter({ hasText: 'Еще...' }).click();
  await press(page, 'Настройки');
  await press(page, 'Быстрые действия');
  // The action was among the four on the main page, so this click removes it. Nothing is saved
  // explicitly before going back.
  await page.locator('app-custom-checkbox').filter({ hasText: 'Выписка' }).click();
  await press(page, 'Назад');
  await expect(page).toHaveURL(/cabinet\/settings$/);
  await tabs.filter({ hasText: 'Главная' }).click();
  await expect(actions).toHaveCount(3);
});

test('a lost phone is removed from the list and can not sign in any more', async ({ page }) => {
  await signIn(page);
  await page.goto('/cabinet/settings');
  await press(page, 'Мои устройства');
  await press(page, 'Удалить iPhone 15 Pro');
  await press(page.getByRole('alertdialog'), 'Удалить');
  await expect(page.getByText('iPhone 15 Pro')).toHaveCount(0);

  await signIn(page);
  await page.goto('/cabinet/user/devices');
  // Waits for a device that remains. On a list still loading, the count of zero below would be
  // true without proving anything.
  await expect(page.getByText('Samsung Galaxy S24 Ultra')).toBeVisible();
  await expect(page.getByText('iPhone 15 Pro')).toHaveCount(0);
});

test(
  'a user without a PIN is led from the change of the PIN back to the settings, and stays signed in',
  { tag: '@browser' },
  async ({ page }) => {
    await signIn(page);
    // Both addresses are opened directly, and each must lead to the settings, as there is no PIN
    // to change.
    for (const address of ['pin-code', 'pin-code-change']) {
      await page.goto(`/cabinet/settings/${address}`);
      await expect(page).toHaveURL(/\/cabinet\/settings$/);
    }
    // A reload discards the state of the page, so the login shown afterwards proves that the
    // session still exists.
    await page.reload();
    await expect(page.getByText('Логин: demo')).toBeVisible();
  },
);

test('the session ends from the settings, after a question', async ({ page, bank }) => {
  await signIn(page);
  await page.getByRole('tab', { name: 'Еще...' }).click();
  await press(page, 'Настройки');
  await press(page, 'Выйти');
  // Declining first shows that the question alone doesn't end the session: the bank must still
  // have one.
  await press(page.getByRole('alertdialog'), 'Остаться');
  await expect(page.getByRole('alertdialog')).toBeHidden();
  expect(bank.sessions.size).toBe(1);
  await press(page, 'Выйти');
  await press(page.getByRole('alertdialog'), 'Выйти');
  await expect(page).toHaveURL(/account\/login/);
  // The page may show the login before the bank has dropped the session, so the count is polled.
  await expect.poll(() => bank.sessions.size).toBe(0);
});
