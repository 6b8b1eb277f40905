/*
 * These journeys check fields that rewrite their text during typing: the phone number and the
 * purpose of a payment. They send real key presses and compare the text together with the caret,
 * since a formatter can get the text right and still throw the caret elsewhere. The steps build on
 * each other, so each expected view is the start of the next one.
 */
import { Locator } from '@playwright/test';

import { createAccountNumber } from '../bank/products/own-bank';
import { expect, test } from './fixtures';
import { signIn } from './sign-in';
import { chooseOption } from './steps';

/** The text of the field with a mark at the caret, such as "+7 (91|". */
const view = (field: Locator) =>
  field.evaluate((input: HTMLInputElement) => `${input.value.slice(0, input.selectionStart!)}|${input.value.slice(input.selectionStart!)}`);

test('a phone number can be typed quickly, corrected, pasted and filled in by the browser', async ({ page, context, bank }) => {
  await context.grantPermissions(['clipboard-read', 'clipboard-write']);
  await signIn(page);
  await page.goto('/cabinet/settings/phone');
  await page.getByRole('button', { name: 'Да', exact: true }).click();

  const field = page.getByLabel('Новый номер телефона');
  const { keyboard } = page;
  await field.click();
  // The keys come without pauses and without the country code, which the field adds.
  await keyboard.type('9165550077');
  expect(await view(field)).toBe('+7 (916) 555-00-77|');

  // Nine steps cross "555-00-77", separators included. The "1" typed there is ignored because the
  // number is full.
  for (let step = 0; step < 9; step++) await keyboard.press('ArrowLeft');
  expect(await view(field)).toBe('+7 (916) |555-00-77');
  await keyboard.type('1');
  expect(await view(field)).toBe('+7 (916) |555-00-77');
  // Backspace skips ") " and removes the 6. The nine digits left, 915550077, are grouped anew, and
  // the caret stays behind "91".
  await keyboard.press('Backspace');
  expect(await view(field)).toBe('+7 (91|5) 550-07-7');
  await keyboard.type('7');
  expect(await view(field)).toBe('+7 (917) |555-00-77');

  await page.evaluate(() => navigator.clipboard.writeText('8 (903) 555-66-77'));
  await keyboard.press('ControlOrMeta+A');
  await keyboard.press('ControlOrMeta+V');
  expect(await view(field)).toBe('+7 (903) 555-66-77|');

  // `fill` sets the whole value at once, as a browser's autofill does. The bank must get digits
  // only.
  await field.fill('+79165550078');
  await expect(field).toHaveValue('+7 (916) 555-00-78');
  await page.getByRole('button', { name: 'Получить код' }).click();
  await expect.poll(() => bank.messages[0]?.to).toBe('79165550078');
});

test('what is typed into a purpose stands behind the code of the currency operation, which stays when it is typed over', async ({
  page,
}) => {
  await signIn(page);
  await page.goto('/cabinet/operations/payment-order-rub/ul');
  await page.getByRole('combobox', { name: 'Получатель' }).fill('Harbin Cold Light Ltd');
  const bik = '044525417';
  // The account number is made for this BIK, so the form must get the same one.
  await page.getByRole('combobox', { name: 'Счёт получателя' }).fill(createAccountNumber('40807', '810', '00000007711', bik));
  await page.getByRole('combobox', { name: 'БИК' }).fill(bik);
  await chooseOption(page, 'НДС', 'Без НДС');
  await page.getByRole('combobox', { name: 'Код валютной операции' }).fill('21200');
  await page.keyboard.press('Tab');

  const purpose = page.getByLabel('Назначение платежа');
  await expect(purpose).toHaveValue('{VO21200} ');
  await purpose.tap();
  await expect.poll(() => view(purpose)).toBe('{VO21200} |');
  await page.keyboard.type('Оплата по договору 5 ');
  await page.keyboard.press('Tab');
  // Leaving the field appends the VAT text chosen above. The second purpose already contains it,
  // in lower case, so nothing is added.
  await expect(purpose).toHaveValue('{VO21200} Оплата по договору 5 Без НДС');

  for (const key of ['ControlOrMeta+A', 'Backspace']) await purpose.press(key);
  await page.keyboard.type('Аренда, без НДС');
  await page.keyboard.press('Tab');
  await expect(purpose).toHaveValue('{VO21200} Аренда, без НДС');
});
