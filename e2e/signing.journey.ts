import { Page } from '@playwright/test';

import { Bank } from '../bank/frame/bank';
import { documentsOf } from '../bank/documents/engine';
import { expect, test } from './fixtures';
import { enterPassword, signIn } from './sign-in';

const newestCode = (bank: Bank) => bank.messages[0].code!;

async function openSettings(page: Page): Promise<void> {
  await signIn(page);
  await page.getByText('Еще...').click();
  await page.getByText('Настройки').click();
}

/** The user asks for a new code word, which holds only once they have signed the claim for it. */
async function askForNewWord(page: Page): Promise<void> {
  await openSettings(page);
  await page.getByText('Кодовое слово').click();
  await page.getByRole('textbox', { name: 'Новое кодовое слово' }).fill('ВЕТЕР2024');
  await page.getByRole('button', { name: 'Подписать и отправить' }).click();
}

test('a claim is signed by the code from the message', async ({ page, bank }) => {
  await askForNewWord(page);
  const dialog = page.getByRole('dialog');
  await dialog.getByText('SMS-подпись').click();
  await expect(dialog.getByRole('textbox')).toBeFocused();

  const code = newestCode(bank);
  await dialog.getByRole('textbox').fill(code === '111111' ? '222222' : '111111');
  await dialog.getByRole('button', { name: 'Подтвердить' }).click();
  await expect(dialog.getByText('Неверный код. Осталось попыток: 2')).toBeVisible();
  await expect(dialog.getByRole('textbox')).toBeFocused();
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
  await dialog.getByText('Notify').click();
  await expect(dialog.getByRole('textbox')).toBeVisible();
  await page.evaluate((body) => dispatchEvent(new CustomEvent('push', { detail: { body } })), bank.messages[0].text);
  await expect(dialog.getByRole('textbox')).toHaveValue(newestCode(bank));
  await dialog.getByRole('button', { name: 'Подтвердить' }).click();
  await expect(page.getByText('Заявка отправлена в банк')).toBeVisible();
});

test('a signature that is given up leaves no claim behind', async ({ page, bank }) => {
  const claims = () => documentsOf(bank).of('1001').length;
  const former = claims();
  await askForNewWord(page);
  const dialog = page.getByRole('dialog');
  await dialog.getByText('PayControl').click();
  await expect(dialog.getByText('Мы отправили операцию в приложение PayControl')).toBeVisible();
  expect(claims()).toBe(former + 1);
  await dialog.getByRole('button', { name: 'Отмена' }).click();
  await expect.poll(claims).toBe(former);
  await expect(dialog).toBeHidden();
  expect(bank.user('demo')?.secretWord).not.toBe('ВЕТЕР2024');
});

test('the key card and the confirmation application sign, too', async ({ page, bank, request, baseURL }) => {
  await askForNewWord(page);
  const dialog = page.getByRole('dialog');
  await dialog.getByText('Ключ с карты ключей').click();
  const [, number] = /ключ № (\d+)/.exec(await dialog.getByText('с вашей карты ключей').innerText())!;
  const keys = await (await request.get(`${baseURL}/sandbox/keys`)).json();
  await dialog.getByRole('textbox').fill(keys[Number(number) - 1]);
  await dialog.getByRole('button', { name: 'Подтвердить' }).click();
  await expect(page.getByText('Заявка отправлена в банк')).toBeVisible();
  expect(bank.user('demo')?.secretWord).toBe('ВЕТЕР2024');

  await page.goto('/cabinet/settings/secret');
  await page.getByRole('textbox', { name: 'Новое кодовое слово' }).fill('ПАРУС55');
  await page.getByRole('button', { name: 'Подписать и отправить' }).click();
  await dialog.getByText('Приложение PayControl').click();
  await expect(dialog.getByText('Мы отправили операцию в приложение PayControl')).toBeVisible();
  await request.post(`${baseURL}/sandbox/paycontrol`, { data: { decision: 'confirm' } });
  await expect(page.getByText('Заявка отправлена в банк')).toBeVisible();
  expect(bank.user('demo')?.secretWord).toBe('ПАРУС55');
});

test('a code that has run out is sent anew, and three wrong ones block the signature', async ({ page, bank }) => {
  await page.clock.install();
  await askForNewWord(page);
  const dialog = page.getByRole('dialog');
  await dialog.getByText('Код из СМС').click();
  await expect(dialog.getByRole('textbox')).toBeEditable();
  const former = newestCode(bank);
  await page.clock.runFor(121_000);
  await expect(dialog.getByText('Код больше не действует')).toBeVisible();
  await expect(dialog.getByRole('button', { name: 'Подтвердить' })).toBeDisabled();
  await dialog.getByText('Выслать пароль повторно').click();
  await expect(dialog.getByText('Код больше не действует')).toBeHidden();
  await expect.poll(() => bank.messages.length).toBe(2);

  for (const answer of ['Осталось попыток: 2', 'Осталась последняя попытка', 'Подпись заблокирована на 10 минут']) {
    await dialog.getByRole('textbox').fill(newestCode(bank) === former ? '000000' : former);
    await dialog.getByRole('button', { name: 'Подтвердить' }).click();
    await expect(page.getByText(answer).first()).toBeVisible();
  }
  await expect(dialog).toBeHidden();
});

test('a crypto token opens the bank once it has its PIN', async ({ page, request, baseURL }) => {
  const dialog = page.getByRole('dialog');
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
  await page.context().clearCookies();
  await page.goto('/account/login');
  await enterPassword(page);
  await dialog.getByRole('button', { name: 'Отмена' }).click();
  await expect(dialog).toBeHidden();
  await page.getByRole('button', { name: 'Войти' }).click();
  await enterPin();
  await expect(page).toHaveURL(/\/cabinet/);
});
