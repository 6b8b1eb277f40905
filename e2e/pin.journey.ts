import { Page } from '@playwright/test';

import { appVersions } from '../bank/features/app-version';
import { expect, test } from './fixtures';
import { Phone } from './phone';
import { enterPassword } from './sign-in';

const minute = 60_000;
const pin = '2580';

/** Leaves the user in the cabinet, with a PIN on the phone. */
async function begin(page: Page): Promise<Phone> {
  const phone = await Phone.hold(page);
  await page.clock.install();
  await page.goto('/');
  await enterPassword(page);
  await expect(page.getByText('Придумайте код доступа')).toBeVisible();
  await phone.enterPin(pin);
  await expect(page.getByText('Повторите код')).toBeVisible();
  await phone.enterPin(pin);
  await expect(page).toHaveURL(/\/cabinet\/main/);
  return phone;
}

test('the first PIN is no easy one and typed the same way twice', async ({ page }) => {
  const phone = await Phone.hold(page);
  await page.goto('/');
  await enterPassword(page);
  await phone.enterPin('1234');
  await expect(page.getByText('не соответствует требованиям безопасности')).toBeVisible();
  await phone.enterPin(pin);
  await phone.enterPin('2581');
  await expect(page.getByText('Код введен не верно')).toBeVisible();
  await phone.enterPin(pin);
  await expect(page).toHaveURL(/\/cabinet\/main/);
});

test('after three minutes away the cabinet asks for the PIN, and nothing gets past it', async ({ page }) => {
  const phone = await begin(page);
  const question = page.getByRole('dialog').getByText('Введите код доступа');
  await phone.leaveFor(3 * minute - 1000);
  await expect(page.locator('cabinet-layout')).toBeVisible();
  await expect(question).toBeHidden();

  await phone.leaveFor(3 * minute);
  await expect(question).toBeVisible();
  await page.keyboard.press('Escape');
  await page.evaluate(() => document.dispatchEvent(new Event('backbutton')));
  await phone.leaveFor(minute);
  await expect(question).toHaveCount(1);

  await phone.enterPin('1111');
  await expect(page.getByText('Осталось попыток 2')).toBeVisible();
  await phone.enterPin(pin);
  await expect(question).toBeHidden();
  await expect(page).toHaveURL(/\/cabinet\/main/);
});

test('wrong PINs lock the phone out, and killing the app gives no further try', async ({ page, bank }) => {
  const phone = await begin(page);
  await page.goto('/cabinet/user');
  await expect(page).toHaveURL(/\/pincode\/login/);
  await phone.enterPin('1111');
  await expect(page.getByText('Осталось попыток 2')).toBeVisible();
  await phone.enterPin('1111');
  await expect(page.getByText('Осталась последняя попытка')).toBeVisible();

  await page.goto('/');
  await expect(page.getByText('Осталось попыток 1')).toBeVisible();
  await phone.enterPin('1111');
  await expect(page.getByPlaceholder('Логин')).toBeVisible();
  expect(phone.store.size).toBe(0);
  expect(bank.sessions.size).toBe(0);
  await page.goto('/cabinet');
  await expect(page).toHaveURL(/\/account\/login/);
});

test('the PIN opens a new session and the page that was asked for', async ({ page, bank }) => {
  const phone = await begin(page);
  bank.sessions.clear();
  await page.goto('/cabinet/user');
  await phone.enterPin(pin);
  await expect(page).toHaveURL(/\/cabinet\/user/);
  expect(bank.sessions.size).toBe(1);
});

test('after the log-out nothing readable remains', async ({ page, context }) => {
  const phone = await begin(page);
  const read = async () => {
    const storages = await page.evaluate(() => JSON.stringify([{ ...localStorage }, { ...sessionStorage }]));
    return JSON.stringify([storages, [...phone.store], await context.cookies()]);
  };
  expect(await read()).toContain(pin);

  await page.goto('/');
  await page.getByRole('button', { name: 'Сменить пользователя' }).click();
  await page.getByRole('button', { name: 'Да' }).click();
  await expect(page.getByPlaceholder('Логин')).toBeVisible();
  expect(await read()).not.toMatch(/demo|2580|Вектор|BANKSESSION/i);
});

test('a phone without a screen lock stops the app', async ({ page, bank }) => {
  const phone = await Phone.hold(page);
  phone.hasScreenLock = false;
  await page.goto('/');
  await enterPassword(page);
  await expect(page).toHaveURL(/secure-error/);
  expect(bank.sessions.size).toBe(0);
});

test('biometrics open the app, and a failure of the sensor switches them off', async ({ page }) => {
  const phone = await begin(page);
  phone.biometrics = 'recognised';
  await page.goto('/cabinet/settings/profile');
  await phone.enterPin(pin);
  await page.getByRole('switch', { name: 'Использовать биометрические данные' }).click();
  await expect.poll(() => page.evaluate(() => localStorage.getItem('touchIdEnabled'))).toBe('true');

  await page.goto('/');
  await expect(page).toHaveURL(/\/cabinet\/main/);
  phone.biometrics = undefined;
  await page.goto('/');
  await expect(page.getByRole('button', { name: 'Войти по биометрии' })).toBeHidden();
  await phone.enterPin(pin);
  await expect(page).toHaveURL(/\/cabinet\/main/);
});

test('director gives the second factor again when the PIN has to open a new session', async ({ page, bank }) => {
  const phone = await Phone.hold(page);
  await page.goto('/');
  await enterPassword(page, 'director');
  const giveCode = async () => {
    await expect.poll(() => bank.messages.length).toBe(1);
    await page.getByRole('dialog').getByRole('textbox').fill(bank.messages[0].code!);
    await page.getByRole('button', { name: 'Подтвердить' }).click();
  };
  await giveCode();
  await page.getByText('Орлов М. А.').click();
  for (const _ of [1, 2]) await phone.enterPin(pin);
  await expect(page).toHaveURL(/\/cabinet\/main/);

  bank.sessions.clear();
  bank.messages = [];
  await page.goto('/');
  await phone.enterPin(pin);
  await giveCode();
  await expect(page).toHaveURL(/\/cabinet\/main/);
});

test('a version that the bank no longer supports asks for a new one', async ({ page, bank }) => {
  appVersions(bank).oldestSupported = '99.0';
  await Phone.hold(page);
  await page.goto('/');
  await expect(page.getByText('Обновите приложение')).toBeVisible();
});

test('in a browser a page loaded anew goes on, until one window logs out for all', async ({ page, context }) => {
  await page.goto('/');
  await enterPassword(page);
  await expect(page).toHaveURL(/\/cabinet\/main/);
  const other = await context.newPage();
  await other.goto('/cabinet/user');
  await expect(other.getByText('Кравцова')).toBeVisible();
  await other.getByText('Выйти', { exact: true }).click();
  await other.getByRole('alertdialog').getByRole('button', { name: 'Выйти' }).click();
  await expect(page.getByPlaceholder('Логин')).toBeVisible();
  await expect(other.getByPlaceholder('Логин')).toBeVisible();
  await other.goto('/cabinet/user');
  await expect(other).toHaveURL(/\/account\/login/);
});
