import { Response } from '@playwright/test';

import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { documentsOf } from '../bank/documents/engine';
import { expect, test } from './fixtures';
import { signIn } from './sign-in';
import { describePayment } from './steps';

const limit = 250_000;

test('the sign-in page can be used before much has been loaded', async ({ page }) => {
  // What has come over the wire, compressed and with its headers, when the first field is there.
  await page.addInitScript(() => {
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
  expect(loaded.length).toBeGreaterThan(5);
  expect(size, loaded.map(([name, bytes]) => `${bytes} ${name}`).join('\n')).toBeLessThan(limit);
});

test('the main page of a busy company counts what waits for a signature, and reads none of its documents', async ({ page, bank }) => {
  const body = { ...describePayment(bank) };
  const payment = { companyId: '1001', type: DocumentTypes.doc_platpor, createdBy: 'demo', body };
  const books = documentsOf(bank);
  for (let number = 1; number <= 2000; number++) books.add({ ...payment, number: String(number), status: DocumentStatuses.end });
  const answers: Promise<number>[] = [];
  const read = async (answer: Response) => (await answer.body().catch(() => '')).length;
  page.on('response', (answer) => answer.url().includes('/bank/') && answers.push(read(answer)));
  await signIn(page);
  await expect(page.getByRole('button', { name: /^На подпись \d/ })).toBeVisible();
  const size = (await Promise.all(answers)).reduce((sum, bytes) => sum + bytes, 0);
  expect(size).toBeLessThan(200_000);
});
