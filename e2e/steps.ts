import { Locator, Page, Route } from '@playwright/test';

import { ContragentTypes } from 'corvane/contragent/contragent-types.enum';
import type { PaymentOrderDto } from 'corvane/payment-order/payment-order.dto';
import { contragentBook } from '../bank/contragents/contragent-book';
import type { Card } from '../bank/cards/card-book';
import { productBook } from '../bank/features/products';
import { Bank } from '../bank/frame/bank';
import { expect } from './fixtures';
import { signIn } from './sign-in';

/** Presses the only button with this name. A notice that is just leaving may have another one for a moment. */
export async function press(place: Page | Locator, name: string): Promise<void> {
  const button = place.getByRole('button', { name, exact: true });
  // As long as a click would wait. Unlike `waitFor`, it lets a phone's questions be answered meanwhile.
  await expect(button).toHaveCount(1, { timeout: 60_000 });
  await button.click();
}

/** For `page.route`: the bank carries out the request, but its answer is lost. */
export async function loseAnswer(route: Route): Promise<void> {
  await route.fetch();
  await route.abort();
}

/** Taps twice in quick succession, which must count as one tap. */
export async function tapTwice(button: Locator): Promise<void> {
  await button.scrollIntoViewIfNeeded();
  const { height, width, x, y } = (await button.boundingBox())!;
  for (let taps = 0; taps < 2; taps++) await button.page().touchscreen.tap(x + width / 2, y + height / 2);
}

/** Presses until the page shows this text, as a form ignores a second tap within a second. */
export async function pressAgain(page: Page, name: string, text: string): Promise<void> {
  await press(page, name);
  await expect(async () => {
    const shown = page.getByText(text);
    const isShown = await shown.waitFor({ timeout: 1000 }).then(
      () => true,
      () => false,
    );
    // A sheet that comes late hides the button.
    if (!isShown) await page.getByRole('button', { name, exact: true }).click({ timeout: 1000 });
    await expect(shown).toBeVisible({ timeout: 1000 });
  }).toPass();
}

/** Chooses from the list that a field opens. */
export async function choose(page: Page, field: string, item: string): Promise<void> {
  await page.getByText(field).click();
  await page.getByRole('dialog').getByText(item, { exact: true }).click();
}

/** Chooses from the list of a field. `index` counts the fields with the same name. */
export async function chooseOption(page: Page, field: string, option: string, index = 0): Promise<void> {
  await page.getByRole('combobox', { name: field }).nth(index).click();
  const sheet = page.getByRole('dialog').last();
  await sheet.getByRole('option', { name: option }).first().click();
  await expect(sheet).toBeHidden();
}

/** Opens the form of a letter to the bank and fills it in. */
export async function writeLetter(page: Page): Promise<void> {
  await page.goto('/cabinet/mail/new-mail');
  await chooseOption(page, 'Категория', 'Расчетное обслуживание');
  await chooseOption(page, 'Подкатегория', 'Тарифы и комиссии');
  await page.getByLabel('Тема').fill('Комиссия за перевод');
  await page.getByLabel('Текст письма').fill('За что списана комиссия?');
}

/** Requests the code for a signature and enters it. */
export async function enterSmsCode(page: Page, bank: Bank): Promise<void> {
  const dialog = page.getByRole('dialog');
  const sent = bank.messages.length;
  await dialog.getByText('Код из СМС').click();
  await expect.poll(() => bank.messages.length).toBeGreaterThan(sent);
  await dialog.locator('[autocomplete="one-time-code"]').fill(bank.messages[0].code!);
}

/** Signs the current document with a code. */
export async function signBySms(page: Page, bank: Bank): Promise<void> {
  await enterSmsCode(page, bank);
  await press(page, 'Подтвердить');
}

/** Signs in and opens the page of a card, or a page below it. */
export async function openCard(page: Page, bank: Bank, { index = 0, place = '' } = {}): Promise<Card> {
  const card = productBook(bank, bank.company('1001')!).cards[index];
  await signIn(page);
  await page.goto(['/cabinet/account', card.accountId, 'card', card.id, ...(place ? [place] : [])].join('/'));
  return card;
}

/** Creates an order to a company from the directory, which the bank accepts. */
export function describePayment(bank: Bank, companyId = '1001'): PaymentOrderDto {
  const payee = contragentBook(bank, bank.company(companyId)!).all.find(({ corrType }) => corrType === ContragentTypes.UL)!;
  const [{ accNumber, bankBik }] = payee.accList;
  return {
    accId: '1001001',
    amount: 5000,
    corrType: payee.corrType,
    corrFullname: payee.fullname,
    corrInn: payee.inn,
    corrKpp: payee.kpp,
    corrAccNumber: accNumber,
    corrBankBik: bankBik,
    description: 'Аренда офиса Без НДС',
  };
}
