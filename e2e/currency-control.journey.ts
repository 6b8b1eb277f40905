/*
 * Browser journeys through currency control: contracts, certificates, receipts, transit accounts
 * and a letter to the bank. The pages are driven by Playwright, and the claims, contracts and
 * balances behind them are read from the `bank` object, which the tests also adjust to cause a
 * failure, an expired rate or a missing signature. A typical test signs in, fills in a form, signs
 * by SMS, waits for the status on the page and then looks into the book. That wait matters,
 * because the book is read at once and without retries.
 */
import dayjs from 'dayjs';
import type { Page } from '@playwright/test';

import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { AccountTypes } from 'corvane/products/core/models/account-types.enum';
import { contractsOf } from '../bank/currency-control/contract-book';
import { documentsOf } from '../bank/documents/engine';
import { productBook } from '../bank/features/products';
import type { Bank } from '../bank/frame/bank';
import { expect, test } from './fixtures';
import { signIn, signInFor } from './sign-in';
import { chooseOption, press, signBySms } from './steps';

const section = '/cabinet/currency-control';
/**
 * Gives the contracts of company 1001, not its accounts; balances come from the product book
 * instead. The list is live, so contracts registered in the browser show up in it.
 */
const bookOf = (bank: Bank) => contractsOf(bank, bank.company('1001')!);
const claimsOf = (bank: Bank, type: DocumentTypes) => documentsOf(bank).of('1001', type);
/**
 * Returns the balance as a plain number at the time of the call, so a value taken before an action
 * can be compared with a later one. An unknown account id makes it throw.
 */
const centsOf = (bank: Bank, id: string) => productBook(bank, bank.company('1001')!).accounts.find((account) => account.id === id)!.cents;
const paper = { name: 'contract.pdf', mimeType: 'application/pdf', buffer: Buffer.from('%PDF-1.4') };
/**
 * Dates are counted from today, so the journeys don't grow old. Negative offsets lie in the past:
 * `day(-2)` on 10.03 gives 08.03, written the way the date fields expect it.
 */
const day = (offset: number) => dayjs().add(offset, 'day').format('DD.MM.YYYY');

/**
 * Several forms ask for the same contact person. The form must be open already, and the phone
 * number is typed without the country's prefix.
 */
async function introduceExecutor(page: Page): Promise<void> {
  await page.getByLabel('ФИО исполнителя').fill('Кравцова Анна Сергеевна');
  await page.getByLabel('Телефон исполнителя').fill('9161234567');
}

/** Chooses an action in the menu of a contract or a receipt. */
async function act(page: Page, about: string, action: string): Promise<void> {
  // The text has to fit exactly one contract or receipt, since Playwright refuses to click when a
  // locator finds several. The action itself is looked for in the whole page, not inside the row.
  await page.locator('.contract, .notice').filter({ hasText: about }).locator('kw-content-menu').getByRole('button').click();
  await press(page, action);
}

test('a contract is registered with its files, and found by the number that the bank has given it', async ({ page, bank }) => {
  await signIn(page);
  await page.goto(section);
  await press(page, 'Контракт');
  // The empty form is sent first to see that it names its required fields. Several fields show the
  // same message, hence `first()`.
  await press(page, 'Отправить заявку');
  await expect(page.getByText('обязательно для заполнения').first()).toBeVisible();
  await page.getByLabel('Номер контракта').fill('EXP-77/26');
  await page.getByLabel('Дата контракта').fill(day(-2));
  await page.getByLabel('Дата завершения обязательств').fill(day(365));
  await chooseOption(page, 'Валюта контракта', 'Доллар США');
  await page.getByLabel('Сумма контракта').fill('20000');
  await page.getByLabel('Наименование').fill('NORDIC TIMBER AS');
  await chooseOption(page, 'Страна', 'Норвегия');
  await introduceExecutor(page);
  await page.getByLabel('Прикрепить файл').setInputFiles(paper);
  await press(page, 'Отправить заявку');
  // The sum is too low for a mandatory registration, so the app asks first.
  await press(page, 'ОК');
  await signBySms(page, bank);
  await expect(page.getByText('отправлено в банк')).toBeVisible();
  await expect(page.getByText('Выполнена')).toBeVisible();
  // Read this only after the page has shown the claim as done, since the contract enters the book
  // in the course of that. New contracts are added at the end, so `at(-1)` is the one just
  // registered.
  const { contrNum, dpNum } = bookOf(bank).contracts.at(-1)!;
  // The number that the bank gives isn't known in advance, so its form is checked: 18 digits and
  // nothing around them.
  expect([contrNum, dpNum]).toEqual(['EXP-77/26', expect.stringMatching(/^\d{18}$/)]);

  await page.goto(`${section}/contracts`);
  // The search gets part of the counterparty's name in small letters, though the contract has it
  // in capitals, so case must not matter. The other contract has to disappear from the list.
  await page.getByRole('searchbox').fill('nordic');
  await expect(page.locator('contract-list')).toContainText('EXP-77/26');
  await expect(page.getByText('SHENZHEN')).toBeHidden();
});

test('a company without a contract is led from the certificates to the registration of a contract', async ({ page, bank }) => {
  // This journey needs a user whose company has no contracts. With one in place, the page of
  // certificates would have no reason to offer a registration.
  await signInFor(page, bank, 'ИП Орлов М. А.');
  await page.goto(`${section}/certificate`);
  await press(page, 'Поставить контракт на учёт');
  await expect(page.getByLabel('Номер контракта')).toBeVisible();
});

test('a contract is prolonged, its statement is ordered, and it is moved to the archive', async ({ page, bank }) => {
  const [contract] = bookOf(bank).contracts;
  await signIn(page);
  // The failure must be set before the list is opened, and it is used up by one request, so the
  // retry loads the contracts.
  bank.faults = [{ match: 'cur_rko_dealpass', times: 1, status: 500 }];
  await page.goto(`${section}/contracts`);
  await expect(page.getByText('Сервис временно недоступен')).toBeVisible();
  await press(page, 'Повторить');
  await act(page, 'SHENZHEN', 'Запросить ведомость');
  await expect(page.getByText('Запрос ведомости банковского контроля отправлен в банк')).toBeVisible();
  // Ordering the statement takes no signature: the claim is in the book right after the message,
  // without a call to `signBySms`.
  expect(claimsOf(bank, DocumentTypes.inq_statement_181)).toHaveLength(1);

  await page.getByText('SHENZHEN').click();
  await page.getByText('Изменились условия контракта?').click();
  await page.getByText('Продление контакта без подписания изменений').click();
  await page.getByLabel('Новая дата завершения обязательств').fill(day(700));
  await press(page, 'Отправить заявку');
  await signBySms(page, bank);
  await expect(page.getByText('Заявление отправлено в банк.')).toBeVisible();
  // `contract` was taken before the browser was opened and is changed in place by the signed
  // claim. Formatting its date makes it comparable with the text typed into the form.
  expect(dayjs(contract.closeDate).format('DD.MM.YYYY')).toBe(day(700));

  await page.goto(`${section}/contracts`);
  await act(page, 'SHENZHEN', 'Снять с учета');
  await page.getByText('Обязательства по контракту исполнены').click();
  await press(page, 'Отправить заявку');
  await signBySms(page, bank);
  await expect(page.getByText('Заявление отправлено в банк.')).toBeVisible();
  await page.goto(`${section}/contracts`);
  // Wait for the contract that stays before checking that the other one is gone. On a list that
  // hasn't loaded yet, the second check would pass for the wrong reason.
  await expect(page.getByText('GULF DIGITAL')).toBeVisible();
  await expect(page.getByText('SHENZHEN')).toBeHidden();
  await press(page, 'Архив контрактов');
  await expect(page.getByText('SHENZHEN')).toBeVisible();
});

test('a declaration gets its certificate, which can be issued faster for a fee', async ({ page, bank }) => {
  const before = centsOf(bank, '1001001');
  await signIn(page);
  await page.goto(section);
  await page.getByRole('button', { name: /^Декларации/ }).click();
  await page.getByRole('searchbox').fill('3044975');
  await press(page, 'Создать справку');
  // The search used only the last part of the number, and the form has taken over the whole one
  // from the declaration.
  await expect(page.getByLabel('Номер документа')).toHaveValue('10005030/191126/3044975');
  await introduceExecutor(page);
  const urgent = page.getByText('Срочное оформление');
  // Choosing the urgent service opens a question about its fee. Declining has to leave the
  // checkbox empty, so the test goes through both answers, and the account for the fee is chosen
  // after consent.
  await urgent.click();
  await press(page.locator('ion-alert'), 'Отмена');
  await expect(page.getByRole('checkbox', { name: 'Срочное оформление' })).not.toBeChecked();
  await urgent.click();
  await press(page, 'ОК');
  await chooseOption(page, 'Счёт списания комиссии', 'Основной');
  await press(page, 'Отправить');
  await signBySms(page, bank);
  await expect(page.getByText('Выполнена')).toBeVisible();
  // Only the direction is checked: a fee has been taken. Its size isn't fixed here, so a new
  // tariff doesn't break the test.
  expect(centsOf(bank, '1001001')).toBeLessThan(before);

  // The certificate is shown without a new log-in. The form may still be sliding away, so the button is searched for in the new page.
  await press(page.locator('currency-control-documents'), 'Назад');
  await page.getByRole('button', { name: /^Декларации/ }).click();
  await page.getByRole('searchbox').fill('3044975');
  await expect(page.getByText('SHENZHEN')).toBeVisible();
  // A declaration that has its certificate offers no second one. The row itself is awaited first,
  // so the missing button can't be due to an empty list.
  await expect(page.getByRole('button', { name: 'Создать справку' })).toBeHidden();
});

test('certificates are loaded from a file, once, and wait for their signature', async ({ page, bank }) => {
  const { dpNum } = bookOf(bank).contracts[0];
  // Three lines, but two certificates: the first two lines share a contract and are put together,
  // and the third names a contract that isn't registered. This is why the page reports 1 of 2
  // loaded. The sums show both forms that the import has to read, with decimals and without.
  const text = `${dpNum};А-17;01.12.2026;02_4;12500,50\n${dpNum};А-18;02.12.2026;02_4;300\n000000000000000000;А-19;02.12.2026;02_4;1`;
  const load = () =>
    page.locator('certificate-import input').setInputFiles({ name: 'spd.txt', mimeType: 'text/plain', buffer: Buffer.from(text) });
  await signIn(page);
  await page.getByRole('tab', { name: 'Еще' }).click();
  await press(page, 'Валютный контроль');
  // Waiting for the file chooser has to begin before the click. The test only needs to know that
  // the button opens it; the file is then given to the input directly by `load`.
  const chosen = page.waitForEvent('filechooser');
  await press(page, 'Загрузить справку из файла');
  await chosen;
  await load();
  await expect(page.getByText('Загружено справок: 1 из 2')).toBeVisible();
  await expect(page.getByText('Контракта с таким уникальным номером нет на учёте')).toBeVisible();
  await press(page, 'Закрыть');
  await page.locator('currency-control-documents').getByText('Справка о подтверждающих документах').click();
  // The second line of the file is found inside the one certificate, which shows that the lines of
  // a contract were joined and not dropped.
  await expect(page.getByText('№ А-18 от 02.12.2026')).toBeVisible();

  // The page is opened afresh and gets the very same file. The message and the single claim in the
  // book show that the bank recognises a repeated certificate.
  await page.goto(section);
  await load();
  await expect(page.getByText('Справка уже загружена')).toBeVisible();
  expect(claimsOf(bank, DocumentTypes.inq_conf_181)).toHaveLength(1);
});

test('a receipt from a non-resident is explained, at once or later', async ({ page, bank }) => {
  await signIn(page);
  await page.goto(section);
  await page.getByText('Поступления').click();
  await act(page, 'HALYK', 'Сведения о валютных операциях');
  // The number and the sum come from the receipt, so the user doesn't enter them. The sum is shown
  // in the local form, 78 400,50, with a comma.
  await expect(page.getByLabel('Номер платёжного документа')).toHaveValue('318');
  await expect(page.getByLabel('Сумма операции')).toHaveValue('78 400,50');
  await page.getByRole('combobox', { name: 'Счёт' }).first().click();
  await page.getByRole('dialog').getByText('Основной').click();
  await introduceExecutor(page);
  await chooseOption(page, 'Код валютной операции', '20200');
  await page.getByText('Контракт без уникального номера').click();
  await page.getByLabel('Номер контракта').fill('HT-5');
  await page.getByLabel('Дата контракта').fill(day(-30));
  await press(page, 'Сохранить без подписания');
  await expect(page.getByText('На подпись', { exact: true })).toBeVisible();
  const [claim] = claimsOf(bank, DocumentTypes.inq_curr_181);
  // Saving without a signature leaves the claim as `new`. It is kept here so that its id can be
  // compared after the later changes.
  expect(claim.status).toBe(DocumentStatuses.new);

  // The same words occur more than once on the page, and the claim is the last of them. `exact`
  // keeps out longer texts that contain them.
  await page.getByText('Сведения о валютных операциях', { exact: true }).last().click();
  await press(page, 'Изменить');
  // Saved values must come back into the form when the draft is opened for a change. Only the
  // contract's number is changed then; its date, 30 days back, has to survive until the signing
  // sheet.
  await expect(page.getByLabel('Номер контракта')).toHaveValue('HT-5');
  await page.getByLabel('Номер контракта').fill('HT-6');
  await press(page, 'Отправить заявку');
  // The signature's sheet shows the operation code and the contract, which the user confirms by signing.
  for (const said of ['20200', `HT-6 от ${day(-30)}`]) await expect(page.getByRole('dialog').getByText(said)).toBeVisible();
  await signBySms(page, bank);
  await expect(page.getByText('Выполнена')).toBeVisible();
  // An array with one element, with the id of the draft, proves that the change went into the same
  // claim and made no second one.
  expect(claimsOf(bank, DocumentTypes.inq_curr_181)).toMatchObject([{ id: claim.id, body: { dealOperations: [{ contrNumber: 'HT-6' }] } }]);
});

/**
 * Fills in the sale but doesn't send it, as the test goes on to ask for a rate first. The amount
 * is the part to be sold; what remains goes to the currency account.
 */
async function sell(page: Page, amount: string): Promise<void> {
  await page.getByText('Продать валюту').click();
  await page.getByLabel('Сумма продажи').fill(amount);
  await chooseOption(page, 'Рублёвый счёт', 'Основной');
  await chooseOption(page, 'Счёт списания комиссии', 'Основной');
  await chooseOption(page, 'Код валютной операции', '20200');
}

test('currency on a transit account is sold at the current rate, and the rest goes to the company’s currency account', async ({
  page,
  bank,
}) => {
  const accounts = productBook(bank, bank.company('1001')!).accounts;
  // The transit account may hold dollars as well, so the currency alone doesn't identify the
  // account where the unsold rest arrives. The type has to be excluded explicitly.
  const dollars = accounts.find(({ currency, type }) => currency === 'USD' && type !== AccountTypes.TRANSIT_CURRENCY)!;
  const before = dollars.cents;
  await signIn(page);
  await page.goto(`${section}/receipts`);
  await act(page, 'GULF DIGITAL', 'Распорядиться средствами');
  await sell(page, '5000');
  await press(page, 'Подписать и отправить');
  // Signing without a rate is refused, and the form stays open with its fields. After the rate has
  // been asked for, the order can be saved unsigned, which the next part of the test needs.
  await expect(page.getByText('Чтобы продать валюту, узнайте курс банка')).toBeVisible();
  await press(page, 'Узнать курс');
  await expect(page.getByText('Комиссия за обмен валюты')).toBeVisible();
  await press(page, 'Сохранить');
  await expect(page.getByText('На подпись', { exact: true })).toBeVisible();

  const [order] = claimsOf(bank, DocumentTypes.doc_transit_pay_doc);
  // The time in the stored order is moved far into the past, so the rate counts as expired without
  // any waiting. It has to be done before the order is opened again, so that the page gets the old
  // time.
  order.body['primeSendTime'] = '2024-03-01T12:00:00';
  await page.getByText('Распоряжение на списание средств с транзитного счета', { exact: true }).last().click();
  await press(page, 'Подписать и отправить');
  await expect(page.getByText('Время действия курса истекло')).toBeVisible();
  await press(page.getByRole('dialog'), 'Изменить');
  // Going back from the expired rate must keep what the user entered: 5000 comes back as 5 000,00.
  // A new rate is then enough to sign.
  await expect(page.getByLabel('Сумма продажи')).toHaveValue('5 000,00');
  await press(page, 'Узнать курс');
  await expect(page.getByText('Комиссия за обмен валюты')).toBeVisible();
  await press(page, 'Подписать и отправить');
  await signBySms(page, bank);
  await expect(page.getByText('Выполнена')).toBeVisible();
  // One order in the book, although it was saved, opened, changed and signed: the new rate has
  // gone into the old order.
  expect(claimsOf(bank, DocumentTypes.doc_transit_pay_doc)).toEqual([order]);
  // The receipt is for 12 000,00 dollars and 5 000 of them are sold, so 7 000,00 arrive here. The
  // roubles from the sale go to another account and don't count.
  expect(dollars.cents - before).toBe(7000_00);

  await page.goto(`${section}/receipts`);
  // The menu is opened by hand and not through `act`, since nothing is to be pressed in it. The
  // first entry shows that the menu is open, which gives meaning to the absence of the second.
  await page.locator('.notice').filter({ hasText: 'GULF DIGITAL' }).locator('kw-content-menu').getByRole('button').click();
  await expect(page.getByRole('button', { name: 'Сведения о валютных операциях' })).toBeVisible();
  await expect(page.getByRole('button', { name: 'Распорядиться средствами' })).toBeHidden();
});

test('currency on a transit account is transferred unsold, from the page of its account', async ({ page, bank }) => {
  const accounts = productBook(bank, bank.company('1001')!).accounts;
  const transit = accounts.find(({ type }) => type === AccountTypes.TRANSIT_CURRENCY)!;
  // Despite its name, `contractId` holds the number of the currency account that the transit
  // account belongs to, so it is compared with `number` and not with `id`.
  const owner = accounts.find(({ number }) => number === transit.contractId)!;
  // Both balances are copied as numbers before anything happens. No amount is entered in this
  // journey, so the whole of `credit` has to move and the transit account must end at zero.
  const [before, credit] = [owner.cents, transit.cents];
  await signIn(page);
  await page.goto(`/cabinet/account/${owner.id}`);
  await page.getByText('Распорядитесь поступившей валютой').click();
  await chooseOption(page, 'Код валютной операции', '20200');
  await press(page, 'Подписать и отправить');
  await signBySms(page, bank);
  await expect(page.getByText('отправлено в банк')).toBeVisible();
  expect([owner.cents - before, transit.cents]).toEqual([credit, 0]);
});

test('a claim that waits for a second signature is opened instead of a second form', async ({ page, bank }) => {
  const { doc_transit_pay_doc, inq_conf_181, transfer_to_transit } = DocumentTypes;
  // Set before the first signature, for both types used below. The user's own signature then
  // leaves each claim partly signed, which is the state this test is about.
  for (const type of [doc_transit_pay_doc, inq_conf_181]) documentsOf(bank).signaturesNeeded.set(type, 2);
  await signIn(page);
  await page.goto(`${section}/receipts`);
  await act(page, 'GULF DIGITAL', 'Распорядиться средствами');
  await chooseOption(page, 'Код валютной операции', '20200');
  await press(page, 'Подписать и отправить');
  // Nothing is sold, so the sheet names the full 12 000,00 dollars. `\s` is used because the
  // spaces in sums may be non-breaking ones.
  await expect(
    page
      .getByRole('dialog')
      .getByText(/12\s000,00\s\$/)
      .first(),
  ).toBeVisible();
  await signBySms(page, bank);
  await expect(page.getByText('Частично подписана')).toBeVisible();

  await page.goto(`${section}/receipts`);
  await expect(page.locator('.notice').filter({ hasText: 'GULF DIGITAL' })).toContainText('Частично подписана');
  // While the order waits, the receipt's menu has an entry for opening it in place of the one for
  // a new order. `act` fails if this entry is missing.
  await act(page, 'GULF DIGITAL', 'Открыть распоряжение');
  await expect(page.getByRole('button', { name: 'Удалить подпись' })).toBeVisible();
  const [notice] = claimsOf(bank, transfer_to_transit);
  await page.goto(`${section}/transit/${notice.id}`);
  // The address of the form for a new order is entered directly, past the menu. The app has to
  // lead to the waiting order, so the address must end with that order's id.
  await expect(page).toHaveURL(new RegExp(`claim/.*/${claimsOf(bank, doc_transit_pay_doc)[0].id}$`));

  await page.goto(`${section}/declarations`);
  await page.getByRole('searchbox').fill('3044975');
  await press(page, 'Создать справку');
  await introduceExecutor(page);
  await press(page, 'Отправить');
  await signBySms(page, bank);
  await expect(page.getByRole('button', { name: /Справка о подтверждающих документах Частично подписана/ })).toBeVisible();
  await page.goto(`${section}/declarations`);
  await page.getByRole('searchbox').fill('3044975');
  // The declaration follows the same rule as the receipt: the button that created the certificate
  // now opens the one that waits.
  await press(page, 'Открыть справку');
  await expect(page.getByRole('button', { name: 'Удалить подпись' })).toBeVisible();
  // There is no correction yet, as the bank doesn't have the certificate.
  await expect(page.getByRole('button', { name: 'Исправить' })).toHaveCount(0);
});

test('the company informs the bank about a contract with a marketplace by a letter', async ({ page, bank }) => {
  await signIn(page);
  await page.goto(section);
  await press(page, 'Контракт с нерезидентом-агрегатором');
  await page.getByLabel('Наименование иностранного контрагента').fill('LOTUS TRADE PLATFORM');
  await chooseOption(page, 'Страна контрагента', 'Китай');
  await page.getByLabel('Дата контракта или присоединения к оферте').fill(day(-10));
  await chooseOption(page, 'Валюта контракта', 'CNY');
  // Choosing no sum puts "БС" into the letter where the total would stand, which the last check
  // looks for.
  await page.getByText('Без суммы').click();
  await page.getByLabel('Дата завершения обязательств').fill(day(300));
  await page.getByLabel('Срок исполнения или возврата аванса').fill('30 дней');
  await page.getByLabel('Предмет контракта').fill('Размещение товаров на площадке');
  await page.getByLabel('Ответственный').fill('Кравцова Анна Сергеевна');
  await press(page, 'Сохранить');
  await expect(page.getByText('Сообщение создано')).toBeVisible();

  // The draft opens in the form in which it was written.
  await page.goto('/cabinet/mail/drafts');
  await page.locator('mail-item').getByText('агрегатором').click();
  await expect(page.getByLabel('Наименование иностранного контрагента')).toHaveValue('LOTUS TRADE PLATFORM');
  await page.getByLabel('Срок исполнения или возврата аванса').fill('45 дней');
  await press(page, 'Подписать и отправить');
  await signBySms(page, bank);
  // Nothing on the page is awaited after the signature, so the status is asked for repeatedly
  // until it fits. The `?.` lets the first tries pass over a letter that isn't there yet.
  await expect.poll(() => claimsOf(bank, DocumentTypes.mail2bank)[0]?.status).toBe(DocumentStatuses.send);
  const letters = claimsOf(bank, DocumentTypes.mail2bank);
  expect(letters).toHaveLength(1);
  // `[^]*` also runs across line breaks, unlike a dot. The pattern checks the order of the parts
  // and that the letter carries the changed period, 45 days, and not the 30 days of the draft.
  expect(String(letters[0].body['description'])).toMatch(/LOTUS TRADE PLATFORM[^]*Общая сумма контракта: БС\n[^]*45 дней/);
});

test("a contract that was left open isn't shown to the director's other company", async ({ page, bank }) => {
  const { contracts } = contractsOf(bank, bank.company('2001')!);
  // The second company gets the contracts of the first one, as the same objects. They must be
  // added before signing in, so that there is a contract to open and leave open.
  contracts.push(...bookOf(bank).contracts);
  await signInFor(page, bank, 'ООО «Орлов и партнёры»');
  await page.goto(`${section}/contracts`);
  const number = contracts[0].contrNum ?? '';
  await page.getByText(number).click();
  await expect(page.locator('contract-info')).toBeVisible();

  await page.getByRole('tab', { name: 'Главная' }).click();
  await page.locator('kw-user-info').getByRole('button').click();
  await page.locator('account-select').getByText('ИП Орлов М. А.').click();
  // Wait until the other company is marked as the current one. Going back earlier could bring up
  // the old page while the switch is still under way.
  await expect(page.locator('account-select').locator('[aria-current=true]')).toHaveText('ИП Орлов М. А.');
  await page.goBack();
  await page.goBack();
  await expect(page).toHaveURL(/cabinet\/main/);
  // Two steps back would normally lead past the open contract. The user must end on the main page,
  // and no trace of the contract may remain in the page, not even a hidden one, which is why
  // elements are counted.
  await expect(page.locator('contract-info')).toHaveCount(0);
  await page.goto(`${section}/contracts`);
  // The message about an empty list is awaited first. After it, the missing number means that the
  // list has loaded for the new company and doesn't contain the contract.
  await expect(page.locator('contract-list')).toContainText('У вас пока нет');
  await expect(page.getByText(number)).toHaveCount(0);
});
