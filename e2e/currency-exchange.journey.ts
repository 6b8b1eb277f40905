/*
 * Drives the currency exchange pages in a real browser and compares what the screen says with the
 * documents and ledger of the bank behind them. The `bank` fixture shares its state with the
 * server that the page talks to, so a test can change a fault, a quote's life or a stored order
 * and see the page react. A deal at the bank's quote needs `getRate` before signing, while an
 * order at the company's own rate or the central bank's is signed first and carried out later.
 * Sums on the screen are Russian text, sums in accounts and postings are whole cents, and
 * `toCents` joins the two.
 */
import type { Page } from '@playwright/test';

import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { setQuoteLife } from '../bank/currency/quotes';
import { documentsOf } from '../bank/documents/engine';
import { productBook } from '../bank/features/products';
import type { Bank } from '../bank/frame/bank';
import { ledgerOf } from '../bank/ledger/ledger';
import { expect, test } from './fixtures';
import { signIn } from './sign-in';
import { press, signBySms } from './steps';

const accountOf = (bank: Bank, currency: string) =>
  productBook(bank, bank.company('1001')!).accounts.find((account) => account.currency === currency)!;
/**
 * Both sides of the deal have a text box, so the box is found through its named group. The exact
 * name keeps a longer group name that contains the same word from matching.
 */
const amount = (page: Page, side: 'Купить' | 'Отдать') => page.getByRole('group', { name: side, exact: true }).getByRole('textbox');
/**
 * Turns "78 500,00" into 7850000: the spaces go, non-breaking ones included, the comma becomes a
 * point, and rounding removes the binary error of the multiplication.
 */
const toCents = (text: string) => Math.round(Number(text.replace(/\s/g, '').replace(',', '.')) * 100);

/**
 * Waits for the line with the fee, which stands for a quote that has arrived. Where the bank is
 * expected to refuse or fail, the tests press the button themselves, because this wait would time
 * out.
 */
async function getRate(page: Page): Promise<void> {
  await press(page, 'Получить курс');
  await expect(page.getByText('Комиссия за обмен валюты')).toBeVisible();
}

test('currency is bought at the rate on the screen, and the order appears in the history', async ({ page, bank }) => {
  const [rubles, dollars] = [accountOf(bank, 'RUB'), accountOf(bank, 'USD')];
  // The numbers are copied now because the account objects are live: the same `cents` fields are
  // read again after the deal.
  const before = [rubles.cents, dollars.cents];
  await signIn(page);
  await page.goto('/cabinet/other');
  await press(page, 'Обмен валют');
  await expect(page.getByText('Курс валют на сегодня')).toBeVisible();
  await page
    .getByRole('button', { name: /^Купить/ })
    .first()
    .click();

  await amount(page, 'Купить').fill('1000');
  await getRate(page);
  // Accepts 00:50 to 00:59, so the countdown has to be seen within its first seconds. Keep slow
  // steps out of the space between the quote and this line.
  await expect(page.getByText(/^00:5\d$/)).toBeVisible();
  // The cost has to be read before signing, while the form and its text box are still on the
  // screen.
  const cost = toCents(await amount(page, 'Отдать').inputValue());
  await press(page, 'Подписать и отправить');
  await signBySms(page, bank);
  await expect(page.getByText('Поручение отправлено в банк.')).toBeVisible();
  await expect(page.getByText('Исполнен')).toBeVisible();

  const [order] = documentsOf(bank).of('1001', DocumentTypes.doc_currbuy);
  expect(order.status).toBe(DocumentStatuses.end);
  // The dollars arrive in full, 1000.00 as 100000 cents. The fee is charged in rubles, so what
  // left the ruble account minus the cost on the screen is the fee alone.
  expect(dollars.cents - before[1]).toBe(1000_00);
  // The minimum fee of the bank is a hundred rubles.
  expect(before[0] - rubles.cents - cost).toBeGreaterThanOrEqual(100_00);

  await page.goto('/cabinet/currency-exchange');
  await page.getByRole('tab', { name: 'Мои обмены' }).click();
  await expect(page.getByRole('button', { name: /Поручение на покупку валюты/ })).toContainText(/\+1\s000/);
});

test('an expired rate can’t be signed: the saved order gets a new one', async ({ page, bank }) => {
  await signIn(page);
  await page.goto('/cabinet/currency-exchange/create?sell=USD&buy=RUB');
  await amount(page, 'Отдать').fill('500');
  await getRate(page);
  await press(page, 'Сохранить');
  await expect(page.getByText('На подпись', { exact: true })).toBeVisible();
  // This must be the bank's own object and not a copy, since the change to its body below has to
  // reach the page after the reload.
  const [order] = documentsOf(bank).of('1001', DocumentTypes.doc_currsell);

  // Moves the order an hour into the past.
  const sent = new Date(`${order.body['primeSendTime']}Z`).getTime() - 3_600_000;
  // The stored time has no zone. A Z is added to read it as UTC, and the last character is cut off
  // again when it is written back: 12:00:00.000 becomes 11:00:00.000, in the same format.
  order.body['primeSendTime'] = new Date(sent).toISOString().slice(0, -1);
  await page.reload();
  await press(page, 'Подписать и отправить');
  await expect(page.getByText('Время действия курса истекло')).toBeVisible();
  await press(page.getByRole('dialog'), 'Изменить');
  await expect(amount(page, 'Отдать')).toHaveValue('500,00');
  // The order is already stored as a sale, so its direction can't be turned round while it is
  // edited.
  await expect(page.getByRole('button', { name: 'Поменять валюты местами' })).toBeDisabled();
  await getRate(page);
  await press(page, 'Подписать и отправить');
  await signBySms(page, bank);
  await expect(page.getByText('Исполнен')).toBeVisible();
  // The list still holds one sale, so the new rate went into the saved order and no second order
  // was created.
  expect(documentsOf(bank).of('1001', DocumentTypes.doc_currsell)).toEqual([order]);
});

// The steps share one open form and build on each other: the amount typed before the fault is the
// one quoted after it, and the quote's life has to be reset before the last quotes.
test('a quote is refused, fails, expires, and is dropped when its order changes', async ({ page, bank }) => {
  await signIn(page);
  await page.goto('/cabinet/currency-exchange/create');
  await amount(page, 'Купить').fill('900000');
  await press(page, 'Получить курс');
  await expect(page.getByText('На такую сумму банк назначает курс отдельно. Позвоните вашему менеджеру')).toBeVisible();
  // The bank may have a rate at another hour, so the user can ask again.
  await expect(page.getByRole('button', { name: 'Получить курс' })).toBeVisible();

  await amount(page, 'Купить').fill('100');
  await press(page, 'Подписать и отправить');
  await expect(page.getByText('Чтобы подписать поручение, получите курс банка')).toBeVisible();
  // The fault is used up by one request, so the next request for a rate succeeds without any
  // cleaning up.
  bank.faults = [{ match: 'curr_rate/prime', times: 1, status: 500 }];
  await press(page, 'Получить курс');
  await expect(page.getByText('Не удалось узнать курс. Попробуйте ещё раз')).toBeVisible();
  await expect(amount(page, 'Купить')).toHaveValue('100,00');

  // A life of 2 lets the quote run out while the next check is still polling. The life goes back
  // to 60 before the following quote, which must be dropped because of the new amount and not
  // because of its age.
  setQuoteLife(bank, 2);
  await getRate(page);
  await expect(page.getByText('Время действия курса истекло. Получите новый курс')).toBeVisible();
  setQuoteLife(bank, 60);
  await getRate(page);
  await amount(page, 'Купить').fill('200');
  await expect(page.getByRole('button', { name: 'Получить курс' })).toBeVisible();
  // The cost belonged to 100 dollars. With 200 in the other box it no longer holds, so it is
  // cleared instead of being left beside the wrong amount.
  await expect(amount(page, 'Отдать')).toHaveValue('');

  // The user can go on with the form while the bank calculates the quote.
  bank.faults = [{ match: 'curr_rate/prime', times: 1, delay: 2000 }];
  await press(page, 'Получить курс');
  await page.getByRole('tab', { name: 'Свой курс' }).click();
  await expect(amount(page, 'Купить')).toBeEditable();
});

test('an order waits for the rate that the company has chosen, or for the central bank’s', async ({ page, bank }) => {
  await signIn(page);
  await page.goto('/cabinet/currency-exchange/create');
  await page.getByRole('tab', { name: 'Свой курс' }).click();
  await amount(page, 'Купить').fill('1000');
  await page.getByLabel('Желаемый курс').fill('20');
  await expect(page.getByText('Такой курс слишком далёк от рыночного')).toBeVisible();
  await page.getByLabel('Желаемый курс').fill('78,5');
  // 1000 dollars at 78,5 make 78 500 rubles. The form works this out itself, without asking for a
  // quote.
  await expect(amount(page, 'Отдать')).toHaveValue('78 500,00');
  await expect(page.getByText('Такой курс слишком далёк от рыночного')).toBeHidden();
  await chooseDay(page, 'Действует до', 10);
  await press(page, 'Подписать и отправить');
  // A locator is looked up anew at each use, so the same one serves the second order below, where
  // it must find nothing visible.
  const fee = page.locator('signed-documents p', { hasText: 'Комиссия' });
  // `innerText` doesn't wait for a particular text, so this check first holds the test until the
  // figure is there.
  await expect(fee).toContainText(/\d,\d\d/);
  // Keeps digits and the comma: a line ending in "392,50 ₽" gives "392,50" and then 39250 cents.
  // The figure is compared with the ledger at the end of the test.
  const named = toCents((await fee.innerText()).replace(/[^\d,]/g, ''));
  await signBySms(page, bank);
  await expect(page.getByText('Принят банком')).toBeVisible();
  const [wish] = documentsOf(bank).of('1001', DocumentTypes.doc_currbuy);
  // The body of a document holds whole currency units, 78_500, and not cents as the accounts do.
  expect(wish).toMatchObject({ status: DocumentStatuses.accept, body: { dealType: 'FromOrder', amountDebit: 78_500, requestRate: 78.5 } });

  await page.goto('/cabinet/currency-exchange/create');
  await page.getByRole('tab', { name: 'Курс ЦБ' }).click();
  await press(page, 'Продать');
  await amount(page, 'Отдать').fill('300');
  await chooseWorkingDay(page, 'Дата курса');
  await press(page, 'Подписать и отправить');
  // The bank only knows the fee when the central bank has set its rate.
  await expect(page.locator('signed-documents')).toContainText('Курс ЦБ на дату');
  await expect(fee).toBeHidden();
  await signBySms(page, bank);
  await expect(page.getByText('Принят банком')).toBeVisible();
  // Has the bank carry out the waiting orders. Both stay accepted until this call, and the
  // statuses are read straight after its answer, with no polling.
  await page.request.post('/sandbox/currency-orders');
  const [sale] = documentsOf(bank).of('1001', DocumentTypes.doc_currsell);
  expect([wish, sale].map(({ status }) => status)).toEqual([DocumentStatuses.end, DocumentStatuses.end]);
  const sold = ledgerOf(bank)
    .postings({ account: accountOf(bank, 'USD').number })
    .find(({ documentId }) => documentId === sale.id);
  // Money that leaves an account is posted as a negative sum. If the sale has no posting, `sold`
  // is undefined and the comparison fails with a readable message.
  expect(sold?.cents).toBe(-300_00);
  const taken = ledgerOf(bank)
    .postings({ companyId: '1001' })
    .filter(({ documentId, purpose }) => documentId === wish.id && purpose.startsWith('Комиссия'));
  // Comparing whole lists also proves that the fee was taken once, and that it equals the fee
  // shown before signing.
  expect(taken.map(({ cents }) => -cents)).toEqual([named]);
});

test('a policy fixes the terms of a single deal', async ({ page, bank }) => {
  await signIn(page);
  await page.goto('/cabinet/currency-exchange/create');
  await page.getByRole('tab', { name: 'Полис ИСЖ' }).click();
  await page.getByLabel('Номер полиса').fill('ISJ-1');
  await press(page, 'Запросить данные');
  await expect(page.getByText('Полис с таким номером не найден')).toBeVisible();
  await page.keyboard.press('Escape');
  await page.getByLabel('Номер полиса').fill('ISJ-1001');
  await press(page, 'Запросить данные');
  await expect(amount(page, 'Купить')).toHaveValue('5 000,00');
  // The sums come from the policy that was found, so the user can't alter them.
  await expect(amount(page, 'Отдать')).not.toBeEditable();
  await expect(page.getByText('Комиссия за обмен валюты')).toBeVisible();
  // The fee depends on where the money goes.
  for (const target of ['В другой банк', 'На свой счёт']) await page.getByText(target, { exact: true }).click();
  // Both targets have been clicked by now, so this checks that the fee is shown again after the
  // choice has changed.
  await expect(page.getByText('Комиссия за обмен валюты')).toBeVisible();
  await press(page, 'Подписать и отправить');
  await signBySms(page, bank);
  await expect(page.getByText('Исполнен')).toBeVisible();
});

/** The date is that of Moscow, which may differ from the computer's. */
async function chooseDay(page: Page, field: string, days: number): Promise<void> {
  // Adds whole days in milliseconds, then formats the moment in the Moscow zone. At 22:30 UTC it
  // is already the next day there, so the date typed is one later than the UTC date.
  const day = new Date(Date.now() + days * 86_400_000);
  await page.getByLabel(field).fill(day.toLocaleDateString('ru-RU', { timeZone: 'Europe/Moscow' }));
  await page.keyboard.press('Tab');
}

/** Chooses the next day on which the central bank sets a rate. */
async function chooseWorkingDay(page: Page, field: string): Promise<void> {
  // Starts with tomorrow and goes up to fourteen days ahead, which leaves room for weekends and
  // holidays.
  for (let days = 1; days < 15; days++) {
    await chooseDay(page, field, days);
    const settlement = page.getByLabel('Дата расчётов');
    // The form needs a moment to judge the date. The block is retried until there is either a
    // refusal or a settlement date, as reading the field at once could mistake a slow answer for a
    // refusal.
    await expect(async () => {
      const isRefused = await page.getByText('В этот день Банк России не устанавливает курс').isVisible();
      expect(isRefused || (await settlement.inputValue()) !== '').toBe(true);
    }).toPass();
    if (await settlement.inputValue()) return;
  }
}
