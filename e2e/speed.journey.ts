import { expect, test } from './fixtures';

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
