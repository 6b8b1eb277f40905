import { expect, test as base } from '@playwright/test';

import { Bank } from '../bank/frame/bank';
import { createBankServer } from '../bank/server';
import { ahead, moveClock } from '../tools/on-day';
import { lateRefusals } from './late-refusals';
import { delayTimers, goOnWhenRendered } from './pace';
import { Phone } from './phone';
import { PhoneKind } from './phone/phone-kind';
import { pin } from './sign-in';

/** Console messages that stand for a fault of the app. The last one comes from the terms of a signature. */
const fault = /Content Security Policy|NG0\d+|can't be told: TypeError/;

interface Journey {
  bank: Bank;
  lateRefusals: void;
  /** The phone around the page. Undefined is a browser, unless the whole run is for phones: `ON_PHONE=ios npm run journeys`. */
  onPhone: PhoneKind | undefined;
}

/** Each worker has its own bank, which serves the built app and is reset before every journey. */
export const test = base.extend<Journey, { server: { bank: Bank; address: string } }>({
  server: [
    async ({}, use) => {
      const { app, bank } = await createBankServer();
      const address = await app.listen({ port: 0, host: 'localhost' });
      await use({ bank, address: address.replace('127.0.0.1', 'localhost').replace('[::1]', 'localhost') });
      await app.close();
    },
    { scope: 'worker' },
  ],
  bank: async ({ server }, use) => {
    server.bank.reset();
    await use(server.bank);
  },
  lateRefusals: [lateRefusals, { auto: true }],
  onPhone: [process.env['ON_PHONE'] as PhoneKind | undefined, { option: true }],
  baseURL: async ({ server }, use) => use(server.address),
  // Errors in the page and violations of its security policy let every journey fail.
  page: async ({ page, bank, onPhone }, use) => {
    const faults: string[] = [];
    page.on('pageerror', (error) => faults.push(String(error.stack ?? error)));
    page.on('console', (message) => fault.test(message.text()) && faults.push(message.text()));
    void bank;
    goOnWhenRendered(page);
    // In all windows, as they tell each other when the user was active.
    if (ahead) await page.context().addInitScript(moveClock, ahead);
    await delayTimers(page, Number(process.env['LATE_TIMERS'] ?? 0));
    if (onPhone) await (await Phone.hold(page, onPhone)).enterPinByItself(bank, pin);
    await use(page);
    expect(faults).toEqual([]);
  },
});

export { expect };
