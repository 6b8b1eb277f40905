/*
 * Fills in budget payments in the browser, has them compared with the charge that the bank holds
 * for the company, and then checks the stored document. The charge found by tax is the common
 * source: fillTax types its details into the form, and a test makes a difference by passing
 * another sum. Signed payments run through the SMS code and are awaited on the page as executed
 * before the last document is read from the bank. Two further tests move an order between the
 * budget form and the ordinary rouble form and check what is carried over and what is dropped.
 */
import { Page } from '@playwright/test';
import dayjs from 'dayjs';

import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { GisGmpClientChoice, GisGmpStatuses } from 'corvane/payment-order/gis-gmp.enums';
import { documentsOf } from '../bank/documents/engine';
import { Bank } from '../bank/frame/bank';
import { chargesOf } from '../bank/payments/state-register';
import { createAccountNumber } from '../bank/products/own-bank';
import { expect, test } from './fixtures';
import { signIn } from './sign-in';
import { choose, press, signBySms } from './steps';

const companyId = '1001';
const budgetPayment = '/cabinet/operations/payment-order-budget';
const payments = (bank: Bank) => documentsOf(bank).of(companyId, DocumentTypes.doc_platpor);
/**
 * Takes the company's first charge and looks it up at each call, so a later call sees what a
 * payment has changed in it. The tests need such a charge to exist; without one they fail at the
 * first field they read.
 */
const tax = (bank: Bank) => chargesOf(bank).find((charge) => charge.companyId === companyId)!;

/**
 * The item is matched exactly because a short one such as "01" would otherwise also be found
 * inside longer texts of the dialog.
 */
async function pick(page: Page, field: string, item: string): Promise<void> {
  await page.getByRole('combobox', { name: field }).click();
  await page.getByRole('dialog').getByText(item, { exact: true }).click();
}

/**
 * All details of the payee and the charge are copied, and only the sum is left to the caller, so a
 * comparison can be made to differ in one known place.
 */
async function fillTax(page: Page, bank: Bank, sum: string): Promise<void> {
  const { uin, payeeName, payeeAccount, payeeBik, payeeInn, payeeKpp, kbkCode, oktmo, purpose } = tax(bank);
  await page.getByRole('combobox', { name: 'Получатель', exact: true }).fill(payeeName!);
  await page.getByRole('combobox', { name: 'Счёт получателя' }).fill(payeeAccount!);
  await page.getByRole('combobox', { name: 'БИК' }).fill(payeeBik!);
  await page.getByLabel('ИНН').fill(payeeInn!);
  await page.getByLabel('КПП', { exact: true }).fill(payeeKpp!);
  await pick(page, 'Статус плательщика (101)', '01');
  // Puts spaces after the third and the eleventh digit, as in "182 01061201 010000510" for
  // 18201061201010000510. The rest of the code stays as it is.
  await page.getByLabel('КБК (104)').fill(kbkCode!.replace(/^(.{3})(.{8})/, '$1 $2 '));
  await page.getByLabel('ОКТМО (105)').fill(oktmo!);
  await pick(page, 'Основание платежа (106)', 'ТП');
  await pick(page, 'Налоговый период (107)', 'МС');
  await page.getByLabel('Номер периода').fill('11');
  // The current year is used, so the period doesn't grow old with the test.
  await page.getByLabel('Год').fill(String(dayjs().year()));
  await page.getByLabel('Номер документа (108)').fill('0');
  await page.getByLabel('Дата документа (109)').fill('0');
  await page.getByLabel('УИН').fill(uin!);
  await page.getByLabel('Сумма перевода').fill(sum);
  await page.getByLabel('Назначение платежа').fill(purpose!);
  await choose(page, 'Введите счет или название счета', '* 1001');
}

test('a tax payment that differs from its charge is corrected by the charge before it is sent', async ({ page, bank }) => {
  await signIn(page);
  await page.goto(`${budgetPayment}/nalog`);
  await fillTax(page, bank, '18000');
  await press(page, 'Подписать и отправить');

  const comparison = page.getByRole('dialog');
  // The charge says 18 400 and the form 18 000. The sum is the one detail changed on purpose, so
  // one value from the register is expected.
  await expect(comparison.getByText('Из ГИС ГМП')).toHaveCount(1);
  await expect(comparison).toContainText('18 000');
  await press(page, 'Изменить реквизиты');
  await expect(page.getByLabel('Сумма перевода')).toHaveValue('18 400,00');

  // A press may come before the corrected form is ready to be signed, so the press and the check
  // are repeated together. The short timeout ends a fruitless try soon. The code itself is entered
  // after the loop, so it is entered once.
  await expect(async () => {
    await press(page, 'Подписать и отправить');
    await expect(page.getByText('Код из СМС')).toBeVisible({ timeout: 1500 });
  }).toPass();
  await signBySms(page, bank);
  await expect(page.getByText('Исполнен', { exact: true })).toBeVisible();
  // The sum is the charge's 18400 and no longer the 18000 that was typed, and the user's choice is
  // stored beside it.
  expect(payments(bank).at(-1)).toMatchObject({
    status: DocumentStatuses.end,
    body: {
      amount: 18400,
      gisGmpStatus: GisGmpStatuses.details_matched,
      gisGmpClientChoice: GisGmpClientChoice.CLIENT_ACCEPTED_DATA,
      tax1: 'МС',
      corrBankCorrAccount: '40102810445370000059',
    },
  });
});

test('a payment with differences is sent unchanged if the user confirms it', async ({ page, bank }) => {
  await signIn(page);
  await page.goto(`${budgetPayment}/nalog`);
  await fillTax(page, bank, '18000');
  await press(page, 'Подписать и отправить');
  await press(page, 'Подписать и отправить без изменений');
  await signBySms(page, bank);
  await expect(page.getByText('Исполнен', { exact: true })).toBeVisible();
  // Here the typed 18000 stays, and the stored choice tells it from a payment that was corrected.
  expect(payments(bank).at(-1)).toMatchObject({ body: { amount: 18000, gisGmpClientChoice: GisGmpClientChoice.CLEINT_CHOSE_OWN_DATA } });
});

test('the single tax payment asks only for the sum', async ({ page, bank }) => {
  await signIn(page);
  await page.goto(`${budgetPayment}/nalog`);
  await page.getByRole('link', { name: 'ЕНП' }).click();
  await page.getByLabel('Сумма перевода').fill('5000');
  await choose(page, 'Введите счет или название счета', '* 1001');
  await press(page, 'Подписать и отправить');
  await signBySms(page, bank);
  await expect(page.getByText('Исполнен', { exact: true })).toBeVisible();
  // The test enters just the sum and the account to pay from, so these codes, like the description
  // below, are supplied without the user.
  expect(payments(bank).at(-1)).toMatchObject({ body: { amount: 5000, kbk: '18201061201010000510', okato: '0', uin: '0' } });
  expect(payments(bank).at(-1)).toMatchObject({ body: { description: 'Единый налоговый платеж' } });
});

test('an order to the treasury is continued in the budget form, with the entered data', async ({ page, bank }) => {
  const { payeeAccount, payeeBik, payeeInn, payeeKpp } = tax(bank);
  await signIn(page);
  await page.goto('/cabinet/operations/payment-order-rub');
  await page.getByRole('combobox', { name: 'Получатель' }).fill('УФК по г. Москве');
  await page.getByLabel('ИНН').fill(payeeInn!);
  await page.getByLabel('КПП').fill(payeeKpp!);
  await page.getByLabel('Сумма перевода').fill('100');
  // The bank and the account are taken from the charge and entered last, so the other fields are
  // already filled when the offer to change forms is used.
  await page.getByRole('combobox', { name: 'БИК' }).fill(payeeBik!);
  await page.getByRole('combobox', { name: 'Счёт получателя' }).fill(payeeAccount!);
  await press(page, 'Таможенный платеж');

  await expect(page).toHaveURL(/payment-order-budget\/tamozh$/);
  await expect(page.getByRole('combobox', { name: 'Получатель', exact: true })).toHaveValue('УФК по г. Москве');
  await expect(page.getByLabel('Сумма перевода')).toHaveValue('100,00');
  // In the tax form field 107 is the tax period. Its other label here shows that the customs
  // variant was opened and not just its address.
  await expect(page.getByLabel('Код таможенного органа (107)')).toBeVisible();
});

test('an order that moves from the budget form to the one for companies keeps neither tax fields nor VAT', async ({ page, bank }) => {
  // The number is made for the same BIK that is typed below, so the two fit each other.
  const account = createAccountNumber('40702', '810', '00000007711', '044525417');
  await signIn(page);
  await page.goto(`${budgetPayment}/nalog`);
  await fillTax(page, bank, '100');
  await page.getByRole('combobox', { name: 'БИК' }).fill('044525417');
  await page.getByRole('combobox', { name: 'Счёт получателя' }).fill(account);
  // fill leaves the focus in the field, so the test leaves it explicitly, as a user would before
  // going on.
  await page.getByRole('combobox', { name: 'Счёт получателя' }).blur();
  await press(page, 'Перейти');
  await expect(page).toHaveURL(/payment-order-rub/);
  await choose(page, 'Выберите вид НДС', 'Без НДС');
  await press(page, 'Сохранить');
  await expect(page.getByText('Платеж сохранен')).toBeVisible();
  const { stat, kbk, okato, ground, tax1, uin } = payments(bank).at(-1)!.body;
  // A tax field may be absent, empty or "0"; anything else counts as a leftover. With stat "01"
  // and the others empty the list would be ["01"] and the test would fail.
  expect([stat, kbk, okato, ground, tax1, uin].filter((mark) => mark && mark !== '0')).toEqual([]);
});

test('the order for a charge is filled in with its data', async ({ page, bank }) => {
  const { id, uin } = tax(bank);
  await signIn(page);
  // The charge is named in the address alone, so the sum and the УИН checked next can't come from
  // typing. The user adds only the account.
  await page.goto(`${budgetPayment}/nalog?chargeId=${id}`);
  await expect(page.getByLabel('Сумма перевода')).toHaveValue('18 400,00');
  await expect(page.getByLabel('УИН')).toHaveValue(uin!);
  await choose(page, 'Введите счет или название счета', '* 1001');
  await press(page, 'Подписать и отправить');
  await signBySms(page, bank);
  // The charge is marked as paid on the bank's side, without a sign on the page to wait for, so it
  // is looked up again until the mark is there.
  await expect.poll(() => tax(bank).paidBy).toBeTruthy();

  // From its copy the user comes back to the payment.
  await press(page, 'Копировать');
  await expect(page.getByLabel('Сумма перевода')).toHaveValue('18 400,00');
  await press(page, 'Назад');
  await expect(page).toHaveURL(/document-info/);
});
