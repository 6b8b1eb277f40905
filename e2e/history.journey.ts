/*
 * Checks the history of one company's operations: its balances, incoming money, filters and
 * periods, and the signing of several payments at once. The journeys put transfers and documents
 * straight into the bank, work on the list in the page, and compare what it shows with what the
 * bank holds. The locators and small functions below look things up anew at each use, so they
 * follow a list that is reloaded or a payment that gets signed. In the history tab, payments are
 * selected by a long press on the first row, after which more rows can be tapped or all selected.
 */
import { Page } from '@playwright/test';
import dayjs from 'dayjs';

import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { BankDocument, documentsOf } from '../bank/documents/engine';
import { productBook } from '../bank/features/products';
import { Bank } from '../bank/frame/bank';
import { createStatement } from '../bank/history/statement';
import { ledgerOf } from '../bank/ledger/ledger';
import { createAccountNumber } from '../bank/products/own-bank';
import { expect, test } from './fixtures';
import { expectRefusal } from './late-refusals';
import { signIn } from './sign-in';
import { describePayment, press, signBySms, tapTwice } from './steps';

const company = '1001';
/**
 * An account at another bank. Its name is what the journeys look for to find the rows of the money
 * it sent.
 */
const sender = { name: 'ООО «Сосны»', account: '40702810500000007777', inn: '7701234567', bic: '044525225', bankName: 'Банк «Сосна»' };

/**
 * Ionic keeps former pages in the document and hides them, so without :visible their rows would be
 * counted too.
 */
const rows = (page: Page) => page.locator('app-history-item:visible');
const row = (page: Page, text: string) => rows(page).filter({ hasText: text });
/** Finds a tab by its name, with or without a number behind it. */
const tab = (page: Page, name: string) => page.locator('app-custom-chip').filter({ hasText: new RegExp(`^\\s*${name}`) });
/**
 * Gives the first account in roubles. The journeys rely on the company having one.
 */
const mainAccount = (bank: Bank) => productBook(bank, bank.company(company)!).accounts.find(({ currency }) => currency === 'RUB')!;

/**
 * Returns right after the click, without waiting for the operations. Callers start with a check
 * that waits for itself.
 */
async function openHistory(page: Page): Promise<void> {
  await signIn(page);
  await page.locator('ion-tab-button').getByText('История').click();
}

/** The payments that the user can sign. */
const unsigned = (bank: Bank): BankDocument[] =>
  documentsOf(bank)
    .of(company, DocumentTypes.doc_platpor)
    .filter(({ signatures, status }) => status === DocumentStatuses.new && !signatures.length);

/** Starts the selection by holding the first operation near its lower edge: only this one is selected, and none moves. */
async function startSelection(page: Page): Promise<void> {
  const held = rows(page).first();
  await expect(held).toBeVisible();
  // boundingBox gives null for an element that isn't shown, so the row has to be visible before
  // this.
  const { x, y, height } = (await held.boundingBox())!;
  // A tap in Playwright goes down and up at once, so the finger is held through the DevTools
  // protocol, which needs a Chromium browser.
  const client = await page.context().newCDPSession(page);
  // The touch lies 5 pixels above the lower edge: a row at 300 with a height of 72 is touched at
  // 367. Even a small shift of the list would bring another row under the finger.
  await client.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [{ x: x + 40, y: y + height - 5 }] });
  // The finger stays down until the selection has begun, so no fixed duration of the press has to
  // be known here.
  await expect(page.getByText('Выбрать все операции')).toBeVisible();
  expect((await held.boundingBox())!.y).toBe(y);
  await client.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
  // The number in front of the label is the count of selected operations. One means that lifting
  // the finger neither undid the selection nor added a neighbour.
  await expect(page.getByRole('button', { name: /^1\s*Печать$/ })).toBeVisible();
}

async function selectAll(page: Page): Promise<void> {
  await startSelection(page);
  // This control belongs to the selection mode, which is why the long press comes first.
  await press(page, 'Выбрать все операции');
}

// Asks for the bank alone, without a page, since the sums are worked out there.
test('every balance follows from the former one and the postings', ({ bank }) => {
  const ledger = ledgerOf(bank);
  const days: [string, string] = [dayjs().subtract(30, 'day').format('YYYY-MM-DD'), dayjs().format('YYYY-MM-DD')];
  const accounts = bank.companies.flatMap((one) => productBook(bank, one).accounts);
  // One more transfer of 123.45 roubles, so that the sums are checked for a posting made now as
  // well as for those the bank starts with.
  ledger.transfer({ key: 'one more', from: sender, to: mainAccount(bank).number, cents: 12_345, purpose: 'Оплата' });
  let lineCount = 0;
  for (const account of accounts) {
    const {
      head_closing_balance: closing,
      head_opening_balance: opening,
      lines = [],
    } = createStatement(ledger, account, days, () => undefined);
    // Amounts are in roubles, so each is rounded to whole cents before it is added: 1.15 × 100 is
    // 114.99999999999999 in floating point. Debit lines count as negative.
    const moved = lines.reduce((sum, line) => sum + Math.round(Number(line.amount) * 100) * (line.line_is_debet ? -1 : 1), 0);
    // Two rules at once: the opening balance plus all movements gives the current balance, and so
    // does the closing balance, as the period ends today.
    expect([Math.round(Number(opening) * 100) + moved, Math.round(Number(closing) * 100)]).toEqual([account.cents, account.cents]);
    lineCount += lines.length;
  }
  // Without any lines the sums above could agree by themselves, so this makes sure that there was
  // something to add up.
  expect(lineCount).toBeGreaterThan(50);
});

test('a receipt is shown at the top, can be opened and paid back', { tag: '@browser' }, async ({ page, bank }) => {
  ledgerOf(bank).transfer({ key: 'new', from: sender, to: mainAccount(bank).number, cents: 432_100, purpose: 'За берёзы' });
  await openHistory(page);
  // 432_100 cents are 4321 roubles. The dot in the pattern accepts whichever kind of space
  // separates the thousands.
  await expect(rows(page).first()).toContainText(/4.321,00/);

  await tab(page, 'Исходящие').click();
  await expect(row(page, 'Сосны')).toHaveCount(0);
  await tab(page, 'Входящие').click();
  const purpose = page.getByRole('paragraph').filter({ hasText: 'За берёзы' });
  await row(page, 'Сосны').click();
  await expect(purpose).toBeVisible();
  // After a reload nothing is left of the list, so the details have to be loaded from the address
  // alone.
  await page.reload();
  await expect(purpose).toBeVisible();
  await page.goBack();
  await row(page, 'Сосны').click();
  await expect(purpose).toBeVisible();
  // The wait for the download starts together with the press, so a quick download isn't missed.
  const [printed] = await Promise.all([page.waitForEvent('download'), press(page, 'Печать')]);
  expect(printed.suggestedFilename()).toMatch(/\.pdf$/);
  // The press is repeated with its check until the form is there, because a single press may have
  // no effect yet. The short inner timeout leaves time for further attempts.
  await expect(async () => {
    await press(page, 'Создать ответный платёж');
    await expect(page.locator('payment-order-rur input').filter({ visible: true }).first()).toBeVisible({ timeout: 3000 });
  }).toPass();
  // The sum is the value of an input, not text on the page, so the values are read out. Spaces are
  // removed, which turns "4 321,00" into the expected "4321,00".
  await expect
    .poll(() => page.locator('input:visible').evaluateAll((all) => all.map((one) => (one as HTMLInputElement).value.replace(/\s/g, ''))))
    .toContain('4321,00');
});

test('a receipt that comes while the history is open is shown after a refresh, in every period', async ({ page, bank }) => {
  const arrive = (key: string, cents: number) =>
    ledgerOf(bank).transfer({ key, from: sender, to: mainAccount(bank).number, cents, purpose: 'За берёзы' });
  const choosePeriod = async (name: string) => {
    await page.locator('app-calendar-in-chip').click();
    await page.getByRole('dialog').getByRole('button', { name, exact: true }).click();
    await press(page, 'Ок');
    await expect(page.getByRole('dialog')).toBeHidden();
  };
  const income = page.getByRole('button', { name: /Поступления/ });
  await openHistory(page);
  // Both periods are opened before the money arrives. Whatever the app keeps of them is then out
  // of date, and each has to show the receipt later.
  await choosePeriod('Квартал');
  await choosePeriod('Месяц');
  const before = await income.textContent();

  arrive('new', 432_100);
  const client = await page.context().newCDPSession(page);
  // Without a height the list of touch points is empty, which the protocol demands for the end of
  // a touch.
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', y?: number) =>
    client.send('Input.dispatchTouchEvent', { type, touchPoints: y === undefined ? [] : [{ x: 180, y }] });
  // The page may be visible before Ionic reacts to touches, so this is repeated.
  await expect(async () => {
    await touch('touchStart', 400);
    // Pulls the list down by 320 pixels in 32 steps of 10, as one jump wouldn't be the movement of
    // a finger.
    for (let y = 410; y <= 720; y += 10) await touch('touchMove', y);
    await touch('touchEnd');
    await expect(rows(page).first()).toContainText(/4.321,00/, { timeout: 3000 });
  }).toPass();
  // The total must follow too, not just the rows.
  await expect(income).not.toHaveText(before!);
  await choosePeriod('Квартал');
  await expect(rows(page).first()).toContainText(/4.321,00/);

  // After more than a minute the list is refreshed by itself.
  arrive('newer', 765_400);
  await page.locator('ion-tab-button').getByText('Главная').click();
  // Moves the page's date 61 seconds ahead without running its timers. The refresh is then due
  // when the user comes back to the tab.
  await page.clock.setSystemTime(Date.now() + 61_000);
  await page.locator('ion-tab-button').getByText('История').click();
  await expect(row(page, '7 654,00')).toBeVisible();
});

test('all waiting operations are signed at once, those that differ from the state’s register only after a question', async ({
  page,
  bank,
}) => {
  // Taken before anything is signed, as the same call gives fewer payments afterwards.
  const waiting = unsigned(bank);
  const differing = waiting.filter(({ body }) => body['gisGmpStatus']);
  // The journey rests on this: without such payments the question wouldn't come up.
  expect(differing).toHaveLength(2);
  await openHistory(page);
  await selectAll(page);
  await tapTwice(page.getByRole('button', { name: new RegExp(`^${waiting.length}\\s*Подписать$`) }));

  // After "Отмена" only the payments without differences can be signed.
  await page.getByText('Подписать их без изменений?').waitFor();
  await press(page, 'Отмена');
  await page.getByText('Подписать только платежи не требующие сверки').waitFor();
  await press(page, 'Да');
  await signBySms(page, bank);

  // The signed payments drop out, and exactly those with differences remain. It is polled, since
  // the bank may still be at work when the code has been entered.
  await expect.poll(() => unsigned(bank).map(({ id }) => id)).toEqual(differing.map(({ id }) => id));
  // The list is updated by itself.
  await expect(tab(page, 'На подпись')).toContainText(String(differing.length));
});

test('no operation moves away from a finger that selects it when the earlier ones come', async ({ page, bank }) => {
  documentsOf(bank).add({ companyId: company, type: DocumentTypes.doc_platpor, createdBy: 'demo', body: { ...describePayment(bank) } });
  // The promise runs its function at once, so the empty one is replaced before any request can
  // arrive.
  let sendEarlier = () => {};
  const areSent = new Promise<void>((resolve) => (sendEarlier = resolve));
  await page.route('**/document/list/last*', async (route) => {
    const { dateTo } = route.request().postDataJSON() as { dateTo: string };
    // Requests for periods that end before today are held back, while those that reach today go
    // through. The newest operations are thus on the screen while the earlier ones are missing.
    if (dayjs(dateTo).isBefore(dayjs(), 'day')) await areSent;
    await route.fallback();
  });
  await openHistory(page);
  await tab(page, 'На подпись').click();
  await startSelection(page);
  const { y } = (await rows(page).first().boundingBox())!;
  // Proves that the earlier operations were still on their way when the row was selected;
  // otherwise the comparison below would show nothing.
  await expect(page.getByText('Загружаем остальные операции')).toBeVisible();
  sendEarlier();
  await expect(page.getByText('Загружаем остальные операции')).toBeHidden();
  // The earlier operations have come, and the selected row is still at the same height.
  expect((await rows(page).first().boundingBox())!.y).toBe(y);
  await expect(page.getByRole('button', { name: /^1\s*Подписать$/ })).toBeVisible();
});

test('of payments that are signed together, those that need no further signature are sent', async ({ page, bank }) => {
  const books = documentsOf(bank);
  const accountant = { login: 'expired', means: '108', signedAt: new Date().toISOString() };
  const corrBankBik = '044525417';
  const elsewhere = { corrBankBik, corrAccNumber: createAccountNumber('40702', '810', '00000007711', corrBankBik) };
  // Two payments that differ in their signatures: the first already has the accountant's, the
  // second has none.
  const [first, second] = [[accountant], []].map((signatures) =>
    books.add({
      companyId: company,
      type: DocumentTypes.doc_platpor,
      createdBy: 'expired',
      body: { ...describePayment(bank), ...elsewhere },
      signatures,
    }),
  );
  // The user's signature completes the first payment, which gets its second one, but not the
  // other.
  books.signaturesNeeded.set(DocumentTypes.doc_platpor, 2);
  books.signatureDelay = 1000;
  await openHistory(page);
  // The second payment is the newest, so it is at the top and gets the long press.
  await startSelection(page);
  // While a selection is active, a plain click adds a row instead of opening it.
  await rows(page).nth(1).click();
  // The account has enough money for any fee, so nobody waits for the bank to calculate it.
  bank.faults = [{ match: 'mode=commission', times: 1, delay: 3000 }];
  await page.getByRole('button', { name: /^2\s*Подписать и отправить$/ }).click();
  // The fee is held back for 3000 ms and this waits for 2500 at most, so the code from the SMS
  // must be asked for before the fee is known.
  await expect(page.getByRole('dialog').getByText('Код из СМС')).toBeVisible({ timeout: 2500 });
  // The sum is that of both payments, and the fee is filled in once it has arrived.
  await expect(page.locator('signed-documents')).toContainText(/10\s000,00\s*₽\s*Комиссия\s*64,00\s*₽/);
  await signBySms(page, bank);
  await expect(page.getByText('Те, что ожидают остальных подписей, ещё не отправлены')).toBeVisible();
  // The first has two of two signatures and is sent. The second has one of two and stays new.
  expect([first.status, second.status, second.signatures.length]).toEqual([DocumentStatuses.end, DocumentStatuses.new, 1]);

  // Both users who sign find their own signature.
  await page.goto(`/cabinet/documents/document-info/rozuvoz/${first.type}/${first.id}`);
  await expect(page.locator('valid-signatures div')).toHaveCount(2);
});

test('if one of several payments has no money behind it, the others are still sent, and the user is told which one failed', async ({
  page,
  bank,
}) => {
  // The payments are already signed by the user, so the button offers just to send them.
  const signatures = [{ login: 'demo', means: '101', signedAt: new Date().toISOString() }];
  const payment = { companyId: company, type: DocumentTypes.doc_platpor, createdBy: 'demo', signatures };
  // It was signed while there was still money.
  expectRefusal(bank, 'Недостаточно средств');
  // The payment without cover is in the middle: the last one shows that a failure doesn't stop
  // those after it.
  const [first, short, last] = [5000, 999_000_000, 7000].map((amount) =>
    documentsOf(bank).add({ ...payment, body: { ...describePayment(bank), amount } }),
  );
  await openHistory(page);
  await startSelection(page);
  await rows(page).nth(1).click();
  await rows(page).nth(2).click();
  // The second tap may land on whatever replaces the button, hence the check of the address below.
  await tapTwice(page.getByRole('button', { name: /^3\s*Отправить$/ }));
  await expect(page.getByText(`№ ${short.number}, `)).toBeVisible();
  // The tabs have appeared in the place of the button.
  await expect(page).toHaveURL(/cabinet\/documents/);
  expect([first, short, last].map(({ status }) => status)).toEqual(['end', 'new', 'end']);
});

test('the main page leads to the payments that wait for a signature, whichever part of the history was open before', async ({
  page,
  bank,
}) => {
  // The date of a tax payment may be some days ahead.
  const body = { ...describePayment(bank), docDate: dayjs().add(3, 'day').format('YYYY-MM-DD') };
  documentsOf(bank).add({ companyId: company, type: DocumentTypes.doc_platpor, createdBy: 'expired', body });
  await openHistory(page);
  // Leaves the history at its requests, so the button on the main page has to switch back to the
  // operations.
  await page.getByRole('tab', { name: 'Заявки' }).click();
  await page.locator('ion-tab-button').getByText('Главная').click();
  await page.getByRole('button', { name: /^На подпись \d/ }).click();
  // The bank's own count includes the payment dated ahead, so a list that ends today would be too
  // short.
  await expect(rows(page)).toHaveCount(unsigned(bank).length);
  await selectAll(page);
  await expect(page.getByRole('button', { name: new RegExp(`^${unsigned(bank).length}\\s*Подписать$`) })).toBeVisible();
});

test('the tab leads to the list, not to the last opened page', async ({ page }) => {
  await openHistory(page);
  await rows(page).first().click();
  // Waits until the details have replaced the list; otherwise the last check could be met by the
  // list that was open before.
  await expect(rows(page)).toHaveCount(0);
  await page.locator('ion-tab-button').getByText('Главная').click();
  await page.locator('ion-tab-button').getByText('История').click();
  await expect(rows(page).first()).toBeVisible();
});

test('operations are found by a name, and a filter without results says so', async ({ page }) => {
  await openHistory(page);
  const count = () => rows(page).count();
  await expect.poll(count).toBeGreaterThan(5);
  await press(page, 'Фильтр');
  await page.getByRole('dialog').getByRole('textbox').first().fill('ООО Лесная верфь');
  await press(page, 'Применить');
  await expect(rows(page).first()).toContainText('Лесная верфь');
  await press(page, 'Фильтр');
  // The same field also understands a tax number that follows the word ИНН.
  await page.getByRole('dialog').getByRole('textbox').first().fill('ИНН 7727406020');
  await press(page, 'Применить');
  await expect(rows(page)).toHaveCount(2);
  await expect(page.getByRole('button', { name: 'Фильтр' })).toHaveClass(/active/);

  await press(page, 'Фильтр');
  // No operation reaches this sum, so the list must be empty.
  await page.getByLabel('Сумма от').fill('999999999');
  await press(page, 'Применить');
  await expect(page.getByText('Операции не найдены')).toBeVisible();
  // The operation may be in another period: the chip shows the current one, and the same search works in others.
  const period = page.locator('app-calendar-in-chip');
  const days = await period.textContent();
  expect(days).toMatch(/\d\d .+ - \d\d/);
  await period.click();
  await page.getByRole('dialog').getByRole('button', { name: 'Квартал', exact: true }).click();
  await press(page, 'Ок');
  await expect(period).not.toHaveText(days!);
  await expect(page.getByText('Операции не найдены')).toBeVisible();

  await press(page, 'Фильтр');
  await press(page, 'Сбросить');
  // The reset brings the operations back, also in the longer period that was chosen meanwhile.
  await expect.poll(count).toBeGreaterThan(5);

  const of = page.locator('app-custom-chip').filter({ hasText: 'Счёт *' });
  await press(page, 'Фильтр');
  await page.getByRole('combobox', { name: 'Счета' }).click();
  await page.getByRole('option').first().click();
  await press(page, 'Готово');
  await press(page, 'Применить');
  await expect(of).toHaveCount(1);
  // The filter remembers the account.
  await press(page, 'Фильтр');
  await expect(page.getByRole('combobox', { name: 'Счета' })).toContainText('₽');
});

test('a typed period that is too long is shown as it was cut, before it is taken', async ({ page }) => {
  const chip = page.locator('app-calendar-in-chip');
  const sheet = page.getByRole('dialog');
  const takePeriod = sheet.getByRole('button', { name: 'Ок', exact: true });
  const firstDay = dayjs().subtract(1, 'year');
  await openHistory(page);
  await chip.tap();
  await sheet.getByLabel('Начало периода').clear();
  // Types the digits one by one without dots, as a user would on a phone.
  await sheet.getByLabel('Начало периода').pressSequentially(firstDay.format('DDMMYYYY'));
  // The first tap doesn't take the period: it cuts it and shows the warning. Only the second one
  // closes the sheet.
  await takePeriod.tap();
  await expect(sheet.getByText('Максимальный период')).toHaveClass(/warning/);
  // The end is put 185 days after the start: for 1 January 2023 that is 5 July 2023.
  await expect(sheet.getByLabel('Конец периода')).toHaveValue(firstDay.add(185, 'day').format('DD.MM.YYYY'));
  await takePeriod.tap();
  await expect(sheet).toBeHidden();
  await expect(chip).toContainText(firstDay.format('YYYY'));
});

test('a history that can not be read says so and is read again', async ({ page, bank }) => {
  await signIn(page);
  // Set after the log-in, so that it hits the history. Nine failures leave room for several
  // requests, not just the first.
  bank.faults.push({ match: 'statement', times: 9, status: 500 });
  await page.locator('ion-tab-button').getByText('История').click();
  await expect(page.getByText('Не удалось загрузить операции')).toBeVisible();
  // A failure must not look like an empty history.
  await expect(page.getByText('Операции не найдены')).toBeHidden();
  // Drops the failures that are left, as they would hit the repeated request too.
  bank.faults = [];
  await press(page, 'Повторить');
  await expect(rows(page).first()).toBeVisible();
});

test('a statement is ordered without leaving the history, which shows totals at its top', { tag: '@browser' }, async ({ page }) => {
  await openHistory(page);
  await expect(page.getByRole('button', { name: /Поступления/ })).toContainText('₽');
  await press(page, 'Выписка');
  await page.locator('format-tiles').getByText('XLSX').click();
  // The accounts are chosen in a list above this sheet.
  await page.getByRole('combobox', { name: 'Счета' }).click();
  await page.getByRole('option', { name: 'Основной' }).click();
  await press(page, 'Готово');
  // The sheet still belongs to the history page, and the format chosen there decides the ending of
  // the file.
  const [statement] = await Promise.all([page.waitForEvent('download'), press(page, 'Получить')]);
  expect(statement.suggestedFilename()).toMatch(/\.xlsx$/);
});

test('the history of a counterparty shows only its operations, which can be signed there', async ({ page, bank }) => {
  // Takes a payment without differences from the state's register, so its payee is one that can be
  // paid without that question.
  const [{ body }] = unsigned(bank).filter((document) => !document.body['gisGmpStatus']);
  // A function, because the number of unsigned payments to this payee is needed before and after
  // the signature.
  const ofPayee = () => unsigned(bank).filter((document) => document.body['corrInn'] === body['corrInn']);
  await signIn(page);
  await page.getByRole('tab', { name: 'Создать' }).click();
  await press(page, 'Контрагенты');
  await page.getByPlaceholder(/Поиск по наименованию/).fill(`ИНН ${String(body['corrInn'])}`);
  await page.getByText(`ИНН ${body['corrInn']}`).click();
  await page.getByRole('button', { name: 'История операций' }).click();

  // This list is built from other elements than the history tab, so the locators at the top don't
  // fit. Everything below is looked up inside it.
  const list = page.locator('history-list');
  await list.locator('history-filter-tabs-form').getByText('На подпись').click();
  await expect(list.locator('history-item-document-factory')).toHaveCount(ofPayee().length);
  // force skips Playwright's checks that the box itself can be clicked, for instance that nothing
  // lies over it.
  await list.getByRole('checkbox', { name: 'Выбрать все операции' }).check({ force: true });
  await list.getByRole('button', { name: 'Подписать и отправить' }).click();
  await signBySms(page, bank);
  await expect.poll(() => ofPayee().length).toBe(0);
  // The filter is still set to unsigned payments, so the list becomes empty once they are signed.
  await expect(list.getByText('Нет результатов, попадающих под настройки фильтра')).toBeVisible();
});
