import { Page, Route } from '@playwright/test';

/** The number of requests that a browser sends to one host at the same time. */
const atOnce = 6;

/**
 * Answers the app's requests in rounds: each round answers all waiting requests, but no more than a browser would send at once. Returns
 * after how many rounds each of the things was visible.
 */
export async function countRounds<T extends string>(
  page: Page,
  act: () => Promise<unknown>,
  things: Record<T, () => Promise<boolean>>,
): Promise<Record<T, number>> {
  const waiting: Route[] = [];
  await page.route('**/bank/**', (route) => void waiting.push(route));
  await act();
  const found: Partial<Record<T, number>> = {};
  for (let round = 1; round <= 20; round++) {
    await settle(page, waiting);
    const answered = waiting.splice(0, atOnce).map(async (route) => {
      await route.continue();
      await (await route.request().response())?.finished();
    });
    await Promise.all(answered);
    await settle(page, waiting);
    for (const name of Object.keys(things) as T[]) if (!(name in found) && (await things[name]())) found[name] = round;
    if (Object.keys(found).length === Object.keys(things).length) break;
  }
  await page.unrouteAll({ behavior: 'ignoreErrors' });
  return found as Record<T, number>;
}

/** Waits until the app has processed the last answers and sends no further requests. */
async function settle(page: Page, waiting: Route[]): Promise<void> {
  let known = -1;
  while (known !== waiting.length) {
    known = waiting.length;
    for (let pause = 0; pause < 5; pause++)
      await page.evaluate(() => new Promise((resolve) => setTimeout(() => requestIdleCallback(resolve), 100)));
  }
}
