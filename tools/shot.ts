/** Takes a picture of a page of the running app: `npx tsx tools/shot.ts <url path> <out.png> [--lang en] [--width 390] [--height 844] [--port 4200]`. */
import { mkdirSync } from 'node:fs';
import { dirname } from 'node:path';
import { parseArgs } from 'node:util';
import { chromium } from '@playwright/test';

import { findBrowser } from './browser';

const { values, positionals } = parseArgs({
  allowPositionals: true,
  options: {
    lang: { type: 'string', default: 'ru' },
    width: { type: 'string', default: '390' },
    height: { type: 'string', default: '844' },
    port: { type: 'string', default: '4200' },
  },
});
const [path, out] = positionals;
if (!path || !out) {
  console.error('Usage: npx tsx tools/shot.ts <url path> <out.png> [--lang en] [--width 390] [--height 844] [--port 4200]');
  process.exit(1);
}

const browser = await chromium.launch({ executablePath: findBrowser() });
try {
  const page = await browser.newPage({
    viewport: { width: Number(values.width), height: Number(values.height) },
    deviceScaleFactor: 2,
    hasTouch: true,
    isMobile: true,
    locale: values.lang === 'en' ? 'en-GB' : 'ru-RU',
    timezoneId: 'Europe/Moscow',
  });
  page.on('pageerror', (error) => console.error(`page: ${error.message}`));
  page.on('console', (message) => message.type() === 'error' && console.error(`console: ${message.text()}`));
  await page.addInitScript((lang) => localStorage.setItem('lang', lang), values.lang);
  await page.goto(new URL(path, `http://localhost:${values.port}`).href, { waitUntil: 'networkidle' });
  mkdirSync(dirname(out), { recursive: true });
  await page.screenshot({ path: out });
} finally {
  await browser.close();
}
