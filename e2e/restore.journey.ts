/*
 * Recovers a forgotten password or login through the public form: personal data and a captcha
 * first, then a code by SMS, then the password or login in a message. No real message is sent;
 * captcha, codes and results are all read from `bank.messages` through `message`. The order
 * matters, since each read takes what the bank has sent up to then. The tests end at the forced
 * change of the temporary password or at the login sent by e-mail.
 */
import { Page } from '@playwright/test';

import { Bank } from '../bank/frame/bank';
import { expect, test } from './fixtures';
import { enterCode, enterPassword } from './sign-in';

/**
 * Takes the first match in the list, and the first test relies on that being the latest: the same
 * number gets the code and then the password, and the second call must return the password. If
 * nothing was sent to `to`, reading `code` throws, so callers wait for a sign of the message
 * first.
 */
const message = (bank: Bank, to: string) => bank.messages.find((sent) => sent.to === to)!.code!;

/** Fills in the fields that both forms have in common, with the characters of the current captcha. */
async function fillCommon(page: Page, bank: Bank, secretWord = 'сирень'): Promise<void> {
  await page.getByLabel('ИНН компании').fill('7707083893');
  await page.getByLabel('Кодовое слово').fill(secretWord);
  // Read at the moment of the call, so a new picture needs a new call.
  await page.getByLabel('Символы с картинки').fill(message(bank, 'captcha'));
}

test('a forgotten password is replaced after captcha and code', async ({ page, bank }) => {
  await page.goto('/');
  await page.getByRole('button', { name: 'Восстановить доступ' }).click();
  await expect(page.getByRole('img', { name: 'Символы с картинки' })).toBeVisible();
  const send = page.getByRole('button', { name: 'Получить пароль' });
  await expect(send).toBeDisabled();

  // Attributes for the phone's keyboard, which would otherwise write a capital letter or show no digits.
  await expect(page.getByLabel('Логин', { exact: true })).toHaveAttribute('autocapitalize', 'none');
  await expect(page.getByLabel('ИНН компании')).toHaveAttribute('inputmode', 'numeric');
  await page.getByLabel('Логин', { exact: true }).fill('demo');
  await page.getByLabel('Телефон').fill('9161234501');
  // A wrong secret word with everything else right, to get the refusal.
  await fillCommon(page, bank, 'ландыш');
  await send.click();
  await expect(page.getByText('Сотрудник с такими данными не найден')).toBeVisible();
  await page.getByRole('button', { name: 'Ок', exact: true }).click();
  // After the refusal there is another picture.
  await expect(page.getByLabel('Символы с картинки')).toHaveValue('');
  // The empty field checked above is the sign that the new captcha is there; filling in earlier
  // could pick up the characters of the old one.
  await fillCommon(page, bank);
  await send.click();

  const dialog = page.getByRole('dialog');
  await expect(dialog.getByText('Введите код, полученный в СМС')).toBeVisible();
  const code = message(bank, '79161234501');
  // Makes sure that the code is wrong: `111111`, unless that happens to be the real one, in which
  // case `222222`. One wrong try must not spoil the right code, which is used next.
  await dialog.getByLabel('Код из СМС').fill(code === '111111' ? '222222' : '111111');
  await dialog.getByRole('button', { name: 'Подтвердить' }).click();
  await expect(dialog.getByText('Неверный код')).toBeVisible();
  await dialog.getByLabel('Код из СМС').fill(code);
  await dialog.getByRole('button', { name: 'Подтвердить' }).click();
  await expect(page.getByText('отправлен временный пароль')).toBeVisible();

  await page.getByRole('button', { name: 'Войти' }).click();
  await page.getByPlaceholder('Логин').fill('demo');
  await page.getByPlaceholder('Пароль').fill(message(bank, '79161234501'));
  await page.getByRole('button', { name: 'Войти' }).click();
  // The temporary password is good for one purpose only, to set a new one.
  await expect(page).toHaveURL(/password-expired/);
});

test('a forgotten login comes by e-mail, also when the code has been asked for twice', async ({ page, bank }) => {
  await page.goto('/account/restore');
  await page.getByRole('tab', { name: 'Логин' }).click();
  // The space at the end is deliberate, as keyboards add one after a suggested word; the code
  // below gets one too.
  await page.getByLabel('ФИО полностью').fill('Кравцова Анна Сергеевна ');
  await page.getByLabel('Номер паспорта').fill('4501');
  // The captcha is the first message, so a count of 1 means that it can be read.
  await expect.poll(() => bank.messages.length).toBe(1);
  await fillCommon(page, bank);
  const send = page.getByRole('button', { name: 'Получить логин' });
  const dialog = page.getByRole('dialog');
  await send.click();
  await expect(dialog).toBeVisible();
  await page.keyboard.press('Escape');
  // The open dialog would catch the second click on the button behind it.
  await expect(dialog).toBeHidden();
  await send.click();
  // A refusal without a text isn't a code that is on its way.
  bank.faults = [{ match: '/resend', times: 1, status: 200, body: { errorCode: 5 } }];
  await dialog.getByRole('button', { name: 'Отправить код ещё раз' }).click();
  await expect(dialog.getByText('Произошла ошибка')).toBeVisible();
  // The failed resend brings no new code, so the one from the second request must still be valid.
  await dialog.getByLabel('Код из СМС').fill(`${message(bank, '79161234501')} `);
  await dialog.getByRole('button', { name: 'Подтвердить' }).click();
  await expect(page.getByText('отправлен новый логин')).toBeVisible();
  expect(message(bank, 'demo@example.com')).toBe('demo');
});

test('who gets a code at the log-in gets in with the temporary password, too', async ({ page, bank }) => {
  await page.goto('/account/restore');
  await page.getByLabel('Логин', { exact: true }).fill('director');
  await page.getByLabel('Телефон').fill('9161234502');
  await expect.poll(() => bank.messages.length).toBe(1);
  await fillCommon(page, bank);
  // Has to follow `fillCommon`, which has entered the number of the other user's company.
  await page.getByLabel('ИНН компании').fill('7736050003');
  await page.getByRole('button', { name: 'Получить пароль' }).click();
  const dialog = page.getByRole('dialog');
  await dialog.getByLabel('Код из СМС').fill(message(bank, '79161234502'));
  await dialog.getByRole('button', { name: 'Подтвердить' }).click();
  await expect(page.getByText('отправлен временный пароль')).toBeVisible();
  await page.getByRole('button', { name: 'Войти' }).click();
  // Read before the list is emptied. Emptying it then leaves the log-in code as the one message
  // that `enterCode` can find.
  const password = message(bank, '79161234502');
  bank.messages = [];
  await enterPassword(page, 'director', password);
  await enterCode(page, bank);
  await expect(page).toHaveURL(/\/account\/password-expired/);
});
