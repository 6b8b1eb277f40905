/*
 * Tests what holds the app together when something changes underneath it: an update that removes
 * script files, a switch of company or user while accounts are still being read, and a lost or
 * slow connection. The sandbox delays or drops the requests for accounts, and the name of an
 * account that only one owner has tells whose data the page shows. Faults have to be set before
 * the login that triggers the read.
 */
import { APIRequestContext, Page } from '@playwright/test';

import { expect, test } from './fixtures';
import { chooseCompany, enterPassword, signIn } from './sign-in';
import { press } from './steps';

/** An account that only this user has. */
const accountOf = { demo: 'Основной', partners: 'Аренда и услуги', orlov: 'На отпуск' };
const partners = 'Орлов и партнёры';
const orlov = 'Орлов М. А.';

/**
 * By default this hits each GET for the accounts; the fields of the given fault are spread last
 * and win.
 */
const disturb = (request: APIRequestContext, fault: object) =>
  request.post('/sandbox/faults', { data: { match: 'client/account', method: 'GET', ...fault } });
const calmDown = (request: APIRequestContext) => request.delete('/sandbox/faults');

async function switchCompany(page: Page, from: string, to: string): Promise<void> {
  await page.getByRole('button', { name: from }).click();
  await page.getByRole('button', { name: to }).click();
  // Waits until the new company is marked as the current one, since leaving earlier could
  // interrupt the switch.
  await expect(page.getByRole('button', { name: to })).toHaveAttribute('aria-current', 'true');
  await page.getByRole('button', { name: 'Назад' }).click();
}

/** The main page shows only the accounts of this user. */
async function expectAccountsOf(page: Page, owner: keyof typeof accountOf): Promise<void> {
  const plates = page.locator('product-plates-items');
  // The own account comes first: on a page without data the checks for the others would pass at
  // once.
  await expect(plates.getByText(accountOf[owner])).toBeVisible();
  for (const other of Object.values(accountOf)) if (other !== accountOf[owner]) await expect(plates.getByText(other)).toHaveCount(0);
}

test('a window that was open during an update of the app goes on with the new version', async ({ page }) => {
  await signIn(page);
  await page.getByRole('tab', { name: 'Еще...' }).click();
  await expect(page.getByRole('button', { name: 'Настройки' })).toBeVisible();
  await page.route('**/chunk-*.js', (route) => route.fulfill({ status: 404 }));
  // The first navigation lifts the block, just as a reload would fetch the files of the new
  // version. It is registered before the click, or the reload could come too early.
  page.on('request', (request) => request.isNavigationRequest() && void page.unroute('**/chunk-*.js'));
  await page.getByRole('button', { name: 'Настройки' }).click();
  await expect(page.getByRole('button', { name: 'Логин и пароль' })).toBeVisible();
});

test('if the files for a signature were removed by an update, the app asks before it loads the new version', async ({ page }) => {
  await signIn(page);
  await page.goto('/cabinet/currency-exchange/create?sell=USD&buy=RUB');
  const amount = page.getByRole('group', { name: 'Отдать', exact: true }).getByRole('textbox');
  await amount.fill('500');
  await press(page, 'Получить курс');
  await expect(page.getByText('Комиссия за обмен валюты')).toBeVisible();
  await page.route('**/chunk-*.js', (route) => route.fulfill({ status: 404 }));
  const question = page.getByRole('alertdialog', { name: 'Приложение обновилось' });
  await press(page, 'Подписать и отправить');
  // The user declines the reload, and the amount must still be there afterwards.
  await question.getByText('Остаться').click();
  await expect(question).toHaveCount(0);
  await expect(amount).toHaveValue('500,00');
  await page.unroute('**/chunk-*.js');
});

test('a company switch during a slow read shows each company its own accounts', async ({ page, bank, request }) => {
  await page.goto('/account/login');
  await disturb(request, { delay: 6000 });
  // Starts listening before the login, so the answer can't be overlooked. The pattern leaves out
  // longer addresses that only begin with client/account.
  const late = page.waitForResponse(
    (response) => response.request().headers()['clientid'] === '2001' && /client\/account(\?|$)/.test(response.url()),
  );
  await enterPassword(page, 'director');
  await chooseCompany(page, bank, partners);
  await switchCompany(page, partners, orlov);
  await expectAccountsOf(page, 'orlov');

  // The moment that matters: the first company's answer arrives while the second is shown, and
  // must not replace its accounts.
  await late;
  await expectAccountsOf(page, 'orlov');
  await switchCompany(page, orlov, partners);
  await expectAccountsOf(page, 'partners');
});

// The log-out comes within the six seconds of the delay, so the first user's accounts are still on
// their way when the next user signs in.
test('a log-out during a slow read leaves nothing for the next user', async ({ page, bank, request }) => {
  await page.goto('/account/login');
  await disturb(request, { delay: 6000 });
  await enterPassword(page);
  await page.getByRole('button', { name: 'Северный ветер' }).click();
  await page.getByText('Выйти', { exact: true }).click();
  await page.getByRole('alertdialog').getByRole('button', { name: 'Выйти' }).click();

  await enterPassword(page, 'director');
  await chooseCompany(page, bank, orlov);
  await expectAccountsOf(page, 'orlov');
});

// The last value is how far the page's clock is moved on. For the time-out, 61 seconds pass in the
// page at once, while the server is still within its real delay of 20 seconds.
for (const [interruption, fault, wait] of [
  ['a dropped connection', { times: 99, drop: true }, 0],
  ['a time-out', { times: 99, delay: 20_000 }, 61_000],
] as const) {
  test(`after ${interruption} the accounts come at the next try`, async ({ page, request }) => {
    await page.clock.install();
    await page.goto('/account/login');
    await disturb(request, fault);
    // Created before the password is entered, as the request may go out right after it.
    const asked = page.waitForRequest(/client\/account(\?|$)/);
    await enterPassword(page);
    await expect(page).toHaveURL(/\/cabinet/);
    // The clock may only be moved once the request is under way; before that there is no waiting
    // time to run out.
    await asked;
    await page.clock.fastForward(wait);
    await expect(page.getByText('Не удалось загрузить счета')).toBeVisible();

    // The fault would last for 99 requests, so it has to be removed before the retry.
    await calmDown(request);
    await page.getByRole('button', { name: 'Повторить' }).click();
    await expectAccountsOf(page, 'demo');
  });
}
