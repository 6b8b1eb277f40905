import { templatesOf } from '../bank/templates/template-book';
import { expect, test } from './fixtures';
import { signIn } from './sign-in';

test('a transfer leaves a template behind, which is found, paid again and deleted', async ({ page, bank }) => {
  const press = (name: string) => page.getByRole('button', { name, exact: true }).click();
  const choose = async (field: string, account: string) => {
    await page.getByRole('combobox', { name: field }).click();
    await page.getByRole('dialog').getByRole('option', { name: account }).click();
  };
  const search = page.getByRole('textbox', { name: 'Название шаблона' });
  await signIn(page);
  await page.getByRole('tab', { name: 'Создать' }).click();
  await press('Шаблоны');
  await expect(page.getByText('Шаблоны не найдены')).toBeVisible();

  await page.goto('/cabinet/operations/my-accounts');
  await choose('Счёт списания', 'Основной');
  await choose('Счёт зачисления', 'Налоги и взносы');
  await page.getByLabel('Сумма перевода').fill('2500');
  await page.getByText('Создать шаблон').click();
  await page.getByLabel('Название шаблона').fill('На налоги');
  await press('Сохранить');
  await expect(page.getByText('Платеж сохранен для дальнейшего подписания.')).toBeVisible();

  await page.getByRole('tab', { name: 'Создать' }).click();
  await press('Шаблоны');
  await search.fill('нет такого');
  await expect(page.getByText('Шаблоны не найдены')).toBeVisible();
  await search.fill('НАЛОГИ');
  await expect(page.getByRole('heading', { name: 'Результаты поиска' })).toBeVisible();
  await search.fill('');
  await expect(page.getByRole('heading', { name: 'Между своими счетами' })).toBeVisible();

  await page.getByRole('button', { name: /На налоги/ }).click();
  await expect(page.getByLabel('Сумма перевода')).toHaveValue('2 500,00');
  await expect(page.getByRole('combobox', { name: 'Счёт зачисления' })).toHaveText(/Налоги и взносы/);

  await page.goto('/cabinet/template/list');
  await page.getByRole('button', { name: 'Действия' }).click();
  await press('Удалить');
  await press('Да, удалить');
  await expect(page.getByText('Шаблоны не найдены')).toBeVisible();
  expect(templatesOf(bank).of('1001')).toEqual([]);
});
