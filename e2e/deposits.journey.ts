/*
 * Drives the deposit pages in a browser against a simulated bank, and after the steps on screen
 * compares the bank's own records with what the user was told. Most tests sign in, fill a form,
 * sign by SMS and then read balances, deposits and claims straight from the bank object. Those
 * records are live: an object fetched early shows later changes, so a starting balance is copied
 * as a number before the money moves. Forms and claim bodies count in roubles, while the books
 * count in hundredths. The last test has no page and works on the bank's documents directly.
 */
import dayjs from 'dayjs';

import { getBankToday } from 'corvane/core/utils/calendar.utils';
import { formatDateOnlyString } from 'corvane/core/utils/date-format.utils';
import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { EmployeeSignCodeEnum } from 'corvane/user/models/employee-sign-code.enum';
import { SignatureTypeEnum } from 'corvane/user/models/signature-type.enum';
import { documentsOf } from '../bank/documents/engine';
import { isBankingDay } from '../bank/features/banks';
import { productBook } from '../bank/features/products';
import { userBook } from '../bank/features/user';
import { Bank } from '../bank/frame/bank';
import { createAccountNumber } from '../bank/products/own-bank';
import { expect, test } from './fixtures';
import { signIn } from './sign-in';
import { chooseOption, press, signBySms } from './steps';

/**
 * Fetches the book anew at each call. The company with this id must exist in the bank, because the
 * exclamation mark only silences the type check.
 */
const bookOf = (bank: Bank) => productBook(bank, bank.company('1001')!);

test('a deposit is found by its terms, opened with money from an account, and shown among the products', async ({ page, bank }) => {
  const [main] = bookOf(bank).accounts;
  // Copies the number, because main is the bank's live record and main.cents is already lower when
  // it is compared at the end.
  const before = main.cents;
  // Who signs alone, but by order, opens it like the director.
  userBook(bank).rights.set('demo/1001', { code: EmployeeSignCodeEnum.VLM_ORDER_SIGN, type: SignatureTypeEnum.Single });
  await signIn(page);
  // Has to be set before the page is opened, so that the first request for the programs gets the
  // error. It works once, so the retry button then loads the list.
  bank.faults = [{ match: 'prog_contr_ul_velmora', times: 1, status: 500 }];
  await page.goto('/cabinet/deposit/open');
  await expect(page.getByText('Не удалось получить список депозитов')).toBeVisible();
  await press(page, 'Повторить');

  const groups = page.locator('deposit-program-group');
  // The personal offer heads the unfiltered list. With a term of 60 days in the filter another
  // program comes first, which shows that the filter took effect.
  await expect(groups.first()).toHaveText(/«Для вас»\s*16,9\s%/);
  await press(page, 'Фильтр');
  await page.getByLabel('Срок депозита (в днях)').fill('60');
  await press(page, 'Применить');
  await expect(groups.first()).toHaveText(/«Онлайн»\s*до\s*15,1\s%/);
  await groups.first().click();
  await press(page, 'Создать заявку');

  await page.getByLabel('Сумма депозита').fill('250000');
  // The term is entered here independently of the filter: 60 days only narrowed the list, and the
  // claim is made for 120.
  await page.getByLabel('Срок депозита в днях').fill('120');
  await chooseOption(page, 'Счёт списания', 'Основной');
  await chooseOption(page, 'Счёт зачисления', 'Налоги и взносы');
  // The same rate is written in two ways: with three decimals in the form, and as 15,8 in the
  // signing dialog. In the bank's book it is the string 15.8 with a point.
  await expect(page.getByText(/15,800\s%/)).toBeVisible();
  await press(page, 'Подписать и отправить');
  await expect(page.getByRole('dialog').getByText('15,8%')).toBeVisible();
  await signBySms(page, bank);

  await expect(page.getByText('Заявка успешно отправлена в Банк')).toBeVisible();
  await expect(page.getByText(/250\s000,00/)).toBeVisible();
  const [claim] = documentsOf(bank).of('1001', DocumentTypes.request_open_contr);
  // The claim's amount is in roubles, so 250000 typed in the form stays 250_000 here, while the
  // two checks below expect 250_000_00 in the books.
  expect(claim).toMatchObject({ status: DocumentStatuses.end, body: { amount: 250_000, accNumber: main.number } });
  expect(main.cents).toBe(before - 250_000_00);
  // A newly opened deposit is appended, so the last entry is the one that this test has made.
  expect(bookOf(bank).deposits.at(-1)).toMatchObject({ cents: 250_000_00, interestRate: '15.8' });

  await press(page, 'Закрыть');
  await expect(page).toHaveURL(/cabinet\/main/);
  await page.getByText('Другие продукты').click();
  await page.getByRole('button', { name: 'Показать все', exact: true }).first().click();
  await page.getByRole('button', { name: 'Открыть: Депозит "Онлайн"' }).click();
  const { closeDate, openDate } = bookOf(bank).deposits.at(-1)!;
  // The opening day is the bank's today, which need not be the date on the computer that runs the
  // test.
  expect(openDate).toBe(formatDateOnlyString(getBankToday(), false));
  // The remaining days are the whole days between the two dates. As the deposit was opened today,
  // that is its full term.
  await expect(page.getByText(`До конца срока: ${dayjs(closeDate).diff(openDate, 'day')} `)).toBeVisible();
});

test('a deposit that is paid in later shows its sum and its last day, and accepts no smaller sum', async ({ page, bank }) => {
  await signIn(page);
  await page.goto('/cabinet/deposit/open');
  await page.locator('deposit-program-group', { hasText: '«Онлайн»' }).first().click();
  await press(page, 'Создать заявку');
  await page.getByLabel('Сумма депозита').fill('250000');
  // With this choice no account is debited at the opening, so only the account for the return is
  // chosen below.
  await page.getByText('Пополнить позже').click();
  await chooseOption(page, 'Счёт зачисления', 'Налоги и взносы');
  await press(page, 'Подписать и отправить');
  await signBySms(page, bank);
  await press(page, 'Закрыть');
  const deposit = bookOf(bank).deposits.at(-1)!;
  // Keeps the original dates as strings, since the next step overwrites them in the bank's record
  // and the last check needs them again.
  const [today, end] = [deposit.openDate, deposit.closeDate];
  // Without a day dayjs takes the current time, so a missing date would give the day before
  // yesterday and not an error.
  const twoDaysAgo = (day?: string) => dayjs(day).subtract(2, 'day').format('YYYY-MM-DD');
  // Ages the deposit by two days in the bank itself. Both dates move together, so the length of
  // the term stays the same. The page is opened only afterwards and therefore reads the shifted
  // dates.
  Object.assign(deposit, { openDate: twoDaysAgo(today), closeDate: twoDaysAgo(end) });
  await page.goto(`/cabinet/deposit/${deposit.id}`);
  await expect(page.getByText('Внесите 250 000,00 ₽ до')).toBeVisible();
  await press(page, 'Пополнить');
  await chooseOption(page, 'Счёт списания', 'Основной');
  const amount = page.getByLabel('Сумма перевода');
  // The form proposes the whole agreed sum, and one rouble, entered next, is refused because the
  // deposit can't be paid in parts. The message is looked for once the field has lost the focus.
  await expect(amount).toHaveValue('250 000,00');
  await amount.fill('1');
  await amount.blur();
  await expect(page.getByText('внесите всю сумму сразу')).toBeVisible();
  await amount.fill('250000');
  await press(page, 'Подписать и отправить');
  await signBySms(page, bank);
  // Polls the bank's record, as the money can arrive a moment after the code has been confirmed.
  await expect.poll(() => deposit.cents).toBe(250_000_00);
  // The term begins on the day of the payment.
  expect(deposit).toMatchObject({ openDate: today, closeDate: end });
});

test('a personal offer is accepted unchanged, and a cancelled signature leaves no claim', async ({ page, bank }) => {
  await signIn(page);
  await page.goto('/cabinet/deposit/open');
  await page.getByText('«Партнёр»').click();
  await press(page, 'Создать заявку');
  // The offer fixes both the sum and the term, so the form comes filled in, and the sum can't be
  // edited.
  await expect(page.getByLabel('Сумма депозита')).toHaveValue('1 500 000,00');
  await expect(page.getByLabel('Сумма депозита')).not.toBeEditable();
  await expect(page.getByLabel('Срок депозита в днях')).toHaveValue('92');

  await chooseOption(page, 'Счёт списания', 'Основной');
  await page.getByText('Счет другого банка').click();
  await page.getByLabel('БИК банка').fill('044525638');
  // The ninth digit of an account number is its check digit, calculated together with the bank's
  // BIC. The 0 here doesn't fit this BIC, so the form must refuse the number.
  await page.getByLabel('Номер счёта').fill('40702810000000004321');
  await press(page, 'Подписать и отправить');
  await expect(page.getByText('Ошибка контрольной суммы расчётного счёта и БИКа').first()).toBeVisible();
  await page.getByText('Счет Велмора').click();
  await chooseOption(page, 'Счёт зачисления', 'Основной');
  await press(page, 'Подписать и отправить');
  // A function, because the list has to be read again after the claim is deleted.
  const claims = () => documentsOf(bank).of('1001', DocumentTypes.request_open_contr);
  await expect(page.getByRole('dialog').getByText('Код из СМС')).toBeVisible();
  // The claim is already saved while the code is awaited. The pattern also fixes the length of the
  // list, so the attempt refused for its account number has left no claim behind.
  expect(claims()).toMatchObject([{ body: { offerRef: '9001' } }]);
  await page.getByRole('dialog').getByRole('button', { name: 'Закрыть' }).click();
  // Closing the dialog without a code makes the app delete the claim, which takes a request, hence
  // the polling.
  await expect.poll(() => claims().length).toBe(0);
  await expect(page.getByText('Новый депозит')).toBeVisible();
});

test('a deposit shows its terms, is renamed, partly withdrawn and closed early', async ({ page, bank }) => {
  const [deposit] = bookOf(bank).deposits;
  const [main, taxes] = bookOf(bank).accounts;
  // Completes a claim whose form is already open: chooses the account that receives the money,
  // presses the form's button, signs and closes the message about the result. Withdrawal and early
  // closing differ only in these three texts.
  const claim = async (account: string, button: string, sent: string) => {
    await chooseOption(page, 'Счёт зачисления', account);
    await press(page, button);
    await signBySms(page, bank);
    await expect(page.getByText(sent)).toBeVisible();
    await page.getByRole('dialog').getByRole('button', { name: 'Закрыть' }).click();
  };
  await signIn(page);
  await page.goto(`/cabinet/deposit/${deposit.id}`);
  await press(page, 'О депозите');
  await expect(page.getByText('Депозит можно расторгнуть с')).toBeVisible();
  await press(page, 'Условия досрочного расторжения');
  const term = dayjs(deposit.closeDate).diff(deposit.openDate, 'day');
  // The range that begins with day 91 ends one day before the full term, as on the last day the
  // deposit isn't closed early. A term of 365 days would give 91-364.
  await expect(page.getByText(`91-${term - 1}`)).toBeVisible();
  await page.goto(`/cabinet/deposit/${deposit.id}`);
  await press(page, 'Название');
  await page.getByLabel('Название депозита').fill('На новый цех');
  await press(page, 'Сохранить');
  await expect(page.getByRole('heading', { name: 'На новый цех' })).toBeVisible();

  await press(page, 'Частичное снятие');
  await page.getByLabel('Сумма', { exact: true }).fill('300000');
  const before = main.cents;
  await claim('Основной', 'Снять', 'Заявка на частичное снятие средств с депозита успешно отправлена в банк');
  // The deposit starts with 2 000 000 roubles, so 300 000 must reach the account and 1 700 000
  // must remain. Both are compared at once, so a failure shows both numbers.
  expect([main.cents - before, deposit.cents]).toEqual([300_000_00, 1_700_000_00]);
  await expect(page.getByText(/1\s700\s000,00/)).toBeVisible();

  await press(page, 'Закрыть депозит');
  const held = taxes.cents;
  await expect(page.getByText('Ставка при досрочном расторжении')).toBeVisible();
  await claim('Налоги и взносы', 'Закрыть депозит', 'Заявка на досрочное закрытие депозита успешно отправлена в банк');
  await expect(page).toHaveURL(/cabinet\/main/);
  // The account gets the remaining 1 700 000 roubles and some interest. The interest depends on
  // the days that have passed, so only a lower bound is checked.
  expect(taxes.cents).toBeGreaterThan(held + 1_700_000_00);
  // Compares by identity, so it is this very record that must have left the book.
  expect(bookOf(bank).deposits).not.toContain(deposit);
});

test('a withdrawal that awaits a second signature is shown on the deposit’s page, which offers no other one', async ({ page, bank }) => {
  // Set before the claim is made, so the user's own signature is only the first of two and the
  // claim stays open.
  documentsOf(bank).signaturesNeeded.set(DocumentTypes.partial_deposit_return, 2);
  const address = `/cabinet/deposit/${bookOf(bank).deposits[0].id}`;
  await signIn(page);
  await page.goto(`${address}/withdraw`);
  await page.getByLabel('Сумма', { exact: true }).fill('300000');
  await chooseOption(page, 'Счёт зачисления', 'Основной');
  await press(page, 'Снять');
  await signBySms(page, bank);
  await press(page.getByRole('dialog'), 'Закрыть');
  await page.goto(address);
  await expect(page.getByRole('button', { name: /Ждёт остальных подписей/ })).toBeVisible();
  // Comes after the check for the waiting claim on purpose: on a page that is still loading there
  // would be no such button either, and the check would pass too early.
  await expect(page.getByRole('button', { name: 'Частичное снятие' })).toHaveCount(0);
});

test('a deposit is topped up from an account, and the account for its return is changed', async ({ page, bank }) => {
  const [deposit] = bookOf(bank).deposits;
  await signIn(page);
  await page.goto(`/cabinet/deposit/${deposit.id}`);
  await press(page, 'Изменить счёт возврата');
  await page.getByText('Счет другого банка').click();
  await page.getByLabel('БИК банка').fill('044525638');
  // Takes 19 digits and the BIC, and supplies the missing check digit. The parts are those of the
  // number refused in the test of the personal offer, but this result is accepted.
  await page.getByLabel('Номер счёта').fill(createAccountNumber('40702', '810', '00000004321', '044525638'));
  await press(page, 'Изменить');
  await signBySms(page, bank);
  await expect(page.getByText('Заявка на изменение реквизитов счёта перечисления депозита успешно отправлена в банк')).toBeVisible();
  await press(page, 'Посмотреть заявку');
  await expect(page.getByText('Счёт для возврата по окончанию срока')).toBeVisible();

  await page.goto(`/cabinet/deposit/${deposit.id}`);
  await press(page, 'Пополнить');
  // The account to be credited is already filled in, so only the one to be debited is chosen.
  await expect(page.getByRole('combobox', { name: 'Счёт зачисления' })).toHaveText(/1020/);
  await chooseOption(page, 'Счёт списания', 'Основной');
  await page.getByLabel('Сумма перевода').fill('50000');
  await press(page, 'Подписать и отправить');
  await signBySms(page, bank);
  // 2 000 000 roubles at the start and 50 000 paid in.
  await expect.poll(() => deposit.cents).toBe(2_050_000_00);
});

test('a general agreement is requested together with the declaration of risks', async ({ page, bank }) => {
  await signIn(page);
  await page.goto('/cabinet/deposit/open');
  await press(page, 'Генеральное соглашение');
  await page.getByRole('checkbox', { name: 'Компания знает о рисках' }).click();
  // Only the first POST of the declaration fails. The user then closes the alert and presses the
  // same button again, and this second attempt must succeed.
  bank.faults = [{ match: 'risk_decl', method: 'POST', times: 1, status: 500 }];
  await press(page, 'Подписать и отправить');
  await page.getByRole('alertdialog').getByRole('button').click();
  await press(page, 'Подписать и отправить');
  await signBySms(page, bank);
  await page.getByRole('dialog').getByRole('button', { name: 'Закрыть' }).click();
  await expect(page.getByText('Соглашение № 1')).toBeVisible();
  const [request, ...others] = documentsOf(bank).of('1001', DocumentTypes.gen_agreements_dep_request);
  // The failed attempt must not leave a second request for the agreement. The declaration must
  // point to the only request by its parentId.
  expect(others).toEqual([]);
  expect(documentsOf(bank).of('1001', DocumentTypes.risk_decl)).toMatchObject([{ body: { parentId: request.id, appType: '1' } }]);
});

test('an offer and a repayment are carried out although the last signature comes a day late', ({ bank }) => {
  const books = documentsOf(bank);
  const { accounts, credits } = bookOf(bank);
  const [{ id: accId }] = accounts;
  const dayFrom = (day: Date | string, days: number) => dayjs(day).add(days, 'day').format('YYYY-MM-DD');
  const endDate = dayFrom(getBankToday(), 92);
  // Takes today if it is a banking day, or else the next one within 30 days. On a Saturday without
  // banking this would usually be Monday.
  const repaymentDate = Array.from({ length: 30 }, (_, days) => dayFrom(getBankToday(), days)).find((day) => isBankingDay(bank, day));
  const opening = { offerRef: '9001', amount: 1_500_000, endDate, accId, endAccId: accId };
  const terms = { amount: 100_000, repaymentType: 'PARTIAL', changeSchedule: 'TERM', repaymentDate };
  const claims = [
    books.save('1001', 'demo', DocumentTypes.request_open_contr, opening),
    books.save('1001', 'demo', DocumentTypes.credit_prior_repayment, { ...terms, creditDocId: credits[0].id, accountId: accId }),
  ];
  // As if the claims had been made yesterday.
  Object.assign(claims[0].body, { endDate: dayFrom(endDate, -1) });
  // The dates were valid when the claims were saved and are moved only now, so just the signing
  // and the sending meet a repayment day that has passed.
  Object.assign(claims[1].body, { repaymentDate: dayFrom(getBankToday(), -1) });
  for (const claim of claims) {
    books.sign(claim, { login: 'demo', means: 'SMS' });
    books.send(claim, 'demo');
    expect(claim.status).toBe(DocumentStatuses.end);
  }
  // The claim now ends 91 days from today, yet the deposit must end after 92. The bank thus counts
  // the offer's term from the day of the opening and doesn't copy the date from the claim.
  expect(bookOf(bank).deposits.at(-1)).toMatchObject({ cents: 1_500_000_00, closeDate: endDate });
});
