import { Locator, Page } from '@playwright/test';

const acts = ['check', 'clear', 'click', 'fill', 'press', 'pressSequentially', 'selectOption', 'setInputFiles', 'tap', 'uncheck'] as const;
type Act = (this: Locator, ...params: unknown[]) => Promise<unknown>;

const paced = new WeakSet<object>();

/**
 * The app renders in the next timer or frame after an event. A journey is faster and would act on the former screen, so after each action
 * it waits until a user could go on, too.
 */
export function goOnWhenRendered(page: Page): void {
  // All locators have the same prototype, so the methods are replaced there.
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

/** Removes this file's lines from the stack, so that the report shows the journey's line. */
function blameJourney(failure: Error): never {
  failure.stack = failure.stack?.replace(/^.*pace\.ts.*\n/gm, '');
  throw failure;
}

/**
 * A button emits its click at the end of its animation. After that, timers and frames that were requested before run first. A question
 * that has been answered fades out; until it has gone, a step back would be spent on it.
 */
const waitForRender = (page: Page) =>
  waitFor(page, async () => {
    const presses = document.getAnimations().filter(({ id }) => id === 'press');
    await Promise.allSettled(presses.map(({ finished }) => finished));
    const renderNext = () => new Promise<void>((resolve) => requestAnimationFrame(() => resolve()));
    await new Promise((resolve) => setTimeout(resolve));
    do await renderNext();
    while (document.querySelector('ion-alert[style*="pointer-events: none"]'));
  });

/** Waits while one page slides over the other, as both are visible then. */
const waitForPage = (page: Page) =>
  waitFor(page, async () => {
    const isChanging = () =>
      [...document.querySelectorAll('ion-router-outlet')].some(
        (outlet) => outlet.querySelectorAll(':scope > .ion-page:not(.ion-page-hidden)').length > 1,
      );
    while (isChanging()) await new Promise((resolve) => requestAnimationFrame(resolve));
  });

async function waitFor(page: Page, event: () => Promise<void>): Promise<void> {
  // The page may have been closed, or its clock may be stopped. A busy machine needs more than a second to render.
  await Promise.race([page.evaluate(event).catch(() => undefined), new Promise((resolve) => setTimeout(resolve, 5000))]);
}

/** Delays all timers and frames by this number of milliseconds, to prove that no journey depends on a fast machine. */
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
