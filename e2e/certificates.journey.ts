/*
 * Takes one crypto token through three uses in the browser: it gets a certificate, confirms a
 * login and signs a new code word. They share one test because the later uses need the key from
 * the first. Most steps are checked by the text on the page, the last one also by the signature
 * stored in the test bank.
 */
import { documentsOf } from '../bank/documents/engine';
import { expect, test } from './fixtures';
import { enterPassword, signIn } from './sign-in';

const makersPin = '90817263';

test('a crypto token gets a certificate and signs with it', { tag: '@browser' }, async ({ page, bank }) => {
  await signIn(page);

  const dialog = page.getByRole('dialog');
  // The dialog is looked up anew at each use, so this helper serves the request, the login and the
  // signature alike.
  const enterPin = async (pin: string) => {
    await dialog.getByLabel('PIN-код').fill(pin);
    await dialog.getByRole('button', { name: 'Продолжить' }).click();
  };

  await page.goto('/cabinet/settings/certificates');
  await page.getByText('Запросить сертификат').click();
  await page.getByLabel('Электронная почта').fill('anna@example.com');
  await page.getByRole('button', { name: 'Отправить заявку' }).click();
  // One wrong PIN must leave 9 attempts, and the right PIN must still be accepted once the message
  // is closed.
  await enterPin('11111111');
  await expect(page.getByText('Осталось попыток: 9')).toBeVisible();
  await page.getByRole('button', { name: 'Ок', exact: true }).click();
  await enterPin(makersPin);
  await expect(page.getByText('Заявка отправлена в банк')).toBeVisible();
  await page.getByRole('button', { name: 'Понятно' }).click();
  await expect(page.getByText('AKTIV_RUTOKEN')).toBeVisible();

  // After a log-out the token needs its PIN again, also in the same window.
  await page.request.post('/sandbox/second-factor', { data: { login: 'demo', factor: 'crypto' } });
  await page.locator('ion-tab-button').getByText('Главная').click();
  await page.getByRole('button', { name: 'Северный ветер' }).click();
  await page.getByText('Выйти', { exact: true }).click();
  await page.getByRole('alertdialog').getByRole('button', { name: 'Выйти' }).click();
  await enterPassword(page);
  await expect(dialog.getByText('PIN-код токена')).toBeVisible();
  await enterPin(makersPin);
  await expect(page).toHaveURL(/\/cabinet/);

  // After a reload the token still has the key, but the app has forgotten the PIN.
  await page.goto('/cabinet/settings/secret');
  await page.getByLabel('Новое кодовое слово').fill('Ветерок7');
  await page.getByRole('button', { name: 'Подписать и отправить' }).click();
  await dialog.getByText('Рутокен').click();
  await enterPin(makersPin);
  await expect(page.getByText('Заявка отправлена в банк')).toBeVisible();
  // `as never` only satisfies the parameter's type. toMatchObject also compares array lengths, so
  // the claim must have exactly one signature.
  const [claim] = documentsOf(bank).of('1001', 'change_secret_word' as never);
  expect(claim.signatures).toMatchObject([{ login: 'demo', value: expect.any(String) }]);
});
