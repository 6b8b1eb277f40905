/** Takes a picture of a page of the running app: `npx tsx tools/shot.ts <url path> <out.png> --login demo`, with more options below. */
import { mkdirSync } from 'node:fs';
import { dirname } from 'node:path';
import { parseArgs } from 'node:util';
import { chromium } from '@playwright/test';

import { signIn } from '../e2e/sign-in';
import { findBrowser } from './browser';

const { values, positionals } = parseArgs({
  allowPositionals: true,
  options: {
    login: { type: 'string' },
    lang: { type: 'string', default: 'ru' },
    width: { type: 'string', default: '390' },
    height: { type: 'string', default: '844' },
    port: { type: 'string', default: '4200' },
  },
});
const [path, out] = positionals;
if (!path || !out) {
  console.error('Usage: npx tsx tools/shot.ts <url path> <out.png> [--login demo] [--lang en] [--width 390] [--height 844] [--port 4200]');
  process.exit(1);
}

const browser = await chromium.launch({ executablePath: findBrowser() });
try {
  const page = await browser.newPage({
    baseURL: `http://localhost:${values.port}`,
    viewport: { width: Number(values.width), height: Number(values.height) },
    deviceScaleFactor: 2,
    hasTouch: true,
    isMobile: true,
    locale: values.lang === 'en' ? 'en-GB' : 'ru-RU',
    timezoneId: 'Europe/Moscow',
  });
  page.on('pageerror', (error) => console.error(`page: ${error.message}`));
  page.on('console', (message) => message.type() === 'error' && console.error(`console: ${message.text()}`));
  // The log-in is filled in by the Russian texts of its steps.
  if (values.login) await signIn(page, values.login);
  await page.addInitScript((lang) => localStorage.setItem('lang', lang), values.lang);
  await page.goto(path, { waitUntil: 'networkidle' });
  mkdirSync(dirname(out), { recursive: true });
  await page.screenshot({ path: out });
} finally {
  await browser.close();
}
