/*
 * Drives a browser through the account and package pages while the test holds the bank behind them
 * as an object. A test signs in, acts on the page and then compares what the screen shows with the
 * bank's own accounts, documents and package records. Control also runs the other way: tests set
 * faults, block an account or book transfers straight in `bank`, and the page sees this with its
 * next request. Amounts in the bank are whole cents, so `2_090_00` is the 2 090,00 on the screen.
 */
import { Page } from '@playwright/test';
import dayjs from 'dayjs';

import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { parseAccountNumber, validateRsCheckSum } from 'corvane/core/utils/account-number.utils';
import { documentsOf } from '../bank/documents/engine';
import { productBook } from '../bank/features/products';
import { Bank } from '../bank/frame/bank';
import { ledgerOf } from '../bank/ledger/ledger';
import { ownBank } from '../bank/products/own-bank';
import { listRecords } from '../bank/rko/package-book';
import { expect, test } from './fixtures';
import { signIn } from './sign-in';
import { press, pressAgain, signBySms } from './steps';

/**
 * The `!` relies on the bank having this company from the start; the document checks below use the
 * same id.
 */
const company = (bank: Bank) => bank.company('1001')!;
/**
 * Called again after an account was opened, it gives a list with the new account at the end.
 */
const bookOf = (bank: Bank) => productBook(bank, company(bank));

/**
 * Picks an option by opening the field's dialog and waiting until it has closed again, so that
 * calls can follow one another.
 */
async function choose(page: Page, field: string, option: string): Promise<void> {
  // A locator is looked up anew at each use, so it can be made before the dialog exists.
  const dialog = page.getByRole('dialog');
  await page.getByRole('combobox', { name: field }).click();
  // Names match by part of the text, so several options may fit; without `first()` Playwright
  // would refuse the click.
  await dialog.getByRole('option', { name: option }).first().click();
  // Otherwise the next `choose` could look for its option in the dialog that is still closing.
  await expect(dialog).toBeHidden();
}

/** A document's page ignores a second tap within a second, so this taps until the signature's sheet opens. */
async function sign(page: Page, bank: Bank, action: string): Promise<void> {
  const dialog = page.getByRole('dialog');
  // Both steps are repeated together. The wait of 2000 ms is longer than the second in which a tap
  // is ignored, so the next attempt's tap counts.
  await expect(async () => {
    await press(page, action);
    await expect(dialog.getByText('Код из СМС')).toBeVisible({ timeout: 2000 });
  }).toPass();
  // Stays outside the repeated block, so that the code is entered for one opened sheet only.
  await signBySms(page, bank);
}

test(
  'an account shares its requisites, and is shown as hidden once the bank has hidden it',
  { tag: '@browser' },
  async ({ page, bank }) => {
    const [main] = bookOf(bank).accounts;
    // Has to precede `signIn`, as an init script only affects pages loaded after it. It replaces
    // the system's share sheet, which a test cannot read, and starts with an empty list on each
    // page load.
    await page.addInitScript(() => {
      const shared: string[] = [];
      Object.assign(window, { shared });
      Object.assign(navigator, { share: async ({ text }: { text: string }) => void shared.push(text) });
    });
    await signIn(page);
    await page.goto(`/cabinet/account/${main.id}`);
    await expect(page.getByText('Расчётный счёт')).toBeVisible();
    // `\s` also matches the no-break spaces that may separate thousands.
    await expect(page.getByText(/4\s128\s350,47/)).toBeVisible();
    await expect(page.getByText('Пакет «Бизнес»')).toBeVisible();

    await press(page, 'Поделиться');
    const sheet = page.getByRole('dialog');
    await expect(sheet.getByText(ownBank.bic)).toBeVisible();
    await sheet.getByRole('button', { name: 'Поделиться' }).click();
    const getShared = () => page.evaluate(() => (window as unknown as { shared: string[] }).shared.join());
    // Sharing is asynchronous, so the list is polled. The text arrives in one piece: once the
    // number is there, the next line can read the rest without waiting.
    await expect.poll(getShared).toContain(`Счет / Account: ${main.number}`);
    expect(await getShared()).toContain('ИНН / INN: 7707083893');
    await page.keyboard.press('Escape');
    await expect(sheet).toBeHidden();

    // Only the first request fails. The first attempt to hide the account therefore ends in a
    // message that is closed with «Ок», the second succeeds, and the account can then be shown
    // again.
    bank.faults = [{ match: 'product/visibility', times: 1, status: 500 }];
    await press(page, 'Скрыть счёт из списков');
    await press(page, 'Ок');
    await press(page, 'Скрыть счёт из списков');
    await press(page, 'Показать счёт в списках');
    await expect(page.getByRole('button', { name: 'Скрыть счёт из списков' })).toBeVisible();
    // The bank keeps this flag as a string, so a comparison with the boolean `false` would fail.
    expect(main.hiddenByClient).toBe('false');

    await press(page, 'График платежей по овердрафту');
    await expect(page.locator('credit-payment-schedule').getByRole('button', { name: /₽/ })).not.toHaveCount(0);
  },
);

test('a blocked account is marked as such, and no package is offered for it', async ({ page, bank }) => {
  const [, taxes] = bookOf(bank).accounts;
  await signIn(page);
  await page.goto(`/cabinet/account/${taxes.id}`);
  await expect(page.getByRole('button', { name: 'Подключить пакет' })).toBeVisible();
  taxes.status = 'block';
  // The wait starts before the reload, since a response that came earlier would be missed.
  const packages = page.waitForResponse(/packages_rko\?acc_number/);
  await page.reload();
  await expect(page.getByText('Счёт заблокирован: платить с него нельзя')).toBeVisible();
  // A count of zero is also true while the page is loading. The packages' answer and the checkbook
  // button are awaited first, so that the missing button means that none is offered.
  await (await packages).finished();
  await expect(page.getByRole('button', { name: 'Подключить электронный чек' })).toBeVisible();
  await expect(page.getByRole('button', { name: 'Подключить пакет' })).toHaveCount(0);
});

test('an account leads to its own operations', async ({ page, bank }) => {
  const [main, second] = bookOf(bank).accounts;
  const from = { name: 'ООО «Сосны»', account: '40702810500000007777', inn: '7701234567', bic: '044525225', bankName: 'Банк «Сосна»' };
  // Each account receives 1,00 under its own key, so an unfiltered history has an operation for
  // both.
  for (const { number } of [main, second]) ledgerOf(bank).transfer({ key: number, from, to: number, cents: 100, purpose: 'За берёзы' });
  await signIn(page);
  await page.locator('product-small-plate').filter({ hasText: 'Налоги и взносы' }).getByRole('button').first().click();
  await press(page, 'Операции по счёту');
  // A list of patterns also fixes the number of items: exactly one operation, that of account
  // 1002. Pressing the filter below removes it, and a second item appears.
  await expect(page.locator('app-history-item')).toHaveText([/Сосны.*\*1002/]);
  await press(page, 'Счёт *1002');
  await expect(page.locator('app-history-item').nth(1)).toBeVisible();
});

test('the company sees why its money is restricted, and what it can do', async ({ page, bank }) => {
  const [, taxes] = bookOf(bank).accounts;
  await signIn(page);
  // Nine failures leave room for repeated requests; the fault is removed before «Повторить», so
  // that only then the load succeeds.
  bank.faults = [{ match: 'account/stays', times: 9, status: 500 }];
  await page.goto(`/cabinet/account/${taxes.id}`);
  await press(page, 'Ограничения');
  await expect(page.getByText('Не удалось загрузить ограничения')).toBeVisible();
  bank.faults = [];
  await press(page, 'Повторить');
  await page.getByText('Запреты списания').click();
  await expect(page.getByText('Документы не найдены')).toBeVisible();
  // Without `exact` any longer text containing this word would match too.
  await page.getByText('Аресты', { exact: true }).click();
  await press(page, 'Подробнее');
  await expect(page.getByText('Постановление судебного пристава № 18/77-2026')).toBeVisible();
  await press(page, 'Что делать');
  await expect(page.getByText('Перечислите сумму долга на счёт приставов')).toBeVisible();

  await page.goto(`/cabinet/account/${taxes.id}`);
  await press(page, 'Картотека 2');
  await page.getByRole('button', { name: 'Всего ожидает списания' }).click();
  const total = page.getByRole('button', { name: 'Сумма неоплаченных документов' });
  await expect(total).toHaveText(/23\s650,00/);
  await total.click();
  await expect(page.locator('account-card-file-page app-key-value').getByText(/5\s200,00/)).toBeVisible();
});

test('a package is chosen with its options, saved, signed and then serves the account', async ({ page, bank, request }) => {
  const [main, taxes] = bookOf(bank).accounts;
  const before = taxes.cents;
  // Reads the sum afresh at each check: 1 500 at first, 1 890 for three months, and 2 090 after
  // the second click on the switch.
  const total = page.locator('app-tariff-form .total');
  await signIn(page);
  await page.goto('/cabinet/tariffs');
  await expect(page.getByText(parseAccountNumber(main.number))).toBeVisible();
  await page.getByText('"Старт"').click();
  await choose(page, 'Счёт', 'Налоги и взносы');
  await page.getByRole('switch', { name: 'Опция "Дравмель"' }).click();
  await page.getByRole('button', { name: 'Ещё 50 платежей' }).click();
  await expect(total).toHaveText(/1\s500,00/);
  await page.getByRole('button', { name: '3 месяца' }).click();
  await expect(total).toHaveText(/1\s890,00/);
  await page.getByRole('switch', { name: 'Опция "Дравмель"' }).click();
  await expect(total).toHaveText(/2\s090,00/);
  await page.getByText('Согласен с действующими').click();
  await press(page, 'Перейти к подписи');

  await expect(page.getByText('Документ сохранен.')).toBeVisible();
  await expect(page.getByText('Старт. 3 месяца')).toBeVisible();
  await expect(page.getByText('Ещё 10 платежей')).toBeVisible();
  // The request is already stored as new before it is signed. The list must match in length, so a
  // second saved request would fail here.
  expect(documentsOf(bank).of('1001', DocumentTypes.service_package_request)).toMatchObject([
    { status: DocumentStatuses.new, body: { accId: taxes.id, actionChoice: 1, options: [{ serviceOptionIdOld: null }] } },
  ]);
  await pressAgain(page, 'Подписать и отправить', 'Код из СМС');
  const signed = page.getByRole('dialog').locator('signed-documents');
  await expect(signed.getByText('Старт. 3 месяца')).toBeVisible();
  await expect(signed.getByText(/2\s090,00/)).toBeVisible();
  await signBySms(page, bank);
  // The debit is polled, as it may follow the page's confirmation. No money may leave before the
  // signature, so `before` is still the right base.
  await expect.poll(() => taxes.cents).toBe(before - 2_090_00);
  await page.getByRole('button', { name: /^(Понятно|Ок)$/ }).click();
  await press(page, 'Назад');
  await expect(page).toHaveURL(/\/tariffs$/);
  // The date lies one term of three months ahead, so the package falls due once. The renewal costs
  // 1 890,00, which brings the total to 3 980,00.
  await request.post('/sandbox/renew-packages', { data: { date: dayjs().add(3, 'month').toISOString() } });
  expect(taxes.cents).toBe(before - 2_090_00 - 1_890_00);

  await page.goto(`/cabinet/account/${taxes.id}`);
  await page.getByText('Пакет «Старт»').click();
  await expect(page.getByRole('heading', { name: 'Лимиты' })).toBeVisible();
  await expect(page.getByText('15', { exact: true }).first()).toBeVisible();
  await press(page, 'Настройки');
  await press(page, 'Изменить пакет');
  await page.getByText('"Премиум"').click();
  await expect(page.getByRole('button', { name: '12 месяцев' })).toBeVisible();
  await page.goto(`/cabinet/tariffs/with-accounts/${taxes.id}`);
  await press(page, 'Настройки');
  await press(page, 'Отключить');
  // The page has a button of the same name, so the search is limited to the confirmation.
  await page.getByRole('alertdialog').getByRole('button', { name: 'Отключить' }).click();
  await expect(page.getByText('Наименование пакета')).toBeVisible();
  // Exactly one record, still that of «Старт»: opening «Премиум» above without saving it has added
  // none.
  expect(listRecords(bank, company(bank), taxes.number)).toMatchObject([{ packageName: 'Пакет «Старт»' }]);
  // After a claim "back" leads to the page where it was made.
  await press(page, 'Назад');
  await expect(page).toHaveURL(new RegExp(`/tariffs/with-accounts/${taxes.id}$`));
});

test('an account is opened in an office, with a package and its option', async ({ page, bank }) => {
  await signIn(page);
  await page.goto('/cabinet/account/open');
  await choose(page, 'Отделение банка', 'Офис «Таганский»');
  await choose(page, 'Пакет услуг', 'Бизнес');
  await choose(page, 'Срок действия пакета', '12 месяцев');
  await expect(page.getByText('Срок действия пакета исчисляется со следующего рабочего дня!')).toBeVisible();
  await expect(page.getByText(/24\s000/)).toBeVisible();
  await page.getByRole('switch', { name: 'Дравмель' }).click();
  await choose(page, 'Опция', 'Ещё 10 платежей');
  // The switch and the option bring the price from 24 000 down to 19 400.
  await expect(page.getByText(/19\s400/)).toBeVisible();
  await sign(page, bank, 'Отправить');

  await expect(page.getByText('Заявка отправлена в банк')).toBeVisible();
  // Read only after the confirmation is shown, when the new account stands last in the book.
  const account = bookOf(bank).accounts.at(-1)!;
  expect(documentsOf(bank).of('1001', DocumentTypes.request_open_acc)).toMatchObject([
    {
      status: DocumentStatuses.end,
      body: { standardTarif: '0', option1Number: '10', openedAccount: account.number, officeCode: '000101' },
    },
  ]);
  // The check digit of a Russian account number depends on the bank's BIC, so both are needed.
  expect(validateRsCheckSum(account.number, ownBank.bic)).toBe(true);
  expect(listRecords(bank, company(bank), account.number)).toMatchObject([{ packageName: 'Пакет «Бизнес»' }]);

  await press(page, 'Закрыть');
  await page.goto(`/cabinet/account/${account.id}`);
  await expect(page.getByText(parseAccountNumber(account.number))).toBeVisible();
});

test('a currency account is opened with a transit account, and its fee is paid in roubles', async ({ page, bank }) => {
  const [main] = bookOf(bank).accounts;
  const before = main.cents;
  await signIn(page);
  await page.goto('/cabinet/account/open');
  await page.getByRole('tab', { name: 'В валюте' }).click();
  await choose(page, 'Валюта счёта', 'AED');
  await choose(page, 'Отделение банка', 'Головной офис');
  // The account for the fee has not been chosen yet, so no signature's sheet may open; after the
  // choice the same button leads to it.
  await press(page, 'Отправить');
  await expect(page.getByRole('dialog')).toBeHidden();
  await choose(page, 'Счёт списания комиссии', 'Основной');
  await sign(page, bank, 'Отправить');
  await expect(page.getByText('Заявка отправлена в банк')).toBeVisible();
  expect(main.cents).toBe(before - 1_500_00);
  // The order matters: the currency account comes first, then its transit account, which points
  // back to it through `contractId`.
  const [account, transit] = bookOf(bank).accounts.slice(-2);
  expect([account.currency, transit.contractId]).toEqual(['AED', account.number]);
});
