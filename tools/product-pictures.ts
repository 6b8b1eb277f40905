/**
 * Draws the pictures of the products into `src/Content/images`. After a change here run `npx tsx tools/product-pictures.ts`.
 * The lines are those of the app's icons, and most shapes are those of Tabler Icons (see corvane/mobile/custom-icon).
 */
import { mkdirSync, writeFileSync } from 'node:fs';
import { dirname } from 'node:path';
import { chromium } from '@playwright/test';

import * as signs from 'corvane/shared/directives/currency-drawings';
import { findBrowser } from './browser';

/**
 * This path is relative to the working directory, so the command has to be run from the folder
 * that contains `src`.
 */
const root = 'src/Content/images';
const purple = { ground: '#f0ebf8', line: '#472682' };
const green = { ground: '#e5f5f1', line: '#1d7561' };
const amber = { ground: '#fff4e3', line: '#8a5200' };
const grey = { ground: '#ecebee', line: '#5f5b69' };

/** An icon on a soft disc. */
function disc(d: string, { ground, line } = purple, filled = false): string {
  // A filled shape takes the line colour as its fill and has no stroke. Otherwise the path is only
  // stroked, so even a closed shape lets the disc show through.
  const paint = filled
    ? `fill="${line}"`
    : `fill="none" stroke="${line}" stroke-width="1.75" stroke-linecap="round" stroke-linejoin="round"`;
  // The paths are drawn on a 24 by 24 grid. Moving them by 12 centres them on the 48 wide disc:
  // the grid's middle, 12, lands on 24. A path that leaves the grid comes closer to the disc's
  // edge.
  return `<svg xmlns="http://www.w3.org/2000/svg" width="48" height="48" viewBox="0 0 48 48"><circle cx="24" cy="24" r="24" fill="${ground}"/><path transform="translate(12 12)" d="${d}" ${paint}/></svg>`;
}

/**
 * The drawing itself says whether it is filled or stroked, so a caller chooses only the colours.
 */
const currency = ({ path, filled }: signs.CurrencyDrawing, paint = purple) => disc(path, paint, filled);

/** The signs of the payment systems, 48 wide and 16 high. */
const visa = (ink: string) =>
  `<path d="M3 3l4 10l5-10M16 3l-2 10M27 4.2c-2.6-1.8-6.5-1.2-6.5 1.2c0 2.6 5.5 2 5.5 4.7c0 2.9-4.7 3.4-7.3 1.5M31 13l6.5-10l2.5 10M33.6 9.5h5.6" fill="none" stroke="${ink}" stroke-width="2.6" stroke-linecap="round" stroke-linejoin="round"/>`;
const mir = (ink: string) =>
  `<path d="M4 13V3l4.5 6l4.5-6v10M19 3v10l8-10v10M33 13V3h5a3.2 3.2 0 0 1 0 6.4h-5" fill="none" stroke="${ink}" stroke-width="2.6" stroke-linecap="round" stroke-linejoin="round"/>`;
/**
 * The circles reach from x 11 to 37, centred in the 48 wide sign, and overlap between 21 and 27.
 * The second one is drawn last and is slightly transparent, so the red shows through there. They
 * bring their own colours and need no ink.
 */
const circles = () => '<circle cx="19" cy="8" r="8" fill="#c4293a"/><circle cx="29" cy="8" r="8" fill="#ffbd66" fill-opacity=".9"/>';
const sign = (shapes: string) => `<svg xmlns="http://www.w3.org/2000/svg" width="48" height="16" viewBox="0 0 48 16">${shapes}</svg>`;

/** A card with its chip and the sign of its payment system. Areas of one colour keep the file small. */
function card(ground: string, shade: string, shapes: string): string {
  // The shade covers the right side up to a slanted edge, from x 180 at the top to x 60 at the
  // bottom, and the clip path rounds its corners too. The inner svg scales a sign by 1.875 both
  // ways (90 / 48 and 30 / 16), so it isn't distorted, and leaves 22 free at the right and at the
  // bottom.
  return `<svg xmlns="http://www.w3.org/2000/svg" width="320" height="202" viewBox="0 0 320 202">
    <clipPath id="c"><rect width="320" height="202" rx="18"/></clipPath>
    <g clip-path="url(#c)"><rect width="320" height="202" fill="${ground}"/><path d="M180 0h140v202H60z" fill="${shade}"/></g>
    <path d="M26 76a8 8 0 0 1 8-8h26a8 8 0 0 1 8 8v18a8 8 0 0 1-8 8H34a8 8 0 0 1-8-8zM26 80h13v10H26M68 80H55v10h13M39 68v34M55 68v34" fill="none" stroke="#fff" stroke-width="2.5"/>
    <svg x="208" y="150" width="90" height="30" viewBox="0 0 48 16">${shapes}</svg></svg>`;
}

/**
 * A key is the file's path below `root`, and its ending chooses the format: `.svg` is written as
 * text, anything else is drawn by the browser as a PNG.
 */
const pictures: Record<string, string> = {
  'products/account/account_rub.png': currency(signs.ruble),
  'products/account/account_usd.png': currency(signs.usd, green),
  'products/account/account_eur.png': currency(signs.eur),
  'products/account/account_au.png': currency(signs.gold, amber),
  'products/account/account_ag.png': currency(signs.silver, grey),
  'products/account/account_pt.png': currency(signs.platinum, grey),
  'products/account/account_moneybox.png': disc(
    'M4 11h16v7a2 2 0 0 1-2 2H6a2 2 0 0 1-2-2zM9.5 14.5h5M9 6.5a3 3 0 1 0 6 0a3 3 0 1 0-6 0',
    green,
  ),
  'products/card/visaClassic.png': card('#6b45b0', '#5a3899', visa('#fff')),
  'products/card/visaGold.png': card('#b07a2a', '#9a6a20', visa('#fff')),
  'products/card/visaPlatinum.png': card('#6d6977', '#5a5664', visa('#fff')),
  'products/card/mastercard.png': card('#472682', '#351b64', circles()),
  'products/card/mir_card.png': card('#2a8f78', '#1d7561', mir('#fff')),
  'products/card/Visa.svg': sign(visa('#472682')),
  'products/card/Mastercard.svg': sign(circles()),
  'products/card/mir_paySystem.svg': sign(mir('#1d7561')),
  'products/credit.svg': disc(
    'M9 14c0 1.657 2.686 3 6 3s6-1.343 6-3s-2.686-3-6-3s-6 1.343-6 3zM9 14v4c0 1.656 2.686 3 6 3s6-1.344 6-3v-4M3 6c0 1.072 1.144 2.062 3 2.598s4.144.536 6 0s3-1.526 3-2.598s-1.144-2.062-3-2.598s-4.144-.536-6 0S3 4.928 3 6zM3 6v10c0 .888.772 1.45 2 2M3 11c0 .888.772 1.45 2 2',
  ),
  'products/deposit_rub.svg': disc(
    'M4 6a2 2 0 0 1 2-2h12a2 2 0 0 1 2 2v11a2 2 0 0 1-2 2H6a2 2 0 0 1-2-2zM7 19v2M17 19v2M9 11.5a3 3 0 1 0 6 0a3 3 0 1 0-6 0M12 8.5V7M12 16v-1.5M15 11.5h1.5M7.5 11.5H9',
    green,
  ),
  'deposits/retirement.png': disc('M4 12a8 8 0 0 1 16 0zM12 12v6a2 2 0 0 0 4 0', green),
  'deposits/cumulative.png': disc('M4 20h16M6 17v-3M10 17v-5M14 17V9M18 17V5', green),
  'deposits/percent.png': disc('M16 17a1 1 0 1 0 2 0a1 1 0 1 0-2 0M6 7a1 1 0 1 0 2 0a1 1 0 1 0-2 0M6 18L18 6', green),
  'deposits/gold.png': disc('M9.2 6h5.6l1.2 5H8zM4.2 13h5.6l1.2 5H3zM14.2 13h5.6l1.2 5h-8z', amber),
  'credits/car.png': disc(
    'M5 17a2 2 0 1 0 4 0a2 2 0 1 0-4 0M15 17a2 2 0 1 0 4 0a2 2 0 1 0-4 0M5 17H3v-6l2-5h9l4 5h1a2 2 0 0 1 2 2v4h-2M15 17H9M3 11h15M12 11V6',
  ),
  'credits/iphonex.png': disc('M7 5a2 2 0 0 1 2-2h6a2 2 0 0 1 2 2v14a2 2 0 0 1-2 2H9a2 2 0 0 1-2-2zM11 5.5h2M12 17.5v.01'),
  'credits/mortgage.png': disc('M5 12H3l9-9l9 9h-2M5 12v7a2 2 0 0 0 2 2h10a2 2 0 0 0 2-2v-7M9 21v-6a2 2 0 0 1 2-2h2a2 2 0 0 1 2 2v6'),
  'credits/coat_wife.png': disc('M14 6a2 2 0 1 0-4 0c0 1.7.700 3 2 4l8.3 5.6a1.7 1.7 0 0 1-1 3.1H4.7a1.7 1.7 0 0 1-1-3.1L12 10'),
};

const browser = await chromium.launch({ executablePath: findBrowser() });
try {
  // The best screens have three pixels for one pixel of the drawing.
  const page = await browser.newPage({ deviceScaleFactor: 3 });
  // One page serves all drawings in turn, since `setContent` replaces the one before. That also
  // keeps the id `c`, which every card uses, unique in the page.
  for (const [name, drawing] of Object.entries(pictures)) {
    const file = `${root}/${name}`;
    mkdirSync(dirname(file), { recursive: true });
    if (name.endsWith('.svg')) {
      writeFileSync(file, `${drawing}\n`);
      continue;
    }
    // Without the margin and with the svg as a block, the drawing starts at the page's corner, at
    // whole pixels.
    await page.setContent(`<style>body { margin: 0 } svg { display: block }</style>${drawing}`);
    // The child selector matters for cards: they contain an inner svg, and a plain `svg` would
    // match two elements, which Playwright refuses. The omitted background keeps the area outside
    // a disc or a card's round corners transparent. A disc becomes 144 pixels wide, a card 960 by
    // 606.
    await page.locator('body > svg').screenshot({ path: file, omitBackground: true });
  }
} finally {
  await browser.close();
}
