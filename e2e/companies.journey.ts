/*
 * Checks what happens when a user with several companies switches between them: names, totals,
 * rights, contacts, forms and requests under way must belong to the right one. The tests prepare
 * the bank's books directly, sign in for one company and switch on the user page.
 * `expectUserPageOf` doubles as the wait for the switch, so in most tests it comes before the next
 * step. Faults with a delay or a status bring about slow, refused or failed requests at the moment
 * of the switch.
 */
import { Page } from '@playwright/test';

import { isSet } from 'corvane/core/utils/flag.utils';
import { contragentBook } from '../bank/contragents/contragent-book';
import { documentsOf } from '../bank/documents/engine';
import { Bank } from '../bank/frame/bank';
import { productBook } from '../bank/features/products';
import { userBook } from '../bank/features/user';
import { createAccountNumber } from '../bank/products/own-bank';
import { DocumentStatuses } from '../corvane/document/core/document-statuses';
import { DocumentTypes } from '../corvane/document/core/document-types.enum';
import { EmployeeSignCodeEnum } from '../corvane/user/models/employee-sign-code.enum';
import { SignatureTypeEnum } from '../corvane/user/models/signature-type.enum';
import { expect, test } from './fixtures';
import { enterCode, signIn, signInFor } from './sign-in';
import { choose, enterSmsCode, press } from './steps';

/**
 * `right` is the label that the user page shows for the director's right to sign. It is checked
 * along with the name and the INN, so the three have to agree with the bank's data.
 */
const firm = { id: '2001', name: 'ООО «Орлов и партнёры»', inn: '7736050003', right: 'Первая подпись' };
const own = { id: '2002', name: 'ИП Орлов М. А.', inn: '500100732259', right: 'Единственная подпись' };

/** The main page shows the name and the total of this company. */
async function expectMainPageOf(page: Page, bank: Bank, { id, name }: typeof firm): Promise<void> {
  // Both currency codes count as roubles; accounts in other currencies don't add to the total.
  const rubles = productBook(bank, bank.company(id)!).accounts.filter(({ currency }) => currency === 'RUB' || currency === 'RUR');
  // The bank's total gets the form that is left of the text on the page without spaces and signs.
  // For example, 123456 cents become "1234.56" and then "1234,56", and "1 234,56 ₽" on the page is
  // reduced to the same. The text is polled because the balances may arrive after the name.
  const digits = (rubles.reduce((sum, { cents }) => sum + cents, 0) / 100).toFixed(2).replace('.', ',');
  await expect(page.locator('kw-user-info')).toHaveText(name);
  await expect.poll(async () => (await page.locator('.total__money').textContent())?.replace(/[^\d,]/g, '')).toBe(digits);
}

const openUserPage = (page: Page) => page.locator('kw-user-info').getByRole('button').click();
const userPage = (page: Page) => page.locator('account-select');
const contacts = (page: Page) => page.locator('persons-list');
const goToTab = (page: Page, name: string) => page.getByRole('tab', { name }).click();

async function expectUserPageOf(page: Page, { inn, name, right }: typeof firm): Promise<void> {
  await expect(userPage(page).getByText(inn)).toBeVisible();
  await expect(userPage(page).getByText(right)).toBeVisible();
  // Exactly one entry may be marked as current, since toHaveText with a string fails if the
  // locator finds several.
  await expect(userPage(page).locator('[aria-current=true]')).toHaveText(name);
}

test('who works for one company and approves for another begins with their own', async ({ page, bank }) => {
  // The company of the approvals is put first, so taking the first of the list would open the
  // wrong one.
  bank.user('demo')!.companyIds = ['2003', '1001'];
  await signIn(page);
  await expect(page.locator('kw-user-info')).toHaveText('ООО «Северный ветер»');
});

test('the director can switch away from a blocked company', async ({ page, bank }) => {
  // The flag is set before the sign-in, so the app meets the blocked company at the start and not
  // in the middle of a session.
  userBook(bank).files.get(own.id)!.blocked = true;
  await signInFor(page, bank, 'Орлов М. А.');
  await expect(page.getByText('Компания заблокирована')).toBeVisible();
  await goToTab(page, 'Еще...');
  await press(page, 'Пользователь и организации');
  await userPage(page).getByText(firm.name).click();
  await expectUserPageOf(page, firm);
});

test('the whole screen changes when the director switches the company', async ({ page, bank }) => {
  await signInFor(page, bank, firm.name);
  await expectMainPageOf(page, bank, firm);
  await goToTab(page, 'Еще...');
  await page.getByRole('button', { name: 'Настройки' }).click();
  await page.getByRole('button', { name: 'Контактные лица' }).click();
  await expect(contacts(page).getByText('Орлов Михаил Андреевич')).toBeVisible();

  await goToTab(page, 'Главная');
  await openUserPage(page);
  await expectUserPageOf(page, firm);
  await userPage(page).getByText(own.name).click();
  // Going back before the new company is shown would test an unfinished switch, which has a test
  // of its own below.
  await expectUserPageOf(page, own);
  await page.goBack();
  await expectMainPageOf(page, bank, own);
  // The former company's page of contacts was destroyed by the switch.
  await page.goBack();
  await expect(page).toHaveURL(/cabinet\/main/);
  await expect(contacts(page)).toHaveCount(0);
  await goToTab(page, 'Еще...');
  await page.getByRole('button', { name: 'Настройки' }).click();
  await page.getByRole('button', { name: 'Контактные лица' }).click();
  // The text of the empty list is awaited first. Otherwise the absence of the former contact would
  // also be true of a page that is still loading.
  await expect(contacts(page).getByText('Здесь будут люди')).toBeVisible();
  await expect(contacts(page).getByText('Орлов Михаил Андреевич')).toHaveCount(0);

  // After a reload the same company is active.
  await page.goto('/cabinet/main');
  await expectMainPageOf(page, bank, own);
  await openUserPage(page);
  await expectUserPageOf(page, own);
  await userPage(page).getByRole('button', { name: 'Выйти' }).click();
  await page.getByRole('alertdialog').getByRole('button', { name: 'Выйти' }).click();
  await expect(page).toHaveURL(/account\/login/);

  // The last active company was the other one, so this also shows that a new sign-in doesn't keep
  // to it.
  await signInFor(page, bank, firm.name);
  await expectMainPageOf(page, bank, firm);
  await openUserPage(page);
  await expectUserPageOf(page, firm);
});

test('a company without accounts sees no search, and the next one has it again', async ({ page, bank }) => {
  // Emptying the list in the bank's book is enough, as the app reads the accounts from there after
  // the sign-in.
  productBook(bank, bank.company(own.id)!).accounts = [];
  const goTo = async ({ name }: typeof firm) => {
    await openUserPage(page);
    await userPage(page).getByText(name).click();
    await expect(userPage(page).locator('[aria-current=true]')).toHaveText(name);
    await page.goBack();
  };
  await signInFor(page, bank, firm.name);
  await expect(page.locator('app-dbo-search')).toBeVisible();
  await goTo(own);
  // The tab tells the two states apart: "Заявки" is there without accounts, "Создать" with them.
  // Waiting for it first makes the following check for no search field meaningful.
  await expect(page.getByRole('tab', { name: 'Заявки' })).toBeVisible();
  await expect(page.locator('app-dbo-search')).toHaveCount(0);
  await goTo(firm);
  await expect(page.getByRole('tab', { name: 'Создать' })).toBeVisible();
  await expect(page.locator('app-dbo-search')).toBeVisible();
});

test('if the accounts of the next company can’t be read, it isn’t treated like the former one, which has none', async ({ page, bank }) => {
  productBook(bank, bank.company(own.id)!).accounts = [];
  await signInFor(page, bank, own.name);
  await expect(page.getByRole('tab', { name: 'Заявки' })).toBeVisible();
  // Added after the sign-in, so that the empty list of the first company is still read properly.
  // The high count makes repeated requests fail too, until the faults are cleared below.
  bank.faults.push({ match: 'client/account?', times: 99, status: 503 });
  await openUserPage(page);
  await userPage(page).getByText(firm.name).click();
  await expect(userPage(page).locator('[aria-current=true]')).toHaveText(firm.name);
  await page.goBack();
  await expect(page.getByText('Не удалось загрузить счета')).toBeVisible();
  // Unknown accounts must not count as none: the tab is the one for a company with accounts,
  // although their list has failed to load.
  await expect(page.getByRole('tab', { name: 'Создать' })).toBeVisible();
  bank.faults = [];
  await press(page, 'Повторить');
  await expectMainPageOf(page, bank, firm);
});

test('the user’s rights for the other company apply at once', async ({ page, bank }) => {
  // The key joins the login and the company's id, so the weaker right applies to this company
  // alone and the sign-in for the other one is unaffected.
  userBook(bank).rights.set('director/2002', { code: EmployeeSignCodeEnum.VLM_ORDER_SIGN, type: SignatureTypeEnum.Second });
  await signInFor(page, bank, firm.name);
  await openUserPage(page);
  await userPage(page).getByText(own.name).click();
  // The copy replaces just the label of the right; `own` itself stays as it is for the other
  // tests.
  await expectUserPageOf(page, { ...own, right: 'Вторая подпись' });

  await page.getByRole('button', { name: 'Изменить email' }).click();
  await page.getByLabel('Новый email').fill('buh@orlov.ru');
  // Old messages are dropped right before the code is requested, so what the bank holds afterwards
  // was sent by this request or later.
  bank.messages = [];
  await page.getByRole('button', { name: 'Получить код' }).click();
  await enterCode(page, bank);
  // A user with the right to sign alone would have sent the claim at once.
  await expect(page.getByText('Заявка создана')).toBeVisible();
});

test('a refused switch leaves the app with the company on the screen', async ({ page, bank }) => {
  await signInFor(page, bank, firm.name);
  await openUserPage(page);
  await expectUserPageOf(page, firm);
  // The fault matches the address with the other company's id and is used up by one request, so
  // the switch is refused while the current company can still be read.
  bank.faults.push({ match: `company/${own.id}`, times: 1, status: 403, body: { errorCode: 4031, errorText: 'Компания недоступна' } });
  await userPage(page).getByText(own.name).click();
  await expect(page.getByText('Компания недоступна')).toBeVisible();
  await page.getByRole('button', { name: 'Ок' }).click();
  await expectUserPageOf(page, firm);

  await goToTab(page, 'Еще...');
  await page.getByRole('button', { name: 'Настройки' }).click();
  await page.getByRole('button', { name: 'Контактные лица' }).click();
  // The contacts are those of the first company, so the refusal has left the data as well as the
  // heading in place.
  await expect(contacts(page).getByText('Орлов Михаил Андреевич')).toBeVisible();
});

test('balances are hidden for the right company, even if the user switches to the other one at once', async ({ page, bank }) => {
  await signInFor(page, bank, firm.name);
  await expectMainPageOf(page, bank, firm);
  // The delay keeps the requests open while the user switches, so their answers arrive when the
  // other company is already active.
  bank.faults.push({ match: 'balance_visibility', times: 4, delay: 2500 });
  await page.getByRole('button', { name: 'Скрыть остатки' }).click();
  await openUserPage(page);
  await userPage(page).getByText(own.name).click();
  await expectUserPageOf(page, own);
  await page.goBack();

  // Collects the flag of every account, credit, credit line and deposit from the bank's book,
  // because the page shows one company at a time.
  const hidden = ({ id }: typeof firm) => {
    const { accounts, credits, creditLines, deposits } = productBook(bank, bank.company(id)!);
    return [...accounts, ...credits, ...creditLines, ...deposits].map(({ amountHiddenByClient }) => isSet(amountHiddenByClient));
  };
  // Polling outlasts the delayed requests. The other company is checked after that, when a flag
  // set for the wrong company would already be there.
  await expect.poll(() => hidden(firm).every(Boolean)).toBe(true);
  expect(hidden(own).some(Boolean)).toBe(false);
  await expectMainPageOf(page, bank, own);
  await expect(page.getByRole('alertdialog')).toHaveCount(0);
});

test('a switch is completed even if the user does not wait for it', async ({ page, bank }) => {
  await signInFor(page, bank, firm.name);
  await openUserPage(page);
  await expectUserPageOf(page, firm);
  // The user leaves the page during this delay, so the switch is still under way when the main
  // page returns.
  bank.faults.push({ match: `company/${own.id}`, times: 1, delay: 1500 });
  await userPage(page).getByText(own.name).click();
  await page.goBack();
  await expectMainPageOf(page, bank, own);
});

test('a half-filled form starts anew for the other company', async ({ page, bank }) => {
  const openForm = async () => {
    await goToTab(page, 'Создать');
    await page.getByRole('button', { name: 'Между своими счетами' }).click();
  };
  const sum = page.locator('own-transfer').getByLabel('Сумма перевода');
  await signInFor(page, bank, firm.name);
  await openForm();
  await sum.fill('111');
  await goToTab(page, 'Главная');
  await openForm();
  // Leaving by a tab keeps the form and its sum, now formatted as "111,00". This is needed first:
  // without a half-filled form, there would be nothing for the switch to warn about.
  await expect(sum).toHaveValue('111,00');

  await goToTab(page, 'Главная');
  await openUserPage(page);
  await userPage(page).getByText(own.name).click();
  await expect(page.getByText('Введённое в незаконченных формах не сохранится')).toBeVisible();
  await press(page, 'Сменить');
  await expectUserPageOf(page, own);
  await openForm();
  await expect(sum).toHaveValue('');
  await page.getByRole('combobox', { name: 'Счёт списания' }).click();
  // The accounts are told apart by the last four digits, as the options show them. The first
  // account of each company is enough for the comparison.
  const [theirs, ours] = [firm, own].map(({ id }) => productBook(bank, bank.company(id)!).accounts[0].number.slice(-4));
  const offered = page.getByRole('dialog').getByRole('option');
  // The account that must be there is awaited first, so the other one isn't just missing from a
  // list that hasn't loaded.
  await expect(offered.filter({ hasText: ours })).toHaveCount(1);
  await expect(offered.filter({ hasText: theirs })).toHaveCount(0);
});

test('a payment that is being signed is sent for its own company, and leaves no trace in the other', async ({ page, bank }) => {
  const payee = { name: 'ООО «Новая земля»', inn: '7736050003' };
  const known = ({ id }: typeof firm) => contragentBook(bank, bank.company(id)!).all.length;
  const payments = ({ id }: typeof firm) => documentsOf(bank).of(id, DocumentTypes.doc_platpor);
  // Numbers of known payees and of payments for both companies, taken before the sign-in. They are
  // compared by position at the end, so both arrays need the same order.
  const before = [known(own), known(firm), payments(own).length, payments(firm).length];

  await signInFor(page, bank, own.name);
  await page.goto('/cabinet/operations/payment-order-rub');
  await page.getByRole('combobox', { name: 'Получатель' }).fill(payee.name);
  await page.getByLabel('ИНН').fill(payee.inn);
  await page.getByLabel('КПП').fill('773601001');
  // The account number is created for the BIK that is filled in next, so the two values have to be
  // changed together.
  await page.getByRole('combobox', { name: 'Счёт получателя' }).fill(createAccountNumber('40702', '810', '00000007711', '044525417'));
  await page.getByRole('combobox', { name: 'БИК' }).fill('044525417');
  await page.getByLabel('Сумма перевода').fill('100');
  await page.getByLabel('Назначение платежа').fill('Оплата по счёту № 18');
  await choose(page, 'Выберите вид НДС', 'Без НДС');
  const [{ number }] = productBook(bank, bank.company(own.id)!).accounts;
  await choose(page, 'Введите счет или название счета', `* ${number.slice(-4)}`);
  await press(page, 'Подписать и отправить');
  await enterSmsCode(page, bank);
  // The executor of a promise runs at once, so `answer` is already the real `resolve` before the
  // route is set. The empty function just gives the variable a type and a value until then.
  let answer = () => {};
  const isSwitched = new Promise<void>((resolve) => (answer = resolve));
  // Holds the request for the signature until `answer` is called, which puts the switch between
  // the user's confirmation and the bank's reply. The route has to be in place before
  // "Подтвердить" is pressed.
  await page.route(/document\/sign/, async (route) => {
    await isSwitched;
    await route.continue();
  });
  await press(page, 'Подтвердить');
  await press(page, 'Закрыть');
  await goToTab(page, 'Главная');
  await openUserPage(page);
  await userPage(page).getByText(firm.name).click();
  await expectUserPageOf(page, firm);

  // The request goes on to the bank only now, with the other company on the screen.
  answer();
  await expect(page.getByText('Платеж подписан и отправлен в банк.')).toBeVisible();
  await expectUserPageOf(page, firm);
  await expect.poll(() => payments(own).at(-1)?.status).toBe(DocumentStatuses.end);
  // The message names the company it is about, since that is no longer the active one. It also has
  // to appear before the numbers are read, or the new payee might not be counted yet.
  await expect(page.getByText(`${own.name}: Контрагент добавлен.`)).toBeVisible();
  const now = [known(own), known(firm), payments(own).length, payments(firm).length];
  // One more payee and one more payment for the company that paid, and no change for the other:
  // [3, 5, 2, 4] would have to become [4, 5, 3, 4].
  expect(now).toEqual([before[0] + 1, before[1], before[2] + 1, before[3]]);
});
