/*
 * Follows ruble payments and payment demands from the form to the bank's ledger, including drafts,
 * templates, imports from a file, refusals and double signatures. A journey typically prepares the
 * bank's books directly, works in the app as a user would, and then compares the screen with what
 * the bank holds. The small functions at the top read the bank anew at each call, so the same
 * expression can be used before and after a step. Sums are typed in rubles but booked in cents.
 */
import { Page } from '@playwright/test';
import dayjs from 'dayjs';

import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { companyRegistry } from '../bank/contragents/company-registry';
import { contragentBook } from '../bank/contragents/contragent-book';
import { documentsOf } from '../bank/documents/engine';
import { productBook } from '../bank/features/products';
import { userBook } from '../bank/features/user';
import { Bank } from '../bank/frame/bank';
import { ledgerOf } from '../bank/ledger/ledger';
import { createAccountNumber } from '../bank/products/own-bank';
import { templatesOf } from '../bank/templates/template-book';
import { expect, test } from './fixtures';
import { expectRefusal } from './late-refusals';
import { signIn, signInFor } from './sign-in';
import { choose, chooseOption, describePayment, enterSmsCode, loseAnswer, press, pressAgain, signBySms } from './steps';

const { doc_platpor } = DocumentTypes;
const companyId = '1001';
const newPayment = '/cabinet/operations/payment-order-rub';

/**
 * These are the bank's own objects, not copies: a journey below sets cents on one of them to empty
 * the account.
 */
const accounts = (bank: Bank) => productBook(bank, bank.company(companyId)!).accounts;
/**
 * New payments come last, so at(-1) is the latest one and slice(count) gives those added since the
 * count was taken.
 */
const payments = (bank: Bank) => documentsOf(bank).of(companyId, doc_platpor);
/** The company's payments and receipts since the beginning of the journey. Those of its past are at least ten hours old. */
const movements = (bank: Bank) =>
  ledgerOf(bank)
    .postings({ companyId })
    .filter(({ bookedAt }) => Date.now() - Date.parse(bookedAt) < 3_600_000)
    .map(({ cents, counterparty }) => [cents, counterparty.name]);

/**
 * The sum is typed the way users write it, with a comma. The account is chosen by the end of its
 * number, as in "* 1001".
 */
async function fillPurpose(page: Page, sum: string, purpose: string, account: string): Promise<void> {
  await page.getByLabel('Сумма перевода').fill(sum);
  await page.getByLabel('Назначение платежа').fill(purpose);
  await choose(page, 'Выберите вид НДС', 'Без НДС');
  await choose(page, 'Введите счет или название счета', account);
}

async function lookElsewhere(page: Page): Promise<void> {
  await page.locator('ion-tab-button', { hasText: 'История' }).click();
  // Waits for the other page, so that a goBack that follows starts from there and returns to the
  // form.
  await expect(page).toHaveURL(/cabinet\/documents/);
}

test('a new payee is paid and saved in the directory', async ({ page, bank }) => {
  await signIn(page);
  await page.goto(newPayment);
  await page.getByRole('combobox', { name: 'Получатель' }).fill('ООО «Новая земля»');
  await page.getByLabel('ИНН').fill('7736050003');
  await page.getByLabel('КПП').fill('773601001');
  // The check digit of a Russian account number depends on the bank's BIC, so the number is made
  // with the same BIC that is entered in the next field.
  await page.getByRole('combobox', { name: 'Счёт получателя' }).fill(createAccountNumber('40702', '810', '00000007711', '044525417'));
  await page.getByRole('combobox', { name: 'БИК' }).fill('044525417');
  await press(page, 'Указать УИН или УИП');
  // Typed in groups of four, as it is often printed; the check on the stored order below expects
  // the 20 digits without spaces.
  await page.getByLabel('УИН или УИП').fill('1881 0177 2305 0123 4565');
  await fillPurpose(page, '1500,50', 'Оплата по счёту № 18', '* 1001');
  // An unfinished payment is kept while the user looks at another page.
  await lookElsewhere(page);
  await page.goBack();
  await expect(page.getByLabel('Сумма перевода')).toHaveValue('1 500,50');
  // A payment that the bank refuses meanwhile is kept, too.
  const refusal = { match: `documents/${doc_platpor}`, method: 'POST', times: 1, delay: 2000, status: 503 };
  // The bank gets this very object, because the journey watches its times fall from 1 to 0.
  bank.faults.push(refusal);
  await press(page, 'Сохранить');
  // The request must have reached the bank before the page is left. The delay of 2000 ms then lets
  // the refusal arrive while another page is open.
  await expect.poll(() => refusal.times).toBe(0);
  await lookElsewhere(page);
  // The user must see this error on every page.
  await expect(page.getByRole('alertdialog')).toContainText('Сервис временно недоступен');
  await press(page, 'Ок');
  // A step back would be spent on the alert if it were still there.
  await expect(page.getByRole('alertdialog')).toHaveCount(0);
  await page.goBack();
  await expect(page.getByLabel('Сумма перевода')).toHaveValue('1 500,50');

  await press(page, 'Рассчитать комиссию');
  await expect(page.getByText('Перевод в другой банк')).toBeVisible();
  await press(page, 'Подписать и отправить');
  await signBySms(page, bank);

  await expect(page.getByText('Платеж подписан и отправлен в банк.')).toBeVisible();
  await expect(page.getByText('Исполнен', { exact: true })).toBeVisible();
  await expect(page.getByText('ООО «Новая земля»').first()).toBeVisible();
  // 1500,50 rubles are 150050 cents, and the second posting is the fee of 32 rubles. As the lists
  // must be equal, this also proves that the refused attempt moved no money.
  expect(movements(bank)).toEqual([
    [-150050, 'ООО «Новая земля»'],
    [-3200, 'АО Банк «Велмора»'],
  ]);
  expect(payments(bank).at(-1)?.body['uin']).toBe('18810177230501234565');
  await expect(page.getByText('Контрагент добавлен.')).toBeVisible();
  expect(contragentBook(bank, bank.company(companyId)!).all).toContainEqual(expect.objectContaining({ inn: '7736050003' }));
});

test('the bank’s doubts about a payee are shown, however slowly its requisites are typed', async ({ page }) => {
  // Takes any company that the registry marks as distrusted, so the journey depends on there being
  // at least one.
  const { inn, kpp } = companyRegistry.find(({ isDistrusted }) => isDistrusted)!;
  // Moves the page's clock on by two seconds and runs the timers due in that time, as if the user
  // had paused.
  const rest = () => page.clock.runFor(2000);
  // Installed before the app is loaded, so that the app's timers run on this clock from the start.
  await page.clock.install();
  await signIn(page);
  await page.goto(newPayment);
  await page.getByRole('combobox', { name: 'Получатель' }).fill('ООО «Новая земля»');
  await page.getByLabel('ИНН').fill(inn);
  await page.getByLabel('КПП').fill(kpp);
  await page.getByRole('combobox', { name: 'Счёт получателя' }).fill(createAccountNumber('40702', '810', '00000007711', '044525417'));
  // The pause falls while the BIC is still missing. A check that ran only once, at this moment,
  // would have incomplete requisites and the warning below would not appear.
  await rest();
  await page.getByRole('combobox', { name: 'БИК' }).fill('044525417');
  await rest();
  await expect(page.getByText('Банк советует проверить этого получателя, прежде чем платить')).toBeVisible();
});

test('every way back asks before the entered data are lost, and they stay if the user does', async ({ page }) => {
  const question = page.getByText('введенные ранее данные не сохранятся');
  const sum = page.getByLabel('Сумма перевода');
  // The index of the current history entry, or undefined where the browser has no Navigation API.
  const position = () => page.evaluate(() => window.navigation?.currentEntry?.index);
  await signIn(page);
  await page.getByRole('tab', { name: 'Создать' }).click();
  await press(page, 'Юрлицу');
  await sum.fill('77');
  const form = await position();
  // Takes a step that would leave the form and answers the question it raises. The question must
  // be gone at the end, or the next call would take the old one for its own.
  const answer = async (step: () => Promise<unknown>, choice: string) => {
    await step();
    await expect(question).toBeVisible();
    await press(page, choice);
    await expect(question).toBeHidden();
  };
  // Only starts the step back. page.goBack would also wait for a navigation, but here the question
  // may hold the user on the form.
  const back = () => page.evaluate(() => history.back());
  await answer(() => press(page, 'Назад'), 'Отмена');
  // Twice, because staying once must not use up the protection: the second step back has to raise
  // the question again.
  for (let time = 0; time < 2; time++) await answer(back, 'Отмена');
  await expect(page).toHaveURL(/payment-order-rub\/ul$/);
  await expect(sum).toHaveValue(/^77/);
  // Refusing to leave must put the history back where it was, without entries added or lost.
  expect(await position()).toBe(form);

  // Now the loss is accepted, so the form that is opened next must be empty.
  await answer(back, 'Закрыть');
  await expect(page).toHaveURL(/cabinet\/payments$/);
  await press(page, 'Юрлицу');
  await expect(sum).toHaveValue('');

  // A form on another tab of the page is also kept.
  const purpose = page.locator('regular-payments-create-form').getByLabel('Назначение');
  await page.getByRole('link', { name: 'Регулярно' }).click();
  await purpose.fill('Аренда');
  await page.getByRole('link', { name: 'Физ. лицу' }).click();
  // The form has really left the page, so the value found after the return was kept elsewhere and
  // not just hidden.
  await expect(purpose).toHaveCount(0);
  await page.getByRole('link', { name: 'Регулярно' }).click();
  await expect(purpose).toHaveValue('Аренда');
});

test('a saved payment is changed and repeated, and a draft that only served to calculate the price is deleted with its form', async ({
  page,
  bank,
}) => {
  // The company has payments from its past; counting them first lets added() return only those
  // made in this journey.
  const first = payments(bank).length;
  const added = () => payments(bank).slice(first);
  await signIn(page);
  await page.goto(`${newPayment}/fl`);
  await page.getByRole('combobox', { name: 'Получатель' }).fill('Роман');
  await page.getByRole('option', { name: 'Романова' }).click();
  await page.getByLabel('Сумма перевода').fill('700');
  await page.getByLabel('Назначение платежа').fill('Возврат подотчётных средств');
  await choose(page, 'Введите счет или название счета', '* 1002');
  await press(page, 'Сохранить');
  await expect(page.getByText('Платеж сохранен для дальнейшего подписания.')).toBeVisible();
  // Kept to prove later that the change is stored in the same document.
  const [{ id, number }] = added();

  await press(page, 'Изменить');
  await expect(page.getByLabel('Сумма перевода')).toHaveValue('700,00');
  await page.getByLabel('Сумма перевода').fill('800');
  // Leaves with the sum changed but not saved: the form must come back with 800, not with the
  // stored 700.
  await lookElsewhere(page);
  await page.goBack();
  await expect(page.getByLabel('Сумма перевода')).toHaveValue('800,00');
  await press(page, 'Сохранить');
  await expect(page.getByText('800,00').first()).toBeVisible();
  // The new sum and the button that signs it stand at the top, "Изменить" at the end.
  expect(await page.locator('document-info page-content').evaluate(({ scrollTop }) => scrollTop)).toBe(0);
  // The list must have exactly one entry, with the former id and number, so the change made no
  // second payment.
  expect(added()).toMatchObject([{ id, number, body: { amount: 800, accId: '1001002' } }]);

  // A second tap on the same row within a short time is ignored, so this is repeated.
  await expect(async () => {
    await press(page, 'Копировать');
    await expect(page).toHaveURL(/\/repeat\//, { timeout: 1500 });
  }).toPass();
  await press(page, 'Рассчитать комиссию');
  await expect(page.getByText('Расчет комиссии актуален на')).toBeVisible();
  // Calculating the price has stored the copy as a draft, which makes two documents. Leaving the
  // form must delete this one and keep the original.
  expect(added()).toHaveLength(2);
  // Nothing has been entered, so the app doesn't ask.
  await press(page, 'Отмена');
  await expect(page).toHaveURL(new RegExp(`/${id}$`));
  // Polled, because the draft may be deleted only after the page has changed.
  await expect.poll(() => added().length).toBe(1);
});

test('a new account of a known payee is saved in the directory', async ({ page, bank }) => {
  const { corrFullname, corrBankBik } = describePayment(bank);
  const accounts = () => contragentBook(bank, bank.company(companyId)!).all.find(({ fullname }) => fullname === corrFullname)!.accList;
  // Made for the payee's present bank, so the BIC needn't be changed along with the number.
  const number = createAccountNumber('40702', '810', '00000007712', corrBankBik!);
  await signIn(page);
  await page.goto(newPayment);
  await page.getByRole('combobox', { name: 'Получатель' }).fill(corrFullname!);
  await page.getByRole('option', { name: corrFullname }).first().click();
  await press(page, 'Изменить');
  await page.getByRole('combobox', { name: 'Счёт получателя' }).fill(number);
  await page.getByRole('combobox', { name: 'Счёт получателя' }).blur();
  await press(page, 'Сохранить счёт у контрагента');
  await expect(page.getByText('Реквизиты контрагента обновлены')).toBeVisible();
  expect(accounts().map(({ accNumber }) => accNumber)).toContain(number);
  // Once the directory has the account, there is nothing left to save, so the button must go.
  await expect(page.getByRole('button', { name: 'Сохранить счёт у контрагента' })).toBeHidden();
});

test('a company in bankruptcy pays from its main account and states the kind of payment', async ({ page, bank }) => {
  const { corrFullname } = describePayment(bank);
  // Set before the sign-in, so that the app finds it when it loads the company.
  userBook(bank).files.get(companyId)!.isInBankruptcy = true;
  await signIn(page);
  await page.getByRole('tab', { name: 'Создать' }).click();
  await press(page, 'Юрлицу');
  await page.getByRole('combobox', { name: 'Получатель' }).fill(corrFullname!);
  await page.getByRole('option', { name: corrFullname }).first().click();
  await fillPurpose(page, '5000', 'Аренда', '* 1001');
  const mode = page.getByLabel('Платёж в процедуре банкротства');
  await mode.click();
  // Pressed before the new fields are filled, to see that they are required as soon as the mode is
  // on.
  await press(page, 'Сохранить');
  await expect(page.getByText('обязательно для заполнения')).toBeVisible();
  await chooseOption(page, 'Вид платежа должника', 'Текущий');
  await chooseOption(page, 'Что оплачивает должник', 'Государственная пошлина');
  // The choice writes its own purpose: "Аренда", typed earlier, no longer stands at the beginning.
  await expect(page.getByLabel('Назначение платежа')).toHaveValue(/^Государственная пошлина/);
  // If the user switches the mode off again, it is a payment like all others.
  await mode.click();
  await expect(page.getByRole('combobox', { name: 'Вид платежа должника' })).toBeHidden();
  await mode.click();
  await chooseOption(page, 'Вид платежа должника', 'Иной');
  await pressAgain(page, 'Сохранить', 'Платеж сохранен');
  // "other" comes from the last choice, "Иной", so nothing of the first one, "Текущий", has
  // survived switching the mode off.
  expect(payments(bank).at(-1)!.body).toMatchObject({ bankruptPaymentType: 'other', urgenttype: '5' });
});

test('a payment demand is paid by one payer and refused by another', async ({ page, bank }) => {
  const { corrFullname } = describePayment(bank);
  // The payer who refuses is found by name; the journey fails here if the directory has no such
  // entry.
  const unwilling = contragentBook(bank, bank.company(companyId)!).all.find(({ fullname }) => fullname?.includes('Медный всадник'))!;
  const requests = () => documentsOf(bank).of(companyId, DocumentTypes.doc_payment_request_outgoing);
  const choosePayer = async (name: string) => {
    await page.getByRole('combobox', { name: 'Плательщик', exact: true }).fill(name);
    await page.getByRole('option', { name }).first().click();
  };
  await signIn(page);
  await page.getByRole('tab', { name: 'Создать' }).click();
  await press(page, 'Платёжное требование');
  await choosePayer(corrFullname!);
  await page.getByLabel('Сумма').fill('7300');
  await chooseOption(page, 'НДС', 'Без НДС');
  // Types at the keyboard instead of using fill, which would replace the whole text. The tax has
  // been chosen already, and the stored description must have the typed words in front of "Без
  // НДС".
  await page.getByLabel('Назначение платежа').tap();
  await page.keyboard.type('За поставку по договору № 3');
  await chooseOption(page, 'Условие оплаты', 'С акцептом');
  await page.getByLabel('Срок для акцепта').fill('5');
  await chooseOption(page, 'Счёт зачисления', 'Основной');
  await press(page, 'Подписать и отправить');
  await signBySms(page, bank);
  await expect(page.getByText('Платёжное требование отправлено в банк.')).toBeVisible();
  // The demand brings money in, so the cents are positive: 7300 rubles are 730000. No fee is
  // booked.
  expect(movements(bank)).toEqual([[7300_00, corrFullname]]);
  expect(requests()[0].body['description']).toBe('За поставку по договору № 3 Без НДС');

  // The demand and the payment for it are shown as one operation.
  await page.goto('/cabinet/documents');
  const rows = page.locator('app-history-item').filter({ hasText: '7 300,00' });
  await expect(rows).toHaveCount(1);
  await rows.click();
  await expect(page.getByText('С акцептом')).toBeVisible();

  // The repetition takes over the sum and the other terms, so only the payer has to be changed.
  await page.goto(`/cabinet/operations/payment-request/repeat/${requests()[0].id}`);
  await expect(page.getByLabel('Сумма')).toHaveValue('7 300,00');
  await choosePayer(unwilling.fullname!);
  await press(page, 'Подписать и отправить');
  await signBySms(page, bank);
  await expect(page.getByText('Плательщик отказался от акцепта')).toBeVisible();
  // Still only the posting of the first demand, as the refused one moves no money.
  expect(movements(bank)).toHaveLength(1);
});

test('the warning about a repeated payment is also shown when its price has been calculated', async ({ page, bank }) => {
  const body = { ...describePayment(bank) };
  // Stored as already completed, without going through the app, so that the repetition below has a
  // payment to be compared with.
  const paid = documentsOf(bank).add({ companyId, type: doc_platpor, createdBy: 'demo', status: DocumentStatuses.end, body });
  await signIn(page);
  await page.goto(`${newPayment}/repeat/${paid.id}`);
  // The calculation already stores a draft, so the later "Сохранить" concerns a document that
  // exists. The warning must come even then.
  await press(page, 'Рассчитать комиссию');
  await expect(page.getByText('Расчет комиссии актуален на')).toBeVisible();
  await press(page, 'Сохранить');
  await expect(page.getByText('Сегодня вы уже отправили такой же платёж')).toBeVisible();
});

test('a template is paid on another day', async ({ page, bank }) => {
  const order = describePayment(bank);
  const template = templatesOf(bank).keep(companyId, doc_platpor, { name: 'Аренда' }, { ...order });
  await signIn(page);
  await page.goto(`${newPayment}/template/${template.id}`);
  // Two days ahead, so the bank accepts the order but doesn't execute it yet; that is why the
  // ledger stays empty at the end.
  await page.getByLabel('Дата исполнения').fill(dayjs().add(2, 'day').format('DD.MM.YYYY'));
  await press(page, 'Подписать и отправить');
  await signBySms(page, bank);
  await expect(page.getByText('Принят банком')).toBeVisible();
  expect(payments(bank).at(-1)).toMatchObject({ body: { templateId: template.id, amount: 5000, corrInn: order.corrInn } });
  expect(movements(bank)).toEqual([]);
});

test('a receipt is paid back; a payment without enough money can not be signed, unless the money has gone only just now', async ({
  page,
  bank,
}) => {
  const account = accounts(bank).find(({ id }) => id === '1001002')!;
  const sender = {
    name: 'ООО «Заря»',
    account: createAccountNumber('40702', '810', '00000000042', '044525417'),
    inn: '7736050003',
    kpp: '773601001',
    bic: '044525417',
  };
  // Books a receipt of 100 rubles. The id of its first line opens the form that pays the money
  // back.
  const [line] = ledgerOf(bank).transfer({ key: 'income', from: sender, to: account.number, cents: 100_00, purpose: 'Ошибочный платёж' });

  await signIn(page);
  await page.goto(`${newPayment}/opposite/${line.id}`);
  await expect(page.getByRole('combobox', { name: 'Получатель' })).toHaveValue(sender.name);
  await page.getByLabel('Сумма перевода').fill('100');
  await choose(page, 'Выберите вид НДС', 'Без НДС');
  // The account is emptied meanwhile.
  const former = account.cents;
  // Changes the balance in the bank behind the app's back, after the form has been filled in.
  account.cents = 0;
  await press(page, 'Подписать и отправить');
  await expect(page.getByRole('dialog').getByText('Недостаточно средств на счёте')).toBeVisible();
  await press(page, 'Вернуться');
  // With the money back, the same form can be signed, which leads to the second case.
  account.cents = former;
  await press(page, 'Подписать и отправить');
  // Enters the code without confirming it, which leaves a moment to empty the account between the
  // app's own check and the signature.
  await enterSmsCode(page, bank);
  // The app couldn't know this before the signature.
  account.cents = 0;
  expectRefusal(bank, 'Недостаточно средств на счёте');
  await press(page, 'Подтвердить');
  await expect(page.getByText('Недостаточно средств на счёте')).toBeVisible();
  await expect(page.getByText('Банк его ещё не получил')).toBeVisible();
  await press(page, 'Ок');
  await expect(page.getByText('К отправке')).toBeVisible();
  // Only the receipt is booked: neither of the two attempts to pay has moved money.
  expect(movements(bank)).toEqual([[100_00, sender.name]]);
});

test('payments from an accounting program wait for a signature once, however often their file is loaded', async ({ page, bank }) => {
  const [{ number: payer }] = accounts(bank);
  // Builds the section of one payment in the text format for exchange with 1C. All payments have
  // the same payee and sum and differ in number, in one BIC and in one missing date.
  const lines = (number: number, bik: string) => [
    'СекцияДокумент=Платежное поручение',
    `Номер=${number}`,
    // The first one has no date.
    ...(number === 801 ? [] : [`Дата=${dayjs().format('DD.MM.YYYY')}`]),
    'Сумма=1500.50',
    `ПлательщикСчет=${payer}`,
    `ПолучательСчет=${createAccountNumber('40702', '810', '00000007711', '044525417')}`,
    'Получатель1=ООО «Новая земля»',
    'ПолучательИНН=7736050003',
    `ПолучательБИК=${bik}`,
    'НазначениеПлатежа=Оплата по счёту № 18',
    'КонецДокумента',
  ];
  const own = '044525417';
  const numbers = [801, 802, 803, 804, 805, 806];
  // Only number 802 gets a BIC that no bank has, so one payment of six must be refused while the
  // other five go through.
  const orders = numbers.flatMap((number) => lines(number, number === 802 ? '000000000' : own));
  const text = ['1CClientBankExchange', ...orders, 'КонецФайла'].join('\r\n');
  const load = async () => {
    await page.locator('ion-tab-button', { hasText: 'Создать' }).click();
    // Waiting starts before the click, because the event would be missed if the chooser opened
    // first.
    const chooser = page.waitForEvent('filechooser');
    await page.getByText('Импорт из 1С').click();
    await (await chooser).setFiles({ name: 'kl_to_1c.txt', mimeType: 'text/plain', buffer: Buffer.from(text) });
  };
  const before = payments(bank).length;
  await signIn(page);
  await load();
  // Six payments of 1500.50 make 9003.00.
  await expect(page.getByText(/Платежей в файле: 6, на сумму 9\s003,00/)).toBeVisible();
  // The bank gets the first four payments, but its answers are lost; and it would make another one of each repeated request.
  bank.knowsNames = false;
  let requests = 0;
  // The count runs on across all attempts: requests 1 to 4 lose their answers, and from the fifth
  // on they pass normally.
  await page.route(`**/documents/${doc_platpor}`, (route) => (++requests > 4 ? route.continue() : loseAnswer(route)));
  await press(page, 'Загрузить');
  await expect(page.getByText(/Загружено платежей: 0 из 6.*Неизвестно, загружены ли ещё платежи: 6/)).toBeVisible();
  await press(page, 'Повторить');
  // Five are reported as loaded, including those whose answers were lost. Only 802 is left, so the
  // next attempt speaks of one payment.
  await expect(page.getByText(/Загружено платежей: 5 из 6/)).toBeVisible();
  await expect(page.getByText('№ 802: Банк с таким БИК не найден')).toBeVisible();
  await press(page, 'Повторить');
  await expect(page.getByText(/Загружено платежей: 0 из 1/)).toBeVisible();
  // Repeating must not pile up one report on another.
  await expect(page.getByRole('alertdialog')).toHaveCount(1);
  await press(page, 'Закрыть');
  await load();
  // The same file is read again, and the five payments that the bank has are recognised. Only 802
  // remains, with its 1500.50.
  await expect(page.getByText(/Платежей в файле: 1, на сумму 1\s500,50.*уже загружены раньше: 5/)).toBeVisible();
  await press(page, 'Отмена');
  const made = payments(bank).slice(before);
  // Exactly one payment for each number but 802, so none was made twice. Sorting as text is
  // enough, as all numbers have three digits.
  expect(made.map(({ number }) => Number(number)).sort()).toEqual(numbers.filter((number) => number !== 802));
  expect(made.every(({ status }) => status === DocumentStatuses.new)).toBe(true);
  await lookElsewhere(page);
  await page.locator('app-history-item').filter({ hasText: 'Новая земля' }).last().click();
  await expect(page.getByText('Платить регулярно')).toBeVisible();
  await press(page, 'Подписать и отправить');
  await signBySms(page, bank);
  // Looks for one posting among others, because a fee may be booked beside it.
  await expect.poll(() => movements(bank)).toContainEqual([-1500_50, 'ООО «Новая земля»']);
});

test('a payment that needs two signatures is sent with the second one', async ({ page, bank }) => {
  const [{ id: accId }] = productBook(bank, bank.company('2001')!).accounts;
  // describePayment gives an account of company 1001, so it is replaced with the first one of this
  // company.
  const body = { ...describePayment(bank, '2001'), accId };
  const payment = documentsOf(bank).add({ companyId: '2001', type: doc_platpor, createdBy: 'director', body });
  const details = `/cabinet/documents/document-info/${payment.module}/${doc_platpor}/${payment.id}`;
  await signInFor(page, bank, 'Орлов и партнёры');
  await page.goto(details);
  await press(page, 'Подписать и отправить');
  await signBySms(page, bank);
  // payment is the bank's own object, so its signatures and status can be watched without loading
  // it again.
  await expect.poll(() => payment.signatures.length).toBe(1);
  await expect(page.getByText('ожидает остальных подписей')).toBeVisible();
  expect(payment.status).toBe(DocumentStatuses.new);

  // Ends the first user's session, in the cookies and in the page's storage, so that the second
  // signature comes from another person.
  await page.context().clearCookies();
  await page.evaluate(() => sessionStorage.clear());
  await signIn(page, 'accountant');
  await page.goto(details);
  await press(page, 'Подписать и отправить');
  await signBySms(page, bank);
  // The second signature completes the payment, whose status was still new after the first one.
  await expect.poll(() => payment.status).toBe(DocumentStatuses.end);
});
