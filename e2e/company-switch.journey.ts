/*
 * Looks for data of the former company on the pages of the cabinet after a switch. Each section of
 * `pages` becomes a test: its function turns the bank's data into addresses, and `getMarks` lists
 * texts that give the company away. The test opens the addresses for the first company, switches,
 * and opens the same ones again, now expecting none of the marks. All this happens without a
 * reload, which would clear the app's memory and with it the leftovers the test is after.
 */
import { Page } from '@playwright/test';

import { contragentBook } from '../bank/contragents/contragent-book';
import { contractsOf } from '../bank/currency-control/contract-book';
import { documentsOf } from '../bank/documents/engine';
import { productBook } from '../bank/features/products';
import { Bank } from '../bank/frame/bank';
import { contractsOf as salaryContractsOf } from '../bank/salary/salary-book';
import { templatesOf } from '../bank/templates/template-book';
import { DocumentTypes } from '../corvane/document/core/document-types.enum';
import { expect, test } from './fixtures';
import { signInFor } from './sign-in';

/** The company with the most products and documents. */
const former = { id: '1001', name: 'ООО «Северный ветер»' };
/**
 * Both ids are given to the director in the test, so the switch needs no second sign-in.
 */
const next = { id: '2002', name: 'ИП Орлов М. А.' };

/** Addresses with the same beginning; "-" stands for the beginning itself. */
const below = (start: string, ends: string): string[] => ends.split(' ').map((end) => (end === '-' ? start : `${start}/${end}`));

/**
 * All pages of the cabinet by their addresses below "/cabinet/", with data of the first company. Left out are the list of companies, forms
 * opened by "repeat", "update", "template" or "opposite" (the same pages as the empty forms), and pages that need a claim under way (the
 * offer of a credit, the result of a payment).
 */
const pages: Record<string, (bank: Bank) => string[]> = {
  payments: (bank) => {
    // The template is stored while the addresses are built, as its details, edit and history pages
    // need an existing id. This runs before the sign-in, so the app finds it from the start.
    const { id } = templatesOf(bank).keep(former.id, DocumentTypes.doc_platpor, { name: 'Аренда' }, { ground: 'Аренда' }, 'director');
    return [
      'payments',
      ...below(
        'operations',
        'payment-order-rub/ul payment-order-rub/fl payment-order-rub/regular my-accounts payment-order-curr payment-request b2b b2c',
      ),
      ...below('operations/payment-order-budget', 'nalog nalog/enp tamozh'),
      ...below('regular-payments', '- create'),
      ...below('template', 'list create create/ul create/nalog create/my-accounts create/b2c autopay/list'),
      ...below(`template/details/${id}`, '- edit history'),
      ...below('sbp', 'connect accounts documents/incoming documents/outgoing applications'),
    ];
  },
  'partners and claims': (bank) => {
    const company = bank.company(former.id)!;
    // The last payee gives the addresses, while `getMarks` takes the first.
    const payee = contragentBook(bank, company).all.at(-1)!;
    const [contract] = salaryContractsOf(bank, company);
    return [
      ...below('contragents', 'create check add-beneficiary'),
      ...below(`contragents/${payee.id}`, '- history update beneficiary-detail'),
      ...below('salary-project', `- connect register register-order dismissal cards payroll list ${contract.id}/details/history`),
      ...below('cash-order', '- electronic-checkbook paper-checkbook exchange contribution connect'),
      ...below('invoices', '- invoice act documents-archive goods-and-services delivery'),
      'enquiry/create',
      'client-claims',
    ];
  },
  accounts: (bank) => {
    const { accounts, cards } = productBook(bank, bank.company(former.id)!);
    return [
      'account/open',
      ...below(`account/${accounts[0].id}`, '- requisites cards card-file stays stay-info limits account-statement'),
      ...below('cards', '- card-info create new-card-and-account'),
      ...below(
        `account/${cards[0].accountId}/card/${cards[0].id}`,
        '- history requisites statement dnt limits/purchase sms b2c pin reopen claims/block',
      ),
      ...below('tariffs', '- with-accounts'),
    ];
  },
  'credits and deposits': (bank) => {
    const { creditLines, credits, deposits } = productBook(bank, bank.company(former.id)!);
    return [
      ...below('credit', 'programs programs/EXPRESS programs/EXPRESS/application'),
      ...below(`credit/${credits[0].id}`, '- schedule schedule/download about early-repayment info'),
      ...below(`credit/details-line/${creditLines[0].id}`, '- tranches about requisites overdue actions new-tranche'),
      ...below('deposit', 'open agreement'),
      ...below(`deposit/${deposits[0].id}`, '- details requisites terminate-info operations close withdraw change-details'),
    ];
  },
  'documents and currency': (bank) => {
    // Module, type and id are all part of the letter's address, so they come from one existing
    // document. With no such letter, the destructured value would be undefined and building the
    // addresses would fail.
    const [letter] = documentsOf(bank).of(former.id, DocumentTypes.mail2client);
    const [{ id }] = contractsOf(bank, bank.company(former.id)!).contracts;
    return [
      ...below('documents', `- document-info/${letter.module}/${letter.type}/${letter.id} finance-analytics/RUB/income`),
      ...below('statement', '- regular-create self-collection'),
      ...below('currency-control', '- documents contracts archive receipts declarations register-contract register-credit certificate'),
      ...below('currency-control', `operations aggregator contract/${id} change/${id} remove/${id} spd-request/${id}`),
      ...below('currency-exchange', '- create'),
      ...below('mail', `list new-mail inbox/${letter.id}`),
      ...below('chat-and-mail', '- chat'),
    ];
  },
  'sections and settings': () => [
    ...below('notifications', '- 1 informing informing/create'),
    ...below('settings', '- profile login-password certificates certificates/request certificates/history phone email secret'),
    ...below('settings', 'pay-control/info pay-control/help pay-control/history persons-list persons-list/create'),
    ...below('other', '- contact-the-bank promotions invite-partner business-protection business-protection/lumerant'),
    ...below('atms', '- search'),
    ...below('user', 'devices phone email'),
    'main/fast-actions',
    'feedback',
  ],
};

/** Changes the page like a link in the app, without reloading it. */
async function open(page: Page, address: string): Promise<void> {
  // pushState doesn't fire popstate by itself, so the event is sent by hand to make the router
  // read the new address. The address is passed as an argument because the function runs in the
  // browser and can't see the test's variables.
  await page.evaluate((url) => {
    history.pushState(null, '', url);
    dispatchEvent(new PopStateEvent('popstate', { state: null }));
  }, `/cabinet/${address}`);
  // The state was pushed as null, so `navigationId` is missing until the router has stored its own
  // state. Without this wait, the check for busy elements could pass on the former page.
  await page.waitForFunction(() => history.state?.navigationId);
  await expect(page.locator('[aria-busy="true"]:visible')).toHaveCount(0);
}

/** All visible text, including the values of fields. */
const read = (page: Page) =>
  page.evaluate(() => {
    // innerText doesn't include what is typed into fields, so their values are added separately; a
    // leftover in a form counts as well.
    const fields = [...document.querySelectorAll<HTMLInputElement>('input, textarea')].map(({ value }) => value);
    // Without whitespace, the grouping of digits doesn't matter: "1 500,50" is read as "1500,50",
    // the form that the marks have.
    return [document.body.innerText, ...fields].join(' ').replace(/\s/g, '');
  });

/** Texts by which the company's data can be recognised on the screen: its names, the numbers of its products and their balances. */
function getMarks(bank: Bank, id: string): string[] {
  // The marks have to be written as `read` returns the page: without whitespace and with a decimal
  // comma. A balance of 150050 cents gives "1500,50", while 150000 gives no mark.
  const company = bank.company(id)!;
  const { accounts, cards, creditLines, credits, deposits } = productBook(bank, company);
  const products = [...accounts, ...cards, ...creditLines, ...credits, ...deposits];
  const numbers = products.map(({ number }) => String(number).replace(/\s/g, ''));
  // Round sums are left out, as another company may have the same.
  const sums = products.filter(({ cents }) => cents % 100).map(({ cents }) => (cents / 100).toFixed(2).replace('.', ','));
  const [payee] = contragentBook(bank, company).all;
  // Keeps the name inside the quotation marks, without spaces: "ООО «Новая земля»" becomes
  // "Новаяземля". The legal form may be written differently from page to page.
  const payeeName = payee.fullname.replace(/^.*«|»|\s/g, '');
  // Numbers are also searched for in their short forms: one that ends in 7711 adds "*7711" and
  // "•7711".
  return [company.inn, payeeName, ...sums, ...numbers.flatMap((number) => [number, `*${number.slice(-4)}`, `•${number.slice(-4)}`])];
}

for (const [section, getAddresses] of Object.entries(pages))
  test(`${section} show nothing of the former company`, async ({ page, bank }) => {
    // Each address is opened twice in one test, which takes longer than a usual journey.
    test.setTimeout(180_000);
    // Replaces the director's companies before the sign-in, so that the list on the user page
    // offers both.
    bank.users.find(({ login }) => login === 'director')!.companyIds = [former.id, next.id];
    // Addresses and marks are taken from the bank in advance and stay the same after the switch.
    // The second round therefore asks for the former company's ids while the next one is active.
    const addresses = getAddresses(bank);
    const marks = getMarks(bank, former.id);
    const findMarks = async () => {
      const text = await read(page);
      return marks.filter((mark) => text.includes(mark));
    };

    await signInFor(page, bank, former.name);
    // Makes sure that the marks can be found at all.
    await expect.poll(findMarks).not.toEqual([]);
    // The first round checks nothing; it gives the app the chance to keep pages and data that
    // could show up later.
    for (const address of addresses) await open(page, address);

    await open(page, 'user');
    await page.locator('account-select').getByText(next.name).click();
    await expect(page.locator('account-select [aria-current=true]')).toHaveText(next.name);
    await page.goBack();
    await expect(page).toHaveURL(/cabinet\/main/);
    // The name has to change before the second round, or the marks might be found on a screen that
    // is rightly still the former company's.
    await expect(page.locator('kw-user-info')).toHaveText(next.name);

    for (const address of addresses) {
      await open(page, address);
      // A soft check goes on after a failure, so one run reports every address with leftovers. The
      // address is the message, and the array shows which marks were found.
      expect.soft(await findMarks(), address).toEqual([]);
    }
  });
