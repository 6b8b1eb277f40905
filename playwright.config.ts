import { defineConfig } from '@playwright/test';

import { ensureBrowser } from './tools/browser';
import './tools/on-day';

// Empty for the browser that Playwright brings: `undefined` would become a text here.
process.env['CHROMIUM_PATH'] ??= ensureBrowser() ?? '';
// The bank runs in this process: its day begins with that of the page.
process.env['TZ'] = 'Europe/Moscow';

export default defineConfig({
  testDir: 'e2e',
  testMatch: '**/*.journey.ts',
  // These need a browser: its windows, downloads or address bar, or what only it has in place of a plugin.
  grepInvert: process.env['ON_PHONE'] ? /@browser/ : undefined,
  fullyParallel: true,
  workers: 4,
  // A machine that is busy with something else must not fail a change; a real fault fails twice.
  retries: process.env['CI'] ? 1 : 0,
  // A phone asks for its PIN at each start.
  timeout: process.env['ON_PHONE'] ? 120_000 : 60_000,
  expect: { timeout: process.env['ON_PHONE'] ? 20_000 : 10_000 },
  reporter: [['list'], ['./tools/second-tries.ts']],
  use: {
    viewport: { width: 390, height: 844 },
    deviceScaleFactor: 2,
    hasTouch: true,
    isMobile: true,
    locale: 'ru-RU',
    timezoneId: 'Europe/Moscow',
    screenshot: 'only-on-failure',
    launchOptions: {
      executablePath: process.env['CHROMIUM_PATH'] || undefined,
      args: ['--disable-gpu', '--disable-background-networking', '--disable-component-update', '--disable-sync', '--no-first-run'],
    },
  },
});
