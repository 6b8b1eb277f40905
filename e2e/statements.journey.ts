/*
 * Follows statements of accounts from the order to the file: downloaded at once, prepared for the
 * history, sent by mail or set up to arrive regularly. The tests act on the page and then look at
 * the result in the downloaded bytes, in the bank's documents or in its ledger. Some change the
 * bank's state directly, to make a request fail, answer late or become ready without a real wait.
 * Such changes have to come before the click that they are meant for. Orders that need a signature
 * end in a helper that signs and closes the result.
 */
import { readFile } from 'node:fs/promises';
import { Page } from '@playwright/test';
import dayjs from 'dayjs';

import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { VisibilityDBOMenuItems } from 'corvane/user/models/visibility-dbo-menu-items';
import { documentsOf } from '../bank/documents/engine';
import { productBook } from '../bank/features/products';
import { userBook } from '../bank/features/user';
import type { Bank } from '../bank/frame/bank';
import { ledgerOf } from '../bank/ledger/ledger';
import { expect, test } from './fixtures';
import { signIn, signInFor } from './sign-in';
import { chooseOption, signBySms } from './steps';

/**
 * The name may be a part of the option's text. The list stays open after a choice, so it has to be
 * closed by its own button.
 */
const chooseAccount = async (page: Page, name: string) => {
  await page.getByRole('combobox', { name: 'Счета' }).click();
  await page.getByRole('option', { name }).click();
  await page.getByRole('button', { name: 'Готово' }).click();
};

/**
 * Also closes the message about the result, which would otherwise stay open over the next step.
 */
async function sign(page: Page, bank: Bank): Promise<void> {
  await signBySms(page, bank);
  await page.getByRole('dialog').getByRole('button', { name: 'Понятно' }).click();
}

test('the statement of an account is downloaded at once, that of a year when it is ready', { tag: '@browser' }, async ({ page, bank }) => {
  await signIn(page);
  await page.goto('/cabinet/statement');
  await page.getByRole('button', { name: 'Получить выписку' }).click();
  // Without an account, the button orders nothing and leads the user to the field that is missing.
  await expect(page.getByRole('combobox', { name: 'Счета' })).toBeFocused();
  await chooseAccount(page, 'Основной');

  // A refusal with status 200 is shown as an error and not saved as a file.
  bank.faults = [{ match: 'requests/file', times: 1, status: 200, body: { errorCode: 7, errorText: 'Архив недоступен' } }];
  // The fault applies to one answer only, so the same button works again further down.
  await page.getByRole('button', { name: 'Получить выписку' }).click();
  await page.getByText('Архив недоступен').waitFor();
  await page.getByRole('button', { name: 'Ок', exact: true }).click();

  await page.getByRole('button', { name: '1C', exact: true }).click();
  // The wait starts together with the click. If it began after the click, a quick download could
  // be missed.
  const [download] = await Promise.all([page.waitForEvent('download'), page.getByRole('button', { name: 'Получить выписку' }).click()]);
  // The file is in windows-1251. Read as UTF-8, its Cyrillic keys would be garbled and the check
  // of the closing balance would fail.
  const text = new TextDecoder('windows-1251').decode(await readFile(await download.path()));
  expect(text).toMatch(/^1CClientBankExchange/);
  expect(text).toContain('КонечныйОстаток=4128350.47');

  await page.getByRole('button', { name: 'SWIFT' }).click();
  await page.getByRole('button', { name: 'Месяц' }).click();
  await page.getByRole('dialog').getByRole('button', { name: 'Год', exact: true }).click();
  await page.getByRole('dialog').getByRole('button', { name: 'Ок' }).click();
  // SWIFT was chosen for a month. With a year, this format disappears and the choice falls back to
  // PDF, so that no hidden format stays selected.
  await expect(page.getByRole('button', { name: 'SWIFT' })).toBeHidden();
  await expect(page.getByRole('button', { name: 'PDF' })).toHaveAttribute('aria-pressed', 'true');
  await page.getByRole('button', { name: 'Получить выписку' }).click();
  await page.getByText('Выписка будет доступна для скачивания в разделе История выписок.').waitFor();
  await page.getByRole('button', { name: 'Понятно' }).click();

  await page.getByRole('button', { name: 'История выписок' }).click();
  const latest = page.locator('app-statement-history-item').first();
  await expect(latest).toContainText('Готовится');
  // Makes the request ready by setting its time to now instead of waiting. Nothing is clicked
  // before the next check, so the page has to ask the bank for the new state by itself.
  bank.keep('statement-requests', () => ({ list: [] as { readyAt: string }[] })).value.list[0].readyAt = new Date().toISOString();
  await expect(latest).toContainText('Готова');
  await page.getByRole('button', { name: 'Назад' }).click();
  await page.locator('app-segments').getByRole('tab', { name: 'История' }).click();
  await latest.getByRole('button').last().click();
  // Emptied so that index 0 is surely the mail sent by the next click.
  bank.messages = [];
  await page.getByRole('button', { name: 'Отправить на Email' }).click();
  await page.getByText('Выписка отправлена на вашу электронную почту').waitFor();
  expect(bank.messages[0]).toMatchObject({ to: 'demo@example.com', channel: 'email' });
  await latest.getByText('Готова').click();
  await expect(page.locator('statement-history-details').getByRole('heading', { name: 'Выписка' })).toBeVisible();
  // Begins to wait before the click and is awaited after it, with a limit of its own of 15
  // seconds.
  const coming = page.waitForEvent('download', { timeout: 15_000 });
  await page.getByRole('button', { name: 'Документ', exact: true }).click();
  const later = await coming;
  // The first five bytes identify a PDF, whatever the name of the file.
  expect((await readFile(await later.path())).subarray(0, 5).toString()).toBe('%PDF-');
  await page.getByRole('button', { name: 'Назад' }).click();
  // Back from the details leads to the history and not to the form for a new order.
  await expect(page).toHaveURL(/statement\?type=history/);
});

test('a user who has switched the company is told whose statement is ready', async ({ page, bank }) => {
  await signInFor(page, bank, 'ООО «Орлов и партнёры»');
  await page.goto('/cabinet/statement');
  await chooseAccount(page, 'Расчётный счёт * 1001');
  // Holds the answer back for four seconds, which leaves time to switch the company while the
  // order is still under way.
  bank.faults = [{ match: 'statement/requests', method: 'POST', times: 1, delay: 4000 }];
  await page.getByRole('button', { name: 'Получить выписку' }).click();
  // Changes the route inside the running application. Opening the address with goto would reload
  // the page and lose the order that is being waited for.
  await page.evaluate(() => {
    history.pushState(null, '', '/cabinet/user');
    dispatchEvent(new PopStateEvent('popstate', { state: null }));
  });
  await page.locator('account-select').getByText('ИП Орлов М. А.').click();
  // The message names the company that ordered the statement, although another one is open by now.
  await page.getByText('ООО «Орлов и партнёры»: Выписка готова. Скачайте её в истории выписок').waitFor();
});

test(
  'an unfinished order is kept while the user sets up a regular statement, and can be left without a question once it is done',
  { tag: '@browser' },
  async ({ page }) => {
    await signIn(page);
    await page.goto('/cabinet/statement');
    await chooseAccount(page, 'Основной');
    const segments = page.locator('app-segments');
    await segments.getByRole('tab', { name: 'Регулярные' }).click();
    await page.getByRole('button', { name: 'Подключить' }).last().click();
    await expect(page).toHaveURL(/regular-create/);
    await page.getByRole('button', { name: 'Назад' }).click();
    await expect(page).toHaveURL(/mode=regular/);
    await segments.getByRole('tab', { name: 'Получить' }).click();
    // The account chosen before the detour has to be there still, although the form was left for
    // another page.
    await expect(page.getByRole('combobox', { name: 'Счета' })).toContainText('Основной');

    // Once the file is downloaded, the order is no longer unfinished, so the next Back goes
    // straight to the payments.
    await Promise.all([page.waitForEvent('download'), page.getByRole('button', { name: 'Получить выписку' }).click()]);
    await page.getByRole('button', { name: 'Назад' }).click();
    await expect(page).toHaveURL(/cabinet\/payments$/);
  },
);

test('the statement of a closed account is for its last month, and open accounts keep the chosen period', async ({ page }) => {
  await signIn(page);
  await page.goto('/cabinet/statement');
  const period = page.locator('date-range-picker-control');
  const closed = page.getByRole('switch', { name: 'Показать закрытые счета' });
  await expect(period).toContainText('Месяц');
  await closed.click();
  await expect(page.getByRole('combobox', { name: 'Счета' })).toContainText('Старый офис');
  // The dash makes this the end of the period. The closed account's period ends five months before
  // today: for a run in August, on a day in March.
  await expect(period).toContainText(` — ${dayjs().subtract(5, 'month').format('DD.MM.YYYY')}`);
  // Hiding closed accounts again brings back the period that was chosen before.
  await closed.click();
  await expect(period).toContainText('Месяц');
});

test('a regular statement is set up, changed and turned off, each time with a signature', async ({ page, bank }) => {
  await signIn(page);
  await page.goto('/cabinet/statement?mode=regular');
  await page.getByRole('button', { name: 'Подключить' }).last().click();
  // A locator is looked up at each use, so this one finds the button of the form that the previous
  // click opens.
  const submit = page.getByRole('button', { name: 'Подключить' });
  await page.getByRole('combobox', { name: 'Счет' }).click();
  await page.getByRole('option', { name: 'Основной' }).click();
  await page.getByRole('combobox', { name: 'Время отправки' }).click();
  await page.getByRole('option').first().click();
  await page.getByRole('button', { name: 'Добавить получателя' }).click();
  // The added recipient is still empty, which has to block the order until an address is filled
  // in.
  await expect(submit).toBeDisabled();
  await page.getByRole('combobox', { name: 'Введите Email' }).last().fill('buh@example.ru');
  await submit.click();
  await sign(page, bank);

  const item = page.locator('regular-statement-item');
  await expect(item).toContainText('office@severny-veter.example, buh@example.ru');
  await item.getByText('Ежедневно').click();
  await page.getByRole('button', { name: 'Изменить' }).click();
  await page.getByRole('button', { name: 'XLSX' }).click();
  // The same label has two roles: the first click opened the form, this one submits it.
  await page.getByRole('button', { name: 'Изменить' }).click();
  await sign(page, bank);
  await expect(item).toContainText('xlsx');

  await item.getByText('Ежедневно').click();
  await page.getByRole('button', { name: 'Отключить' }).click();
  // The first click only asks for confirmation. The button in the alert has the same name, so the
  // search is limited to the alert.
  await page.locator('ion-alert').getByRole('button', { name: 'Отключить' }).click();
  await sign(page, bank);
  await page.getByText('Нет подключенных выписок по расписанию.').waitFor();
  const claims = documentsOf(bank).of('1001', DocumentTypes.scheduled_statement_request);
  // Each step leaves a claim of its own, and the list is expected in the order in which they were
  // made.
  expect(claims.map(({ body }) => body['requestType'])).toEqual(['connect', 'change', 'disconnect']);
});

test('the purpose of a payment of cash is changed', async ({ page, bank }) => {
  await signIn(page);
  await page.goto('/cabinet/statement');
  await page.getByText('Изменить назначение платежа по самоинкассации').click();
  await page.getByRole('button', { name: '№ 911' }).click();
  await page.getByRole('combobox', { name: 'За что внесены деньги' }).click();
  await page.getByRole('option', { name: 'Возврат займа' }).click();
  await page.getByRole('button', { name: 'Подписать и отправить' }).click();
  await sign(page, bank);
  // Waits for the neighbour first. While the list is still loading, 911 would be missing too, and
  // the next check would prove nothing.
  await page.getByRole('button', { name: '№ 912' }).waitFor();
  await expect(page.getByRole('button', { name: '№ 911' })).toBeHidden();
  // Looks at the bank's own posting, picked by number and kind together. If there is none, the
  // value is undefined and the check fails.
  const line = ledgerOf(bank)
    .postings({ companyId: '1001' })
    .find(({ documentNumber, kind }) => documentNumber === '911' && kind === '04');
  expect(line?.purpose).toContain('Возврат займа');
});

test(
  'a statement belongs to one company, which may be one that the user only approves for',
  { tag: '@browser' },
  async ({ page, bank }) => {
    await signInFor(page, bank, 'Орлов и партнёры');
    await page.goto('/cabinet/statement');
    await page.getByRole('combobox', { name: 'Счета' }).click();
    await page.getByRole('option', { name: 'Аренда и услуги' }).click();
    await page.getByRole('option', { name: '3001' }).click();
    // A single expected text needs exactly one match, so this also proves that the second choice
    // has replaced the first, which belongs to another company.
    await expect(page.getByRole('option', { selected: true })).toHaveText(/3001/);
    await page.getByRole('button', { name: 'Готово' }).click();
    const [download] = await Promise.all([page.waitForEvent('download'), page.getByRole('button', { name: 'Получить выписку' }).click()]);
    expect(download.suggestedFilename()).toMatch(/^statement_.*\.pdf$/);
  },
);

test('a regular statement stays with its account, also with one of a company that the user only approves for', async ({ page, bank }) => {
  await signInFor(page, bank, 'Орлов и партнёры');
  await page.goto('/cabinet/statement');
  await page.getByRole('combobox', { name: 'Счета' }).click();
  // Shows that the list offers accounts of both companies before a regular statement is set up.
  for (const company of ['Орлов и партнёры', 'Парк Победы']) await expect(page.getByRole('listbox').getByText(company)).toBeVisible();
  await page.goto('/cabinet/statement/regular-create');
  const accounts = page.getByRole('combobox', { name: 'Счет' });
  // The name also matches longer labels that contain it, hence the last match.
  await accounts.last().click();
  await page.getByRole('option').first().click();
  await chooseOption(page, 'Время отправки', '08:00');
  await page.getByRole('button', { name: 'Подключить' }).click();
  await signBySms(page, bank);
  const result = page.getByRole('dialog');
  await expect(result.getByText('Заявка отправлена в банк')).toBeVisible();
  await expect(result.getByRole('button', { name: 'Посмотреть заявку' })).toBeHidden();
  await result.getByRole('button', { name: 'Понятно' }).click();

  await page.locator('regular-statement-item').getByText('Ежедневно').click();
  await page.getByRole('button', { name: 'Изменить' }).click();
  // When the statement is changed, one account field is left and it is locked: the user can edit
  // the order but not move it to another account.
  await expect(accounts).toHaveCount(1);
  await expect(accounts).toBeDisabled();
});

test('the statement of business cards covers a month at most, and receipts are grouped by kind', { tag: '@browser' }, async ({ page }) => {
  await signIn(page);
  await page.goto('/cabinet/account/1001004/account-statement');
  await page.getByRole('tab', { name: 'По бизнес-картам' }).click();
  // No period is chosen here, so the proposed one has to be acceptable to the bank as it stands.
  const [download] = await Promise.all([page.waitForEvent('download'), page.getByRole('button', { name: 'Получить выписку' }).click()]);
  expect(download.suggestedFilename()).toMatch(/\.pdf$/);

  await page.goto('/cabinet/documents/finance-analytics/RUB/credit');
  const cash = page.getByRole('button', { name: 'Взнос наличными' });
  await cash.click();
  // The chart has to show the same amount as the row that was clicked.
  await expect(page.locator('donut-chart')).toHaveText(await cash.locator('kw-money').innerText());
  await page.getByRole('textbox', { name: 'Контрагент, ИНН или номер' }).fill('911');
  await expect(page.locator('.transaction')).toHaveCount(1);
  await page.getByText('Фильтр').click();
  await page.locator('finance-analytics-details-filter').getByText('Взнос наличными').click();
  // An array demands exactly these rows in this order, so kinds without a match for the search
  // must not be listed.
  await expect(page.locator('.row')).toHaveText([/Все/, /Взнос наличными/]);
  await expect(page.locator('.transaction')).toHaveCount(1);
  await page.keyboard.press('Escape');
  await expect(page.locator('finance-analytics-details-filter')).toBeHidden();
  // Choosing the kind again clears the search: from the one receipt found by 911 back to all
  // three, with an empty field.
  await cash.click();
  await expect(page.locator('.transaction')).toHaveCount(3);
  await expect(page.getByRole('textbox', { name: 'Контрагент, ИНН или номер' })).toHaveValue('');
});

test('statements that the bank has hidden from the company are offered on no page, and a link to them says so', async ({ page, bank }) => {
  // Set before the log-in, so that the application gets the hidden section with the first data it
  // loads.
  userBook(bank).files.get('1001')!.hiddenMenu = VisibilityDBOMenuItems.Statement;
  const [{ accountId, id }] = productBook(bank, bank.company('1001')!).cards;
  await signIn(page);
  for (const [address, neighbour] of [
    [`account/${accountId}`, 'Реквизиты'],
    [`account/${accountId}/card/${id}`, 'Реквизиты'],
    ['documents', 'Фильтр'],
  ]) {
    await page.goto(`/cabinet/${address}`);
    // The neighbouring button proves that the page has been drawn. Without it, a count of zero
    // would also be met by a page that is still empty.
    await expect(page.getByRole('button', { name: neighbour, exact: true })).toBeVisible();
    // Matches any button whose name begins with this word, whatever follows it.
    await expect(page.getByRole('button', { name: /^Выписка/ })).toHaveCount(0);
  }
  // A direct link bypasses the missing buttons, so the page itself has to refuse and lead back to
  // the main page.
  await page.goto('/cabinet/statement');
  await expect(page.getByText('Этот раздел сейчас недоступен')).toBeVisible();
  await expect(page).toHaveURL(/cabinet\/main$/);
});
