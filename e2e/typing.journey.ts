import { Locator } from '@playwright/test';

import { expect, test } from './fixtures';
import { signIn } from './sign-in';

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
  await keyboard.type('9165550077');
  expect(await view(field)).toBe('+7 (916) 555-00-77|');

  for (let step = 0; step < 9; step++) await keyboard.press('ArrowLeft');
  expect(await view(field)).toBe('+7 (916) |555-00-77');
  await keyboard.type('1');
  expect(await view(field)).toBe('+7 (916) |555-00-77');
  await keyboard.press('Backspace');
  expect(await view(field)).toBe('+7 (91|5) 550-07-7');
  await keyboard.type('7');
  expect(await view(field)).toBe('+7 (917) |555-00-77');

  await page.evaluate(() => navigator.clipboard.writeText('8 (903) 555-66-77'));
  await keyboard.press('ControlOrMeta+A');
  await keyboard.press('ControlOrMeta+V');
  expect(await view(field)).toBe('+7 (903) 555-66-77|');

  await field.fill('+79165550078');
  await expect(field).toHaveValue('+7 (916) 555-00-78');
  await page.getByRole('button', { name: 'Получить код' }).click();
  await expect.poll(() => bank.messages[0]?.to).toBe('79165550078');
});
