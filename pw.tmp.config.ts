/*
 * Runs the journeys under .angular-e2e in a phone-sized Russian browser, three at a time, and puts
 * their results in .tmp/pw.
 */
import { defineConfig } from '@playwright/test';

import { ensureBrowser } from './tools/browser';

// A path already set wins; an empty one also counts as set and leaves the choice to Playwright.
process.env['CHROMIUM_PATH'] ??= ensureBrowser();

export default defineConfig({
  testDir: '.angular-e2e', outputDir: '.tmp/pw',
  testMatch: '**/*.journey.ts',
  fullyParallel: true,
  workers: 3,
  timeout: 60_000,
  expect: { timeout: 10_000 },
  reporter: [['list']],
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
      args: ['--disable-background-networking', '--disable-component-update', '--disable-sync', '--no-first-run'],
    },
  },
});
