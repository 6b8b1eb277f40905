import { expect, Locator, Page } from '@playwright/test';

import { Bank } from '../bank/frame/bank';
import { Phone } from './phone';

export const pin = '2580';

/** Enters login and password on the sign-in page. */
export async function enterPassword(page: Page, login = 'demo', password = 'demo'): Promise<void> {
  await page.getByPlaceholder('Логин').fill(login);
  await page.getByPlaceholder('Пароль').fill(password);
  await page.getByRole('button', { name: 'Войти' }).click();
}

/** Opens the cabinet of a user with one company and no second factor. */
export async function signIn(page: Page, login?: string, password?: string): Promise<void> {
  await page.goto('/account/login');
  await enterPassword(page, login, password);
  await expect(page).toHaveURL(/\/cabinet/);
}

/** Opens the cabinet of the director, who has a second factor and several companies. */
export async function signInFor(page: Page, bank: Bank, company: string): Promise<void> {
  bank.messages = [];
  await page.goto('/account/login');
  await enterPassword(page, 'director');
  await chooseCompany(page, bank, company);
  await expect(page).toHaveURL(/\/cabinet\/main/);
}

/** Opens the cabinet on a phone with a PIN. For the director, also chooses one of the companies. */
export async function signInOnPhone(page: Page, bank: Bank, company?: string): Promise<Phone> {
  const phone = await Phone.hold(page);
  await page.clock.install();
  await page.goto('/');
  await enterPassword(page, company ? 'director' : 'demo');
  if (company) await chooseCompany(page, bank, company);
  await setPin(page, bank, phone);
  return phone;
}

/** Sets the PIN after the first log-in on a phone. */
export async function setPin(page: Page, bank: Bank, phone: Phone, firstPage = /\/cabinet\/main/): Promise<void> {
  for (const question of ['Придумайте код доступа', 'Повторите код']) {
    // A link that was opened before has the cabinet's code loaded at the same time as the log-in: a busy machine needs longer for both.
    await expect(page.getByText(question)).toBeVisible({ timeout: 30_000 });
    await phone.enterPin(pin);
  }
  await confirmPhone(page, bank, firstPage);
}

/** Confirms the new phone by a code, which the bank asks for once. */
export async function confirmPhone(page: Page, bank: Bank, firstPage = /\/cabinet\/main/): Promise<void> {
  const dialog = page.getByRole('dialog').filter({ hasText: 'Подтвердите этот телефон' });
  await expect(dialog.getByRole('textbox')).toBeVisible();
  await dialog.getByRole('textbox').fill(bank.messages[0].code!);
  await dialog.getByRole('button', { name: 'Подтвердить' }).click();
  await expect(page).toHaveURL(firstPage);
}

/** Enters the second factor after the director's password and chooses a company. */
export async function chooseCompany(page: Page, bank: Bank, company: string): Promise<void> {
  await enterCode(page, bank);
  await page.getByRole('dialog').getByText(company).click();
}

/** Enters the only code that the bank has sent. */
export async function enterCode(page: Page, bank: Bank): Promise<void> {
  const dialog = page.getByRole('dialog');
  await expect.poll(() => bank.messages.length).toBe(1);
  await dialog.getByRole('textbox').fill(bank.messages[0].code!);
  await dialog.getByRole('button', { name: 'Подтвердить' }).click();
}

/** Changes the password in the settings. */
export async function changePassword(page: Page, newPassword = 'Vihr-7-Sosna'): Promise<void> {
  await page.getByRole('button', { name: 'Изменить' }).last().click();
  await enterNewPassword(page.locator('change-password-mobile'), newPassword);
}

/** Fills in the form that also appears when the password has expired. */
export async function enterNewPassword(form: Page | Locator, newPassword = 'Vihr-7-Sosna'): Promise<void> {
  await form.getByLabel('Текущий пароль').fill('demo');
  await form.getByLabel('Новый пароль', { exact: true }).fill(newPassword);
  await form.getByLabel('Повторите новый пароль').fill(newPassword);
  await form.getByRole('button', { name: 'Сменить пароль' }).click();
}
