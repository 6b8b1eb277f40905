/*
 * Keeps limits on what the user has to wait for: bytes of the first download, bytes of the bank's
 * answers and rounds of requests. Two tests first fill the company with finished payments, so that
 * a page which reads all of them goes over its limit. The answers are weighed by a listener on the
 * page, which has to be attached before the step that it measures, since earlier answers are not
 * counted.
 */
import { Page, Response } from '@playwright/test';

import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { documentsOf } from '../bank/documents/engine';
import { productBook } from '../bank/features/products';
import type { Bank } from '../bank/frame/bank';
import { openAccount } from '../bank/products/books';
import { expect, test } from './fixtures';
import { countRounds } from './rounds';
import { signIn } from './sign-in';
import { describePayment } from './steps';

/**
 * In bytes as transferred. The sum has to stay below it.
 */
const limit = 245_000;

test('the sign-in page can be used after a small download', { tag: '@browser' }, async ({ page }) => {
  // Measures the bytes that were transferred, compressed and with headers, until the first field appears.
  await page.addInitScript(() => {
    // Starts before the page's own scripts and takes its list once, when the login field appears.
    // What is loaded later does not count.
    const seen = new MutationObserver(() => {
      if (!document.querySelector('account-login-form input')) return;
      seen.disconnect();
      const loaded = [...performance.getEntriesByType('navigation'), ...performance.getEntriesByType('resource')];
      Object.assign(window, { loaded: loaded.map((entry) => [entry.name, (entry as PerformanceResourceTiming).transferSize]) });
    });
    seen.observe(document, { childList: true, subtree: true });
  });
  await page.goto('/');
  await expect(page.getByPlaceholder('Логин')).toBeEditable();
  const loaded = await page.evaluate(() => (window as unknown as { loaded: [string, number][] }).loaded);
  const size = loaded.reduce((sum, [, bytes]) => sum + bytes, 0);
  // An empty or broken list would add up to almost nothing and pass the limit, so a plausible
  // number of entries is required first.
  expect(loaded.length).toBeGreaterThan(5);
  // On failure, the message lists the bytes and the address of each entry.
  expect(size, loaded.map(([name, bytes]) => `${bytes} ${name}`).join('\n')).toBeLessThan(limit);
});

/** Adds two thousand payments of today. */
function payMuch(bank: Bank): void {
  const payment = { companyId: '1001', type: DocumentTypes.doc_platpor, createdBy: 'demo', body: { ...describePayment(bank) } };
  const books = documentsOf(bank);
  for (let number = 1; number <= 2000; number++) books.add({ ...payment, number: String(number), status: DocumentStatuses.end });
}

/** Measures the size of the bank's answers from now on, in bytes, for addresses that contain this text. */
function weighAnswers(page: Page, address: string): () => Promise<number[]> {
  const answers: Promise<number>[] = [];
  // An answer whose body can no longer be read, for example after a navigation, counts as 0 bytes
  // instead of failing the test.
  const read = async (answer: Response) => (await answer.body().catch(() => '')).length;
  page.on('response', (answer) => answer.url().includes(address) && answers.push(read(answer)));
  // Can be called repeatedly: each call waits for the answers collected so far and returns all
  // their sizes since the start.
  return () => Promise.all(answers);
}

test('the main page of a busy company counts the unsigned documents of the shown accounts without reading them', async ({ page, bank }) => {
  payMuch(bank);
  const company = bank.company('1001')!;
  const payment = { companyId: company.id, type: DocumentTypes.doc_platpor, createdBy: 'demo' };
  for (let count = 1; count <= 5; count++) {
    const { id: accId } = openAccount(company, productBook(bank, company), 'RUB', '810', {});
    // Each new account gets one payment, added without the finished status that the two thousand
    // others have.
    documentsOf(bank).add({ ...payment, body: { ...describePayment(bank), accId } });
  }
  // Both listeners are attached before the log-in, which already loads the main page.
  const weigh = weighAnswers(page, '/bank/');
  const weighCounts = weighAnswers(page, 'count/multiple');
  await signIn(page);
  const count = page.getByRole('button', { name: /^На подпись \d/ }).first();
  // On a slow machine the count comes so late that the page shows it only when the user comes back, so that nothing moves.
  await expect(async () => {
    if (await count.isVisible()) return;
    for (const name of ['Еще', 'Главная']) await page.getByRole('tab', { name }).click();
    await expect(count).toBeVisible({ timeout: 2000 });
  }).toPass();
  const size = (await weigh()).reduce((sum, bytes) => sum + bytes, 0);
  // Two thousand payments would have to fit into 100 bytes each to stay below this, so reading
  // them all fails.
  expect(size).toBeLessThan(200_000);
  expect((await weighCounts()).length).toBeLessThanOrEqual(2);
});

test('the history of a busy company reads each of its documents once', async ({ page, bank }) => {
  payMuch(bank);
  await signIn(page);
  // Attached after the log-in, so that only the requests of the history are weighed.
  const weigh = weighAnswers(page, '/document/list/');
  await page.getByRole('tab', { name: 'История' }).click();
  await expect.poll(async () => (await weigh()).length).toBeGreaterThan(1);
  await expect(page.getByText('Загружаем остальные операции')).toBeHidden();
  const sizes = await weigh();
  // The answers together may exceed the largest one by less than a fifth. If the largest has
  // 1,000,000 bytes, the others may add up to just under 200,000; reading everything twice would
  // give about double.
  expect(sizes.reduce((sum, bytes) => sum + bytes, 0)).toBeLessThan(1.2 * Math.max(...sizes));
});

test('from the log-in to the balances and to a payment there are only a few rounds of requests', { tag: '@browser' }, async ({ page }) => {
  await page.goto('/account/login');
  await page.getByPlaceholder('Логин').fill('demo');
  await page.getByPlaceholder('Пароль').fill('demo');
  const payment = page.getByRole('button', { name: 'Новый платёж' });
  const rounds = await countRounds(page, () => page.getByRole('button', { name: 'Войти' }).click(), {
    money: () => page.locator('.total__money').isVisible(),
    // A button that is visible but still disabled does not count as ready.
    payment: async () => (await payment.isVisible()) && (await payment.isEnabled()),
  });
  expect(rounds.money).toBeLessThanOrEqual(4);
  expect(rounds.payment).toBeLessThanOrEqual(5);
});
