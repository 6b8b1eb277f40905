import { Locator, Page } from '@playwright/test';

const acts = ['check', 'clear', 'click', 'fill', 'press', 'pressSequentially', 'selectOption', 'setInputFiles', 'tap', 'uncheck'] as const;
type Act = (this: Locator, ...params: unknown[]) => Promise<unknown>;

const paced = new WeakSet<object>();

/**
 * The app renders at the next timer or frame after an event. A journey is quicker than that, and would act on the former screen:
 * after each of its acts it goes on when its user could, too.
 */
export function goOnWhenRendered(page: Page): void {
  // All locators share their methods.
  const locators = Object.getPrototypeOf(page.locator('html')) as Record<string, Act>;
  if (paced.has(locators)) return;
  paced.add(locators);
  for (const name of acts) {
    const act = locators[name];
    locators[name] = async function (...params) {
      await waitForPage(this.page());
      const result = await act.apply(this, params).catch(blameJourney);
      await waitForRender(this.page());
      return result;
    };
  }
}

/** The report shows the line that stands first. */
function blameJourney(failure: Error): never {
  failure.stack = failure.stack?.replace(/^.*pace\.ts.*\n/gm, '');
  throw failure;
}

/** A button reports its tap once it has come up again; and what the app has asked for before comes first. */
const waitForRender = (page: Page) =>
  waitFor(page, async () => {
    const presses = document.getAnimations().filter(({ id }) => id === 'press');
    await Promise.allSettled(presses.map(({ finished }) => finished));
    await new Promise<void>((resolve) => setTimeout(() => requestAnimationFrame(() => resolve())));
  });

/** While one page takes the other's place, both can be seen. */
const waitForPage = (page: Page) =>
  waitFor(page, async () => {
    const isChanging = () =>
      [...document.querySelectorAll('ion-router-outlet')].some(
        (outlet) => outlet.querySelectorAll(':scope > .ion-page:not(.ion-page-hidden)').length > 1,
      );
    while (isChanging()) await new Promise((resolve) => requestAnimationFrame(resolve));
  });

async function waitFor(page: Page, event: () => Promise<void>): Promise<void> {
  // The page may have gone meanwhile, or its clock may stand.
  await Promise.race([page.evaluate(event).catch(() => undefined), new Promise((resolve) => setTimeout(resolve, 1000))]);
}

/** Proves that no journey leans on a quick machine: all that the app puts off comes so many milliseconds late. */
export async function delayTimers(page: Page, delay: number): Promise<void> {
  if (!delay) return;
  await page.addInitScript((late) => {
    const { setTimeout, requestAnimationFrame } = window;
    const cancelled = new Set<number>();
    const delayed = (act: TimerHandler, time = 0, ...params: unknown[]) => setTimeout(act, time + late, ...params);
    window.setTimeout = delayed as typeof window.setTimeout;
    window.requestAnimationFrame = (act) => {
      const frame = requestAnimationFrame(() => setTimeout(() => cancelled.delete(frame) || act(performance.now()), late));
      return frame;
    };
    window.cancelAnimationFrame = (frame) => cancelled.add(frame);
  }, delay);
}
