import { expect, Page } from '@playwright/test';

import { Bank } from '../bank/frame/bank';

/** On the sign-in page. */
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

/** After the director's password. */
export async function chooseCompany(page: Page, bank: Bank, company: string): Promise<void> {
  await enterCode(page, bank);
  await page.getByRole('dialog').getByText(company).click();
}

/** The only code that the bank has sent. */
export async function enterCode(page: Page, bank: Bank): Promise<void> {
  const dialog = page.getByRole('dialog');
  await expect.poll(() => bank.messages.length).toBe(1);
  await dialog.getByRole('textbox').fill(bank.messages[0].code!);
  await dialog.getByRole('button', { name: 'Подтвердить' }).click();
}
