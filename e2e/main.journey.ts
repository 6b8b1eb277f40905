/*
 * Journeys over the main page compare what the user sees with the simulated bank's own books of
 * products, documents and users. The helpers at the top compute the expected amounts from the
 * bank's current data and find the plates on the screen, so no balance has to be written into a
 * test. The tests change that data or set `bank.faults` to make answers slow or wrong, usually
 * before signing in, because the main page starts loading right after it. Later changes reach the
 * screen through a retry, a reload, a refresh or a return to the page.
 */
import { Locator, Page } from '@playwright/test';

import { isSet } from 'corvane/core/utils/flag.utils';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { VisibilityDBOMenuItems } from 'corvane/user/models/visibility-dbo-menu-items';
import { contragentBook } from '../bank/contragents/contragent-book';
import { documentsOf } from '../bank/documents/engine';
import { Bank } from '../bank/frame/bank';
import { productBook } from '../bank/features/products';
import { userBook } from '../bank/features/user';
import { ownBankAbroad } from '../bank/products/own-bank';
import { expect, test } from './fixtures';
import { signIn, signInFor } from './sign-in';
import { describePayment, press } from './steps';

/**
 * Returns the bank's own array and not a copy. Tests rely on this when they change a balance, read
 * a new alias or empty the list.
 */
const accountsOf = (bank: Bank, company: string) => productBook(bank, bank.company(company)!).accounts;

/** An amount as the screens write it, with any kind of space between the digits. */
function money(cents: number): RegExp {
  // 123456789 cents become `1234567.89` and split into `1234567` and `89`. The lookahead then puts
  // `\s` before each group of three digits, which gives `1\s234\s567,89`.
  const [whole, fraction] = (cents / 100).toFixed(2).split('.');
  // The part in front demands the start of the text or something that is neither a digit nor a
  // space. Without it, 234,00 would also be found inside 1 234,00, and a wrong balance could pass.
  return new RegExp(`(^|[^\\d\\s])\\s*${whole.replace(/\B(?=(\d{3})+$)/g, '\\s')},${fraction}`);
}

/**
 * Adds up the accounts of a company by currency, in cents. The sums are those of the moment of the
 * call, so a test that has changed an account must call it again.
 */
function totals(bank: Bank, company: string): Map<string, number> {
  const sums = new Map<string, number>();
  for (const { cents, currency = '' } of accountsOf(bank, company)) {
    // Both codes of the rouble go into one sum: 100 cents in RUR and 250 in RUB give 350 under
    // RUB.
    const name = currency === 'RUR' ? 'RUB' : currency;
    sums.set(name, (sums.get(name) ?? 0) + cents);
  }
  return sums;
}

const plates = (page: Page) => page.locator('product-plates-items');
const total = (page: Page) => plates(page).locator('.total__money');
/**
 * `hasText` looks for a part of the text, so a plate renamed from X to "Мой X" is still found by
 * X. A name that occurs in two plates would match both.
 */
const plate = (page: Page, name: string): Locator => plates(page).locator('product-small-plate').filter({ hasText: name });

/**
 * Opens the menu of one plate and picks an action in it. The action is looked for on the whole
 * page, not inside the plate. The name must be exact, because "Скрыть" is also the beginning of
 * the button "Скрыть остатки".
 */
async function choose(page: Page, name: string, action: string): Promise<void> {
  await plate(page, name)
    .getByRole('button', { name: /^Действия/ })
    .click();
  await page.getByRole('button', { name: action, exact: true }).click();
}

// `id` selects the expected sums in the bank, `company` is the name to choose at sign-in, and
// `login` serves the test's title. Without a company name the plain sign-in is used.
for (const [login, id, company] of [
  ['demo', '1001', undefined],
  ['director', '2001', 'Орлов и партнёры'],
  ['director', '2002', 'Орлов М. А.'],
] as const) {
  test(`${login} sees the money of ${company ?? 'the company'} in every currency`, async ({ page, bank }) => {
    await (company ? signInFor(page, bank, company) : signIn(page));
    const sums = totals(bank, id);
    await expect(total(page)).toHaveText(money(sums.get('RUB')!));
    // With a single currency there is no choice of others to open, so the test is complete here.
    if (sums.size === 1) return;
    await plates(page).getByRole('button', { name: 'Счета в других валютах' }).click();
    const rows = page.getByRole('dialog').getByRole('button', { name: /^[A-Z]{3}/ });
    // The dialog lists all currencies, the rouble included. The count comes first, so that a
    // missing or doubled currency is noticed before the amounts are compared.
    await expect(rows).toHaveCount(sums.size);
    for (const [currency, cents] of sums) await expect(rows.filter({ hasText: currency })).toHaveText(money(cents));
    // The first currency other than the rouble; choosing it must switch the total on the page to
    // that currency.
    const [other] = [...sums.keys()].filter((currency) => currency !== 'RUB');
    await rows.filter({ hasText: other }).click();
    await expect(total(page)).toHaveText(money(sums.get(other)!));
  });
}

test('the documents that wait for a signature are named beside their account, also on a slow line', async ({ page, bank }) => {
  // Every answer comes 600 milliseconds late, and the delays add up where one request waits for
  // another. Hence the long timeout below.
  bank.faults = [{ match: 'bank/rest/', times: 1000, delay: 600 }];
  await signIn(page);
  await expect(plates(page).getByRole('button', { name: /^На подпись \d/ })).toBeVisible({ timeout: 20_000 });
});

test('an account is renamed, hidden and shown again, and hidden balances stay hidden after a reload', async ({ page, bank }) => {
  const [account] = accountsOf(bank, '1001');
  await signIn(page);
  await choose(page, 'Основной', 'Переименовать');
  await plates(page).getByRole('textbox').fill('Для поставщиков');
  await page.getByRole('button', { name: 'Сохранить' }).click();
  await expect(plate(page, 'Для поставщиков')).toHaveText(money(account.cents));
  // This check doesn't wait. It relies on the line before it, which has waited for the new name on
  // the screen.
  expect(account.alias).toBe('Для поставщиков');

  await choose(page, 'Для поставщиков', 'Скрыть');
  await expect(plate(page, 'Для поставщиков')).toHaveCount(0);
  await page.getByRole('button', { name: /^Скрытые счета/ }).click();
  await choose(page, 'Для поставщиков', 'Показать');
  // The button for hidden accounts has no reason to exist once the last of them is shown again.
  await expect(page.getByRole('button', { name: /^Скрытые счета/ })).toHaveCount(0);
  // Exactly one, so the account must not appear both in its old and in its new place.
  await expect(plate(page, 'Для поставщиков')).toHaveCount(1);
  await expect(plate(page, 'Для поставщиков')).toHaveText(money(account.cents));

  await page.getByRole('button', { name: 'Скрыть остатки' }).click();
  // The pattern allows dots and spaces and nothing else, so not a single digit of the amount may
  // remain.
  await expect(total(page)).toHaveText(/^\s*·+\s*$/);
  await page.reload();
  await expect(total(page)).toHaveText(/^\s*·+\s*$/);
  await page.getByRole('button', { name: 'Показать остатки' }).click();
  await expect(total(page)).toHaveText(money(totals(bank, '1001').get('RUB')!));
});

test('if the user hides all balances, those that are read later are hidden, too', async ({ page, bank }) => {
  // Three seconds are enough to press the button while the deposits are still on their way, so
  // they arrive after the user's choice.
  bank.faults.push({ match: 'client/deposit', times: 1, delay: 3000 });
  await signIn(page);
  await page.getByRole('button', { name: 'Скрыть остатки' }).click();
  await page.getByRole('button', { name: /^Другие продукты/ }).click();
  await expect(plate(page, 'Накопительный')).toContainText('····');
  const { deposits } = productBook(bank, bank.company('1001')!);
  // The dots could be a matter of the screen alone, so the flag is also checked in the bank.
  // `every` is true for an empty list, but the plate above has shown that there is a deposit.
  await expect.poll(() => deposits.every(({ amountHiddenByClient }) => isSet(amountHiddenByClient))).toBe(true);
});

test('the requisites for payers abroad are copied completely or not at all', async ({ page, bank, context }) => {
  // Reading the clipboard back from a script needs this permission.
  await context.grantPermissions(['clipboard-read', 'clipboard-write']);
  const copy = async () => {
    await page
      .getByRole('button', { name: /^Действия/ })
      .first()
      .click();
    await page.getByRole('button', { name: 'Скопировать международные реквизиты' }).click();
  };
  // Lasts for many requests, so that repeated attempts of the app fail as well. It ends when a new
  // array of faults is assigned below.
  bank.faults.push({ match: 'bank_details', times: 99, status: 500 });
  await signIn(page);
  await plates(page).getByRole('button', { name: 'Счета в других валютах' }).click();
  await page.getByRole('dialog').getByRole('button', { name: /^USD/ }).click();
  await copy();
  await expect(page.getByText('Не удалось узнать реквизиты банка')).toBeVisible();
  // Closes what the failed attempt left open, so that `copy` can start again from the button of
  // the menu.
  await page.keyboard.press('Escape');

  // Longer than the browser lets a tap copy something.
  bank.faults = [{ match: 'bank_details', times: 1, delay: 6000 }];
  await copy();
  await expect(page.getByText('Скопировано в буфер обмена')).toBeVisible();
  const readCopy = () => page.evaluate(() => navigator.clipboard.readText());
  expect(await readCopy()).toContain(`Банк: ${ownBankAbroad.interFullName}`);

  // The account's own page does the same.
  const { id } = accountsOf(bank, '1001').find(({ currency }) => currency === 'USD')!;
  bank.faults = [{ match: 'bank_details', times: 1, delay: 2000 }];
  await page.goto(`/cabinet/account/${id}/requisites`);
  await page.getByRole('button', { name: 'Копировать' }).click();
  // Polled, because the clipboard holds the text of the earlier copy until the delayed answer has
  // come.
  await expect.poll(readCopy).toContain(`Bank address: ${ownBankAbroad.interAddress}`);
});

test('a deposit, a credit and a credit line are renamed by the user', async ({ page }) => {
  await signIn(page);
  await page.getByRole('button', { name: /^Другие продукты/ }).click();
  // One product of each kind, since each kind has to keep its new name.
  for (const name of ['Накопительный', 'Кредит на развитие', 'Кредитная линия']) {
    await choose(page, name, 'Переименовать');
    await plates(page).getByRole('textbox').fill(`Мой ${name}`);
    await page.getByRole('button', { name: 'Сохранить' }).click();
    await expect(plate(page, `Мой ${name}`)).toHaveCount(1);
  }
});

test('receipts and payments of other users are shown after a refresh', async ({ page, bank }) => {
  await signIn(page);
  await expect(total(page)).toHaveText(money(totals(bank, '1001').get('RUB')!));
  const waiting = page.getByRole('button', { name: /^На подпись \d/ });
  // `match` returns an array, and `Number` turns an array with one element into its number: a
  // button with "На подпись 3" gives 3.
  const before = Number((await waiting.textContent())!.match(/\d+/));
  // One cent more and one more payment, made by another user, change the bank without the page
  // knowing. One cent is enough, because the amounts are compared exactly.
  accountsOf(bank, '1001')[0].cents += 1;
  documentsOf(bank).add({ companyId: '1001', type: DocumentTypes.doc_platpor, createdBy: 'expired', body: { ...describePayment(bank) } });

  // The gesture is sent through the browser's debugging protocol, so the page gets touches like
  // those of a finger. Playwright offers such sessions only for Chromium.
  const client = await page.context().newCDPSession(page);
  // The protocol wants an empty list of points when the finger is lifted, so `touchEnd` is called
  // without `y`.
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', y?: number) =>
    client.send('Input.dispatchTouchEvent', { type, touchPoints: y === undefined ? [] : [{ x: 180, y }] });
  // The page may be visible before Ionic reacts to touches, so this is repeated.
  await expect(async () => {
    // The finger goes down at 300 and moves to 620 in 32 steps of 10 pixels. One jump would not
    // look like a pull.
    await touch('touchStart', 300);
    for (let y = 310; y <= 620; y += 10) await touch('touchMove', y);
    await touch('touchEnd');
    // The short timeout lets an unnoticed pull fail quickly, so that `toPass` can repeat it. The
    // sum is computed again here and contains the added cent.
    await expect(total(page)).toHaveText(money(totals(bank, '1001').get('RUB')!), { timeout: 3000 });
  }).toPass();
  await expect(waiting).toContainText(String(before + 1));
});

test('a kind of products that fails or is slow does not delay the others', async ({ page, bank }) => {
  // Two different troubles at once: the credits fail again and again, and the deposits take five
  // seconds. The total of the accounts has to appear regardless.
  bank.faults.push({ match: 'client/credit', times: 9, status: 500 }, { match: 'client/deposit', times: 1, delay: 5000 });
  await signIn(page);
  await expect(total(page)).toHaveText(money(totals(bank, '1001').get('RUB')!));
  await expect(plates(page).getByText('Не удалось загрузить часть продуктов')).toBeVisible();
  await expect(page.getByRole('button', { name: /^Другие продукты/ })).toBeHidden();

  // Emptied before the retry, so that the credits can be read this time.
  bank.faults.length = 0;
  await plates(page).getByRole('button', { name: 'Повторить' }).click();
  await page.getByRole('button', { name: /^Другие продукты/ }).click();
  await expect(plate(page, 'Кредит на развитие')).toBeVisible();
  await expect(plates(page).getByText('Не удалось загрузить')).toHaveCount(0);
});

test('a payment can be started before the accounts are there, and its button stays where it was', async ({ page, bank }) => {
  bank.faults.push({ match: 'client/account?', times: 9, delay: 8000 });
  await signIn(page);
  const button = page.locator('main-root app-custom-button').filter({ hasText: 'Новый платёж' }).getByRole('button');
  await expect(button).toBeEnabled();
  await expect(total(page)).toHaveCount(0);
  // Measured while the accounts are still missing, for comparison with the position after they
  // have come.
  const before = await button.boundingBox();
  await expect(plate(page, 'Основной')).toContainText('Следующий платёж');
  await expect(plate(page, 'Основной')).toContainText('На подпись');
  // Position and size must both be equal. The two checks before it make sure that the accounts and
  // their late additions are already drawn.
  expect(await button.boundingBox()).toEqual(before);
});

test(
  'nothing on the main page moves while the answers come, and late data are shown when the user comes back',
  { tag: '@browser' },
  async ({ page, bank }) => {
    // The whole page is visible, as a user may have scrolled to any part of it.
    await page.setViewportSize({ width: 390, height: 2600 });
    // Runs before the page's own scripts, so no early movement is missed.
    await page.addInitScript(() => {
      const moved: string[] = [];
      // The page's `window` gets the same array that the observer fills, so the test can read it
      // later.
      Object.assign(window, { moved });
      type Shift = PerformanceEntry & { sources: { node: Node | null }[] };
      const watcher = new PerformanceObserver((list) => {
        // The text of each moved element is kept, so a failure tells what has moved. An element
        // that has since left the page has no node and gives an empty string.
        for (const { sources } of list.getEntries() as Shift[]) moved.push(...sources.map(({ node }) => node?.textContent ?? ''));
      });
      watcher.observe({ type: 'layout-shift', buffered: true });
    });
    // The answers are spread from 300 to 5000 milliseconds, so that blocks arrive when others are
    // already drawn. That is when a page without reserved space would jump.
    const delays = {
      'client/deposit': 300,
      lumerant: 500,
      banners: 900,
      'client/credit?': 1200,
      cashback: 1500,
      'resource=SERVICES/UL': 1500,
      payment_schedule: 5000,
    };
    for (const [match, delay] of Object.entries(delays)) bank.faults.push({ match, times: 9, delay });
    // The wait is set up before signing in and awaited later, because the response could otherwise
    // come before anyone listens.
    const last = page.waitForResponse(/payment_schedule/);
    await signIn(page);
    await expect(plate(page, 'Основной')).toContainText('Овердрафт');
    await expect(page.getByRole('heading', { name: 'Помощь бизнесу' })).toBeVisible();
    await (await last).finished();
    // The browser reports movements half a second later.
    const moved = await page.evaluate(async () => {
      // At 60 frames a second this takes about one second, enough for the late reports.
      for (let frame = 0; frame < 60; frame++) await new Promise(requestAnimationFrame);
      return (window as unknown as { moved: string[] }).moved;
    });
    expect(moved).toEqual([]);
    // The schedule has arrived by now, but showing it would push the rest of the page down. It is
    // held back until the user returns from another tab.
    await expect(plate(page, 'Основной')).not.toContainText('Следующий платёж');

    await page.locator('ion-tab-button').filter({ hasText: 'История' }).click();
    await page.locator('ion-tab-button').filter({ hasText: 'Главная' }).click();
    await expect(plate(page, 'Основной')).toContainText('Следующий платёж');
  },
);

test('the last operations are read when the user scrolls near them, with tabs and a link to the history', async ({ page, bank }) => {
  let asked = 0;
  // `true` counts as 1 and `false` as 0, so `asked` is the number of requests for operations. The
  // listener must be there before signing in, or early requests would be missed.
  page.on('request', (request) => (asked += Number(request.url().includes('statement/list'))));
  bank.faults.push({ match: 'statement/list', times: 1, status: 500 });
  await signIn(page);
  await expect(page.getByRole('heading', { name: 'Помощь бизнесу' })).toBeAttached();
  // The lower part of the page exists already, yet nothing has been requested, because the user
  // hasn't scrolled there.
  expect(asked).toBe(0);

  const last = page.locator('last-operations');
  await page.getByRole('heading', { name: 'Помощь бизнесу' }).scrollIntoViewIfNeeded();
  await expect(last.getByText('Не удалось загрузить операции')).toBeVisible();
  await last.getByRole('button', { name: 'Повторить' }).click();
  const rows = last.locator('app-history-item');
  await expect(rows).toHaveCount(10);
  await expect(rows.filter({ hasText: 'Отклонен' })).toHaveCount(0);

  // Refused operations are older, so the app has to read further back.
  const tab = last.locator('app-custom-chip').filter({ hasText: 'Отклоненные' });
  await tab.click();
  await expect(rows.filter({ hasText: 'Отклонен' })).toHaveCount(1);
  // A click needs exactly one match, which the count above has made sure of.
  await rows.click();
  await expect(page.locator('document-info')).toContainText('310 000,00');
  await page.getByRole('button', { name: 'Назад' }).click();
  await press(page, 'Вся история');
  // The full history opens with the chosen filter. Without it there would be more rows than the
  // single refused operation.
  await expect(page.locator('app-history-list app-history-item')).toHaveCount(1);
});

test('if the accounts can’t be read, the company isn’t treated as one without accounts', async ({ page, bank }) => {
  // The HTTP status is a success and the error stands in the body. An app that looked at the
  // status alone could take this for an empty list and offer to open an account.
  bank.faults.push({ match: 'client/account?', times: 9, status: 200, body: { errorCode: 5001, errorText: 'Сервис недоступен' } });
  await signIn(page);
  await expect(plates(page).getByText('Не удалось загрузить счета')).toBeVisible();
  await expect(plates(page).getByText('пока нет счетов')).toHaveCount(0);
  await page.locator('ion-tab-button').filter({ hasText: 'Создать' }).click();
  // Payments are still offered, because a failed request says nothing about whether the company
  // has accounts.
  await expect(page.getByRole('button', { name: 'Юрлицу' })).toBeVisible();

  await page.locator('ion-tab-button').filter({ hasText: 'Главная' }).click();
  bank.faults.length = 0;
  await plates(page).getByRole('button', { name: 'Повторить' }).click();
  await expect(total(page)).toHaveText(money(totals(bank, '1001').get('RUB')!));
  await plates(page).getByRole('button', { name: 'Счета в других валютах' }).click();
  await expect(page.getByRole('dialog').getByRole('button', { name: /^USD/ })).toBeVisible();
});

test('a company without accounts gets the offer to open one, also after a reload', async ({ page, bank }) => {
  // Empties the bank's own array before signing in, so the bank really answers with no accounts.
  accountsOf(bank, '1001').length = 0;
  await signIn(page);
  const offer = plates(page).getByRole('button', { name: 'Открыть счёт' });
  await expect(offer).toBeVisible();
  await expect(page.getByRole('button', { name: 'Новый платёж' })).toHaveCount(0);
  await page.reload();
  // Waits until the other products are there, so that the absence checked next isn't just that of
  // a page still loading.
  await expect(page.getByRole('button', { name: /^Другие продукты/ })).toBeVisible();
  await expect(page.locator('.search-place')).toHaveCount(0);
  await offer.click();
  await expect(page).toHaveURL(/\/account\/open/);
});

test('what the bank has hidden from the company is offered nowhere', async ({ page, bank }) => {
  const { CurrencyExchange, ElectronicCheckbook, Enquiry, NewCard, Payments, RkoPackages } = VisibilityDBOMenuItems;
  // Set before signing in, so that the app finds these items hidden from its first request on.
  userBook(bank).files.get('1001')!.hiddenMenu = [CurrencyExchange, ElectronicCheckbook, Enquiry, NewCard, Payments, RkoPackages];
  const [payee] = contragentBook(bank, bank.company('1001')!).all;
  await signIn(page);
  await page.getByRole('button', { name: /^Курсы валют/ }).click();
  await expect(page.getByRole('dialog').getByText('Банк покупает')).toBeVisible();
  // An absent button also passes on a page that hasn't loaded. That is why this and the later
  // checks come after one for something visible in the same place.
  await expect(page.getByRole('button', { name: 'Обменять' })).toBeHidden();
  await page.keyboard.press('Escape');
  await expect(page.getByRole('button', { name: 'Кредиты для бизнеса' })).toBeVisible();
  // Credits are not in the hidden list and stay, while the tariffs disappear, so the menu isn't
  // simply empty.
  await expect(page.getByRole('button', { name: 'Тарифы для бизнеса' })).toBeHidden();

  await page.goto('/cabinet/account/1001001');
  await expect(page.getByRole('button', { name: 'Операции по счёту' })).toBeVisible();
  // One pattern covers three offers: a new card, the electronic chequebook and the package.
  await expect(page.getByRole('button', { name: /Добавить карту|Подключить (электронный чек|пакет)/ })).toHaveCount(0);
  await page.goto('/cabinet/account/1001002');
  await page.getByRole('button', { name: 'Лимиты' }).click();
  await expect(page.getByRole('dialog').getByText('Ограничения и картотека')).toBeVisible();
  await expect(page.getByRole('dialog').getByText(/Заказать справку/)).toHaveCount(0);
  await page.goto(`/cabinet/deposit/${productBook(bank, bank.company('1001')!).deposits[0].id}`);
  await expect(page.getByRole('button', { name: 'О депозите' })).toBeVisible();
  await expect(page.getByRole('button', { name: 'Пополнить' })).toHaveCount(0);
  await page.goto(`/cabinet/contragents/${payee.id}`);
  await expect(page.getByText('Реквизиты')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Создать платёж' })).toHaveCount(0);
  // Any payment of the company will do, since the buttons that create another one must be missing
  // from its page.
  const [payment] = documentsOf(bank).of('1001', DocumentTypes.doc_platpor);
  await page.goto(`/cabinet/documents/document-info/rozuvoz/doc_platpor/${payment.id}`);
  await expect(page.getByRole('button', { name: /Печать|Квитанция/ }).first()).toBeVisible();
  await expect(page.getByRole('button', { name: /Изменить|Копировать|Платить регулярно/ })).toHaveCount(0);
});

test('the search and the menus lead to every page that exists', async ({ page }) => {
  await signIn(page);
  const search = page.getByPlaceholder('Поиск по приложению');
  // These are the keys of "пароль" pressed with the Latin layout. They are typed one by one, as a
  // user would, and the app must turn them into Cyrillic.
  await search.pressSequentially('gfhjkm ');
  await expect(search).toHaveValue('пароль ');
  await page.getByRole('button', { name: 'Смена логина и пароля' }).click();
  await expect(page).toHaveURL(/settings\/login-password/);

  const tabs = page.locator('ion-tab-button');
  for (const tab of await tabs.all()) {
    await tab.click();
    // `tab` is a property of the Ionic element and holds the last part of the address, so a new
    // tab is covered without changing the test.
    const path = await tab.evaluate((button: HTMLElement & { tab: string }) => button.tab);
    await expect(page).toHaveURL(new RegExp(`cabinet/${path}$`));
  }
  await tabs.filter({ hasText: 'Еще...' }).click();
  await page.getByRole('button', { name: 'Настройки' }).click();
  await expect(page).toHaveURL(/cabinet\/settings$/);
  await tabs.filter({ hasText: 'Главная' }).click();
  await search.click();
  // The earlier query is offered again when the search is opened, in its corrected form and not as
  // it was typed.
  await expect(page.getByRole('button', { name: 'пароль' })).toBeVisible();
  await page.keyboard.press('Escape');

  await page.getByRole('link', { name: 'Налоги' }).click();
  await expect(page.getByRole('heading', { name: 'Налоги' })).toBeVisible();
  await page.getByRole('button', { name: 'Назад' }).click();
  await page.locator('main-cashback').getByRole('button', { name: 'Подсказка' }).click();
  await expect(page.getByRole('dialog').getByText('за топливо')).toBeVisible();

  // A link to a section that is closed.
  await page.goto('/cabinet/no-such-section');
  await expect(page.getByText('Этот раздел сейчас недоступен')).toBeVisible();
  // The user gets the message and lands on the main page instead of an empty one.
  await expect(page).toHaveURL(/cabinet\/main$/);
});
