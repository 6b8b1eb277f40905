/*
 * Browser journeys through a company's credits, checked from two sides: Playwright drives the
 * pages, while the tests read and change the `bank` object behind them directly. The product book
 * gives accounts, credits and credit lines, and the document engine gives the claims. A test
 * prepares these before the page step that depends on them, then compares them with what the user
 * did. The objects are live, so a reference taken early shows later changes. Forms take whole
 * currency units while `cents` fields hold hundredths: 500000 typed in a form is 500_000_00 in the
 * book.
 */
import { Page } from '@playwright/test';
import dayjs from 'dayjs';

import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { carryOutRepayments } from '../bank/credits/repayments';
import { documentsOf } from '../bank/documents/engine';
import { productBook } from '../bank/features/products';
import { Bank } from '../bank/frame/bank';
import { expect, test } from './fixtures';
import { signIn, signInFor } from './sign-in';
import { chooseOption, press, signBySms } from './steps';

/**
 * The `!` asserts that the company exists, so an unknown id isn't caught here. Calling this again
 * in the middle of a test is fine: the accounts in the book are the ones the app works with, and a
 * balance written through one call stays in effect.
 */
const bookOf = (bank: Bank, company = '1001') => productBook(bank, bank.company(company)!);

test('a company sees its debt and the schedule, with overdue payments', { tag: '@browser' }, async ({ page, bank }) => {
  // Keep this reference for the whole test. The page changes the same object, which is how
  // `hiddenByClient` can be checked further down without another look-up.
  const [credit] = bookOf(bank, '2001').credits;
  await signInFor(page, bank, 'ООО «Орлов и партнёры»');
  await page.getByText('Другие продукты').click();
  await expect(page.locator('credit-plate-small-item')).toContainText(/Просрочен платёж\s*Следующий платёж:\s*\d/);
  await page.getByRole('button', { name: 'Открыть: Кредит на оборудование' }).click();
  await expect(page.getByText('Просроченная задолженность')).toContainText(/316\s660,67/);
  // Exactly one request fails, so the first load of the schedule shows the error and the retry
  // gets through. The fault has to be set after the credit's page has loaded and before the
  // schedule is opened.
  bank.faults = [{ match: 'credit/operations', times: 1, status: 500 }];
  await press(page, 'График платежей');
  await expect(page.getByText('Не удалось загрузить график платежей')).toBeVisible();
  await press(page, 'Повторить');
  // The overdue amount belongs to the last payment.
  const late = page.locator('credit-payment-item', { hasText: 'Просрочен' });
  // Waiting for a count of one does two jobs: it lets the schedule finish loading after the retry,
  // and it proves that no other payment is marked as overdue.
  await expect(late).toHaveCount(1);
  await expect(late).toContainText(/210\s000,00/);
  await page.getByRole('tab', { name: 'План и факт' }).click();
  await expect(page.getByText('По плану: 36 платежей')).toBeVisible();
  await page.locator('app-calendar-in-chip').click();
  // The period starts tomorrow and ends on today's date next year, which is exactly one year. A
  // monthly schedule therefore has 12 payments in it, out of 36, whatever the day of the month.
  // Starting today could put a payment on both borders and give 13.
  await page.getByLabel('Начало периода').fill(dayjs().add(1, 'day').format('DD.MM.YYYY'));
  await page.getByLabel('Конец периода').fill(dayjs().add(1, 'year').format('DD.MM.YYYY'));
  await press(page, 'Ок');
  await expect(page.getByText('По плану: 12 платежей')).toBeVisible();

  // Start listening before the clicks and await the promise after them. If the wait began after
  // the last click, a quick download could be over before anyone listened.
  const download = page.waitForEvent('download');
  await press(page, 'Скачать');
  await press(page, 'Таблица Excel');
  expect((await download).suggestedFilename()).toContain('КР-64-24.xlsx');

  await page.goto(`/cabinet/credit/${credit.id}`);
  await press(page, 'Добавить в скрытые');
  await expect(page.getByRole('button', { name: 'Убрать из скрытых' })).toBeVisible();
  // The flag is kept as the string 'true', not as a boolean, and `toBe` doesn't convert, so a
  // change of its type fails here.
  expect(credit.hiddenByClient).toBe('true');

  // For a full repayment the app also shows the interest and the penalty.
  for (const account of bookOf(bank, '2001').accounts) account.cents = 7_300_000_00;
  // The accounts now hold 7 300 000,00, which is less than the 7 356 660,67 that the repayment has
  // to exceed. This shortage is what makes the signing sheet show its warning, so the balances
  // must be set before the form is opened.
  await press(page, 'Погасить досрочно');
  await page.getByLabel('Причина погашения').fill('Проданы станки');
  await press(page, 'Далее');
  await expect(page.getByText('Просроченные проценты и пени')).toBeVisible();
  await press(page, 'Подписать и отправить');
  // This is the overdue total without the late payment itself: 316 660,67 - 210 000,00 = 106
  // 660,67. A change to either figure in the bank's data has to be carried over to this one and to
  // the lower bound below.
  await expect(page.getByRole('dialog').getByText(/106\s660,67/)).toBeVisible();

  // With the sum that the sheet names the account can pay the interest until the day of repayment, too.
  const warning = await page
    .getByRole('dialog')
    .getByText(/понадобится/)
    .innerText();
  // The pattern takes digits, any kind of space between them, and two decimals after the comma.
  // Removing everything but digits then gives hundredths directly: "7 400 000,25" becomes
  // 740000025, the unit of `cents`. A sum shown without decimals wouldn't match, and the test
  // would stop here.
  const needed = Number(/понадобится([\d\s]+,\d\d)/.exec(warning)![1].replace(/\D/g, ''));
  // The bound is strict because interest up to the day of repayment comes on top of the debt known
  // today. The exact sum depends on dates, so it is read from the page and not written down here.
  expect(needed).toBeGreaterThan(7_356_660_67);
  // The balance is set to exactly the sum named, without a reserve. If the warning understated the
  // need by a single cent, the repayment below could not end well.
  for (const account of bookOf(bank, '2001').accounts) account.cents = needed;
  await signBySms(page, bank);
  await expect(page.getByText('Заявка отправлена')).toBeVisible();
  // Signing only gets the claim accepted. This call makes the repayment happen within the test
  // instead of waiting for its day, and the callback agrees to whatever it is asked. Without it
  // the status would not reach `end`.
  carryOutRepayments(bank, () => true);
  // Matching against an array with one element also checks the length, so a second claim made by
  // accident would fail the test.
  expect(documentsOf(bank).of('2001', DocumentTypes.credit_prior_repayment)).toMatchObject([{ status: DocumentStatuses.end }]);
});

test('a credit is repaid in part on the day that the claim names', async ({ page, bank }) => {
  const { accounts, credits } = bookOf(bank);
  // The first account is the one whose balance is set and checked at the end, so the claim has to
  // be paid from it.
  const [main] = accounts;
  await signIn(page);
  await page.goto(`/cabinet/credit/${credits[0].id}`);
  await press(page, 'Погасить досрочно');
  await press(page, 'Далее');
  // The form must hold the user back while its fields are empty. This check can pass before a page
  // has had time to change, but the next step needs the form's own field and would fail if the
  // form had been left.
  await expect(page.getByText('Подписание')).toBeHidden();
  await chooseOption(page, 'Тип погашения', 'Частичное, срок станет короче');
  await page.getByLabel('Сумма погашения').fill('500000');
  await press(page, 'Далее');
  await expect(page.getByText('Подписание')).toBeVisible();
  await expect(page.getByText('КР-118/25')).toBeVisible();
  await press(page, 'Подписать и отправить');
  await signBySms(page, bank);
  await seeSent(page);
  await expect(page.getByRole('button', { name: 'Заявка на досрочное погашение' })).toBeVisible();

  const [claim] = documentsOf(bank).of('1001', DocumentTypes.credit_prior_repayment);
  // The single option chosen on the page becomes two fields of the body: `PARTIAL` for the kind of
  // repayment and `TERM` for the shorter term. The status is `accept` and not yet `end`, as the
  // money moves later.
  expect(claim).toMatchObject({
    status: DocumentStatuses.accept,
    body: { repaymentType: 'PARTIAL', changeSchedule: 'TERM', currCode: '810' },
  });
  // Both repayments together would exceed the debt.
  const repeat = (amount: number) => documentsOf(bank).save('1001', 'demo', claim.type, { ...claim.body, amount });
  // The first claim holds 500 000, so this one would bring the total to 3 500 000. By the balances
  // at the end, the debt is at most 2 912 500 + 500 000 = 3 412 500, hence the refusal. The next
  // claim makes 1 500 000 together and is accepted. The call is wrapped in a function so that
  // `toThrow` can catch the error.
  expect(() => repeat(3_000_000)).toThrow('Вместе с принятыми заявками');
  // When the repayments are made, the account only has money for the first one.
  const late = repeat(1_000_000);
  // The signature of the first claim is reused, so both have the same signer. It has to be added
  // before the claim is sent.
  documentsOf(bank).sign(late, claim.signatures[0]);
  documentsOf(bank).send(late, 'demo');
  // Set this after both claims are in and right before they are carried out. 600 000 pays the
  // first claim and leaves 100 000, which is too little for the second one of 1 000 000.
  main.cents = 600_000_00;
  carryOutRepayments(bank, () => true);
  // The order matters: had the larger claim been tried first, it would have failed and the smaller
  // one could still have been paid, but the balances below would look the same. The statuses show
  // which claim got the money.
  expect([claim.status, late.status]).toEqual([DocumentStatuses.end, DocumentStatuses.decline]);
  expect([main.cents, credits[0].cents]).toEqual([100_000_00, 2_912_500_00]);
});

test('a repayment that awaits a second signature is shown on the credit’s page, which offers no other one', async ({ page, bank }) => {
  // The number of signatures is set per document type and must be in place before the user signs.
  // With two needed, the one given in the browser leaves the claim waiting.
  documentsOf(bank).signaturesNeeded.set(DocumentTypes.credit_prior_repayment, 2);
  await signIn(page);
  await page.goto(`/cabinet/credit/${bookOf(bank).credits[0].id}`);
  await press(page, 'Погасить досрочно');
  await chooseOption(page, 'Тип погашения', 'Частичное, срок станет короче');
  await page.getByLabel('Сумма погашения').fill('500000');
  await press(page, 'Далее');
  await press(page, 'Подписать и отправить');
  await signBySms(page, bank);
  await press(page.getByRole('dialog'), 'Закрыть');
  await page.goto(`/cabinet/credit/${bookOf(bank).credits[0].id}`);
  await expect(page.getByRole('button', { name: /Ждёт остальных подписей/ })).toBeVisible();
  // An absent button proves nothing on a page that is still loading. The check above, which waits
  // for the claim's button, has to stay in front of this one.
  await expect(page.getByRole('button', { name: 'Погасить досрочно' })).toHaveCount(0);
});

test('an express credit that awaits a second signature is shown on its programme’s page, which offers no other one', async ({
  page,
  bank,
}) => {
  documentsOf(bank).signaturesNeeded.set(DocumentTypes.credit_req_express_nkk, 2);
  await signIn(page);
  await openExpressForm(page);
  // The address of the open form is kept so that the test can come back to it later without the
  // programme's page, which by then has no button leading there.
  const form = page.url();
  await applyForExpress(page);
  await signBySms(page, bank);
  await press(page.getByRole('dialog'), 'Закрыть');
  await page.goto('/cabinet/credit/programs');
  await page.getByText('Экспресс-кредит').click();
  await expect(page.getByRole('button', { name: /Ждёт остальных подписей/ })).toBeVisible();
  await expect(page.getByRole('button', { name: 'Оформить заявку' })).toHaveCount(0);
  // A form that is open already makes no second one, either.
  await page.goto(form);
  // The form opens again by its address and can be filled in, so the refusal comes when the user
  // tries to sign, as a message in the dialog.
  await applyForExpress(page);
  await expect(page.getByRole('dialog')).toContainText('Такая заявка уже есть');
});

/**
 * The wait for the address at the end is part of the contract: one caller reads `page.url()` right
 * afterwards and would otherwise get the page it came from.
 */
async function openExpressForm(page: Page): Promise<void> {
  await page.goto('/cabinet/credit/programs');
  await page.getByText('Экспресс-кредит').click();
  await press(page, 'Оформить заявку');
  await expect(page).toHaveURL(/application/);
}

/**
 * Needs the form to be open, and stops at the request to sign. Callers go on with `signBySms`, or
 * expect a refusal. The 600000 entered here is what the express journey finds in the new credit as
 * 600_000_00.
 */
async function applyForExpress(page: Page): Promise<void> {
  await page.getByLabel('Сумма кредита').fill('600000');
  await page.getByLabel('Срок в месяцах').fill('12');
  await page.getByLabel(/согласие на получение/).check();
  await press(page, 'Подписать и отправить');
}

/** Closes the result of a signed claim and returns to the list of claims. */
async function seeSent(page: Page, title = 'Заявка отправлена'): Promise<void> {
  await expect(page.getByText(title)).toBeVisible();
  await press(page.getByRole('dialog'), 'Закрыть');
  await expect(page.getByRole('dialog')).toBeHidden();
  await expect(page).toHaveURL(/documents\?selectedTab=claims/);
}

test('a company gets a tranche of its credit line', async ({ page, bank }) => {
  const { accounts, creditLines } = bookOf(bank);
  // A number is copied here, not a reference, so it keeps the old balance while the account object
  // changes.
  const before = accounts[0].cents;
  await signIn(page);
  await page.goto(`/cabinet/credit/details-line/${creditLines[0].id}`);
  await page.getByText('Новый транш').click();
  await page.getByLabel('Сумма транша').fill('9000000');
  await page.getByLabel('Срок в днях').fill('90');
  await chooseOption(page, 'Счет для зачисления', 'Основной');
  await press(page, 'Далее');
  // The sum exceeds the free amount of the credit line.
  await expect(page.getByText('Подписание')).toBeHidden();
  await page.getByLabel('Сумма транша').fill('500000');
  await press(page, 'Далее');
  await expect(page.getByText('90 дней')).toBeVisible();
  await press(page, 'Подписать и отправить');
  await expect(page.getByRole('dialog').getByText('Ставка, % годовых')).toBeVisible();
  await signBySms(page, bank);
  await seeSent(page);
  // The money arrives with the signature alone; unlike a repayment, a tranche needs no further
  // call to the bank. The difference is 500 000,00, so the refused sum of 9 000 000 has left no
  // trace.
  expect(accounts[0].cents - before).toBe(500_000_00);

  await page.goto(`/cabinet/credit/details-line/${creditLines[0].id}/tranches`);
  await page.getByText('Транш № 3').click();
  await expect(page.getByText('График платежей')).toBeVisible();
});

test('a tranche whose term has become too long at midnight goes back to its fields', async ({ page, bank }) => {
  // The browser's clock starts 24 hours back (86 400 000 ms), while the bank's own time isn't
  // touched. It must be installed before the first page is opened, so that the app begins on the
  // earlier day.
  await page.clock.install({ time: Date.now() - 86_400_000 });
  await signIn(page);
  await page.goto(`/cabinet/credit/details-line/${bookOf(bank).creditLines[0].id}`);
  await page.getByText('Новый транш').click();
  await page.getByLabel('Сумма транша').fill('500000');
  await chooseOption(page, 'Счет для зачисления', 'Основной');
  const term = page.getByLabel('Срок в днях');
  // A term that is far too long brings up the message that names the limit. The test reads the
  // limit from there, as it depends on the day and can't be a constant.
  await term.fill('99999');
  await press(page, 'Далее');
  const limit = page.getByText(/«Срок в днях» должно быть меньше или равно/);
  // Takes the digits at the very end of the message, so a text ending in "365" gives "365". `trim`
  // is needed because the pattern is tied to the end.
  const longest = /\d+$/.exec((await limit.innerText()).trim())![0];
  await term.fill(longest);
  await press(page, 'Далее');
  await expect(term).toBeHidden();

  // Moving the clock to today doesn't run any timers by itself. The event tells the app that its
  // user is back, and the two seconds that run afterwards let its delayed check fire. All three
  // steps are needed, in this order.
  await page.clock.setSystemTime(Date.now());
  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));
  // The app looks at the day a second after its user has come back.
  await page.clock.runFor(2000);
  await press(page, 'Подписать и отправить');
  // The locator is evaluated anew, so it finds the message that is shown now. The last possible
  // day has stayed where it was while today has moved on by one, so a limit of 365 would now be
  // 364.
  await expect(limit).toContainText(String(Number(longest) - 1));
});

test('a saved claim for a tranche is changed before the bank gets it', async ({ page, bank }) => {
  const { accounts, creditLines } = bookOf(bank);
  const books = documentsOf(bank);
  const terms = {
    amount: 300_000,
    term: 60,
    currCode: '810',
    interestRateType: 'floating',
    margin: 3.5,
    additionalInfo: 'Для закупки зерна',
  };
  // The ids are kept apart from the terms because the check at the end compares the terms alone.
  const ids = { creditLinesId: creditLines[0].id, accountId: accounts[0].id };
  const claim = books.save('1001', 'demo', DocumentTypes.credit_tranche, { ...terms, ...ids });
  books.attach(claim, { fileName: 'Договор.pdf', type: 'application/pdf', content: Buffer.from('%PDF-1.4') });
  await signIn(page);
  await page.goto(`/cabinet/documents/claim/rozuvoz/credit_tranche/${claim.id}`);
  await expect(page.getByText('Надбавка к ключевой ставке')).toBeVisible();
  await expect(page.getByText('Для закупки зерна')).toBeVisible();
  await press(page, 'Изменить');
  await expect(page.getByLabel('Надбавка к ключевой ставке')).toHaveValue('3,50');
  await page.getByRole('button', { name: 'Удалить Договор.pdf' }).click();
  await page.getByLabel('Сумма транша').fill('400000');
  await press(page, 'Далее');
  await press(page, 'Подписать и отправить');
  await signBySms(page, bank);
  await seeSent(page);
  // One claim in the book means that editing has changed the saved claim and not created another.
  // `claim` is still the object saved at the start, so the next check sees the new amount, the
  // removed file and the terms that the user left alone.
  expect(books.of('1001', DocumentTypes.credit_tranche)).toHaveLength(1);
  expect(claim).toMatchObject({ attachments: [], body: { ...terms, amount: 400_000 }, status: DocumentStatuses.end });
});

test('a pre-approved credit is ordered by two people and paid out', async ({ page, bank }) => {
  const { credits } = bookOf(bank);
  const books = documentsOf(bank);
  books.signaturesNeeded.set(DocumentTypes.approved_credit, 2);
  await signIn(page);
  await page.getByText('Вам одобрен кредит').click();
  await press(page, 'Оформить заявку');
  await page.getByLabel('Сумма').fill('1000000');
  // The bank has only named its commission for the whole sum.
  await expect(page.locator('approved-credit-info')).toContainText(/Сумма комиссии\s*30\s000,00.+За кредит в\s*3\s000\s000,00/s);
  await chooseOption(page, 'Счет', 'Основной');
  await press(page, 'Далее');
  await expect(page.getByLabel('ФИО').first()).toHaveValue('Кравцова Анна Сергеевна');
  await press(page, 'Далее');
  await expect(page.getByRole('checkbox', { name: 'Анкета клиента' })).toBeVisible();
  // `all()` takes the checkboxes that exist at this moment and doesn't wait for more. The check
  // for the questionnaire's checkbox above makes sure that the step has been drawn.
  for (const consent of await page.getByRole('checkbox').all()) await consent.check();
  await press(page, 'Подписать и отправить');
  await signBySms(page, bank);

  // While the claim waits for a colleague, it stands among the claims and isn't offered as a new one.
  await expect(page.getByText('Заявка ждёт ещё одной подписи')).toBeVisible();
  await page.getByRole('tab', { name: 'Главная' }).click();
  await expect(page.getByText('Другие продукты')).toBeVisible();
  await expect(page.getByText('Вам одобрен кредит')).toBeHidden();
  // The second signature is put in by the bank's engine under another login, as if a colleague had
  // given it elsewhere. Signing doesn't send the claim, which is why the user still presses the
  // button for sending below.
  books.sign(books.of('1001', DocumentTypes.approved_credit)[0], { login: 'director', means: 'SMS' });
  await page.getByRole('tab', { name: 'История' }).click();
  await page.getByText('Заявки', { exact: true }).click();
  await page.getByRole('button', { name: 'Заявка на предодобренный кредит' }).click();
  await press(page, 'Отправить');
  await press(page, 'Понятно');
  await expect(page.getByText('Банк подготовил оферту')).toBeVisible();
  await press(page, 'Подписать оферту');
  await expect(page.getByText('Сумма комиссии')).toBeVisible();
  // Two buttons have the same name: the first opens the offer, this one signs it. Seeing the
  // commission in between proves that the offer is open. The offer is a document type of its own,
  // so the rule of two signatures doesn't apply and one is enough.
  await press(page, 'Подписать оферту');
  await signBySms(page, bank);
  await expect(page.getByText('Оферта подписана')).toBeVisible();
  expect(credits.at(-1)).toMatchObject({ cents: 1_000_000_00, interestRate: 15.9 });
  // After the result, the main page shows the credit instead of the offer.
  await press(page, 'Посмотреть заявку');
  await expect(page).toHaveURL(/documents\/claim/);
  await page.getByRole('tab', { name: 'Главная' }).click();
  await page.getByText('Другие продукты').click();
  await expect(page.getByRole('button', { name: 'Открыть: Предодобренный кредит' })).toBeVisible();
  await expect(page.getByText('Вам одобрен кредит')).toBeHidden();
});

test('an express credit goes through all its steps', async ({ page, bank }) => {
  const { credits } = bookOf(bank);
  await signIn(page);
  await openExpressForm(page);
  await applyForExpress(page);
  await signBySms(page, bank);
  await seeSent(page);

  // Each pair holds the button of a step and the title of its result. The steps build on each
  // other, so their order can't change, and each round relies on `seeSent` having returned to the
  // list of claims.
  for (const [step, title] of [
    ['Подписать анкету', 'Анкета подписана'],
    ['Предоставить документы', 'Документы отправлены'],
    ['Подписать оферту', 'Оферта подписана'],
  ]) {
    await page.getByRole('button', { name: 'Заявка на экспресс-кредит' }).click();
    await press(page, step);
    await expect(page).toHaveURL(/credit\/express/);
    // Waits for the next page, whose button has the same name as the one that was tapped.
    await expect(page.getByRole('heading', { name: 'Заявка', exact: true })).toBeHidden();
    if (step === 'Предоставить документы') {
      // The first attempt is made without a file on purpose, to see the request for documents.
      // Only after that is the file attached and the same button pressed again.
      await press(page, 'Сохранить и отправить');
      await expect(page.getByText('Приложите документы', { exact: true })).toBeVisible();
      await press(page, 'Ок');
      await page
        .locator('input[type=file]')
        .last()
        .setInputFiles({ name: 'Устав.pdf', mimeType: 'application/pdf', buffer: Buffer.from('%PDF-1.4') });
      await press(page, 'Сохранить и отправить');
    } else await press(page, step);
    await signBySms(page, bank);
    await seeSent(page, title);
  }
  expect(credits.at(-1)).toMatchObject({ cents: 600_000_00, interestRate: 18.5 });
});

test('documents that the bank has created for a revoked claim can not be signed any more', ({ bank }) => {
  const books = documentsOf(bank);
  const { accounts } = bookOf(bank);
  // Does without the browser what a user does there: create, sign, send. The order is fixed, and
  // the sending is what makes the bank react, by creating follow-up documents or by revoking them.
  const send = (type: DocumentTypes, body: Record<string, unknown>) => {
    const document = books.add({ companyId: '1001', type, body, createdBy: 'demo' });
    books.sign(document, { login: 'demo', means: 'SMS' });
    books.send(document, 'demo');
    return document;
  };
  const body = { amount: 100_000, loanTerm: 12, accNumber: accounts[0].number, corpInfo: { consent: true } };
  const claim = send(DocumentTypes.approved_credit, body);
  send(DocumentTypes.request_cancel, { cancelDocId: claim.id, cause: 'Передумали' });
  // Sending the claim has created one offer, and the cancellation, which names only the claim, has
  // revoked that offer too. The express credit below follows the same rule with its own follow-up
  // document.
  expect(books.of('1001', DocumentTypes.approved_credit_offer)).toMatchObject([{ status: DocumentStatuses.revoked }]);

  const express = send(DocumentTypes.credit_req_express_nkk, { amount: 600_000, term: 12, creditProductId: '3' });
  send(DocumentTypes.request_cancel, { cancelDocId: express.id, cause: 'Передумали' });
  expect(books.of('1001', DocumentTypes.credit_req_express_sign)).toMatchObject([{ status: DocumentStatuses.revoked }]);
});

test('a company applies for a programme and for a guarantee', async ({ page, bank }) => {
  await signIn(page);
  await page.goto('/cabinet/credit/programs');
  await page.getByText('Кредит на развитие бизнеса').click();
  await press(page, 'Оформить заявку');
  await page.getByLabel('Сумма кредита').fill('2000000');
  await press(page, 'Подписать и отправить');
  await signBySms(page, bank);
  await seeSent(page);

  await page.goto('/cabinet/credit/programs');
  await page.getByText('Экспресс-гарантия').click();
  await press(page, 'Оформить заявку');
  await page.getByText('Указать закупку').click();
  await page.getByLabel('Номер закупки').fill('0373100000126000123');
  await page.getByLabel('Сумма гарантии').fill('150000');
  await chooseOption(page, 'Тип гарантии', 'Гарантия на исполнение с авансом');
  await page.getByLabel('Срок гарантии').fill(dayjs().add(5, 'month').format('DD.MM.YYYY'));
  await press(page, 'Подписать и отправить');
  await signBySms(page, bank);
  await seeSent(page);
  await page.getByRole('button', { name: 'Заявка на банковскую' }).click();
  await expect(page.getByText('Гарантия на исполнение с авансом')).toBeVisible();

  const { body } = documentsOf(bank).of('1001', DocumentTypes.guarantee_request)[0];
  // One option in the form is split into two fields here: the type of the guarantee and the flag
  // for the advance. The sum stays in whole units, 150_000, as claims don't count in cents.
  expect(body).toMatchObject({ sumReq: 150_000, typeReq: 'bgik', isPrepaid: true });
});
