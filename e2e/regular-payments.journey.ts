import { cleanCompanyName } from 'corvane/core/utils/company-name.utils';
import { contractsOf } from '../bank/regular-payments/contract-book';
import { expect, test } from './fixtures';
import { press, signBySms } from './steps';
import { signIn } from './sign-in';

test('a regular payment begins with one signed claim, pays, and ends with another', async ({ page, bank, request }) => {
  const pick = async (field: string, item: string) => {
    await page.getByRole('combobox', { name: field }).click();
    await page.getByRole('dialog').getByText(item, { exact: true }).click();
    // The focus returns to the field when its list has closed: keys that are pressed before that would go to the list's field.
    await expect(page.getByRole('dialog')).toHaveCount(0);
  };
  await signIn(page);
  await page.goto('/cabinet/regular-payments');
  await expect(page.getByText('У вас пока нет регулярных платежей')).toBeVisible();
  await press(page, 'Создать регулярный платёж');
  await page.getByRole('combobox', { name: 'Счёт списания' }).click();
  await page.getByRole('dialog').getByRole('option', { name: 'Основной' }).click();
  await page.getByRole('combobox', { name: 'Получатель' }).fill('ООО');
  await page.getByRole('option').first().click();
  await page.getByRole('combobox', { name: 'Номер счёта' }).click();
  await page.getByRole('option').first().click();
  await page.getByLabel('Сумма перевода').fill('1200');
  await page.getByLabel('Назначение платежа').fill('Аренда');
  await pick('НДС', 'Без НДС');
  await pick('Периодичность', 'Ежедневно');
  await page.getByLabel('Время перевода').pressSequentially('9:00');
  await expect(page.getByText(/Первый платёж: .*, 09:00/)).toBeVisible();
  await press(page, 'Подписать и отправить');
  for (const text of ['Лесная верфь', '1 200,00', 'Ежедневно', 'Первый платёж', 'Счёт получателя', 'Аренда'])
    await expect(page.locator('signed-documents')).toContainText(text);
  await signBySms(page, bank);
  await expect(page.getByRole('dialog').getByText('Первый платёж')).toBeVisible();
  await press(page, 'Посмотреть заявку');
  await expect(page.locator('regular-payment-on').getByText('В размере фиксированной суммы')).toBeVisible();

  const [contract] = contractsOf(bank);
  contract.nextRun = new Date().toISOString();
  await request.post('/sandbox/run-regular-payments');
  await page.goto('/cabinet/regular-payments');
  await expect(page.getByText('Следующий платёж')).toBeVisible();
  await page.getByRole('button', { name: cleanCompanyName(contract.claim.receiver) }).click();
  await press(page, 'История операций');
  await expect(page.locator('regular-payment-contract-history').getByText('1 200,00')).toBeVisible();
  await page.goBack();
  await press(page, 'Отключить');
  await page.getByRole('alertdialog').getByRole('button', { name: 'Отключить' }).click();
  for (const text of ['Лесная верфь', '1 200,00', 'Ежедневно']) await expect(page.locator('signed-documents')).toContainText(text);
  await signBySms(page, bank);
  await expect(page.getByText('Заявление на отключение регулярного платежа')).toBeVisible();
  await expect.poll(() => contractsOf(bank)).toEqual([]);
});
