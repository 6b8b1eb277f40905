/*
 * Transfers money between two accounts of one company and checks the form, the balances in the
 * bank and the stored order, which is then opened again for repetition. A second journey takes all
 * accounts but one away and follows the app to the page where another is opened. Both reach into
 * the bank's product book directly, to read balances or to prepare them.
 */
import { ContragentTypes } from 'corvane/contragent/contragent-types.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { documentsOf } from '../bank/documents/engine';
import { productBook } from '../bank/features/products';
import { expect, test } from './fixtures';
import { signIn } from './sign-in';
import { signBySms } from './steps';

test('money is transferred from one account to the other, and the purpose is filled in automatically', async ({ page, bank }) => {
  // Reads the book anew at each call, while main and taxes below keep the cents from before the
  // transfer.
  const accounts = () => productBook(bank, bank.company('1001')!).accounts;
  const [main, taxes] = accounts().map(({ cents }) => cents);
  const dialog = page.getByRole('dialog');
  const choose = async (field: string, account: string) => {
    await page.getByRole('combobox', { name: field }).click();
    await dialog.getByRole('option', { name: account }).click();
    // The locator fits any dialog, so the old list must be gone before the next one opens.
    await expect(dialog).toBeHidden();
  };

  await signIn(page);
  await page.getByRole('tab', { name: 'Создать' }).click();
  await page.getByRole('button', { name: 'Между своими счетами' }).click();
  await choose('Счёт списания', 'Основной');
  await page.getByRole('combobox', { name: 'Счёт зачисления' }).click();
  // The debit account has been chosen already, so the other account must come first here.
  await expect(dialog.getByRole('option').first()).toHaveText(/Налоги и взносы/);
  await dialog.getByRole('option').first().click();
  await page.getByLabel('Сумма перевода').fill('1500,50');
  await expect(page.getByLabel('Назначение платежа')).toHaveValue(/^Перевод со счёта .*1001 на счёт .*1002 Без НДС$/);

  await page.getByRole('button', { name: 'Подписать и отправить' }).click();
  await signBySms(page, bank);

  await expect(page.getByText('Платеж подписан и отправлен в банк.')).toBeVisible();
  // "1500,50" is 150050 cents. The same sum leaves one account and reaches the other, so no fee is
  // taken from either.
  expect(
    accounts()
      .slice(0, 2)
      .map(({ cents }) => cents),
  ).toEqual([main - 1500_50, taxes + 1500_50]);
  const [order] = documentsOf(bank).of('1001', DocumentTypes.doc_platpor).slice(-1);
  expect(order.body).toMatchObject({ corrType: ContragentTypes.SELF, corrAccId: accounts()[1].id });

  await page.goto(`/cabinet/operations/my-accounts/repeat/${order.id}`);
  await expect(page.getByLabel('Сумма перевода')).toHaveValue('1 500,50');
  await expect(page.getByRole('combobox', { name: 'Счёт зачисления' })).toHaveText(/Налоги и взносы/);
  await expect(page.getByLabel('Назначение платежа')).toHaveValue(/^Перевод со счёта/);
});

test('a company with a single ruble account is led to a second one', async ({ page, bank }) => {
  const book = productBook(bank, bank.company('1001')!);
  // The book is cut down before the sign-in, so that the app doesn't load the second account.
  book.accounts = book.accounts.slice(0, 1);
  book.deposits = [];
  await signIn(page);
  await page.goto('/cabinet/operations/my-accounts');
  const notice = page.getByRole('dialog').filter({ hasText: 'нужен ещё один рублёвый счёт' });
  await notice.getByRole('button', { name: 'Открыть счёт' }).click();
  await expect(page).toHaveURL(/account\/open/);
  await expect(notice).toBeHidden();
});
