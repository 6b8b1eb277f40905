import { Page } from '@playwright/test';

import { productBook } from '../bank/features/products';
import { Bank } from '../bank/frame/bank';
import { expect, test } from './fixtures';
import { signInFor } from './sign-in';

const former = { id: '2001', name: 'ООО «Орлов и партнёры»' };
const next = { id: '2002', name: 'ИП Орлов М. А.' };

/** By the address below "/cabinet/". The first company's own things have their id in it. */
const pages: Record<string, (bank: Bank) => string[]> = {
  'payments and forms': () => [
    'payments',
    'operations/payment-order-rub',
    'operations/payment-order-budget/nalog',
    'operations/my-accounts',
    'operations/payment-order-curr',
    'regular-payments',
    'template/list',
    'contragents/create',
    'salary-project',
    'cash-order',
    'enquiry/create',
  ],
  'lists and products': (bank) => {
    const { accounts, creditLines, credits } = productBook(bank, bank.company(former.id)!);
    return [
      'documents',
      'statement',
      `account/${accounts[0].id}`,
      `account/${accounts[0].id}/requisites`,
      `credit/${credits[0].id}`,
      ...creditLines.slice(0, 1).map(({ id }) => `credit/details-line/${id}`),
      'cards',
      'deposit/open',
      'tariffs',
      'invoices',
    ];
  },
  'sections and settings': () => [
    'currency-control',
    'currency-exchange',
    'mail/list',
    'chat-and-mail',
    'notifications',
    'notifications/informing',
    'settings',
    'settings/persons-list',
    'settings/pay-control/info',
    'other',
    'other/business-protection',
    'atms',
  ],
};

/** As a link inside the app does: without loading it anew. */
async function open(page: Page, address: string): Promise<void> {
  await page.evaluate((url) => {
    history.pushState(null, '', url);
    dispatchEvent(new PopStateEvent('popstate', { state: null }));
  }, `/cabinet/${address}`);
  await page.waitForFunction(() => history.state?.navigationId);
  await expect(page.locator('[aria-busy="true"]:visible')).toHaveCount(0);
}

/** What a user can read there, also in the fields. */
const read = (page: Page) =>
  page.evaluate(() => {
    const fields = [...document.querySelectorAll<HTMLInputElement>('input, textarea')].map(({ value }) => value);
    return [document.body.innerText, ...fields].join(' ').replace(/\s/g, '');
  });

/** By these a company's accounts, cards, credits and deposits are known on the screen. */
function getMarks(bank: Bank, id: string): string[] {
  const { accounts, cards, creditLines, credits, deposits } = productBook(bank, bank.company(id)!);
  const numbers = [...accounts, ...cards, ...creditLines, ...credits, ...deposits].map(({ number }) => String(number).replace(/\s/g, ''));
  return numbers.flatMap((number) => [number, `*${number.slice(-4)}`, `•${number.slice(-4)}`]);
}

for (const [section, getAddresses] of Object.entries(pages))
  test(`${section} show nothing of the company that was left`, async ({ page, bank }) => {
    test.setTimeout(90_000);
    const addresses = getAddresses(bank);
    const marks = getMarks(bank, former.id);
    const findMarks = async () => {
      const text = await read(page);
      return marks.filter((mark) => text.includes(mark));
    };

    await signInFor(page, bank, former.name);
    // Else nothing would be found afterwards either.
    await expect.poll(findMarks).not.toEqual([]);
    for (const address of addresses) await open(page, address);

    await open(page, 'user');
    await page.locator('account-select').getByText(next.name).click();
    await expect(page.locator('account-select [aria-current=true]')).toHaveText(next.name);
    await page.goBack();
    await expect(page).toHaveURL(/cabinet\/main/);
    await expect(page.locator('kw-user-info')).toHaveText(next.name);

    for (const address of addresses) {
      await open(page, address);
      expect.soft(await findMarks(), address).toEqual([]);
    }
  });
