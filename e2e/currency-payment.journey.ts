/*
 * Drives payments abroad in foreign currency through the browser: filling in the form, saving
 * drafts, signing, topping up a deposit and importing files from an accounting program. The
 * outcome is checked in the bank's own documents, contracts and ledger as well as on the screen.
 * The tests read the bank's live objects, so a payment or an account fetched early shows later
 * changes, and balances that are needed for comparison are copied first. Many steps depend on what
 * the steps before them left in the form or in the bank, so their order matters.
 */
import type { Page } from '@playwright/test';
import dayjs from 'dayjs';

import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { contractsOf } from '../bank/currency-control/contract-book';
import { documentsOf } from '../bank/documents/engine';
import { productBook } from '../bank/features/products';
import type { Bank } from '../bank/frame/bank';
import { ledgerOf } from '../bank/ledger/ledger';
import { expect, test } from './fixtures';
import { signIn } from './sign-in';
import { chooseOption, loseAnswer, press, pressAgain, signBySms } from './steps';

/**
 * The same value picks the documents in the bank, forms part of page addresses and matches the
 * requests that a test makes fail.
 */
const type = DocumentTypes.doc_platpor_curr;
const bookOf = (bank: Bank) => productBook(bank, bank.company('1001')!);
const accountOf = (bank: Bank, currency: string) => bookOf(bank).accounts.find((account) => account.currency === currency)!;
/**
 * The tests rely on the order of creation here: the first item is the older payment, and new ones
 * are added at the end.
 */
const paymentsOf = (bank: Bank) => documentsOf(bank).of('1001', type);

/** Fills in the fields that every payment needs besides the payee. */
async function describe(page: Page, account: string, sum: string, purpose: string): Promise<void> {
  await chooseOption(page, 'Счёт списания', account);
  await page.getByLabel('Сумма перевода').fill(sum);
  await page.getByLabel('Назначение платежа').fill(purpose);
  await chooseOption(page, 'Кто платит комиссию', 'Каждый платит комиссию своего банка');
}

test('a new payee abroad is paid under a contract, and saved for the next payment', async ({ page, bank }) => {
  const account = accountOf(bank, 'CNY');
  const before = account.cents;
  await signIn(page);
  await page.goto('/cabinet/payments');
  await press(page, 'Валютный перевод');
  await describe(page, 'CNY', '12500', 'payment for lamps, contract 24-07');
  await page.getByLabel('Наименование получателя').fill('Harbin Cold Light Ltd');
  await chooseOption(page, 'Страна', 'CHINA');
  await page.getByLabel('Город', { exact: true }).fill('harbin');
  // A street without a house number is refused. The same address passes below once "12" is added.
  await page.getByLabel('Адрес', { exact: true }).fill('Zhongyang street');
  await expect(page.getByText('Укажите в адресе улицу и номер дома')).toBeVisible();
  await page.getByLabel('Адрес', { exact: true }).fill('Zhongyang street 12');
  await page.getByLabel('Номер счёта или IBAN').fill('6222021909200777');

  const swift = page.getByLabel('SWIFT-код банка');
  // Types key by key, as a user does, so that the list of banks opens. Four small letters are
  // enough to find the bank, and choosing it puts the full code into the field.
  await swift.pressSequentially('bkch');
  await page.getByRole('option', { name: /BANK OF CHINA/ }).click();
  await expect(swift).toHaveValue('BKCHCNBJ');
  // Switching to the search by name must keep the bank that was chosen by its code.
  await press(page, 'Искать по названию банка');
  await expect(page.getByLabel('Название банка')).toHaveValue('BANK OF CHINA');

  await chooseOption(page, 'Код валютной операции', '11100');
  // The list offers the contract under this number, while the bank's record of it is found below
  // by `contrNum`, which is 24-07. Both must mean the same contract, or the check of its payments
  // fails.
  await chooseOption(page, 'Контракт', '24030017');
  // The date is counted from today, so it stays in the future whenever the test runs.
  await page.getByLabel('Ожидаемый срок репатриации').fill(dayjs().add(4, 'year').format('DD.MM.YYYY'));

  // The user can restore the payer's name from the bank's data.
  const payer = page.getByLabel('Наименование плательщика');
  const known = await payer.inputValue();
  // Without this check an empty name would make the later comparison pass even if the button
  // filled in nothing.
  expect(known).not.toBe('');
  await payer.fill('lumen');
  await press(page, 'Заполнить по данным банка');
  await expect(payer).toHaveValue(known);
  await expect(page.getByLabel('Данные плательщика верны')).toBeChecked();
  await press(page, 'Подписать и отправить');
  await signBySms(page, bank);
  await expect(page.getByText('Платеж отправлен в банк.')).toBeVisible();
  // The name was typed in mixed case and comes back in capitals. The saved payee is also listed in
  // capitals below.
  await expect(page.locator('document-info').getByText('HARBIN COLD LIGHT LTD')).toBeVisible();
  await expect(page.getByText('CHINA', { exact: true })).toBeVisible();
  const [payment] = paymentsOf(bank);
  expect(payment).toMatchObject({ status: DocumentStatuses.end, body: { corrBankSwift: 'BKCHCNBJ', corrCountryCode: '156' } });
  const { paymentDealPass } = contractsOf(bank, bank.company('1001')!).contracts.find(({ contrNum }) => contrNum === '24-07')!;
  // The new payment is the last entry of the contract. Its amounts are in yuan, 12_500, while the
  // account below is compared in cents, 12_500_00.
  expect(paymentDealPass.at(-1)).toMatchObject({ id: payment.id, paymentAmount: 12_500, contractAmount: 12_500 });
  // The fee is paid in yuan, too.
  expect(before - account.cents).toBeGreaterThan(12_500_00);

  await page.goto('/cabinet/operations/payment-order-curr');
  // Nobody saved the payee by hand. Signing the payment was enough for a few letters of the name
  // to bring back the account and the bank.
  await page.getByLabel('Наименование получателя').fill('harbin');
  await page.getByRole('option', { name: /HARBIN COLD LIGHT LTD/ }).click();
  await expect(page.getByLabel('Номер счёта или IBAN')).toHaveValue('6222021909200777');
  await expect(swift).toHaveValue('BKCHCNBJ');
});

test('purposes of payments abroad are saved, changed and deleted', async ({ page }) => {
  await signIn(page);
  await page.goto('/cabinet/payments');
  await press(page, 'Валютный перевод');
  const purpose = page.locator('payment-order-curr').getByLabel('Назначение платежа');
  const dialog = page.getByRole('dialog');
  // Ignores case and matches the word that the purpose keeps through its change, so one locator
  // finds it before and after.
  const option = page.getByRole('option', { name: /lamps/i });
  await purpose.fill('Lamps, invoice 7');
  await press(page, 'Запомнить назначение');
  await press(dialog, 'Сохранить');
  await expect(dialog).toBeHidden();
  // The text in the field is now a saved purpose, so there is nothing left to remember and the
  // button goes away.
  await expect(page.getByRole('button', { name: 'Запомнить назначение' })).toBeHidden();

  // Saved purposes are changed and deleted from the suggestions, which open on typing. Each search
  // uses a text different from the last one, so the field really changes.
  await purpose.fill('lam');
  await press(option, 'Изменить');
  await dialog.getByLabel('Назначение платежа').fill('Lamps, contract 24-07');
  await press(dialog, 'Сохранить');
  await expect(dialog).toBeHidden();
  await purpose.fill('lamp');
  await expect(option).toContainText('contract 24-07');
  await press(option, 'Удалить');
  await press(page.getByRole('alertdialog'), 'Удалить');
  // The shorter text would still match the purpose if it existed, so an empty result means that it
  // was deleted.
  await purpose.fill('la');
  await expect(option).toHaveCount(0);
});

test('the bank refuses a payment that it can’t send, and a draft is saved unfinished', async ({ page, bank }) => {
  await signIn(page);
  // Reaches the form by clicks and not by `goto`, because loading the page anew would not be the
  // same as leaving the form and coming back inside the application.
  const openForm = async () => {
    await page.getByRole('tab', { name: 'Создать' }).click();
    await press(page, 'Валютный перевод');
  };
  await openForm();
  await page.getByLabel('Наименование получателя').fill('Фонарь');
  await page.getByLabel('Сумма перевода').fill('100');
  // An unfinished payment is kept while the user looks at another page.
  await page.getByRole('tab', { name: 'История' }).click();
  await openForm();
  await expect(page.getByLabel('Сумма перевода')).toHaveValue('100,00');
  // At this point one element has this text, the switch that turns the payment into a draft. Once
  // it is on, signing is disabled and the save button carries the same words.
  await page.getByText('Сохранить как черновик').click();
  await expect(page.getByRole('button', { name: 'Подписать и отправить' })).toBeDisabled();
  await press(page, 'Сохранить как черновик');
  await expect(page.getByText('Платеж сохранен для дальнейшего подписания.')).toBeVisible();
  const [payment] = paymentsOf(bank);
  expect(payment.status).toBe(DocumentStatuses.draft);
  await press(page, 'Назад');
  await openForm();
  // The sum kept for the unfinished payment must be gone after saving, or the next payment would
  // start with the data of the last one.
  await expect(page.getByLabel('Сумма перевода')).toHaveValue('');
  await page.goto(`/cabinet/documents/document-info/${DocumentModules.rozuvoz_curr}/${type}/${payment.id}`);

  await press(page, 'Изменить');
  await expect(page.getByLabel('Сумма перевода')).toHaveValue('100,00');
  await page.getByLabel('Наименование получателя').fill('shen');
  await page.getByRole('option', { name: /SHENZHEN/ }).click();
  // The sum is far above the balance, which brings up the text about the money available. It is
  // replaced by 700 before saving.
  await describe(page, 'USD', '90000000', 'invoice 118');
  await expect(page.getByText(/Доступно для списания/)).toBeVisible();
  await page.getByLabel('Сумма перевода').fill('700');
  await chooseOption(page, 'Код валютной операции', '21200');
  // The switch and the save button share this text while the draft is on, so the first match is
  // taken. Turning it off brings the full checks back, and the button is then called "Сохранить".
  await page.getByText('Сохранить как черновик').first().click();
  await press(page, 'Сохранить');
  // This kind of operation needs a contract, so the form asks for it.
  await expect(page.getByRole('combobox', { name: 'Контракт' })).toHaveAttribute('aria-invalid', 'true');
  await page.getByText('Указать контракт вручную').click();
  await page.getByLabel('Номер контракта').fill('77-K');
  await page.getByLabel('Дата контракта').fill('01.02.2026');
  await pressAgain(page, 'Сохранить', 'Платеж сохранен для дальнейшего подписания.');
  await expect(page.getByText('На подпись', { exact: true })).toBeVisible();
  // The draft became an order ready to be signed without a second document being created. The
  // object fetched earlier is still the one in the bank.
  expect(paymentsOf(bank)).toEqual([payment]);

  await press(page, 'Копировать');
  // A contract that was typed by hand is copied along with the rest, so the copy can be signed
  // without filling in anything else.
  await expect(page.getByLabel('Номер контракта')).toHaveValue('77-K');
  await press(page, 'Подписать и отправить');
  await signBySms(page, bank);
  await expect(page.getByText('Платеж отправлен в банк.')).toBeVisible();
  // Signing the copy leaves its source alone: the first payment still waits for a signature and
  // the second is done.
  expect(paymentsOf(bank).map(({ status }) => status)).toEqual([DocumentStatuses.new, DocumentStatuses.end]);
});

test('a currency deposit can be topped up within its terms', async ({ page, bank }) => {
  const deposit = bookOf(bank).deposits.find(({ currency }) => currency === 'CNY')!;
  await signIn(page);
  await page.goto(`/cabinet/deposit/${deposit.id}`);
  await press(page, 'Пополнить');
  await expect(page.getByText(/Максимальная сумма перевода\s+50\s000,00/)).toBeVisible();
  // The test hasn't entered a bank. The payee's details come from the deposit itself.
  await expect(page.getByLabel('SWIFT-код банка')).toHaveValue('VLMRRUMM');
  // One cent over the limit of 50 000, which tests the edge. Leaving the field with Tab comes
  // before the check of the message.
  await page.getByLabel('Сумма перевода').fill('50000,01');
  await page.keyboard.press('Tab');
  await expect(page.getByText('Значение должно быть не больше 50000')).toBeVisible();
  await page.getByLabel('Сумма перевода').fill('20000');
  await press(page, 'Подписать и отправить');
  await signBySms(page, bank);
  await expect(page.getByText('Платеж отправлен в банк.')).toBeVisible();
  // The 20 000 just paid in are part of this balance, so the test counts on a deposit that held
  // 150 000,00 yuan before.
  expect(deposit.cents).toBe(170_000_00);
});

test('an invoice in dollars is paid in yuan, and the same payee is paid again from the statement', async ({ page, bank }) => {
  const account = accountOf(bank, 'CNY');
  await signIn(page);
  await page.goto('/cabinet/operations/payment-order-curr');
  await chooseOption(page, 'Счёт списания', 'CNY');
  await chooseOption(page, 'Валюта платежа', 'USD');
  // The estimate needs a sum. Choosing another currency alone doesn't show it.
  await expect(page.getByText('Со счёта спишется примерно')).toBeHidden();
  await page.getByLabel('Сумма перевода').fill('100');
  await expect(page.getByText('Со счёта спишется примерно')).toBeVisible();
  await page.getByLabel('Наименование получателя').fill('shen');
  await page.getByRole('option', { name: /SHENZHEN/ }).click();
  await page.getByLabel('Назначение платежа').fill('invoice 7');
  // With this code the payment is signed without a contract, unlike 21200 in the test of drafts,
  // where the form insists on one.
  await chooseOption(page, 'Код валютной операции', '99090');
  await chooseOption(page, 'Кто платит комиссию', 'Каждый платит комиссию своего банка');
  await press(page, 'Подписать и отправить');
  await signBySms(page, bank);
  await expect(page.getByText('Платеж отправлен в банк.')).toBeVisible();
  const [payment] = paymentsOf(bank);
  const lines = ledgerOf(bank)
    .postings({ account: account.number })
    .filter(({ documentId }) => documentId === payment.id);
  // The payment, its fee and the fee for the conversion. A dollar is worth about seven yuan.
  expect(lines).toHaveLength(3);
  // The first line is the payment itself. A hundred dollars cost about 700 yuan, so a floor of 500
  // leaves room for the rate to move and still rules out a debit of 100 yuan without conversion.
  expect(-lines[0].cents).toBeGreaterThan(500_00);
  // The document keeps the sum and currency of the invoice. Only the ledger shows the yuan.
  expect(payment.body).toMatchObject({ amount: 100, currCodeIso: 'USD' });

  // The address takes the id of the posting and not that of the payment, since the user starts
  // from a line of the statement.
  await page.goto(`/cabinet/operations/payment-order-curr/opposite/${lines[0].id}`);
  await expect(page.getByLabel('Номер счёта или IBAN')).toHaveValue(String(payment.body['corrAccNumber']));
  await expect(page.getByLabel('SWIFT-код банка')).toHaveValue(String(payment.body['corrBankSwift']));
});

test('transfers from an accounting program wait for a signature, and unfinished ones to be completed', async ({ page, bank }) => {
  const account = accountOf(bank, 'CNY');
  // The bank may already hold payments of this type. Their number is used to cut them off, so that
  // the checks see the imported ones.
  const before = paymentsOf(bank).length;
  // Builds one document of the file as lines of the form key=value. The sum is fixed at 12500.00,
  // so two sections give the 25 000,00 that the page reports.
  const section = (kind: string, number: number, more: Record<string, string>) => [
    `СекцияДокумент=${kind}`,
    `Номер=${number}`,
    `Дата=${dayjs().format('DD.MM.YYYY')}`,
    'Сумма=12500.00',
    `ПлательщикСчет=${account.number}`,
    ...Object.entries(more).map((line) => line.join('=')),
    'КонецДокумента',
  ];
  // The details are written as another program may write them: the account in groups of four
  // digits and the country as two letters. The form is checked at the end for the account without
  // spaces and for CHINA.
  const payee = {
    Валюта: '156',
    Получатель: 'Harbin Cold Light Ltd',
    ПолучательСтрана: 'CN',
    ПолучательГород: 'Harbin',
    ПолучательАдрес: 'Zhongyang street 12',
    ПолучательСчет: '6222 0219 0920 0777',
    ПолучательSWIFT: 'BKCHCNBJ',
    НазначениеПлатежа: 'Payment for lamps, contract 24-07',
    РасходыЗаСчет: 'SHA',
  };
  // These fields make the difference between the two transfers: 801 has them and can be signed,
  // 802 lacks them and ends as a draft.
  const contract = { КодВалютнойОперации: '11100', НомерКонтракта: '24-07', ДатаКонтракта: '01.07.2026' };
  const transfer = 'Поручение на перевод валюты';
  const load = async (button: string, ...sections: string[][]) => {
    const text = ['1CClientBankExchange', ...sections.flat(), 'КонецФайла'].join('\r\n');
    await page.locator('ion-tab-button', { hasText: 'Создать' }).click();
    // The wait starts before the click and is awaited after it. Started later, it could miss the
    // event and hang.
    const chooser = page.waitForEvent('filechooser');
    await page.getByText(button, { exact: true }).click();
    await (await chooser).setFiles({ name: 'kl_to_1c.txt', mimeType: 'text/plain', buffer: Buffer.from(text) });
  };
  const [rubles, currency] = ['Импорт из 1С', 'Импорт валютного перевода из 1С'];
  const transfers = [section(transfer, 801, { ...payee, ...contract }), section(transfer, 802, payee)];
  await signIn(page);
  // Each kind of import is given the other kind's file first, and must name the mistake instead of
  // loading anything.
  await load(currency, section('Платежное поручение', 1, {}));
  await expect(page.getByText('В этом файле рублёвые платежи')).toBeVisible();
  await press(page, 'Ок');
  await load(rubles, ...transfers);
  await expect(page.getByText('В этом файле валютные переводы')).toBeVisible();
  await press(page, 'Ок');

  await load(currency, ...transfers);
  await expect(page.getByText(/Платежей в файле: 2, на сумму 25\s000,00\s¥/)).toBeVisible();
  // A fault of the bank says nothing about the transfers, so they aren't saved again as drafts.
  bank.knowsNames = false;
  // Two failures cover one request for each transfer, so the first attempt loads 0 of 2. The fault
  // is then used up, and a retry reaches the bank.
  bank.faults = [{ match: `documents/${type}`, method: 'POST', times: 2, status: 500, body: { errorCode: 5000, errorText: 'Сбой' } }];
  await press(page, 'Загрузить');
  await expect(page.getByText(/Загружено платежей: 0 из 2/)).toBeVisible();
  // The bank creates the first transfer, but its answer is lost.
  await page.route(`**/documents/${type}`, (route) =>
    route.request().postData()?.includes('"801"') ? loseAnswer(route) : route.fallback(),
  );
  // On this attempt 801 is stored but the page doesn't learn of it, and 802 is refused because it
  // has no operation code.
  await press(page, 'Повторить');
  await expect(page.getByText('№ 802: Укажите код валютной операции')).toBeVisible();
  await press(page, 'Повторить');
  await expect(page.getByRole('heading', { name: 'История' })).toBeVisible();
  // Reads the bank anew at each call, so it can be used both for a single check and for polling.
  const statuses = () =>
    paymentsOf(bank)
      .slice(before)
      .map(({ number, status }) => [number, status]);
  // Comparing the whole list proves that 801 exists once, although it was sent again after its
  // answer was lost.
  expect(statuses()).toEqual([
    ['801', DocumentStatuses.new],
    ['802', DocumentStatuses.draft],
  ]);
  // Loading the same file again must find both transfers, the draft included, and create nothing.
  await load(currency, ...transfers);
  await expect(page.getByText('Все платежи из этого файла уже загружены')).toBeVisible();
  await press(page, 'Ок');

  // The transfers were stored in the order of the file, so the complete one comes first.
  const [finished, draft] = paymentsOf(bank).slice(before);
  await page.goto(`/cabinet/operations/payment-order-curr/update/${draft.id}`);
  await expect(page.getByLabel('Номер счёта или IBAN')).toHaveValue('6222021909200777');
  await expect(page.getByRole('combobox', { name: 'Страна' })).toHaveText(/CHINA/);
  await page.goto(`/cabinet/documents/document-info/${DocumentModules.rozuvoz_curr}/${type}/${finished.id}`);
  await press(page, 'Подписать и отправить');
  await signBySms(page, bank);
  // No text on the page is awaited after signing, so the status is polled until the bank has
  // finished with the transfer.
  await expect.poll(() => statuses()[0]).toEqual(['801', DocumentStatuses.end]);
});
